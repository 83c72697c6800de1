/*
 * Drives the user interface with simulated fingers and a clock moved by hand, then reads back
 * positions, counters and the order of children. Input goes through the shared stage to buttons
 * and lists, which tell each other through UIManager's dragMode that a finger is dragging and not
 * tapping. Scenes and windows are run through their managers, and animations, pools and timers are
 * checked on their own. Many effects come late, so a test lets time pass before it looks at the
 * result.
 */
#include <gtest/gtest.h>

#include "app/GameData.h"
#include "app/GameMain.h"
#include "commonUI/UITopNotice.h"
#include "halcyxlib/optimization/BitmapMovie.h"
#include "manager/MovieManager.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/ViewManager.h"
#include "manager/WindowManager.h"
#include "module/MessageData.h"
#include "runtime/Shape.h"
#include "runtime/Stage.h"
#include "uiComponent/BaseButton.h"
#include "uiComponent/ScrollContainer.h"
#include "uiComponent/letScroll.h"
#include "util/FrameTimer.h"
#include "util/ObjectPool.h"

namespace {

rt::Stage& stage = rt::Stage::gi();

void pass(double seconds) { rt::Clock::gi().advance(seconds); }

// Does not release, so that a test can look at the state in mid-drag; the caller ends the drag
// itself. The first move goes to the point of the press and covers no distance.
void drag(std::vector<rt::Point> way) {
    stage.press(way.front());
    for (const rt::Point p : way) stage.move(p);
}

/// A list row of 100 × 50.
struct Row : View {
    Row() { make<rt::Shape>(rt::Rect{0, 0, 100, 50}, rt::Color{}); }
    void setData(int number) { data = number; }
    // Starts at -1, so that a row that got no record differs from the row of record 0.
    int data = -1;
};

}  // namespace

// ---- Buttons ----

class Button : public testing::Test {
protected:
    void tap() {
        stage.press({10, 10});
        stage.release({10, 10});
    }

    // The order of these members matters: the button is built on the clip and its action counts in
    // clicks_, so both must exist before it, and it is destroyed before them. The stage owns the
    // clip.
    rt::Shape& clip_ = stage.make<rt::Shape>(rt::Rect{0, 0, 100, 50}, rt::Color{});
    int clicks_ = 0;
    std::unique_ptr<BaseButton> button_ = std::make_unique<BaseButton>(clip_, "", [this] { ++clicks_; });
};

TEST_F(Button, ActsOnceForADoubleTap) {
    tap();
    // The action is put off: nothing has happened at the release, and 0.12 s later it has.
    EXPECT_EQ(clicks_, 0);
    pass(0.12);
    EXPECT_EQ(clicks_, 1);
    // This second tap comes 0.12 s after the first and is swallowed. After another 0.45 s the
    // button listens again, and the third tap counts.
    tap();
    pass(0.45);
    EXPECT_EQ(clicks_, 1);
    tap();
    pass(0.12);
    EXPECT_EQ(clicks_, 2);
}

TEST_F(Button, StillActsWhenReleasedElsewhereOrLookingDisabled) {
    stage.press({10, 10});
    EXPECT_NE(clip_.multiply(), rt::Color{});
    // Leaving the clip takes away the pressed look but not the press. The release far outside
    // still leads to a click, even though the clip takes no touches at that moment.
    stage.move({300, 300});
    EXPECT_EQ(clip_.multiply(), rt::Color{});
    clip_.setTouchable(false);
    stage.release({300, 300});
    clip_.setTouchable(true);
    pass(0.6);
    EXPECT_EQ(clicks_, 1);

    // Disabling changes the look and does not stop the action; the tap brings the count from 1 to
    // 2.
    button_->setIsDisable(true);
    tap();
    pass(0.2);
    EXPECT_EQ(clicks_, 2);
}

TEST_F(Button, StaysQuietWhileAListIsDragged) {
    stage.press({10, 10});
    // A drag that begins between press and release takes the click away, since the finger was
    // moving the list below. The next tap, half a second later, counts as usual.
    UIManager::gi().beginDrag();
    stage.release({10, 10});
    pass(0.5);
    EXPECT_EQ(clicks_, 0);
    tap();
    pass(0.2);
    EXPECT_EQ(clicks_, 1);
}

