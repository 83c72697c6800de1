#include "scenes/tutorial/TutorialGuide.h"

#include "app/GameData.h"
#include "commonUI/UIBottom.h"
#include "manager/ScenesManager.h"
#include "manager/TutorialManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "net/formation.h"
#include "runtime/Tween.h"
#include "scenes/formation/ZhenXing.h"
#include "scenes/home/Shouye.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

/// What a step lights.
enum class Aim { home, campaign, shop, more, registered, first, second, third, middle, row, ok, nothing };
/// What the player does that leads on; `self`: the screen that he works with tells.
enum class By { press, release, fight, self, anywhere };
/// Where the guide stands.
enum class Down { top, belowInfo, middle, aboveBar, bottom };

/// From this step on the player can press nothing but what is lit.
constexpr int lockedFrom = 8;
/// A target that does not come within this time leaves the game open.
constexpr double patience = 12;

rt::Point screen() { return GameData::gamesize; }

rt::Rect square(rt::Point corner, double size) { return {corner.x, corner.y, size, size}; }

/// When one of these steps comes next, the script goes on at an earlier one.
void goBackFrom(std::initializer_list<std::pair<int, int>> ways) {
    TutorialManager& tutorial = TutorialManager::gi();
    if (!tutorial.tutorialMode) return;
    for (const auto& [next, back] : ways)
        if (tutorial.getStep() == next) return tutorial.repeat(back);
}

}  // namespace

struct TutorialGuide::Step {
    int number;
    Aim aim;
    By by;
    Down down;
    /// She stands on the right.
    bool top;
};

const TutorialGuide::Step TutorialGuide::steps[] = {
    {12, Aim::campaign, By::press, Down::middle, false},
    {13, Aim::registered, By::fight, Down::bottom, false},
    {14, Aim::registered, By::self, Down::aboveBar, true},
    {15, Aim::shop, By::press, Down::aboveBar, true},
    {16, Aim::registered, By::self, Down::top, true},
    {17, Aim::registered, By::self, Down::aboveBar, true},
    {18, Aim::home, By::press, Down::middle, false},
    {19, Aim::second, By::release, Down::aboveBar, true},
    {20, Aim::middle, By::self, Down::bottom, false},
    {21, Aim::row, By::self, Down::middle, false},
    {22, Aim::ok, By::self, Down::middle, false},
    {23, Aim::campaign, By::press, Down::middle, false},
    {24, Aim::registered, By::fight, Down::top, true},
    {25, Aim::registered, By::self, Down::aboveBar, true},
    {26, Aim::registered, By::press, Down::top, false},
    {27, Aim::home, By::press, Down::middle, false},
    {28, Aim::first, By::release, Down::aboveBar, true},
    {29, Aim::registered, By::self, Down::bottom, false},
    {30, Aim::row, By::self, Down::middle, false},
    {31, Aim::ok, By::self, Down::middle, false},
    {32, Aim::more, By::press, Down::middle, false},
    {33, Aim::registered, By::press, Down::bottom, true},
    {34, Aim::campaign, By::press, Down::middle, false},
    {35, Aim::nothing, By::anywhere, Down::belowInfo, true},
    {100, Aim::home, By::press, Down::middle, false},
    {101, Aim::third, By::release, Down::aboveBar, true},
    {102, Aim::middle, By::self, Down::bottom, false},
    {103, Aim::row, By::self, Down::middle, false},
    {104, Aim::ok, By::self, Down::middle, false},
    {105, Aim::campaign, By::press, Down::middle, false},
    {106, Aim::nothing, By::anywhere, Down::belowInfo, true},
};

TutorialGuide::TutorialGuide() {
    light_ = std::make_shared<Spotlight>();
    WebManager& web = WebManager::gi();
    on(web, WebManager::REQUEST_FAILED, *this, [this] { tryAgain(); });
    // Nothing is chosen any more on these screens: from home again.
    web.onFailed<protocol::SseArrangeRole>(*this, [] { goBackFrom({{23, 18}, {105, 100}}); });
    web.onFailed<protocol::SseArrangeSlot>(*this, [] { goBackFrom({{32, 27}}); });
}

