#include "Models.h"
#include "manager/WebManager.h"
#include "module/BattleData.h"
#include "module/BloodData.h"
#include "module/WorldBossData.h"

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

// ---- World bosses ----

class WorldBossTest : public Models {
protected:
    WorldBossTest() {
        Face::gi().bossRanking = [this](const BossRanking& ranking) {
            told += "[" + std::to_string(ranking.type) + (ranking.ending ? " end" : " last") +
                    (ranking.finalKiller ? " killed]" : "]");
        };
    }

    void attack(int boss, int type) {
        server(SseActiveWorldBossBroadcast{30, "赵云", 110008, 100, type, 1, boss});
    }
    void end(int type, int rank = 0) {
        SseActiveWorldBossEnd end;
        end.type = type;
        end.myrank = rank;
        server(end);
    }
    void enter(int type) {
        SseActiveWorldBossEnter reply;
        reply.type = type;
        reply.curlife = 500;
        reply.maxlife = 1000;
        reply.cdtime = 9;
        server(reply);
    }

    WorldBossData& bosses = WorldBossData::gi();
};

TEST_F(WorldBossTest, TheOldestOfTooManyReportsGoes) {
    for (int life = 11; life > 0; life--) attack(life, 1);
    attack(77, 0);
    EXPECT_EQ(bosses.getFightReport(1)->bossHp, 10);
    EXPECT_EQ(bosses.getFightReport(0)->bossHp, 77);
    EXPECT_FALSE(bosses.getFightReport(0));
}

TEST_F(WorldBossTest, AFightEndsAfterTheAttackThatIsBeingPlayed) {
    enter(1);
    SseActiveWorldBossBattle reply;
    reply.type = 1;
    reply.cdsec = 60;
    reply.battle = report(0);
    server(reply);
    EXPECT_EQ(bosses.curFightData->cd, 60);
    end(1, 4);
    EXPECT_EQ(shown(), "") << "the reward of the attack comes first";
    EXPECT_EQ(bosses.curFightData->bossHp, 0);
    EXPECT_EQ(bosses.curFightData->bossMaxHp, 1000);
    EXPECT_EQ(bosses.needRefresh, 1);
    BattleData::gi().battleEnd();
    EXPECT_EQ(shown(), "[1 end]");
    BattleData::gi().battleEnd();
    EXPECT_EQ(shown(), "") << "once";

    bosses.curFightData.reset();
    end(0);
    EXPECT_EQ(shown(), "[0 end]") << "nothing is being played";
    EXPECT_FALSE(bosses.curFightData) << "no fight appears where there was none";
}

TEST_F(WorldBossTest, AnAttackWithNothingToPlayHoldsNothingBack) {
    SseActiveWorldBossBattle reply;
    reply.type = 1;
    server(reply);
    end(1);
    EXPECT_EQ(shown(), "[1 end]");
}

TEST_F(WorldBossTest, EachBossHasHisOwnState) {
    SseActiveWorldBossLoad load;
    load.type = 0;
    load.isauto = 2;
    load.Relive = 10;
    load.killer = "张飞";
    server(load);
    EXPECT_TRUE(bosses.isBeiHuanAuto);
    EXPECT_FALSE(bosses.isNanManAuto);
    EXPECT_EQ(bosses.fightTwoData.killer, "张飞");
    EXPECT_EQ(bosses.fightOneData.killer, "");
    EXPECT_EQ(bosses.rebirthNeed, 10);
    EXPECT_EQ(bosses.fireNeed, 0);
}

// ---- Gate challenge ----

class GateTest : public Models {
protected:
    GateTest() {
        for (const auto event : {BloodData::BLOODINFOUPDATE, BloodData::BLOODROUNDINFO,
                                 BloodData::BLOODREWARDINFO, BloodData::BLOODHOME})
            gates.on(event, gates, [this, event] { told += "[" + std::string(event) + "]"; });
        Face::gi().bloodFinish = [this] { told += "[finish]"; };
    }

    void info(int gate, int stars = 0, int opening = 0, BloodData::Buffs buffs = {}) {
        SseBloodInfo info;
        info.currentRound = gate;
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
        gates.askedDiff = 2;
        SseBloodBattle reply;
        reply.battle = report(star);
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
    for (const Case& one : {Case{20, {}, true}, Case{20, {buff(1, 0), buff(2, 0)}, true},
                            Case{20, {buff(1, 0), buff(2, 10)}, false}, Case{0, {}, false}}) {
        info(0, 0, one.opening, one.buffs);
        EXPECT_EQ(gates.needShowPreBuff, one.due) << one.opening << " " << one.buffs.size();
    }
    EXPECT_EQ(gates.atkBuff, 10) << "kinds that are not named stay";
}

TEST_F(GateTest, RemembersTheRunThatIsOver) {
    for (const int gate : {6, 7, 0, 0}) info(gate, gate * 3);
    EXPECT_EQ(gates.lastLevel, 7);
    EXPECT_EQ(gates.lastStar, 21);
}

TEST_F(GateTest, ABuffCostsItsStarsAndLeadsToTheSameOpponents) {
    info(3, 12);
    nextGate({buff(1, 30), buff(2, 10), buff(3, 20)});
    EXPECT_EQ(gates.selectBuffs[0].buffvalue, 10);
    shown();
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
    gates.needShowFinish = true;
    BattleData::gi().battleEnd();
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