TEST_F(Button, ComesToTheFrontAsTheChosenTabBeforeItIsShown) {
    const auto page = std::make_shared<rt::Node>();
    rt::Node &first = page->make<rt::Node>(), &second = page->make<rt::Node>();
    const rt::Node& edge = page->make<rt::Node>();
    // The buttons are temporaries; what they leave behind is the order of the nodes. The nodes
    // start as first, second, edge, and the chosen one has to pass edge while the other stays
    // below it. The page is not on the stage at any time here.
    BaseButton(first, "", {}, true).changeButtonMode(BaseButton::BTNMODE_UP);
    BaseButton(second, "", {}, true).changeButtonMode(BaseButton::BTNMODE_DOWN);
    EXPECT_LT(page->indexOf(first), page->indexOf(edge));
    EXPECT_GT(page->indexOf(second), page->indexOf(edge));
}

TEST_F(Button, MayEndItselfInItsAction) {
    // The action destroys the button that is calling it, so the button must not touch its own
    // members after the call.
    button_->add([this] { button_.reset(); });
    tap();
    pass(1);
    EXPECT_FALSE(button_);
}

TEST_F(Button, IsReadyAgainAfterItsSceneWasAway) {
    // The new action takes the place of the one from the constructor: two taps give 2, where both
    // actions together would give 4. It hides its own clip, and the pause after a click must end
    // even though the clip is not visible meanwhile.
    button_->add([this] {
        ++clicks_;
        clip_.setVisible(false);
    });
    tap();
    pass(2);
    clip_.setVisible(true);
    tap();
    pass(0.2);
    EXPECT_EQ(clicks_, 2);
}

// ---- Lists ----

class List : public testing::Test {
protected:
    // The view is 200 high and shows four rows of 50. With n rows built, the list therefore stands
    // at its end when y is 200 - n * 50.
    List() {
        list_->setViewRect({0, 0, 100, 200});
        list_->setScrollDirect(false, true);
        list_->setTween(false, true);
        stage.add(list_);
    }
    void fill(int count) {
        // Each record holds its own index, so a row's data tells which record it was built from.
        // Row i lies at y = i * 50.
        std::vector<int> records(size_t(count), 0);
        for (int i = 0; i < count; ++i) records[size_t(i)] = i;
        list_->dynamicBuild<Row>(records, {.offset = {0, 50}});
    }
    int rows() const { return list_->getNode().childCount(); }
    double y() const { return list_->getNode().y(); }

    std::shared_ptr<ScrollContainer> list_ = std::make_shared<ScrollContainer>();
};

TEST_F(List, FollowsTheFingerFromTheSixteenthPixelOn) {
    fill(45);
    // 15 pixels move nothing. The 16th moves the list by 1, so the first 15 are not made up for:
    // at 74 the finger has gone 26 and the list 26 - 15 = 11.
    drag({{50, 100}, {50, 85}});
    EXPECT_EQ(y(), 0);
    EXPECT_FALSE(UIManager::gi().dragMode);
    stage.move({50, 84});
    EXPECT_EQ(y(), -1);
    EXPECT_TRUE(UIManager::gi().dragMode);
    stage.move({50, 74});
    EXPECT_EQ(y(), -11);
    stage.release({50, 74});
    // Drag mode outlasts the release for a moment, so that letting go over a button does not count
    // as a click on it. Half a second later it is over.
    EXPECT_TRUE(UIManager::gi().dragMode);
    pass(0.5);
    EXPECT_FALSE(UIManager::gi().dragMode);
}

TEST_F(List, BuildsMoreRowsWheneverItsEndIsReached) {
    fill(45);
    EXPECT_EQ(rows(), 20);
    // Rows come in tens: 20 at first, then 30 and 40, then the 5 that are left. The last round
    // finds no more records and must add nothing.
    for (const int expected : {30, 40, 45, 45}) {
        // Puts the list 50 pixels past its end, for 20 rows at -850 where the end is -800. The
        // drag upwards then asks for more rows.
        list_->setPosition(0, 150 - rows() * 50);
        drag({{50, 190}, {50, 100}, {50, 99}});
        stage.release({50, 99});
        EXPECT_EQ(rows(), expected);
        pass(1);
    }
    EXPECT_EQ(y(), 200 - 45 * 50);
    const auto& last = static_cast<const Row&>(*list_->getNode().children().back());
    EXPECT_EQ(last.data, 44);
    EXPECT_EQ(last.y(), 44 * 50);
}

