/*
 * Checks the prizes of three events: recruiting generals, drawing treasures by grade, and recharge
 * tiers. Server replies go into EventData and HeroData, and the tests compare the state kept there
 * with the notices that the player gets. A notice shows what was gained, while the replies partly
 * carry totals.
 */
#include "Models.h"
#include "module/EventData.h"
#include "module/HeroData.h"
#include "net/activities.h"

using namespace protocol;

namespace {

ActiveTreasureItem prize(int grade, int id, int left = 5) {
    ActiveTreasureItem item;
    item.stage = grade;
    item.ShowPathID = id;
    item.daytimes = left;
    return item;
}

ActiveRecharge tier(int id, int cash) {
    ActiveRecharge one;
    one.id = id;
    one.cash = cash;
    return one;
}

class EventPrizes : public Models {
protected:
    EventPrizes() {
        Face::gi().newHero = [this](const HeroPtr& hero, bool whole, int count) {
            // A whole general is told by his name alone, souls by name and number, so the tests
            // can tell the two apart.
            told += "[" + hero->name() + (whole ? "" : "*" + std::to_string(count)) + "]";
        };
        // The models outlive a single test, so events, heroes and souls are emptied before each
        // one.
        events.reset();
        HeroData::gi().setHeros({});
        HeroData::gi().setGhost({});
    }

    EventData& events = EventData::gi();
};

}  // namespace

TEST_F(EventPrizes, ARecruitBringsAGeneralOrHisSouls) {
    server(SseActiveFomous{{ActiveFomousItem()}, {}, {}});
    EXPECT_EQ(events.generals.mingCount, 1);
    EXPECT_EQ(events.generals.keepValue, 0);

    SseActiveReward reply;
    reply.count = 1;
    // 12000 lies above the limit, and 10000 is what is kept.
    reply.keepvalue = 12000;
    reply.rolesoul.edit().rid = 340104;
    reply.rolesoul.edit().counter = 5;
    server(reply);
    EXPECT_EQ(events.generals.mingCount, 2);
    EXPECT_EQ(events.generals.keepValue, 10000) << "full is full";
    EXPECT_EQ(shown(), "[吕布魂魄*5]");

    // The counter is the total held, not the gain: after 5 souls a total of 8 is shown as 3 new
    // ones.
    reply.rolesoul.edit().counter = 8;
    server(reply);
    EXPECT_EQ(shown(), "[吕布魂魄*3]") << "only what is new";

    reply.role = role(110104);
    server(reply);
    EXPECT_EQ(shown(), "[吕布]") << "a whole general comes alone";
    // The souls stay on record beside the general, even though the notice leaves them out.
    EXPECT_EQ(HeroData::gi().getGhostById(340104)->count, 8);
}

TEST_F(EventPrizes, ADrawCountsForItsWholeGrade) {
    // Grade g is kept at index g - 1: both prizes of grade 1 at 0, none of grade 2 at 1, the one
    // of grade 3 at 2. A grade of 0 has no such index and must not disturb the others.
    server(SseActiveTreasure{{prize(3, 1), prize(1, 2), prize(4, 3), prize(1, 4), prize(0, 5)}});
    EXPECT_EQ(events.treasures.chuhanDatas[0].size(), 2);
    EXPECT_EQ(events.treasures.chuhanDatas[1].size(), 0);
    EXPECT_EQ(events.treasures.chuhanDatas[2].size(), 1);

    SseActiveTreasureLottery reply;
    server(reply);
    EXPECT_EQ(shown(), "") << "nothing was drawn";
    reply.lottery.edit().stage = 1;
    reply.lottery.edit().dropId = 210013;
    reply.lottery.edit().dropCnt = 2;
    server(reply);
    EXPECT_EQ(shown(), "[ 210013*2]");
    // Drawing one prize of grade 1 brings the daytimes of both its prizes from 5 to 0; grade 3
    // keeps its 5.
    for (const ActiveTreasureItem& one : events.treasures.chuhanDatas[0]) EXPECT_EQ(one.daytimes, 0);
    EXPECT_EQ(events.treasures.chuhanDatas[2][0].daytimes, 5);

    reply.lottery.edit().dropId = 530002;
    server(reply);
    EXPECT_EQ(shown(), "") << "a horse shows itself";
}

TEST_F(EventPrizes, ATierIsReachedByItsExactPriceAndClaimedByAnyEntry) {
    SseActiveRecharge reply;
    // With 500 paid, the tier of 500 is open and that of 501 is not, so the price itself is
    // enough.
    reply.item = {tier(1, 100), tier(2, 500), tier(3, 501)};
    reply.recharge.edit().cash = 500;
    reply.recharge.edit().flag.emplace_back().id = 1;
    // The entry for tier 1 counts as claimed though its flag is false: being listed decides.
    reply.recharge.edit().flag[0].flag = false;
    server(reply);
    std::string state;
    for (const ActiveRecharge& one : events.recharge.rechargeData)
        state += events.recharge.isClaimed(one)   ? "claimed "
                 : events.recharge.isReached(one) ? "open "
                                                  : "far ";
    EXPECT_EQ(state, "claimed open far ");

    reply.recharge = {};
    server(reply);
    EXPECT_FALSE(events.recharge.isReached(events.recharge.rechargeData[0]));
    EXPECT_FALSE(events.recharge.isClaimed(events.recharge.rechargeData[0])) << "no record, nothing bought";
}
