/*
 * Sends server replies about limited events through the models and checks what the player is
 * shown, what is spent and which guest stands on the page. The fixture writes each gift notice
 * into one text, which the tests read with shown(). The models are singletons, so each reply
 * builds on the state that the replies before it left.
 */
#include "Models.h"
#include "module/BattleData.h"
#include "module/EventData.h"
#include "module/ItemData.h"
#include "module/MissionData.h"
#include "module/UserData.h"
#include "net/activities.h"

using namespace protocol;

namespace {

constexpr int warrant = 210045;

ActiveWorldData campaign(int id, int wins = 0) {
    ActiveWorldData event;
    event.id = event.quality = id;
    event.wincount = wins;
    return event;
}

ActiveGiftStageData stage(int id, std::string_view host, int left = 100) {
    ActiveGiftStageData data;
    data.stageid = id;
    data.ownname = std::string(host);
    data.lefttime = left;
    data.invitetime = 5;
    return data;
}

class LimitedEvents : public Models {
protected:
    LimitedEvents() {
        // A stage whose ownname equals this name is the lord's own, and goes before the others.
        UserData::gi().userName = "刘备";
        Face::gi().gifts = [this](Face::Gains gains, Face::Text, Face::Text title) {
            // A notice reads "[title index*counter ...]". With an empty title the space before the
            // first gift remains, as in "[ 210018*2]".
            told += "[" + title;
            for (const InventoryData& gain : gains)
                told += " " + std::to_string(gain.index) + "*" + std::to_string(gain.counter);
            told += "]";
        };
    }

    /// Ten fights of two warrants each have been asked for.
    void askForFights() {
        InventoryData held;
        held.id = 1;
        held.index = warrant;
        held.counter = 50;
        // The stock goes back to 50 at every call, so the cases do not add up: a win leaves 50 -
        // 20 = 30 each time.
        ItemData::gi().setPackage({held}, true);
        events.trend.worldNeedId = warrant;
        events.trend.worldNeedNum = 20;
    }
    static int warrants() { return ItemData::gi().getItemNumByCid(warrant); }

    EventData& events = EventData::gi();
};

}  // namespace

TEST_F(LimitedEvents, TakeTheWarrantsOnlyForWins) {
    server(SseLoadActiveWorld{{campaign(3), campaign(1), campaign(2)}});
    ASSERT_EQ(events.trend.activeWorldDatas.size(), 3);
    // The campaigns came as 3, 1, 2 and are kept in rising order, so campaign 2 is found at index
    // 1 below.
    EXPECT_EQ(events.trend.activeWorldDatas[0].id, 1);

    askForFights();
    // This reply carries no battle, so the drops are shown at once and the 20 warrants asked for
    // are taken.
    SseBattleActiveWorld settled;
    settled.dropitems = {210004, 210013};
    settled.dropcnts = {3, 1};
    settled.activeworld = campaign(2, 12);
    server(settled);
    EXPECT_EQ(shown(), "[获得物品 210004*3 210013*1]");
    EXPECT_EQ(warrants(), 30);
    EXPECT_EQ(events.trend.activeWorldDatas[1].wincount, 12);

    // No star is a defeat and leaves all 50 warrants; two stars are a win and cost 20.
    for (const auto& [star, left] : {std::pair{0, 50}, {2, 30}}) {
        askForFights();
        SseBattleActiveWorld fought;
        BattleReport& battle = fought.battle.edit();
        battle.result.edit().star = star;
        battle.rounds.emplace_back();
        fought.dropitems = {210004};
        fought.dropcnts = {2};
        server(fought);
        EXPECT_EQ(warrants(), left) << star << " stars";
        EXPECT_EQ(shown(), "") << "the drops wait for the end of the fight";
        EXPECT_EQ(BattleData::gi().terms().dropItem, std::vector{210004});
        // Ends the fight whose drops were held back; the notice is then read away so that the next
        // case starts with an empty text.
        BattleData::gi().battleEnd();
        shown();
    }
}

TEST_F(LimitedEvents, ShowTheGuestOfTheLordFirst) {
    const auto shownStage = [&] { return events.beauties.showMeinvData->stageid.get(); };
    server(SseActiveGiftLoad{{stage(1, "赵云"), stage(2, "关羽")}, 0});
    EXPECT_EQ(shownStage(), 1);
    server(SseActiveGiftLoad{{stage(2, "关羽"), stage(1, "赵云")}, 0});
    EXPECT_EQ(shownStage(), 1) << "she stays on the page while she is listed";
    // The lord's own guest takes the page although the one shown before is still listed.
    server(SseActiveGiftLoad{{stage(1, "赵云"), stage(2, "刘备")}, 0});
    EXPECT_EQ(shownStage(), 2);
    server(SseActiveGiftLoad{{}, 0});
    EXPECT_EQ(shownStage(), 2) << "an empty list leaves her";

    server(SseActiveGiftLoad{{stage(1, "赵云", 1), stage(2, "刘备")}, 0});
    // The first call takes stage 1 from 1 to 0 and its invitetime from 5 to 4; the second finds no
    // time left and changes neither. Stage 2 loses one at each call, from 100 to 98.
    events.reduceTime();
    events.reduceTime();
    EXPECT_EQ(events.beauties.meinvData[0]->lefttime, 0);
    EXPECT_EQ(events.beauties.meinvData[0]->invitetime, 4) << "nothing runs on when her stay is over";
    EXPECT_EQ(events.beauties.showMeinvData->lefttime, 98);

    SseActiveGiftLottery half;
    half.itemid = 210018;
    server(half);
    EXPECT_EQ(shown(), "") << "no count, no gift";
    half.intemcount = 2;
    // The stage in the reply replaces the one held, so the 98 left becomes 50.
    half.giftstage = stage(2, "刘备", 50);
    server(half);
    EXPECT_EQ(shown(), "[ 210018*2]");
    EXPECT_EQ(events.beauties.meinvGiftId, 210018);
    EXPECT_EQ(events.beauties.showMeinvData->lefttime, 50);
}