TEST_F(List, GlidesOnAfterAFlick) {
    fill(45);
    drag({{50, 190}, {50, 150}, {50, 110}});
    stage.release({50, 110});
    // The finger went 80 pixels and the glide adds 209, so the end at -800 is far off and cannot
    // cut the glide short.
    const double released = y();
    pass(1);
    // 20 + 19 + … + 2
    EXPECT_EQ(y(), released - 209);
}

TEST_F(List, ATapEndsAGlideButNotTheWayToAnItem) {
    // Lets the list move for 0.1 s, then holds a finger on it for 0.05 s, in which it must stand
    // still. Returns where it stood, so that the caller can tell whether it was still on its way.
    const auto tapHere = [this] {
        pass(0.1);
        const double at = y();
        stage.press({50, 110});
        pass(0.05);
        // Or the tap would miss the row that it began on.
        EXPECT_EQ(y(), at);
        stage.release({50, 110});
        return at;
    };
    fill(45);
    drag({{50, 190}, {50, 150}, {50, 110}});
    stage.release({50, 110});
    // A glide ends for good: after the tap the list stays where the finger stopped it.
    const double stopped = tapHere();
    pass(1);
    EXPECT_EQ(y(), stopped);
    // The last of the 20 built rows is in view at 200 - 20 * 50 = -800. The tap halts the list
    // above that, and after the release it must go on to the row.
    list_->showItem(*list_->getNode().children()[19]);
    EXPECT_GT(tapHere(), 200 - 20 * 50);
    pass(1);
    EXPECT_EQ(y(), 200 - 20 * 50);
    // 150 pixels below its upper limit the list is sent back to 0. A tap may hold up this return
    // as well but not cancel it.
    list_->setPosition(0, 150);
    list_->checkPosition();
    EXPECT_GT(tapHere(), 0);
    pass(1);
    EXPECT_EQ(y(), 0);
}

TEST_F(List, LetsGoOfTheFingerWhenItLeavesTheDisplay) {
    fill(45);
    drag({{50, 100}, {50, 150}});
    EXPECT_TRUE(UIManager::gi().dragMode);
    // The list was pulled down past its start. Leaving the display must put it back at once, and
    // drag mode must end although the release no longer finds the list on the stage.
    list_->detach();
    EXPECT_EQ(y(), 0);
    stage.release({50, 150});
    pass(0.5);
    EXPECT_FALSE(UIManager::gi().dragMode);
}

TEST_F(List, StaysUnderTheFingerAtAnyScale) {
    fill(45);
    list_->setScale(2);
    // Gets past the first pixels that do not move the list, so that the next step is followed in
    // full. 100 pixels on the screen are then 50 of the list's own units at scale 2.
    drag({{100, 380}, {100, 340}});
    const double before = y();
    stage.move({100, 240});
    EXPECT_EQ((y() - before) * 2, -100);
}

TEST_F(List, DoesNotGlideWhenItsScreenChecksItsPosition) {
    fill(45);
    drag({{50, 190}, {50, 160}, {50, 130}});
    const double held = y();
    // The last move was 30 pixels, and that speed must not set the list going while the finger
    // still holds it.
    list_->checkPosition();
    pass(0.5);
    EXPECT_EQ(y(), held) << "under a resting finger";

    stage.release({50, 130});
    pass(0.5);
    const double rested = y();
    EXPECT_LT(rested, held);
    list_->checkPosition();
    pass(0.5);
    EXPECT_EQ(y(), rested) << "by what is left of the last flick";
}

TEST_F(List, SaysThatItIsEmptyOnlyWhileItIs) {
    rt::Clip::openLibrary("assets/clips");
    // The list has no rows yet, so the notice must appear at once and not only after a later
    // clear().
    list_->sayWhenEmpty("空空如也");
    EXPECT_TRUE(list_->child("empty_list").visible());
    fill(1);
    EXPECT_FALSE(list_->child("empty_list").visible());
    list_->clear();
    EXPECT_TRUE(list_->child("empty_list").visible());
}

