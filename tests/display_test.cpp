/*
 * Exercises the display tree on a headless screen of 200 by 100: arrival and departure, touch
 * dispatch, masks, colour effects, tweens, stretched pictures and long texts. Drawing is judged by
 * single pixels of a snapshot, dispatch by letters that handlers append to a string. Time moves
 * only when a test advances the shared clock or asks for a frame, so the delays between taps are
 * exact. The stage is shared as well and is emptied after each test while the screen is still
 * open.
 */
#include <gtest/gtest.h>

#include "runtime/Looks.h"
#include "runtime/Picture.h"
#include "runtime/Screen.h"
#include "runtime/Shape.h"
#include "runtime/Stage.h"
#include "runtime/TextField.h"
#include "runtime/Tween.h"

using namespace rt;

namespace {

class Display : public testing::Test {
protected:
    Display() { Screen::gi().open({.title = "", .size = {200, 100}, .headless = true}); }
    ~Display() override {
        stage.removeAll();
        Screen::gi().close();
    }
    /// Red, green, blue of one pixel as a text like "ff0000".
    std::string pixel(int x, int y) {
        // Holds six hex digits and the closing zero. Red lies in the lowest byte of a pixel, hence
        // the shifts.
        char text[8];
        const uint32_t p = Screen::gi().snapshot()->row(y)[x];
        std::snprintf(text, sizeof text, "%02x%02x%02x", p & 255, p >> 8 & 255, p >> 16 & 255);
        return text;
    }
    void tap(Point p) {
        stage.press(p);
        stage.release(p);
    }
    Stage& stage = Stage::gi();
};

const Color RED = Color::rgb(0xff0000), BLUE = Color::rgb(0x0000ff);

}  // namespace

TEST_F(Display, ArrivalAndDepartureReachTheWholeSubtreeOnce) {
    std::string told;
    auto panel = std::make_shared<Node>();
    Node& leaf = panel->make<Node>();
    for (Node* node : {panel.get(), &leaf}) {
        node->on(Node::ARRIVED, *node, [&, node] { told += node == &leaf ? "l+" : "p+"; });
        node->on(Node::LEFT, *node, [&, node] { told += node == &leaf ? "l-" : "p-"; });
    }
    stage.add(panel);
    stage.add(panel);
    Node& other = stage.make<Node>();
    other.add(panel);
    panel->detach();
    // Four changes of place yield only two arrivals and two departures, so one step in between
    // goes untold. The parent hears before its child, on leaving too.
    EXPECT_EQ(told, "p+l+p-l-p+l+p-l-");
}

TEST_F(Display, ANodeMayVanishInItsOwnHandler) {
    auto button = std::make_shared<Shape>(Rect{0, 0, 50, 50}, RED);
    int taps = 0;
    button->onTouch(Touch::PRESS, *button, [&] {
        // The node loses its place on the stage and its last outside owner while its own handler
        // runs, so the dispatch must keep it alive until the handler returns.
        stage.remove(*button);
        button.reset();
    });
    stage.onTouch(Touch::RELEASE, stage, [&] { ++taps; });
    stage.add(button);
    tap({10, 10});
    EXPECT_EQ(taps, 1);
    EXPECT_EQ(stage.childCount(), 0);
    // The release handler sits on the stage, which outlives this test, and refers to the local
    // counter; it must not remain.
    stage.endAll();
}

TEST_F(Display, TapsFallThroughHolesHiddenAndClosedNodesButNotThroughClearOnes) {
    Shape& below = stage.make<Shape>(Rect{0, 0, 200, 100}, BLUE);
    Shape& frame = stage.make<Shape>();
    // The inner rectangle cuts a hole into the outer one, so (50, 50) belongs to the shape below.
    frame.rect({0, 0, 100, 100}).rect({20, 20, 60, 60});
    EXPECT_EQ(&stage.nodeAt({10, 10}), &frame);
    EXPECT_EQ(&stage.nodeAt({50, 50}), &below);
    frame.setAlpha(0);
    // A node with alpha 0 still takes taps; only closing or hiding it lets them through.
    EXPECT_EQ(&stage.nodeAt({10, 10}), &frame);
    frame.setTouchable(false);
    EXPECT_EQ(&stage.nodeAt({10, 10}), &below);
    frame.setTouchable(true);
    frame.setVisible(false);
    EXPECT_EQ(&stage.nodeAt({10, 10}), &below);
}

