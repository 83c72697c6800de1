#include "Models.h"
#include "module/BattleData.h"
#include "module/BossListData.h"
#include "module/MissionData.h"
#include "module/RankData.h"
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

Rank player(int place, std::string uid = {}) {
    Rank row;
    row.uid = uid.empty() ? std::to_string(place) : std::move(uid);
    row.rank = place;
    return row;
}

}  // namespace

/// The first chain has the bosses 410001 to 410005, the second those up to 410010.
class BossLadderTest : public Models {
protected:
    BossListData& ladder = BossListData::gi();

    /// All before this one are beaten.
    void reached(int id) {
        SseBossData reply;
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
    EXPECT_TRUE(ladder.checkDoNextLock());
    fight(410003, 3);
    EXPECT_FALSE(ladder.checkDoNextLock()) << "the boss behind him is still to be beaten";
    EXPECT_FALSE(DataUtil::isFirst);
}

TEST_F(BossLadderTest, SweepsWhoIsBeatenAndHasFightsLeft) {
    server(SseBossData{.boss = {boss(410001, 3), boss(410002, 1), boss(410003, 2, 0), boss(410004, 0)}});
    EXPECT_EQ(ladder.getSaoLevelNum(), 2);
    server(SseBossUpdate{{boss(410001, 0, 0), boss(410002, 0, 0)}});
    EXPECT_FALSE(ladder.checkIsBossBatch());
    EXPECT_EQ(ladder.getBossById(410001)->star, 3) << "stars come with the fights";
}

class RankFightTest : public Models {
protected:
    RankData& rank = RankData::gi();
};

TEST_F(RankFightTest, ListsEnemiesAheadAmongThoseInFront) {
    EXPECT_EQ(rank.getUserRank(), 9999);
    SseRankList reply;
    for (int place = 1; place <= 10; place++) reply.user.push_back(player(place));
    for (int place = 35; place <= 39; place++) reply.user.push_back(player(place));
    reply.enemy = {player(3), player(55), player(0, "gone"), player(37)};
    reply.rank = 40;
    reply.score = 2500;
    reply.count = 4;
    server(reply);
    std::string places;
    for (const Rank& row : rank.getFrontList()) places += std::to_string(row.rank) + " ";
    EXPECT_EQ(places, "3 35 36 37 38 39 ");
    EXPECT_EQ(rank.getTopList().size(), 10u);
    EXPECT_TRUE(rank.checkIsEnemy("55"));
    EXPECT_EQ(rank.challengeCount(), 4);

    // Fewer than ten: nobody stands between them and the player.
    reply.user.resize(7);
    reply.enemy.clear();
    server(reply);
    EXPECT_EQ(rank.getTopList().size(), 7u);
    EXPECT_TRUE(rank.getFrontList().empty());
}

TEST_F(RankFightTest, EarnsByPlaceAndHearsOfNewChallenges) {
    EXPECT_EQ(RankData::getScoreByRank(1), 300);
    EXPECT_EQ(RankData::getScoreByRank(10), 230);
    EXPECT_EQ(RankData::getScoreByRank(9999), 48) << "no row covers it";

    const auto left = [&](int count) {
        SseUpdateUser update;
        update.rankcount = count;
        server(update);
    };
    left(3);
    EXPECT_EQ(shown(), "") << "the first number is no gain";
    left(5);
    EXPECT_EQ(shown(), "[挑战次数增加2次]");
    left(4);
    EXPECT_EQ(shown(), "");
}

TEST_F(RankFightTest, OffersRewardsForPlacesReachedAndPillsForPoints) {
    const auto offer = [](int id, int points, int place) {
        ScoreItem item;
        item.id = id;
        item.itemid = 210004;
        item.itemcount = 20;
        item.score = points;
        item.rank = place;
        return item;
    };
    server(SseScoreItemList{.item = {offer(1, 0, 100), offer(2, 0, 10), offer(3, 1000, 0)}, .rank = 50});
    const auto& offers = rank.getBonus();
    ASSERT_EQ(offers.size(), 3u);
    EXPECT_TRUE(offers[0].enable);
    EXPECT_FALSE(offers[1].enable);
    EXPECT_EQ(offers[1].info, "第一次达到或超过第10名，即可领取20个培养丹");
    EXPECT_EQ(offers[2].info, "1000积分兑换20个培养丹");

    SseScoreBuy bought;
    bought.count = 20;
    bought.score = 1000;
    rank.setRankData({.user = {40, 2500}});
    Face::gi().gain = [this](int id, int count) { told += std::to_string(id) + "*" + std::to_string(count); };
    server(bought);
    EXPECT_EQ(rank.getUserScore(), 1500);
    EXPECT_EQ(rank.lastNeedScore, 1000);
    EXPECT_EQ(shown(), "210004*20");
}