TEST_F(List, ANewDragOutlivesTheEndOfTheOneBefore) {
    fill(45);
    drag({{50, 100}, {50, 50}});
    stage.release({50, 50});
    // The end of the first drag is still pending when the second begins. By the next check 0.6 s
    // have passed since the first release, and the overdue end must not switch off the mode of the
    // new drag.
    pass(0.3);
    drag({{50, 100}, {50, 50}});
    pass(0.3);
    EXPECT_TRUE(UIManager::gi().dragMode);
    stage.release({50, 50});
}

TEST_F(List, TurnsPagesAndTellsEachOnce) {
    list_->setScrollDirect(true, false);
    list_->usePage(true);
    for (int i = 0; i < 3; ++i) list_->addItem(std::make_shared<Row>(), i * 100);
    std::vector<int> told;
    ViewManager::gi().on(ViewManager::PAGECHANGE, *list_,
                         [&] { told.push_back(ViewManager::gi().getPage()); });

    // The last two points set the closing speed: 74 to 70 is 4 pixels and too slow, 74 to 68 is 6
    // and turns the page. 35 to 34 is slow too, but 56 pixels in all are more than half of the 100
    // wide view.
    struct Case {
        std::vector<rt::Point> way;
        int page;
    };
    const Case cases[] = {
        {{{90, 10}, {74, 10}, {70, 10}}, 0},  // too short and too slow
        {{{90, 10}, {74, 10}, {68, 10}}, 1},  // a jerk at the end
        {{{90, 10}, {35, 10}, {34, 10}}, 2},  // more than half the view
        {{{90, 10}, {35, 10}, {34, 10}}, 2},  // there is no further page
        {{{10, 10}, {75, 10}, {76, 10}}, 1},
    };
    for (const Case& c : cases) {
        drag(c.way);
        stage.release(c.way.back());
        pass(1);
        EXPECT_EQ(list_->page(), c.page);
        EXPECT_EQ(list_->getNode().x(), -100 * c.page);
    }
    // Page 0 is told once although the list began there, and staying on page 2 is not told again.
    EXPECT_EQ(told, (std::vector{0, 1, 2, 1}));

    // The pages behind the remembered one are gone after clear(). With a single item left, the
    // list must fall back to page 0.
    list_->gotoPage(2);
    list_->clear();
    list_->addItem(std::make_shared<Row>());
    list_->checkPosition();
    pass(1);
    EXPECT_EQ(list_->page(), 0);
}

TEST_F(List, BringsAnItemToTheMiddleAndTellsEverySettle) {
    std::string told;
    list_->setViewRect({0, 0, 300, 50});
    list_->setScrollDirect(true, false);
    list_->usePageCenter([&](int index) { told += std::to_string(index); });
    for (int i = 0; i < 5; ++i) list_->addItem(std::make_shared<Row>(), i * 100);
    const auto x = [&] { return list_->getNode().x(); };
    // Item 2 begins at 200 and the middle third of the 300 wide view at 100, so the list stands at
    // 100 - 200 = -100.
    list_->gotoCenterPage(2);
    EXPECT_EQ(x(), -100);
    // A quarter of an item is enough for the next one; a finger that returns stays.
    for (const double to : {174.0, 200.0}) {
        // The last point comes twice, so the finger rests before the release and only the distance
        // decides. 200 to 174 is 26 pixels, just over a quarter of 100, and leads to item 3; going
        // back to 200 settles on 3 again. Together with the first 2 that makes "233".
        drag({{200, 10}, {180, 10}, {to, 10}, {to, 10}});
        stage.release({to, 10});
        pass(1);
    }
    EXPECT_EQ(told, "233");
    EXPECT_EQ(x(), -200);
    // It may leave the display in mid-drag.
    drag({{200, 10}, {150, 10}});
    list_->detach();
    EXPECT_EQ(x(), -200);
}

