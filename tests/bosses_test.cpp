/*
 * Checks the world boss model by feeding it server messages. Attack reports wait in a queue for
 * each type, and entering or attacking fills curFightData. The end of a boss is announced through
 * the ranking hook, but while an attack is being played that waits for battleEnd. Type 1 and type
 * 0 are two bosses with separate state.
 */
#include "Models.h"
#include "module/BattleData.h"
#include "module/WorldBossData.h"

using namespace protocol;

class WorldBossTest : public Models {
protected:
    WorldBossTest() {
        // Writes the ranking into the log, for example "[1 end]" for type 1 when the fight is over
        // and the killer is not named.
        Face::gi().bossRanking = [this](const BossRanking& ranking) {
            told += "[" + std::to_string(ranking.type) + (ranking.ending ? " end" : " last") +
                    (ranking.finalKiller ? " killed]" : "]");
        };
    }

    // The first argument arrives as the bossHp of the report, so it also serves to tell the
    // reports apart.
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
    // Eleven reports come with 11 first. Ten are kept, so the oldest one left has 10.
    for (int life = 11; life > 0; life--) attack(life, 1);
    attack(77, 0);
    EXPECT_EQ(bosses.getFightReport(1)->bossHp, 10);
    EXPECT_EQ(bosses.getFightReport(0)->bossHp, 77);
    // Reading takes the report out of its queue, so the second read of type 0 finds none.
    EXPECT_FALSE(bosses.getFightReport(0));
}

TEST_F(WorldBossTest, AFightEndsAfterTheAttackThatIsBeingPlayed) {
    enter(1);
    SseActiveWorldBossBattle reply;
    reply.type = 1;
    reply.cdsec = 60;
    // One round is enough to make this an attack that is played.
    reply.battle.edit().rounds.emplace_back();
    server(reply);
    // The wait of the attack replaces the 9 from entering.
    EXPECT_EQ(bosses.curFightData->cd.left(), 60);
    end(1, 4);
    EXPECT_EQ(shown(), "") << "the reward of the attack comes first";
    // The numbers change at once; only the announcement is held back.
    EXPECT_EQ(bosses.curFightData->bossHp, 0);
    EXPECT_EQ(bosses.curFightData->bossMaxHp, 1000);
    EXPECT_EQ(bosses.needRefresh, 1);
    BattleData::gi().battleEnd();
    EXPECT_EQ(shown(), "[1 end]");
    BattleData::gi().battleEnd();
    EXPECT_EQ(shown(), "") << "once";

    // Without a current fight the end must be announced directly and must not create one.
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
    // Type 0 belongs to fightTwoData and isBeiHuanAuto, so the fields of the other boss must keep
    // their defaults.
    load.type = 0;
    load.isauto = 2;
    load.Relive = 10;
    load.killer = "张飞";
    server(load);
    EXPECT_TRUE(bosses.isBeiHuanAuto);
    EXPECT_FALSE(bosses.isNanManAuto);
    EXPECT_EQ(bosses.fightTwoData.killer, "张飞");
    EXPECT_EQ(bosses.fightOneData.killer, "");
    EXPECT_EQ(bosses.fightTwoData.rebirthNeed, 10);
    EXPECT_EQ(bosses.fightOneData.rebirthNeed, 0);
}
