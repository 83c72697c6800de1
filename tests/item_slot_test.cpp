#include "Models.h"
#include "uiComponent/ItemSlot.h"

using ItemSlot = Models;

TEST_F(ItemSlot, KeepsNothingOfWhatItShowedBefore) {
    constexpr int soul = 340001, picture = 800011;
    const auto slot = std::make_shared<rt::Clip>("slot");
    const auto tapOpens = [&slot] {
        bool opened = false;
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
        EXPECT_EQ(slot->currentFrame(), id ? 2 : 1) << "a picture stands in the frame that it finds";
        EXPECT_EQ(slot->child("pic").childCount(), id ? 1 : 0);
    }
}