TEST_F(List, ShowsAndMarksThePageInItsStrip) {
    rt::Clip::openLibrary("assets/clips");
    // There is a single mark for the chosen icon. It moves from icon to icon as a child, so its
    // parent tells which one is marked.
    UIManager::gi().selectMc = std::make_shared<rt::Clip>("xuanzhongkuang");
    const auto strip = std::make_shared<ScrollContainer>();
    stage.add(strip);
    strip->setViewRect({0, 200, 200, 50});
    strip->setScrollDirect(true, false);
    list_->setScrollDirect(true, false);
    list_->usePage(true);
    list_->setLinkContainer(strip);
    for (int i = 0; i < 5; ++i) {
        list_->addItem(std::make_shared<Row>(), i * 100);
        const auto icon = std::make_shared<Row>();
        icon->page = i;
        strip->addItem(icon, i * 100, 200);
    }
    // At -200 the strip shows 200 to 400, which holds icon 3 at 300 to 400.
    list_->gotoPage(3);
    pass(1);
    EXPECT_EQ(strip->getNode().x(), -200);
    EXPECT_EQ(UIManager::gi().selectMc->parent(), strip->getItemByPage(3));
    // Page 9 does not exist, so the last page, 4, is taken. The strip stops at its end: 200 - 5 *
    // 100 = -300.
    list_->gotoPage(9);
    pass(1);
    EXPECT_EQ(strip->getNode().x(), -300);
    EXPECT_EQ(UIManager::gi().selectMc->parent(), strip->getItemByPage(4));
}

// ---- Scenes and windows ----

namespace {

// Counts the calls of both hooks, so that a missing or doubled one shows up.
struct Noted : Scene {
    int came = 0, went = 0;
    void shown() override { ++came; }
    void hidden() override { ++went; }
};
// The manager finds a scene by its type, so three scenes need three types even though they do the
// same.
struct First : Noted {};
struct Second : Noted {};
struct Third : Noted {};

struct Panel : Window {
    int went = 0;
    void hidden() override { ++went; }
};

}  // namespace

class Layers : public testing::Test {
protected:
    // The managers are singletons and outlive a test, so each test gives them a root and a layer
    // of its own. Both nodes are declared further down but are already made when this body runs.
    Layers() {
        ScenesManager::gi().setRoot(scenes_);
        windows().setLayer(layer_);
    }
    static WindowManager& windows() { return WindowManager::gi(); }
    std::shared_ptr<Panel> open(bool modal) {
        auto panel = std::make_shared<Panel>();
        windows().addWindow(panel, modal);
        return panel;
    }
    /// The children of the window layer from bottom to top, the mask as "-".
    std::string order(const std::vector<std::shared_ptr<Panel>>& panels) const {
        // The letters follow the place in panels, not the depth: panels[2] is C wherever it lies.
        std::string text;
        for (const auto& node : layer_.children()) {
            const auto found = std::ranges::find(panels, node);
            // The veil is only a look.
            if (found == panels.end() && node->name != "mask") continue;
            text += found == panels.end() ? '-' : char('A' + (found - panels.begin()));
        }
        return text;
    }

    rt::Node &scenes_ = stage.make<rt::Node>(), &layer_ = stage.make<rt::Node>();
};

TEST_F(Layers, KeepTheMaskBelowTheTopmostModalWindow) {
    // A braced list is evaluated from left to right, so A, B and C are opened in this order. The
    // mask belongs below B, as C on top is not modal.
    const std::vector panels{open(true), open(true), open(false)};
    EXPECT_EQ(order(panels), "A-BC");
    EXPECT_EQ(windows().getCurrentWindow(), panels[2].get());
    windows().closeTop();
    EXPECT_EQ(order(panels), "A-B");
    windows().close(*panels[0]);
    EXPECT_EQ(order(panels), "-B");
    // Taken off the display without asking the manager, a window still has to count as closed: the
    // mask goes and no window is current.
    panels[1]->detach();
    EXPECT_EQ(order(panels), "");
    EXPECT_EQ(windows().getCurrentWindow(), nullptr);
    for (const auto& panel : panels) EXPECT_EQ(panel->went, 1);
}

TEST_F(Layers, NoWayLeadsBackToASceneThatIsGivenUp) {
    // Removes itself while the manager is in the middle of leaving it, so the change of scenes
    // must cope with its own list shrinking.
    struct Once : Scene {
        void hidden() override { ScenesManager::gi().removeScene<Once>(); }
    };
    rt::Clip::openLibrary("assets/clips");
    ScenesManager& scenes = ScenesManager::gi();
    scenes.addScene<First>();
    scenes.addScene<Second>();
    scenes.addScene<Once>(true);
    scenes.tweenScene(0);
    scenes.goBack();
    EXPECT_TRUE(scenes.current<Second>());
    // goBack() would otherwise return to the scene just left, which was Once. As that is gone, the
    // way leads on to First.
    scenes.goBack();
    EXPECT_TRUE(scenes.current<First>());

    scenes.addScene<Once>(true);
    scenes.tweenScene(0);
    // Here Once is given up because another scene opens, and going back from Third must skip it
    // too.
    scenes.addScene<Third>();
    scenes.goBack();
    EXPECT_TRUE(scenes.current<First>());
}

