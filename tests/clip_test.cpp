/*
 * Builds the clips of the library and checks their frames, playback, stretching, hit areas and
 * child order. The fixture opens a 640 by 960 screen and the library before each test and closes
 * the screen afterwards. Drawing results are compared as pictures, either by their visible area or
 * by their PNG bytes. The stage is a singleton, so a test that puts something on it has to take it
 * off again.
 */
#include "runtime/Clip.h"

#include <gtest/gtest.h>

#include "runtime/Files.h"
#include "runtime/Screen.h"
#include "runtime/Stage.h"
#include "runtime/TextField.h"

namespace {

using namespace rt;

class Clips : public testing::Test {
protected:
    Clips() {
        Screen::gi().open({"clips", {640, 960}, true});
        Clip::openLibrary("assets/clips");
    }
    ~Clips() override { Screen::gi().close(); }
};

// Goes through the frames backwards so that each clip ends on frame 1. The children are copied
// first, so a change to the list during the descent cannot upset the loop. The descent stops at
// nodes that are not clips.
void buildAll(Node& node) {
    if (auto* clip = dynamic_cast<Clip*>(&node))
        for (int frame = clip->frameCount(); frame > 0; --frame) {
            clip->gotoFrame(frame);
            for (const auto& child : std::vector(clip->children())) buildAll(*child);
        }
}

TEST_F(Clips, everyOneCanBeBuiltAndDrawnOnEachFrame) {
    // Without this an empty library would pass, as the loop below would check nothing.
    ASSERT_GT(Clip::symbols().size(), 50u);
    for (const std::string& symbol : Clip::symbols()) {
        SCOPED_TRACE(symbol);
        const auto clip = Clip::create(symbol);
        buildAll(*clip);
        EXPECT_FALSE(clip->bounds().empty());
        // Art may start at negative coordinates; bounds beginning at x = -50 are moved right by
        // 50, so that the drawing starts at the picture's corner.
        const Matrix intoView = Matrix::moving(-clip->bounds().x, -clip->bounds().y);
        EXPECT_FALSE(Screen::gi().drawn(*clip, 640, 960, intoView)->visibleArea().empty());
    }
    EXPECT_EQ(Clip::create("no such drawing"), nullptr);
}

TEST_F(Clips, skillsFindTheirEffectsUnderTheNamesThatDownloadedTablesUse) {
    const std::pair<std::string, std::vector<int>> families[] = {
        {"skill_atk_", {1, 3, 9, 10, 11, 12, 21, 28, 30, 34, 35, 36, 37}},
        {"bullet_", {3, 28, 30}},
        {"skill_effect_", {2, 4, 5, 6, 7, 8, 9, 13, 14, 15, 16, 17, 18, 19, 22, 23, 24, 26, 27, 31}},
        {"skill_hurt_", {1, 3, 4, 6, 10, 11, 12, 13, 15, 16, 17, 18, 21, 22, 23, 24, 26, 28, 30}},
    };
    for (const auto& [family, skills] : families)
        for (const int skill : skills) {
            // Skill 3 of the second family becomes "bullet_150003". More than one frame is
            // demanded, so a still picture under the right name fails too.
            const auto effect = Clip::create(family + std::to_string(150000 + skill));
            EXPECT_TRUE(effect && effect->frameCount() > 1) << family << skill;
        }
}

TEST_F(Clips, framesAreBoundedAndKeepWhatStaysOnThem) {
    Clip button("button_red");
    auto& label = button.child<TextField>("tf");
    label.setText("出征");
    // A number past the end stops at the last frame, 3, while an unknown label leaves the frame as
    // it was.
    button.gotoFrame(99);
    EXPECT_EQ(button.currentFrame(), 3);
    button.gotoFrame("no such label");
    EXPECT_EQ(button.currentFrame(), 3);
    EXPECT_EQ(&button.child("tf"), &label);

    // The same text stands elsewhere on the other frame.
    Clip toggle("switch");
    auto& state = toggle.child<TextField>("tf");
    // Read before the frame changes, because the same field object is moved and its old position
    // is gone afterwards.
    const double on = state.x();
    state.setText("已开");
    toggle.gotoFrame(2);
    EXPECT_EQ(&toggle.child("tf"), &state);
    EXPECT_EQ(state.text(), "已开");
    EXPECT_GT(state.x(), on);
}

TEST_F(Clips, playingGoesAroundAndTellsTheLastFrame) {
    const auto spinner = std::make_shared<Clip>("loadingMc");
    int rounds = 0;
    spinner->on(Clip::LAST_FRAME, *spinner, [&] { ++rounds; });
    Stage::gi().add(spinner);
    // Starting on frame 1, two full lengths pass the last frame twice and end on frame 1 again.
    for (int i = 0; i < spinner->frameCount() * 2; ++i) Stage::gi().stepFrame();
    EXPECT_EQ(rounds, 2);
    EXPECT_EQ(spinner->currentFrame(), 1);
    spinner->stop();
    Stage::gi().stepFrame();
    EXPECT_EQ(spinner->currentFrame(), 1);
    // The handler refers to the local counter, so the spinner must not stay on the stage beyond
    // this test.
    spinner->detach();
}

TEST_F(Clips, drawnOutTheyKeepTheirEdgesAndTakeTapsWhereTheyArePainted) {
    Clip window("window_paper");
    const double height = window.height(), width = window.width();
    // The new height must not come from scaling, which would stretch the edges as well; hence the
    // check that scaleY is still 1.
    window.setHeight(height + 75);
    EXPECT_DOUBLE_EQ(window.height(), height + 75);
    EXPECT_DOUBLE_EQ(window.width(), width);
    EXPECT_EQ(window.scaleY(), 1);

    Clip button("button_red");
    button.drawOut({300, 78});
    EXPECT_TRUE(button.hit({290, 40}));
    EXPECT_FALSE(button.hit({299, 1})) << "a round corner is a hole";
    const auto drawn = Screen::gi().drawn(button, 300, 78, {});
    const auto small = Screen::gi().drawn(*Clip::create("button_red"), 200, 78, {});
    // The left 20 pixels, corners included, must be identical in the widened and the ordinary
    // button.
    EXPECT_EQ(drawn->copy({0, 0, 20, 78})->png(), small->copy({0, 0, 20, 78})->png());
}

TEST_F(Clips, childrenSentToTheBackStayAboveTheGround) {
    Clip bar("ui_bottom");
    Node& buttons = bar.child("btnContainer");
    // Index 0 puts the buttons behind the other children, yet the bar's own ground must not cover
    // them. If it did, hiding them would leave the picture unchanged.
    bar.setIndex(buttons, 0);
    buttons.child<Clip>("btn_shouye").gotoFrame(2);
    const auto drawn = Screen::gi().drawn(bar, 640, 150, {});
    buttons.setVisible(false);
    EXPECT_NE(drawn->png(), Screen::gi().drawn(bar, 640, 150, {})->png());
}

}  // namespace
