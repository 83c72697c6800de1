/*
 * Plays a run through the gates by handing server replies to the model, then checks what BloodData
 * holds and which events it sends. The fixture's listeners write each event's name into one log,
 * so a comparison with `shown()` fixes both which events came and in what order. What a reply
 * brings while a fight is on is told only at `battleEnd()`, so the tests depend on the sequence of
 * request, reply, further replies and end of the fight.
 */
#include "Models.h"
#include "manager/WebManager.h"
#include "module/BattleData.h"
#include "module/BloodData.h"

using namespace protocol;

namespace {

BloodBuffData buff(int type, int value) {
    BloodBuffData data;
    data.bufftype = type;
    data.buffvalue = value;
    return data;
}

/// A fight with one act, so that it has to be played.
BattleReport report(int star) {
    BattleReport fight;
    fight.rounds.emplace_back();
    BattleResult result;
    result.star = star;
    fight.result = result;
    return fight;
}

}  // namespace

class GateTest : public Models {
protected:
    GateTest() {
        // `event` is captured by value, because the loop variable is gone by the time a listener
        // runs.
        for (const auto event : {BloodData::BLOODINFOUPDATE, BloodData::BLOODROUNDINFO,
                                 BloodData::BLOODREWARDINFO, BloodData::BLOODHOME})
            gates.on(event, gates, [this, event] { told += "[" + std::string(event) + "]"; });
        Face::gi().bloodFinish = [this] { told += "[finish]"; };
    }

    void info(int gate, int stars = 0, int opening = 0, BloodData::Buffs buffs = {}) {
        SseBloodInfo info;
        info.currentRound = gate;
        // Both star counts start equal, so nothing counts as spent yet.
        info.currentStarTotal = info.currentStarcnt = stars;
        info.prebuffadd = opening;
        info.curbuff = std::move(buffs);
        server(info);
    }
    void nextGate(BloodData::Buffs offers = {}) {
        SseBloodStart reply;
        reply.bloodnps.resize(3);
        reply.bloodbuff = std::move(offers);
        server(reply);
    }
    void fight(int star, bool played = true) {
        gates.fightAsked(2);
        SseBloodBattle reply;
        reply.battle = report(star);
        // Without rounds there is nothing to play, and the fight ends without a call of
        // `battleEnd()`.
        if (!played) reply.battle.edit().rounds.clear();
        server(reply);
    }

    BloodData& gates = BloodData::gi();
};

TEST_F(GateTest, TheOpeningBuffIsDueUntilARunHasOne) {
    struct Case {
        int opening;
        BloodData::Buffs buffs;
        bool due;
    };
    // An opening of 20 is due with no buffs or with buffs all at 0. One buff at 10 shows that the
    // run has its opening buff, and an opening of 0 offers none.
    for (const Case& one : {Case{20, {}, true}, Case{20, {buff(1, 0), buff(2, 0)}, true},
                            Case{20, {buff(1, 0), buff(2, 10)}, false}, Case{0, {}, false}}) {
        info(0, 0, one.opening, one.buffs);
        EXPECT_EQ(gates.needShowPreBuff, one.due) << one.opening << " " << one.buffs.size();
    }
    // The last case sent no buffs at all, so the 10 is left from the case before it.
    EXPECT_EQ(gates.atkBuff, 10) << "kinds that are not named stay";
}

TEST_F(GateTest, RemembersTheRunThatIsOverUntilTheNextOneFights) {
    // The first 0 ends the run at gate 7 with 7 * 3 = 21 stars. The second 0 must not overwrite
    // that with zeros.
    for (const int gate : {6, 7, 0, 0}) info(gate, gate * 3);
    EXPECT_EQ(gates.lastLevel, 7);
    EXPECT_EQ(gates.lastStar, 21);
    gates.fightAsked(1);
    info(0);
    EXPECT_EQ(std::pair(gates.lastLevel, gates.lastStar), std::pair(0, 0)) << "lost at its first gate";
}