TEST_F(Layers, OpeningASceneClosesAllWindows) {
    const std::vector panels{open(true), open(false)};
    ScenesManager::gi().addScene<First>();
    EXPECT_EQ(order(panels), "");
    for (const auto& panel : panels) EXPECT_EQ(panel->went, 1);
}

TEST_F(Layers, ScenesComeBackAsTheyWere) {
    ScenesManager& scenes = ScenesManager::gi();
    First& first = scenes.addScene<First>();
    EXPECT_EQ(first.name, "First");
    // There is no scene to go back to yet, so First stays.
    scenes.goBack();
    EXPECT_EQ(scenes.getCurrentScene(), &first);

    int changes = 0;
    scenes.onSceneChange([&] {
        ++changes;
        // The listener runs while the old and the new scene are both on the root.
        EXPECT_EQ(scenes_.childCount(), 2);
    });
    Second& second = scenes.addScene<Second>();
    EXPECT_EQ(changes, 1);
    EXPECT_TRUE(second.visible());
    EXPECT_FALSE(first.onStage());
    scenes.goBack();
    EXPECT_EQ(scenes.current<First>(), &first);
    EXPECT_TRUE(first.visible() && first.touchable());
    scenes.goBack();
    EXPECT_EQ(scenes.current<Second>(), &second);
    // Neither goBack() calls the listener; the 1 stems from opening Second.
    EXPECT_EQ(changes, 1);
    // First came when it was added and on the first goBack(). It went when Second opened and on
    // the second goBack().
    EXPECT_EQ(first.came, 2);
    EXPECT_EQ(first.went, 2);

    scenes.removeScene<First>();
    // A removed scene is built anew: the count is 1, where the old object would stand at 3.
    EXPECT_EQ(scenes.addScene<First>().came, 1);
}

TEST_F(Layers, AnotherSceneMayComeWhileAPreparedOneSlidesIn) {
    rt::Clip::openLibrary("assets/clips");
    ScenesManager& scenes = ScenesManager::gi();
    First& first = scenes.addScene<First>();
    // A prepared scene stays hidden, with the one before still in view and the windows waiting,
    // until tweenScene() brings it in.
    Second& second = scenes.addScene<Second>(true);
    EXPECT_TRUE(first.visible() && !second.visible() && windows().waiting());
    scenes.tweenScene(1);
    EXPECT_TRUE(first.visible() && second.visible() && !windows().waiting());
    pass(0.2);
    // The slide takes 1 s and is 0.2 s old. The third scene must end it, leaving one child on the
    // root, and Second must later come back at y = 0 and not where the slide was cut off.
    Third& third = scenes.addScene<Third>();
    pass(0.5);
    EXPECT_EQ(scenes_.childCount(), 1);
    EXPECT_TRUE(third.visible() && third.touchable());
    scenes.goBack();
    EXPECT_TRUE(second.visible() && second.touchable());
    EXPECT_EQ(second.y(), 0);
}

TEST(Start, ShowsThePictureThatSuitsTheScreen) {
    const std::pair<rt::Size, std::string> cases[] = {
        {{640, 960}, "640x960.jpg"},    {{640, 1136}, "640x1136.jpg"},  {{768, 1024}, "768x1024.jpg"},
        {{1536, 2048}, "768x1024.jpg"}, {{1080, 1920}, "640x1136.jpg"}, {{1200, 1600}, "640x960.jpg"},
    };
    // Proportion alone does not decide: 1200 × 1600 has that of 768 × 1024 and yet gets
    // 640x960.jpg.
    for (const auto& [screen, picture] : cases) EXPECT_EQ(LoadingPicture::pathFor(screen), picture);
}

TEST(TopNotice, ANewTextBeginsBeyondTheRightEdge) {
    rt::Clip::openLibrary("assets/clips");
    auto& line = stage.make<UITopNotice>();
    const rt::TextField& field = line.text("tf_notice");
    // Taken before the line starts to run, since the field itself is what moves.
    const double edge = field.x() + field.width();
    MessageData::gi().tipData = {"短", "一条长得多的消息"};
    line.showInfo();
    // Stops after 1000 frames, so that a text that does not change fails the test instead of
    // hanging it.
    for (int frame = 0; frame < 1000 && field.text() == "短"; ++frame) rt::Clock::gi().tick(1 / 60.0);
    EXPECT_EQ(field.text(), "一条长得多的消息");
    EXPECT_EQ(field.x(), edge);
}

