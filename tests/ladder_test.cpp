/*
 * Plays through the boss ladder by handing server replies to the model. reached() sets up the
 * progress and fight() reports one result, after which the tests read which bosses and chains are
 * open, whether a battle can be skipped and how many bosses can be swept. Stars above 0 stand for
 * a win and 0 for a boss still unbeaten.
 */
#include "Models.h"
#include "module/BattleData.h"
#include "module/BossListData.h"
#include "module/MissionData.h"
#include "module/UserData.h"
#include "net/core.h"
#include "util/DataUtil.h"

using namespace protocol;

namespace {

BossData boss(int id, int star, int counter = 3) {
    BossData data;
    data.id = unsigned(id);
    data.star = unsigned(star);
    data.counter = unsigned(counter);
    return data;
}

}  // namespace

/// The first chain has the bosses 410001 to 410005, the second those up to 410010.
class BossLadderTest : public Models {
protected:
    BossListData& ladder = BossListData::gi();

    /// All before this one are beaten.
    void reached(int id) {
        SseBossData reply;
        // The boss with this id is sent too, but with 0 stars, so it is the one to fight next.
        for (int each = 410001; each <= id; each++) reply.boss.push_back(boss(each, each < id ? 3 : 0));
        server(reply);
    }
    void fight(int id, int star) {
        SseBossDo reply;
        reply.id = unsigned(id);
        reply.battle.edit().result.edit().star = unsigned(star);
        reply.battle.edit().rounds.emplace_back();
        server(reply);
    }
    std::string openChains() const {
        std::string open;
        // One letter for each chain in order: "oo--" means that the first two of four are open.
        for (const BossChainPtr& chain : ladder.bossChainData()) open += chain->isUnLock ? "o" : "-";
        return open;
    }
};

TEST_F(BossLadderTest, AFirstWinOpensTheBossBehindAndAtTheEndTheNextChain) {
    reached(410004);
    EXPECT_EQ(openChains(), "o---");
    EXPECT_TRUE(ladder.getBossById(410005)->isWillUnlock());

    fight(410004, 0);
    EXPECT_FALSE(ladder.getBossById(410005)->isUnLock()) << "lost";
    EXPECT_EQ(BattleData::gi().terms().canSkip, 0) << "never beaten before";
    fight(410004, 2);
    EXPECT_TRUE(ladder.getBossById(410005)->isUnLock());
    EXPECT_TRUE(ladder.getBossById(410006)->isWillUnlock());
    // Still 0 after the first win, because the terms go by the stars held before this fight. The
    // next fight finds the 2 stars and gives 1.
    EXPECT_EQ(BattleData::gi().terms().canSkip, 0);
    fight(410004, 1);
    EXPECT_EQ(ladder.getBossById(410004)->star, 2) << "the best counts";
    EXPECT_EQ(BattleData::gi().terms().canSkip, 1);

    fight(410005, 1);
    EXPECT_EQ(openChains(), "oo--");
    EXPECT_EQ(ladder.getCurrentChainIndex(), 1);
}

TEST_F(BossLadderTest, KnowsWhetherAnOldBossWasFoughtAgain) {
    reached(410004);
    ladder.setSelectedBossChain(ladder.bossChainData()[0]);
    EXPECT_FALSE(ladder.checkDoNextLock()) << "no fight yet";
    EXPECT_EQ(ladder.getCurrentBossIndex(), 3);
    fight(410002, 3);
    EXPECT_EQ(ladder.doCurrentBossIndex, 1);
    // Indexes start at 0, so 410002 is 1. The boss behind it, 410003, is already beaten, which
    // marks this fight as a repetition.
    EXPECT_TRUE(ladder.checkDoNextLock());
    fight(410003, 3);
    EXPECT_FALSE(ladder.checkDoNextLock()) << "the boss behind him is still to be beaten";
    EXPECT_FALSE(DataUtil::isFirst);
}

TEST_F(BossLadderTest, SweepsWhoIsBeatenAndHasFightsLeft) {
    server(SseBossData{.boss = {boss(410001, 3), boss(410002, 1), boss(410003, 2, 0), boss(410004, 0)}});
    // 410003 has no fights left and 410004 no stars, so two remain.
    EXPECT_EQ(ladder.getSaoLevelNum(), 2);
    // The update brings 0 stars as well, but only its counters are taken over.
    server(SseBossUpdate{{boss(410001, 0, 0), boss(410002, 0, 0)}});
    EXPECT_FALSE(ladder.checkIsBossBatch());
    EXPECT_EQ(ladder.getBossById(410001)->star, 3) << "stars come with the fights";
}
