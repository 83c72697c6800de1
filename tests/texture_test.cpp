#include <gtest/gtest.h>

#include <thread>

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

    Screen& screen = Screen::gi();
    Node& content = Stage::gi().make<Node>();
};

TEST_F(Textures, ThatAreNotShownGiveUpTheirRoomAndComeBackTheSame) {
    const auto before = screen.snapshot();
    content.setVisible(false);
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

TEST_F(Textures, ComeOverSeveralFramesWhenNoneHasTimeToSpare) {
    Clock::gi().eachFrame(content, [](double) { std::this_thread::sleep_for(std::chrono::milliseconds(9)); });
    int drawn = 0;
    while (drawn < 100 && screen.frame(0)) ++drawn;
    EXPECT_GT(drawn, 3);
    EXPECT_LT(drawn, 100);
    const size_t bytes = Texture::bytesInUse();
    screen.snapshot();
    EXPECT_EQ(Texture::bytesInUse(), bytes) << "something was never made";
}

}  // namespace