TEST(LongText, CanBeDraggedToItsLastLineAndKeepsItsPath) {
    auto& panel = stage.make<rt::Node>();
    auto& field = panel.make<rt::TextField>(rt::Rect{0, 0, 100, 60}, rt::TextFormat{.size = 20});
    field.name = "tf", field.setWrapping(true);
    // The same field is made to scroll twice, first with a text that fits. The second, 25
    // characters of size 20 in a width of 100, needs about five lines and is higher than 60.
    for (const char* text : {"短", "一二三四五六七八九十一二三四五六七八九十一二三四五"}) {
        field.setText(text);
        letScroll(field, 60);
    }
    EXPECT_EQ(panel.find("tf"), &field);
    drag({{50, 59}, {50, 40}, {50, 1}});
    stage.release({50, 1});
    pass(1);
    // At the end of the scroll the bottom of the text meets the bottom of the 60 high view.
    EXPECT_NEAR(field.toStage({0, field.textHeight()}).y, 60, 1);
}

TEST(ViewManager, FitsDrawingsToTheScreen) {
    struct Case {
        rt::Point screen;
        double scale;
        rt::Point position;
    };
    // A window of 500 × 401 in the middle of the whole screen.
    const Case cases[] = {
        {{640, 960}, 1, {70, 279}},         {{640, 1136}, 1, {70, 367}},         {{768, 1024}, 1, {134, 311}},
        {{1080, 1920}, 1.6875, {118, 621}}, {{1200, 1600}, 5 / 3.0, {183, 465}},
    };
    for (const Case& c : cases) {
        // The screen is described by global values, so they are set together before each case.
        GameData::gamesize = c.screen;
        GameData::scaleX = c.screen.x / 640, GameData::scaleY = c.screen.y / 960;
        GameData::proportion = c.screen.y / c.screen.x;
        rt::Shape window({0, 0, 500, 401}, {});
        // At 1080 × 1920 the ratios are 1.6875 and 2, and the smaller one is used. The left edge
        // is (1080 - 843.75) / 2 = 118.125, cut down to 118. At 768 × 1024 both ratios are above
        // 1, yet the scale stays 1.
        EXPECT_DOUBLE_EQ(ViewManager::changeScale(window, 0, true), c.scale);
        EXPECT_EQ(window.position().x, c.position.x) << c.screen.x;
        EXPECT_EQ(window.position().y, c.position.y) << c.screen.x;
    }

    GameData::gamesize = {600, 1024};
    GameData::scaleX = 600 / 640.0, GameData::scaleY = 1024 / 960.0, GameData::proportion = 1024 / 600.0;
    // A screen narrower than 640 does not shrink what fits: 500 keeps its size, while 640 is
    // brought down to 600.
    rt::Shape small({0, 0, 500, 401}, {}), wide({0, 0, 640, 401}, {});
    EXPECT_EQ(ViewManager::changeScale(small, 0, true), 1);
    ViewManager::changeScale(wide, 0, true);
    EXPECT_EQ(wide.width(), 600);
}

// ---- Animations ----

TEST(Movie, ShowsItsFramesAtItsOwnRate) {
    BitmapFrameInfo::List frames;
    for (int i = 0; i < 4; ++i) frames.push_back({double(i), 0, std::make_shared<rt::Bitmap>(1, 1)});
    const auto movie = std::make_shared<BitmapMovie>(std::make_shared<const BitmapFrameInfo::List>(frames));
    movie->frameRate = 10;
    const auto shown = [&] {
        std::string numbers;
        // Ten movie frames a second are one for every 6 steps of the stage, so each sixth step is
        // noted. Starting from frame 1 that gives 2, 3, 4, then 1 and 2 again; off the stage it
        // gives "-".
        for (int frame = 0; frame < 30; ++frame) {
            stage.stepFrame();
            if (frame % 6 == 5) numbers += movie->parent() ? char('0' + movie->currentFrame()) : '-';
        }
        return numbers;
    };
    EXPECT_EQ(shown(), "-----");
    stage.add(movie);
    EXPECT_EQ(shown(), "23412");
    movie->frameTo(1);
    movie->playOnce = true;
    // It is gone when its last frame is reached.
    EXPECT_EQ(shown(), "23---");
}