TEST_F(Display, WhatATapBringsUpHearsNothingOfTheNextQuickOne) {
    std::string heard;
    const auto listen = [&heard](Node& node, const std::string& letter) {
        node.onTouch(Touch::PRESS, node, [&heard, letter] { heard += letter; });
    };
    Node& page = stage.make<Node>();
    Shape& first = page.make<Shape>(Rect{0, 0, 200, 100}, RED);
    listen(page, "p"), listen(first, "a");
    tap({50, 50});
    // It uncovers the page's ground, and opens a window there.
    first.detach();
    page.make<Shape>(Rect{0, 0, 200, 100}, BLUE);
    listen(page.make<Shape>(Rect{0, 0, 100, 100}, BLUE), "b");
    // The touched node hears first, then its parent. The window "b" was made after the tap and so
    // has heard nothing yet.
    EXPECT_EQ(std::exchange(heard, ""), "ap");

    // The second tap comes 0.3 seconds after the first and is too early for "b". The third comes
    // at 0.6 and reaches it, because the delay counts from the first tap of the series.
    Clock::gi().advance(0.3);
    tap({52, 50});
    EXPECT_EQ(std::exchange(heard, ""), "p") << "what was there before hears every tap";
    Clock::gi().advance(0.3);
    tap({52, 50});
    EXPECT_EQ(std::exchange(heard, ""), "bp") << "the second tap has renewed nothing";

    listen(page.make<Shape>(Rect{0, 0, 100, 100}, RED), "c");
    // The press is withheld from the new node at first. Moving 4 pixels changes nothing, but at 18
    // pixels the touch is a drag and the press is delivered after all.
    stage.press({52, 50});
    EXPECT_EQ(std::exchange(heard, ""), "p");
    stage.move({56, 50});
    EXPECT_EQ(heard, "");
    stage.move({70, 50});
    EXPECT_EQ(std::exchange(heard, ""), "cp") << "a drag is no tap";
    stage.move({90, 50});
    stage.release({90, 50});
    listen(page.make<Shape>(Rect{0, 0, 100, 100}, RED), "d");
    tap({90, 50});
    EXPECT_EQ(std::exchange(heard, ""), "dp") << "nor does it begin a series";

    stage.key(Key::back);
    listen(page.make<Shape>(Rect{0, 0, 100, 100}, BLUE), "e");
    tap({90, 50});
    EXPECT_EQ(std::exchange(heard, ""), "ep") << "what a key brings up hears the next tap";

    Clock::gi().advance(0.3);
    tap({90, 50});
    // Makes the second tap the start of the delay. Counted from the first, the third tap would
    // come at 0.6 seconds and reach "f"; now only 0.3 have passed.
    stage.countLastTapAsFirst();
    listen(page.make<Shape>(Rect{0, 0, 100, 100}, RED), "f");
    // The letters of the second tap are not of interest here and would spoil the comparison below.
    heard.clear();
    Clock::gi().advance(0.3);
    tap({90, 50});
    EXPECT_EQ(heard, "p") << "what the second tap brings up hears nothing of the third";
}

