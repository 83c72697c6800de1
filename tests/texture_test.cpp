/*
 * Checks how textures are made, dropped and made again as the stage needs them. The fixture opens
 * a headless screen and fills the stage with content. A snapshot() then gives the complete
 * picture, while frame() may leave work for later, which some tests bring about by using up its
 * time. The stage is emptied before the screen closes.
 */
#include <gtest/gtest.h>

#include <thread>

#include "manager/WindowManager.h"
#include "runtime/Clip.h"
#include "runtime/Clock.h"
#include "runtime/Files.h"
#include "runtime/Picture.h"
#include "runtime/Screen.h"
#include "runtime/TextField.h"

using namespace rt;

namespace {

class Textures : public testing::Test {
protected:
    /// One of each kind: a drawing, a packed picture and letters.
    Textures() {
        screen.open({.size = {720, 400}, .headless = true});
        Clip::openLibrary("assets/clips");
        content.make<Clip>("board_full_image");
        content.make<Picture>(Bitmap::decode(*Files::read("assets/640x960.jpg"))).setX(300);
        content.make<TextField>(Rect{0, 0, 200, 40}, TextFormat{}).setText("天下大势");
    }
    ~Textures() override {
        Stage::gi().removeAll();
        screen.close();
    }

    /// From now on no frame has time to spare.
    void takeAllTime() {
        // The call belongs to busy_, so it ends with the fixture and does not slow later tests.
        Clock::gi().eachFrame(busy_,
                              [](double) { std::this_thread::sleep_for(std::chrono::milliseconds(9)); });
    }

    Screen& screen = Screen::gi();
    Node& content = Stage::gi().make<Node>();

private:
    struct : Owner {
    } busy_;
};

TEST_F(Textures, ThatAreNotShownGiveUpTheirRoomAndComeBackTheSame) {
    const auto before = screen.snapshot();
    content.setVisible(false);
    // Eight bitmaps of 2048 by 2048 at 4 bytes a pixel take 16 MiB each. Each is shown once and
    // then hidden, so that it may be dropped in its turn. A multiple of that size at the end means
    // that nothing of the hidden content is left.
    for (int i = 0; i < 8; ++i) {
        auto& large = Stage::gi().make<Picture>(std::make_shared<Bitmap>(2048, 2048));
        large.setScale(0.01);
        screen.snapshot();
        large.setVisible(false);
        EXPECT_LE(Texture::bytesInUse(), Texture::ROOM);
    }
    const size_t without = Texture::bytesInUse();
    EXPECT_EQ(without % (2048 * 2048 * 4), 0u) << "the oldest go first";
    content.setVisible(true);
    EXPECT_TRUE(std::ranges::equal(screen.snapshot()->pixels(), before->pixels()));
}

TEST_F(Textures, ThatAreLargeShowNoSeamHoweverTheyLie) {
    Stage::gi().removeAll();
    const auto bitmap = std::make_shared<Bitmap>(720, 400);
    for (int y = 0; y < 400; ++y) std::fill_n(bitmap->row(y), 720, 0xff0000ffu | uint32_t(y / 2) << 8);
    auto& picture = Stage::gi().make<Picture>(bitmap);
    EXPECT_TRUE(std::ranges::equal(screen.snapshot()->pixels(), bitmap->pixels()));

    // Half transparent on black: a gap would be darker, and a row drawn twice lighter.
    picture.setAlpha(0.5);
    struct Case {
        double scale, rotation;
        Point position;
    };
    // Each case covers the whole screen. Turned by 180 from (750, 420), for example, 792 by 440
    // reaches back to (-42, -20).
    for (const Case& c : {Case{1.37, 0, {-3, -7.4}}, {1.1, 180, {750, 420}}, {2.3, 12, {-100, -330}}}) {
        picture.setScale(c.scale), picture.setRotation(c.rotation), picture.setPosition(c.position);
        const auto shown = screen.snapshot();
        // Half of 255 is about 128. A row drawn twice would come to about 191, far beyond the
        // tolerance of 4.
        const auto isOff = [](uint32_t pixel) { return std::abs(int(pixel & 255) - 128) > 4; };
        EXPECT_EQ(std::ranges::count_if(shown->pixels(), isOff), 0) << "turned by " << c.rotation;
    }
}

TEST_F(Textures, ComeOverSeveralFramesWhenNoneHasTimeToSpare) {
    takeAllTime();
    int drawn = 0;
    while (drawn < 100 && screen.frame(0)) ++drawn;
    EXPECT_GT(drawn, 3);
    EXPECT_LT(drawn, 100);
    const size_t bytes = Texture::bytesInUse();
    screen.snapshot();
    EXPECT_EQ(Texture::bytesInUse(), bytes) << "something was never made";
}

/// How many more pictures the screen shows until nothing is missing.
int picturesUntilWhole() {
    int drawn = 0;
    while (Stage::gi().needsDrawing() && drawn < 200) drawn += Screen::gi().frame(0);
    return drawn;
}

TEST_F(Textures, OfWhatIsPreparedAreThereWhenItIsFirstShown) {
    Stage& stage = Stage::gi();
    takeAllTime();
    // This pointer keeps the node alive while it is off the stage.
    const auto kept = content.shared_from_this();
    kept->detach();
    stage.prepare(kept, stage);
    for (int i = 0; i < 100; ++i) screen.frame(0);
    stage.add(kept);
    EXPECT_EQ(picturesUntilWhole(), 1);
}

TEST_F(Textures, OfTheWindowOnTopComeBeforeThoseBelowIt) {
    takeAllTime();
    WindowManager::gi().setLayer(Stage::gi().make<Node>());
    WindowManager::gi().addDirect(std::make_shared<Window>("input"));
    for (int i = 0; i < 10; ++i) screen.frame(0);
    // With the content hidden, a single picture shows that the window was whole after the ten
    // frames. Needing more than one once the content is back shows that its textures had still
    // been waiting.
    content.setVisible(false);
    EXPECT_EQ(picturesUntilWhole(), 1);
    content.setVisible(true);
    EXPECT_GT(picturesUntilWhole(), 1) << "nothing was missing below it";
}

}  // namespace
