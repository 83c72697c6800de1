/*
 * Opens real screens under SDL's dummy driver and checks what they show. The same scene is played
 * with and without a window and the pictures compared; drawing that is put off for lack of time
 * must still be completed; window sizes and the place of the input method are computed for given
 * displays. Screen, Stage and Clock are shared by all tests, so each one that opens a screen
 * clears the stage it filled and closes the screen. Two SDL functions are replaced here to record
 * or supply values.
 */
#include "runtime/Screen.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <thread>

#include "runtime/Clip.h"
#include "runtime/Clock.h"
#include "runtime/Files.h"
#include "runtime/Looks.h"
#include "runtime/Picture.h"
#include "runtime/TextField.h"
#include "uiComponent/ScrollContainer.h"

using namespace rt;

namespace {

TextFormat ink(double size) {
    TextFormat format;
    format.size = size, format.color = Color::rgb(0x3a2010);
    return format;
}

/// The only one; which number it has is the library's affair.
SDL_Window* openWindow() {
    // The numbers are tried upwards from 1 and the loop ends only when a window is found, so one
    // must be open.
    for (Uint32 id = 1;; ++id)
        if (SDL_Window* window = SDL_GetWindowFromID(id)) return window;
}

/// A panel with wrapping text, a list that is dragged and a field that is typed into; returns its picture.
std::shared_ptr<Bitmap> played(bool headless) {
    Screen& screen = Screen::gi();
    screen.open({.size = {640, 960}, .headless = headless});
    Clip::openLibrary("assets/clips");
    Stage& stage = Stage::gi();

    auto& panel = stage.make<Clip>("window_paper");
    panel.setWidth(640), panel.setHeight(960);
    auto& story = stage.make<TextField>(Rect{70, 110, 500, 130}, ink(26));
    story.setWrapping(true);
    story.setMarkup(
        "话说天下大势，<font color='#b02010'>分久必合，合久必分</font>。周末七国分争，并入于秦。");

    auto& list = stage.make<ScrollContainer>();
    // The qualified name calls Node's own setPosition rather than one that ScrollContainer may
    // have under the same name.
    list.rt::Node::setPosition({60, 260});
    list.setViewRect({0, 0, 520, 480});
    list.setScrollDirect(false, true);
    for (int i = 0; i < 12; ++i) {
        auto row = std::make_shared<Clip>("row_paper");
        row->setWidth(520), row->setHeight(110);
        row->make<TextField>(Rect{30, 35, 300, 40}, ink(28)).setText("第" + std::to_string(i + 1) + "回");
        // Rows 110 high every 120 leave gaps of 10. The twelve reach down to 1430 while the view
        // is 480 high, so there is plenty to scroll.
        list.addItem(row, 0, i * 120);
    }

    auto& input = stage.make<Clip>("input");
    input.setWidth(500), input.setPosition({70, 780});
    auto& name = stage.make<TextField>(Rect{90, 790, 460, 40}, ink(28));
    name.setEditable(true);

    const auto frames = [&](int count) {
        for (int i = 0; i < count; ++i) screen.frame(1 / 60.0);
    };
    frames(2);
    stage.press({320, 600});
    // The finger goes up 10 a frame, from 600 to 400, with a frame after each move so that the
    // list follows as it would under a real hand. The 90 frames after the release, one and a half
    // seconds, give it time to come to rest.
    for (int i = 1; i <= 20; ++i) stage.move({320, 600 - i * 10.0}), frames(1);
    stage.release({320, 400});
    frames(90);
    // This point lies inside the name field and gives it the focus; without it the typed text
    // would have nowhere to go.
    stage.press({300, 810}), stage.release({300, 810});
    stage.typed("赵子龙");
    frames(1);

    // The picture has to be taken before the stage is emptied and the screen closed, which the
    // second run needs to start afresh.
    auto picture = screen.snapshot();
    stage.removeAll();
    screen.close();
    return picture;
}

}  // namespace