TEST_F(GateTest, ABuffCostsItsStarsAndLeadsToTheSameOpponents) {
    info(3, 12);
    nextGate({buff(1, 30), buff(2, 10), buff(3, 20)});
    // The offers came as 30, 10, 20, and the smallest now leads.
    EXPECT_EQ(gates.selectBuffs[0].buffvalue, 10);
    // Empties the log, so that the last check sees only what the purchase tells.
    shown();
    // The reply is given no price, so the cost has to be set before it arrives: 12 - 10 leaves 2
    // stars.
    gates.costStar = 10;
    SseBloodBuyBuff reply;
    reply.curbuff = {buff(1, 0), buff(2, 10), buff(3, 0), buff(4, 5)};
    server(reply);
    EXPECT_EQ(gates.getLeftStar(), 2);
    EXPECT_EQ(gates.atkBuff, 10);
    EXPECT_EQ(gates.intBuff, 5);
    EXPECT_TRUE(gates.selectBuffs.empty());
    EXPECT_EQ(gates.npcs.size(), 3u);
    EXPECT_EQ(shown(), "[bloodRoundInfo]");
}

TEST_F(GateTest, TheNextGateWaitsForTheEndOfTheFight) {
    fight(3);
    nextGate();
    EXPECT_EQ(shown(), "");
    BattleData::gi().battleEnd();
    EXPECT_EQ(shown(), "[bloodRoundInfo][bloodRewardInfo]");
    BattleData::gi().battleEnd();
    EXPECT_EQ(shown(), "") << "another fight's end means nothing here";

    fight(1);
    BattleData::gi().battleEnd();
    EXPECT_EQ(shown(), "[bloodRewardInfo]");
    nextGate();
    EXPECT_EQ(shown(), "[bloodRoundInfo]") << "it came late";
}

TEST_F(GateTest, ALostFightLeadsHome) {
    fight(0);
    server(SseBloodEnd{});
    BattleData::gi().battleEnd();
    // The log is read only after the fight's end, so this fixes the order of the three, not the
    // moment of each.
    EXPECT_EQ(shown(), "[finish][bloodHome][bloodRewardInfo]");
    fight(0, false);
    EXPECT_EQ(shown(), "[bloodHome][bloodRewardInfo]") << "a fight with nothing to play ends at once";
}

TEST_F(GateTest, AFightThatComesAfterItsRequestFailedIsStillOneAtAGate) {
    WebManager::gi().bloodFight(3);
    WebManager::gi().tell(WebManager::REQUEST_FAILED, RequestFailure{SseBloodBattle::packetType, 8001});
    EXPECT_EQ(BattleData::gi().terms().curDiff, 0) << "else the next campaign fight would end as a gate";
    SseBloodBattle late;
    late.battle = report(3);
    server(late);
    EXPECT_EQ(BattleData::gi().terms().curDiff, 3);
}

TEST_F(GateTest, ARunThatEndsDuringAnotherFightLeavesTheNextRunAlone) {
    // This fight is started without `fightAsked`, so it is none of the gates' own.
    BattleData::gi().setBattleReport(report(3), {});
    server(SseBloodEnd{});
    EXPECT_EQ(shown(), "");
    BattleData::gi().battleEnd();
    EXPECT_EQ(shown(), "[bloodHome]");

    fight(3);
    nextGate();
    BattleData::gi().battleEnd();
    EXPECT_EQ(shown(), "[bloodRoundInfo][bloodRewardInfo]");
}

TEST_F(GateTest, OfTwoAnswersTheLaterOneDecides) {
    fight(3);
    nextGate();
    fight(0);
    BattleData::gi().battleEnd();
    // The lost fight also cancels the gate that was waiting, so no bloodRoundInfo appears.
    EXPECT_EQ(shown(), "[bloodHome][bloodRewardInfo]");
}