bool TutorialGuide::run(int number) {
    const auto step = std::ranges::find(steps, number, &Step::number);
    if (step == std::end(steps)) return true;
    if (step->aim == Aim::nothing) {
        unlock();
        say(*step, {});
        close();
        return true;
    }
    const std::optional<Target> target = find(*step);
    if (!target) return false;
    highlight(*step, *target);
    return true;
}

// ---- What there is to press ----

std::optional<TutorialGuide::Target> TutorialGuide::find(const Step& step) {
    TutorialManager& tutorial = TutorialManager::gi();
    ScenesManager& scenes = ScenesManager::gi();
    const auto bar = [](UIBottom::Place place) {
        return UIManager::gi().uiBottom->buttonOf(place).mc().shared_from_this();
    };
    const auto atHome = [&](const TutorialManager::Target& cell) {
        return scenes.current<Shouye>() ? cell.lock() : nullptr;
    };
    std::shared_ptr<rt::Node> node;
    switch (step.aim) {
        case Aim::home:
            node = bar(UIBottom::HOME);
            break;
        case Aim::campaign:
            node = bar(UIBottom::CAMPAIGN);
            break;
        case Aim::shop:
            node = bar(UIBottom::SHOP);
            break;
        case Aim::more:
            node = bar(UIBottom::MORE);
            break;
        case Aim::registered:
            node = tutorial.tutorialTarget.lock();
            break;
        case Aim::first:
            node = atHome(tutorial.firstHero);
            break;
        case Aim::second:
            node = atHome(tutorial.secondHero);
            break;
        case Aim::third:
            node = atHome(tutorial.thirdHero);
            break;
        case Aim::ok:
            node = tutorial.makeSureBtn.lock();
            break;
        case Aim::middle: {
            constexpr double size = 300;
            const ZhenXing* formation = scenes.current<ZhenXing>();
            if (!formation) return {};
            const rt::Rect place = formation->portraitFrame().boundsIn(tutorial.getLayer());
            return Target{
                nullptr,
                square({place.x + (place.width - size) / 2, place.y + (place.height - size) / 2}, size)};
        }
        case Aim::row:
            if (!tutorial.hitArea) return {};
            return Target{nullptr, *tutorial.hitArea};
        case Aim::nothing:
            break;
    }
    if (!node || !node->onStage()) return {};
    // What lies below a window can't be pressed yet.
    const rt::Node* window = WindowManager::gi().getCurrentWindow();
    if (window && !window->contains(*node)) return {};
    return Target{node, node->boundsIn(tutorial.getLayer())};
}

// ---- The highlight ----

void TutorialGuide::highlight(const Step& step, const Target& target) {
    TutorialManager& tutorial = TutorialManager::gi();
    const rt::Rect& area = target.area;
    tutorial.getLayer().add(light_);
    light_->open(area);
    rt::Clock::gi().cancel(std::exchange(waiting_, 0));
    impatient_ = false;
    pointAt(light_->hole(), step.aim == Aim::first);
    say(step, arrow_->matrix() * arrow_->bounds());

    if (step.aim == Aim::registered) lit_ = target.node, litStep_ = step.number;
    // A registration serves once.
    tutorial.tutorialTarget.reset();
    tutorial.hitArea.reset();
    if (target.node) follow(step, *target.node);
}

/// Hears the press before the button that is pressed acts.
void TutorialGuide::follow(const Step& step, rt::Node& target) {
    if (step.by == By::self) return;
    const bool fight = step.by == By::fight;
    target.onTouch(step.by == By::release ? rt::Touch::RELEASE : rt::Touch::PRESS, ear_, [this, fight] {
        ear_.endAll();
        fight ? TutorialManager::gi().clear() : TutorialManager::gi().doStep();
    });
    // A list that is built anew has another one in its place.
    target.on(rt::Node::LEFT, ear_, [this, number = step.number] {
        ear_.endAll();
        rt::after(*this, 0, [number] { TutorialManager::gi().repeat(number); });
    });
}

