/*
 * Checks how pictures are put into slots and frames. The first test reuses one slot and looks for
 * leftovers of the soul shown before: its tap, its icon and its frame. The second asks for
 * pictures at several frame widths and screen scales and compares the pixels loaded with the size
 * shown.
 */
#include "Models.h"
#include "app/GameData.h"
#include "runtime/Bitmap.h"
#include "runtime/Clock.h"
#include "runtime/Shape.h"
#include "uiComponent/ItemSlot.h"
#include "util/Downloads.h"

using ItemSlot = Models;

TEST_F(ItemSlot, KeepsNothingOfWhatItShowedBefore) {
    constexpr int soul = 340001, picture = 800011;
    const auto slot = std::make_shared<rt::Clip>("slot");
    const auto tapOpens = [&slot] {
        bool opened = false;
        // Set anew for each tap, since the hook writes into a local variable of this call.
        Face::gi().itemInfo = [&opened](const ObjectPtr&) { opened = true; };
        rt::Touch touch{slot.get(), {}};
        slot->tell(rt::Touch::TAP, &touch);
        return opened;
    };
    for (const int id : {picture, 0}) {
        setPicById(soul, *slot, true);
        ASSERT_TRUE(tapOpens());
        ASSERT_TRUE(slot->child("ghostIcon").visible());

        setPicById(id, *slot, true);
        EXPECT_FALSE(tapOpens()) << id;
        EXPECT_FALSE(slot->child("ghostIcon").visible()) << id;
        // The soul left the slot in frame 2. A picture keeps that frame, while id 0 sends the slot
        // back to frame 1.
        EXPECT_EQ(slot->currentFrame(), id ? 2 : 1) << "a picture stands in the frame that it finds";
        EXPECT_EQ(slot->child("pic").childCount(), id ? 1 : 0);
    }
}

TEST_F(ItemSlot, ShowsAPictureInTheSizeThatSuitsItsFrameOnTheScreen) {
    struct Case {
        std::string_view asset;
        double frame, screen;
        int pixels;
    };
    ASSERT_TRUE(Downloads::write("assets/heros/110002.jpg", rt::Bitmap(30, 40).png()));
    // The width times the scale picks the next larger size: 416 * 1.7 is about 707 and takes 840,
    // 200 * 1.7 = 340 takes 420. The downloaded file stays at its own 30 pixels.
    for (const auto& [asset, width, screen, pixels] : {Case{"heros/110001.jpg", 416, 1, 420},
                                                       {"heros/110001.jpg", 416, 1.7, 840},
                                                       {"heros/110001.jpg", 110, 1, 210},
                                                       {"heros/110001.jpg", 200, 1.7, 420},
                                                       {"heros/110002.jpg", 416, 1.7, 30},
                                                       {"event/gates.jpg", 640, 1.7, 640}}) {
        const double before = std::exchange(GameData::scaleX, screen);
        const auto frame = std::make_shared<rt::Shape>(rt::Rect{0, 0, width, 100}, rt::Color::rgb(0));
        showPicture(*frame, asset);
        // Restored before the first assertion, as a failing ASSERT leaves the test at once.
        GameData::scaleX = before;
        for (int i = 0; i < 3; i++) rt::Clock::gi().tick(0.02);

        const rt::Node& shown = *frame->children().at(0);
        ASSERT_EQ(shown.childCount(), 1) << asset << " in " << width;
        EXPECT_EQ(shown.bounds().width, pixels) << asset << " in " << width;
        EXPECT_NEAR(shown.width(), width, 0.01) << asset;
    }
}
