/*
 * Plays films through VideoManager and advances the clock by hand, checking place, picture, sound
 * and the end callback. The effects switch of SoundManager governs a film's sound, both when it is
 * turned during play and when it was off before. A film needs a layer first and begins to move
 * with the next advance of the clock.
 */
#include "Fresh.h"
#include "manager/SoundManager.h"
#include "manager/VideoManager.h"
#include "runtime/Clock.h"
#include "runtime/Stage.h"

namespace {

using Video = Fresh;

TEST_F(Video, PlaysByTheClockAndTellsItsEndOnce) {
    auto layer = std::make_shared<rt::Node>();
    rt::Stage::gi().add(layer);
    auto& videos = VideoManager::getInstance();
    SoundManager::getInstance().sfxSound(true);
    int ended = 0;
    videos.clear();
    videos.setLayer(*layer);
    videos.showMovie("assets/video/zhao.flv", 10, 20, 300, 400, [&] { ended++; });
    // A film placed at 10, 20 with a size of 300 by 400 must end at 310 and 420.
    EXPECT_NEAR(layer->boundsIn(rt::Stage::gi()).right(), 310, 0.01);
    EXPECT_NEAR(layer->boundsIn(rt::Stage::gi()).bottom(), 420, 0.01);
    // The lowest colour byte of the pixel in the middle of the film. The cast relies on the film
    // being the layer's first child and a Picture.
    const auto brightness = [&] {
        const auto& picture = static_cast<const rt::Picture&>(*layer->children().front()).bitmap();
        return picture->row(picture->height() / 2)[picture->width() / 2] & 255;
    };
    rt::Clock::gi().advance(0.1);
    EXPECT_EQ(rt::Audio::gi().playingCount(), 1);
    // Switching effects off must silence the running film at once, while its picture goes on.
    SoundManager::getInstance().sfxSound(false);
    EXPECT_EQ(rt::Audio::gi().playingCount(), 0);
    const auto dark = brightness();
    // At 0.9 seconds the film still runs; 2 more seconds carry it past its end, and the callback
    // must have come just once.
    rt::Clock::gi().advance(0.8);
    EXPECT_EQ(ended, 0);
    EXPECT_GT(brightness(), dark + 100);
    rt::Clock::gi().advance(2);
    EXPECT_EQ(ended, 1);
    videos.clear();
    EXPECT_EQ(layer->childCount(), 0);

    // What cannot be played ends on the next frame; the callback may clear and start another.
    rt::Files::write("app-storage:/broken.flv", "FLV\1 and nothing more");
    videos.showMovie("app-storage:/broken.flv", 0, 0, 10, 10, [&] {
        videos.clear();
        videos.showMovie("assets/video/none.flv", 0, 0, 10, 10, [&] { ended++; });
    });
    // showMovie() must not call back before it returns, so the count is still 1 here. The next
    // advance ends the broken film and also the missing one started from its callback.
    EXPECT_EQ(ended, 1);
    rt::Clock::gi().advance(0.1);
    EXPECT_EQ(ended, 2);
}

TEST_F(Video, IsSilentWhileEffectsAreSwitchedOff) {
    auto& videos = VideoManager::getInstance();
    videos.setLayer(rt::Stage::gi());
    // Off before the film starts, so no sound may begin at all, yet the film still has to reach
    // its end.
    SoundManager::getInstance().sfxSound(false);
    bool ended = false;
    videos.showMovie("assets/video/zhao.flv", 0, 0, 300, 400, [&ended] { ended = true; });
    rt::Clock::gi().advance(0.5);
    EXPECT_EQ(rt::Audio::gi().playingCount(), 0);
    rt::Clock::gi().advance(3);
    EXPECT_TRUE(ended);
}

}  // namespace