TEST_F(Display, WhatAnAnswerBringsUpHearsNothingOfTheTapsMadeBeforeItCame) {
    std::string heard;
    const auto listen = [&heard](Node& node, const std::string& letter) {
        node.onTouch(Touch::PRESS, node, [&heard, letter] { heard += letter; });
    };
    // Plays a request that takes two seconds, with an impatient tap on the overlay halfway
    // through.
    const auto wait = [this] {
        const auto overlay = std::make_shared<Shape>(Rect{0, 0, 200, 100}, Color::rgb(0, 0));
        stage.add(overlay);
        stage.setOverlay(*overlay, true);
        Clock::gi().advance(1);
        tap({50, 50});
        Clock::gi().advance(1);
        stage.setOverlay(*overlay, false);
        overlay->detach();
    };
    Node& page = stage.make<Node>();
    page.make<Shape>(Rect{0, 0, 200, 100}, RED);
    listen(page, "p");
    tap({50, 50});
    Clock::gi().advance(0.1);
    wait();
    listen(page.make<Shape>(Rect{0, 0, 100, 100}, BLUE), "a");
    Clock::gi().advance(0.3);
    // This letter comes from the first tap; the one made on the overlay must not reach the page.
    EXPECT_EQ(std::exchange(heard, ""), "p");
    // Only 0.1 + 0.3 = 0.4 seconds count, since the two under the overlay do not. The next 0.2
    // make 0.6, and "a" hears the tap.
    tap({50, 50});
    EXPECT_EQ(std::exchange(heard, ""), "p") << "the half second stands still under the overlay";
    Clock::gi().advance(0.2);
    tap({50, 50});
    EXPECT_EQ(std::exchange(heard, ""), "ap") << "and goes on when it has gone";

    // Ends the earlier series, so that only the tap on the overlay can hold back "b".
    Clock::gi().advance(1);
    wait();
    listen(page.make<Shape>(Rect{0, 0, 100, 100}, RED), "b");
    tap({50, 50});
    EXPECT_EQ(std::exchange(heard, ""), "p") << "a tap on the overlay counts as one on what lies below it";

    // A finger that went down on the overlay presses nothing new when it slides.
    Clock::gi().advance(1);
    tap({50, 50});
    Shape& overlay = stage.make<Shape>(Rect{0, 0, 200, 100}, Color::rgb(0, 0));
    stage.setOverlay(overlay, true);
    Clock::gi().advance(1);
    stage.press({50, 50});
    stage.setOverlay(overlay, false);
    overlay.detach();
    listen(page.make<Shape>(Rect{0, 0, 100, 100}, BLUE), "c");
    // Moving 40 pixels makes this a drag, which would hand over a withheld press; as the finger
    // went down on the overlay, "c" must not get it.
    stage.move({90, 50});
    stage.release({90, 50});
    EXPECT_EQ(heard.find('c'), std::string::npos);
}

TEST_F(Display, AQuickSecondPressThatBecomesADragPressesOnlyWhereItBegan) {
    std::string heard;
    const auto listen = [&heard](Node& node, const std::string& letter) {
        node.onTouch(Touch::PRESS, node, [&heard, letter] { heard += letter; });
    };
    listen(stage.make<Shape>(Rect{0, 0, 60, 100}, RED), "a");
    listen(stage.make<Shape>(Rect{60, 0, 140, 100}, BLUE), "b");
    tap({50, 50});
    heard.clear();
    stage.press({50, 50});
    // The finger began on "a" and is over "b" when the drag is recognised. The press belongs to
    // the starting point, so "b" stays silent.
    stage.move({100, 50});
    stage.release({100, 50});
    EXPECT_EQ(heard.find('b'), std::string::npos);
}

TEST_F(Display, MasksCutDrawingSizeAndTaps) {
    Node& bar = stage.make<Node>();
    bar.make<Shape>(Rect{0, 0, 100, 20}, RED);
    auto half = std::make_shared<Shape>(Rect{0, 0, 50, 20}, BLUE);
    stage.add(half);
    bar.setMask(half);
    // The mask is blue but only lends its shape: what shows is the red bar, cut to 50 pixels in
    // drawing, width and taps.
    EXPECT_EQ(pixel(10, 10), "ff0000");
    EXPECT_EQ(pixel(70, 10), "000000");
    EXPECT_EQ(bar.width(), 50);
    EXPECT_EQ(&stage.nodeAt({70, 10}), &stage);
    // The mask now covers 40 to 90, which hides x = 10 and uncovers x = 70.
    half->setX(40);
    EXPECT_EQ(pixel(10, 10), "000000");
    EXPECT_EQ(pixel(70, 10), "ff0000");

    half->detach();
    auto round = std::make_shared<Shape>();
    round->circle({50, 10}, 8);
    bar.setMask(round);
    EXPECT_EQ(pixel(50, 10), "ff0000");
    // This point lies about 12 pixels from the centre, outside the radius of 8.
    EXPECT_EQ(pixel(41, 2), "000000");
}