TEST(Screen, ShowsTheSamePictureWithAndWithoutAWindow) {
    ::setenv("SDL_VIDEODRIVER", "dummy", 1);
    // The two are played in this order, so the first screen is closed before the second opens.
    const auto memory = played(true), window = played(false);
    ASSERT_EQ(memory->area(), window->area());
    // Holds the largest difference of a single colour channel, not a number of pixels. The shifts
    // 0, 8 and 16 pick three bytes of a pixel; the fourth is left out.
    int different = 0;
    for (int y = 0; y < memory->height(); ++y)
        for (int x = 0; x < memory->width(); ++x)
            for (int shift : {0, 8, 16})
                different = std::max(different, std::abs(int(memory->row(y)[x] >> shift & 255) -
                                                         int(window->row(y)[x] >> shift & 255)));
    EXPECT_LE(different, 4) << "of 255; the window's pixels may round otherwise";
    if (const char* file = std::getenv("KEEP_PICTURE")) {
        const std::string png = memory->png();
        FILE* out = std::fopen(file, "wb");
        std::fwrite(png.data(), 1, png.size(), out), std::fclose(out);
    }
}

TEST(Screen, BecomesCompleteThoughNoFrameHasTimeLeft) {
    ::setenv("SDL_VIDEODRIVER", "dummy", 1);
    Screen& screen = Screen::gi();
    screen.open({.size = {720, 400}});
    Clip::openLibrary("assets/clips");
    Stage& stage = Stage::gi();
    // Sleeping in each frame uses up its time, so work that can be put off is put off, however
    // fast the machine is.
    Clock::gi().eachFrame(stage, [](double) { std::this_thread::sleep_for(std::chrono::milliseconds(10)); });
    const auto words = [&]() -> TextField& {
        auto& field = stage.make<TextField>(Rect{0, 0, 200, 40}, ink(26));
        field.setText("天下大势");
        return field;
    };
    // Counts the frames after which something was still left to draw. The limit of 100 keeps a
    // screen that never gets done from hanging the test.
    const auto framesUntilStill = [&] {
        int frames = 0;
        while (frames < 100 && screen.frame(0)) ++frames;
        return frames;
    };

    const struct {
        const char* what;
        std::function<void()> show;
    } cases[] = {
        {"a drawing", [&] { stage.make<Clip>("board_full_image"); }},
        {"a packed picture",
         [&] { stage.make<Picture>(Bitmap::decode(*Files::read("assets/640x960.jpg"))); }},
        {"letters", [&] { words(); }},
        {"letters that have grown",
         [&] {
             TextField& grown = words();
             // The letters are finished at their first size here, so the frames counted later
             // belong only to the growing.
             framesUntilStill();
             grown.setScale(1.3);
         }},
        {"a large layer with a glow",
         [&] { stage.make<Clip>("board_full_image").setGlow(Glow{Color::rgb(0xffd060), 8, 3}); }},
    };
    for (const auto& item : cases) {
        stage.removeAll();
        item.show();
        const int frames = framesUntilStill();
        // More than one frame shows that the work really was spread out; otherwise the comparison
        // of pixels below would prove nothing about it.
        EXPECT_GT(frames, 1) << item.what << " was not put off";
        Bitmap shown(720, 400);
        SDL_RenderReadPixels(SDL_GetRenderer(openWindow()), nullptr, SDL_PIXELFORMAT_RGBA32, shown.row(0),
                             720 * 4);
        EXPECT_TRUE(std::ranges::equal(shown.pixels(), screen.snapshot()->pixels())) << item.what;
    }
    stage.removeAll();
    for (const bool prepared : {false, true}) {
        Node& page = stage.make<Node>();
        // All forty fields lie on the same spot. At one field a frame they would take about forty
        // frames, twice the limit.
        for (int i = 0; i < 40; ++i) page.add(words().shared_from_this());
        if (prepared) stage.prepare(page.shared_from_this(), stage);
        EXPECT_LT(framesUntilStill(), 20) << "what is on top waited for all that lies below it";
        stage.removeAll();
    }
    stage.endAll();
    screen.close();
}