/// Stands over the light and points down at it, or below it where there is no room above.
void TutorialGuide::pointAt(const rt::Rect& lit, bool below) {
    constexpr double way = 20, size = 1.35;
    if (!arrow_) arrow_ = std::make_shared<rt::Clip>("jiaoxue_arrow");
    arrow_->setScale(GameData::scaleX * size);
    arrow_->setRotation(0);
    const double height = arrow_->height();
    const bool under = below || lit.y < height + way;
    const double side = under ? 1 : -1;
    arrow_->setRotation(under ? 0 : 180);
    arrow_->setPosition({lit.x + lit.width / 2, under ? lit.bottom() + height / 2 : lit.y - height / 2});
    TutorialManager::gi().getLayer().add(arrow_);
    tween(*arrow_, 0.5).y(arrow_->y() + side * way).ease(rt::ease::quadInOut).repeat(0, true);
}

void TutorialGuide::say(const Step& step, const rt::Rect& arrow) {
    constexpr int firstScriptEnd = 35;
    const int line = step.number > firstScriptEnd ? step.number : step.number - 1;
    const std::string words = Locales::Get(numbered("tutorial_step_", line));
    if (!box_) box_ = std::make_shared<TutorialNpcWindow>();
    step.top ? box_->setTopInfo(words) : box_->setInfo(words);

    const double height = box_->height(), room = screen().y - height;
    const double info = UIManager::gi().getTopOffset(1), bar = UIManager::gi().getBottomHeight();
    const auto heightOf = [&](Down down) {
        switch (down) {
            case Down::top:
                return 0.0;
            case Down::belowInfo:
                return info;
            case Down::middle:
                return room / 2 + info;
            case Down::aboveBar:
                return room - 0.7 * bar;
            default:
                return room;
        }
    };
    double y = heightOf(step.down);
    if (step.aim != Aim::nothing) {
        // She never stands in the light, but just above it, or below it.
        constexpr double gap = 28;
        const double top = std::min(light_->hole().y, arrow.y) - gap;
        const double bottom = std::max(light_->hole().bottom(), arrow.bottom()) + gap;
        if (y < bottom && y + height > top) y = top >= height ? top - height : std::min(bottom, room);
    }
    box_->setPosition({std::trunc((screen().x - box_->width()) / 2), std::trunc(y)});
    TutorialManager::gi().getLayer().add(box_);
    if (arrow_ && arrow_->onStage()) TutorialManager::gi().getLayer().add(arrow_);
}

void TutorialGuide::clear() {
    ear_.endAll();
    light_->close();
    if (arrow_) rt::stopTweens(*arrow_), arrow_->detach();
    if (box_) box_->detach();
    if (impatient_ || TutorialManager::gi().getStep() < lockedFrom) return unlock();
    if (!light_->onStage()) TutorialManager::gi().getLayer().add(light_);
    if (waiting_) return;
    waiting_ = rt::after(*this, patience, [this] {
        impatient_ = true;
        unlock();
    });
}

void TutorialGuide::end() {
    ear_.endAll();
    rt::Clock::gi().cancel(std::exchange(waiting_, 0));
    impatient_ = false;
    unlock();
    if (arrow_) arrow_->detach();
    if (box_) box_->detach();
    arrow_.reset();
    box_.reset();
    lit_.reset();
}

/// The last press also reaches whatever lies below the finger.
void TutorialGuide::close() {
    TutorialManager::gi().getLayer().onTouch(
        rt::Touch::PRESS, ear_,
        [this] {
            ear_.endAll();
            TutorialManager::gi().finish();
        },
        rt::Touch::capture);
}

/// What the player has pressed did not work, and the light is off already: he may press it again.
void TutorialGuide::tryAgain() {
    TutorialManager& tutorial = TutorialManager::gi();
    const auto target = lit_.lock();
    if (!tutorial.tutorialMode || !light_->hole().empty() || !target || !target->onStage()) return;
    tutorial.tutorialTarget = target;
    tutorial.repeat(litStep_);
}
