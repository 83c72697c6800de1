/*
 * Feeds server messages to the client's singletons and checks how the login gift and the prestige
 * shop react. Callbacks are hooked in first, then `server` delivers a message, then what the
 * callbacks noted is compared. They write to locals of the test, so both tests replace them before
 * they end.
 */
#include "Models.h"
#include "manager/handlers/Handlers.h"
#include "module/PayData.h"
#include "util/DataUtil.h"

using namespace protocol;

namespace {

class PayDataTest : public Models {
protected:
    static std::vector<int> idsOf(const PayData::ShopItems& items) {
        std::vector<int> ids;
        for (const ShopItemData& item : items) ids.push_back(item.id);
        return ids;
    }
};

TEST_F(PayDataTest, TheDaysCardsOpenWhileSomeAreLeft) {
    int opened = 0;
    Face::gi().loginGift = [&] { opened++; };
    struct Case {
        int type, taken, allowed;
        bool tutorial;
        int opens;
    };
    // Equal numbers keep the gift closed, so 3 taken of 2 is expected to open it just as 0 of 2
    // does.
    for (const Case& c : {Case{1, 0, 2, false, 1}, Case{1, 2, 2, false, 0}, Case{1, 3, 2, false, 1},
                          Case{1, 0, 2, true, 0}, Case{0, 1, 2, false, 0}}) {
        opened = 0;
        DataUtil::hasTutorial = c.tutorial;
        server(SseLoginGift{.giftcount = c.taken, .maxcount = c.allowed, .type = c.type, .loginday = 4});
        EXPECT_EQ(opened, c.opens) << c.type << " " << c.taken << "/" << c.allowed;
        EXPECT_EQ(PayData::gi().giftCount, c.taken);
    }
    DataUtil::hasTutorial = false;
    Face::gi().loginGift = [] {};
}

TEST_F(PayDataTest, ThePrestigeShopIsKeptForTheLastWhoAsked) {
    std::vector<int> first, last;
    PayData& data = PayData::gi();
    data.getPrestigeShopItems([&](const auto& items) { first = idsOf(items); });
    data.getPrestigeShopItems([&](const auto& items) { last = idsOf(items); });
    server(SseShopPrestige{{{.id = 1, .ctlshow = 12}, {.id = 2, .ctlshow = 0}, {.id = 3, .ctlshow = 2}}});
    // Sorted by ctlshow as a number, 2 before 12; id 2 with its 0 is left out.
    EXPECT_EQ(last, (std::vector{3, 1}));
    EXPECT_TRUE(first.empty());

    // Emptied so that only a new call after the purchase can fill it again.
    last.clear();
    server(SseBuyPrestige{});
    EXPECT_EQ(last, (std::vector{3, 1}));
    EXPECT_EQ(shown(), "[购买成功]");
    data.getPrestigeShopItems({});
}

}  // namespace