namespace {
// The first keeps what the screen last told SDL about the input field; the second is the display
// that a test pretends to have.
SDL_Rect inputPlace, display;
}

// In place of the library's own: one that tells what was set, and displays of any size.
extern "C" void SDL_SetTextInputRect(const SDL_Rect* place) { inputPlace = *place; }
// Assigns the area first and then returns 0, which means success in SDL. The number of the display
// is ignored.
extern "C" int SDL_GetDisplayUsableBounds(int, SDL_Rect* area) { return *area = display, 0; }

TEST(Screen, OpensAWindowThatSuitsTheDisplay) {
    ::setenv("SDL_VIDEODRIVER", "dummy", 1);
    Screen& screen = Screen::gi();
    using Measures = std::pair<int, int>;
    // The window keeps its shape of two to three. On 1280x800 nine tenths of the height are 720,
    // hence 480 wide; on 1080x1920 the width decides, with 972 and hence 1458. At a height of 1036
    // nine tenths would be only 932, yet the plain 640x960 still fits and is kept.
    const std::pair<Measures, Measures> cases[] = {
        {{1920, 1080}, {640, 960}}, {{1920, 1036}, {640, 960}},  {{1366, 768}, {460, 690}},
        {{1280, 800}, {480, 720}},  {{2560, 1600}, {960, 1440}}, {{1080, 1920}, {972, 1458}},
        {{600, 1024}, {540, 810}},
    };
    for (const auto& [room, expected] : cases) {
        display = {0, 0, room.first, room.second};
        screen.open({.size = {640, 960}, .fitDisplay = true});
        Measures window;
        SDL_GetWindowSize(openWindow(), &window.first, &window.second);
        EXPECT_EQ(window, expected) << "on " << room.first << "x" << room.second;
        // Closed in each round, so that the next display decides the size anew and openWindow
        // finds just one window.
        screen.close();
    }
}

TEST(Screen, KeepsTheInputMethodBesideTheFieldWhenTheWindowIsResized) {
    ::setenv("SDL_VIDEODRIVER", "dummy", 1);
    Screen& screen = Screen::gi();
    screen.open({.size = {640, 960}});
    screen.keepStageSize();
    auto& field = Stage::gi().make<TextField>(Rect{0, 0, 200, 40}, ink(20));
    field.setPosition({100, 600});
    field.setEditable(true);
    Stage::gi().setFocus(&field);
    const auto place = [] { return std::array{inputPlace.x, inputPlace.y, inputPlace.w, inputPlace.h}; };
    EXPECT_EQ(place(), (std::array{100, 600, 200, 40}));

    SDL_SetWindowSize(openWindow(), 1000, 480);
    // The new size takes effect only when a frame handles the window's event.
    screen.frame(0);
    // The stage stays 640x960, so a height of 480 halves it to 320 wide and leaves 340 free on
    // each side. The field at 100, 600 thus lands at 340 + 50, 300, and its 200x40 shrinks to
    // 100x20.
    EXPECT_EQ(place(), (std::array{340 + 50, 300, 100, 20}));
    Stage::gi().removeAll();
    screen.close();
}

TEST(Screen, DoesNotPlayWhereNobodySeesIt) {
    ::unsetenv("SDL_VIDEODRIVER");
    // These point to desktops that don't exist, so a real one can't be reached even when the test
    // is run from inside it.
    for (const char* way : {"DISPLAY", "WAYLAND_DISPLAY", "DBUS_SESSION_BUS_ADDRESS"})
        ::setenv(way, "999", 1);
    // Two outcomes are right: opening throws, or it succeeds with a driver that really shows
    // something. Only falling back to the offscreen driver fails the test.
    try {
        Screen::gi().open({});
        // A free graphics card shows it without a desktop.
        EXPECT_STRNE(SDL_GetCurrentVideoDriver(), "offscreen");
    } catch (const std::runtime_error&) {
    }
}