TEST(Movie, IsCutFromAnAtlasOnceForAllWhoAsk) {
    std::vector<std::shared_ptr<BitmapMovie>> movies;
    const auto keep = [&](const std::shared_ptr<BitmapMovie>& movie) { movies.push_back(movie); };
    rt::Node owner;
    // The owner is a temporary and dies before the movie is ready, so its callback must not run.
    // That leaves 3 movies from 4 requests.
    MovieManager::getSkillBitmapMovieByPng("assets/effect/", "winStar", rt::Node(), keep);  // gone at once
    for (int i = 0; i < 2; ++i)
        MovieManager::getSkillBitmapMovieByPng("assets/effect/", "winStar", owner, keep);
    EXPECT_TRUE(movies.empty());
    pass(0.2);
    // The atlas has been cut by now, and the answer comes within the call, without time passing.
    MovieManager::getSkillBitmapMovieByPng("assets/effect/", "winStar", owner, keep);
    ASSERT_EQ(movies.size(), 3u);
    EXPECT_GT(movies[0]->totalFrames(), 1);
    for (const auto& movie : movies) EXPECT_EQ(movie->frameInfo(), movies[0]->frameInfo());
    // Clearing the store must not take the frames away from movies that are still in use.
    MovieManager::clearEffects();
    EXPECT_GT(movies[0]->totalFrames(), 1);
}

TEST(Pool, GivesBackTheLastObjectFirst) {
    const auto a = std::make_shared<std::string>("a"), b = std::make_shared<std::string>("b");
    ObjectPool::restoreCls("texts", a);
    ObjectPool::restoreCls("texts", b);
    EXPECT_EQ(ObjectPool::fetchCls<std::string>("texts"), b);
    EXPECT_EQ(ObjectPool::fetchCls<std::string>("texts"), a);
    // The pool is empty again, so a new, default-made string is returned.
    EXPECT_EQ(*ObjectPool::fetchCls<std::string>("texts"), "");
    EXPECT_THROW(ObjectPool::restoreCls("texts", nullptr), std::invalid_argument);
}

TEST(FrameTimer, CallsEverySoManyTicksAndRestsWhenNothingIsLeft) {
    const auto timer = FrameTimerManager::getTimer("test", 1000);
    // The name decides: the same timer comes back and keeps its tick of 1000 ms, whatever is asked
    // for now.
    EXPECT_EQ(FrameTimerManager::getTimer("test", 50), timer);
    std::string calls;
    // Due every 3 ticks, twice, and then the closing call. After 5.5 s only tick 3 has counted;
    // tick 6 brings the second call and the full stop. The timer rests on the tick after that,
    // when it finds nothing to do.
    timer->add("a", 3, 2, [&] { calls += 'a'; }, [&] { calls += '.'; });
    pass(5.5);
    EXPECT_EQ(calls, "a");
    pass(1);
    EXPECT_EQ(calls, "aa.");
    EXPECT_TRUE(timer->running());
    pass(1);
    EXPECT_FALSE(timer->running());
}

TEST(FrameTimer, GoesOnWhenItsNameIsFreedButNeverCallsWhatWasRemoved) {
    std::string calls;
    // Held by a plain and a weak pointer on purpose: a shared one here would keep the timer alive
    // after freeTimer(), and watched could not expire.
    FrameTimer* timer = FrameTimerManager::getTimer("test").get();
    const std::weak_ptr<FrameTimer> watched = FrameTimerManager::getTimer("test");
    // "a" removes "b" in the very tick in which both are due, and "b" must not be called even
    // then.
    timer->add("a", 1, 2, [&] { calls += 'a', timer->remove("b"); });
    timer->add("b", 1, 0, [&] { calls += 'b'; });
    pass(1.5);
    EXPECT_EQ(calls, "a");
    calls.clear();
    // Frees the name, not the work: "a" still has one of its two calls to come. After it the timer
    // goes.
    FrameTimerManager::freeTimer("test");
    pass(3);
    EXPECT_EQ(calls, "a");
    EXPECT_TRUE(watched.expired()) << "with nothing left to call";
}