TEST_F(Display, ColoursAndGlowsAreAppliedToTheWholeDrawing) {
    Node& group = stage.make<Node>();
    group.setPosition({50, 20});
    group.make<Shape>(Rect{0, 0, 40, 40}, RED);
    group.setMultiply({0.5f, 1, 1, 1});
    // Half of 255 rounds to 128, which is 80 in hex. Each effect is taken back before the next
    // one, so that they do not add up.
    EXPECT_EQ(pixel(60, 40), "800000");
    group.setMultiply({});
    group.setTint(BLUE, 1);
    EXPECT_EQ(pixel(60, 40), "0000ff");
    group.setTint(BLUE, 0);
    group.setColorMatrix(ColorMatrix{0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 0.5f});
    // Each output channel takes half of red, green and blue; pure red therefore becomes an even
    // grey.
    EXPECT_EQ(pixel(60, 40), "808080");
    group.setColorMatrix({});
    group.setGlow(Glow{BLUE, 6, 4});
    // The square begins at x = 50, so this pixel 3 to its left can only be lit by the glow, which
    // must leave the square itself red.
    EXPECT_NE(pixel(47, 40), "000000");
    EXPECT_EQ(pixel(60, 40), "ff0000");
}

TEST_F(Display, AStillScreenIsNotDrawnAgain) {
    Shape& box = stage.make<Shape>(Rect{0, 0, 10, 10}, RED);
    EXPECT_TRUE(Screen::gi().frame(0.016));
    // Nothing has changed since the last frame, so none is drawn; moving the box makes the next
    // one necessary.
    EXPECT_FALSE(Screen::gi().frame(0.016));
    box.setX(5);
    EXPECT_TRUE(Screen::gi().frame(0.016));
}

TEST_F(Display, ALaterTweenTakesTheValueOverAndTheEndComesOnce) {
    Node& box = stage.make<Node>();
    int done = 0;
    tween(box, 1).x(100).y(50).ease(ease::linear).done([&] { ++done; });
    Clock::gi().advance(0.5);
    // Takes over x alone: the first tween still brings y to 50 and reports its end, though x
    // finishes at 0.
    tween(box, 0.1).x(0).done([&] { ++done; });
    Clock::gi().advance(2);
    EXPECT_EQ(box.position(), (Point{0, 50}));
    EXPECT_EQ(done, 2);
}

TEST_F(Display, StretchedFramesKeepTheirCorners) {
    auto art = std::make_shared<Bitmap>(9, 9);
    // The top left 3 by 3 pixels are red and the rest blue; the colours are written with red in
    // the lowest byte.
    for (int y = 0; y < 9; ++y)
        for (int x = 0; x < 9; ++x) art->row(y)[x] = x < 3 && y < 3 ? 0xff0000ff : 0xffff0000;
    Picture& frame = stage.make<Picture>(art, art->area(), Rect{0, 0, 9, 9}, Slice{3, 3, 3, 3});
    frame.setScale(10, 5);
    // The corner grows by the smaller factor, 5, in both directions and ends at 15. Scaled with
    // the width it would reach 30, and x = 16 would still be red.
    EXPECT_EQ(pixel(14, 14), "ff0000");
    EXPECT_EQ(pixel(16, 14), "0000ff");
}

TEST_F(Display, AVeryLongTextShowsWhereverItIsScrolledTo) {
    std::string lines;
    for (int i = 0; i < 600; i++)
        lines += i < 599 ? "<font color='#ff0000'>█</font><br>" : "<font color='#0000ff'>█</font>";
    TextFormat format;
    format.size = 60;
    auto& field = stage.make<TextField>(Rect{0, 0, 200, 100}, format);
    field.setWrapping(true);
    field.setMarkup(lines);
    field.setHeight(field.textHeight() + 4);
    ASSERT_GT(field.height(), 16384) << "more than any one picture holds";
    // Only the last of the 600 lines is blue. Moving the field up by 599 lines brings it to the
    // top, where the same pixel must change from red to blue.
    const double line = field.textHeight() / 600;
    EXPECT_EQ(pixel(15, int(line / 2)), "ff0000");
    field.setY(-599 * line);
    EXPECT_EQ(pixel(15, int(line / 2)), "0000ff");
}
