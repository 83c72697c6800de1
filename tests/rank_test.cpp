/*
 * Checks the ladder of players: which lists are made from a reply, what a place earns, which
 * rewards are on offer and which button a row shows. The tests feed replies or a whole ladder into
 * the shared RankData, then read its getters, the messages told to the player or the row built
 * from it. The rows depend on that shared state, so the ladder has to be set before a row is made.
 */
#include "Models.h"
#include "commonUI/rank/RankItems.h"
#include "module/BattleData.h"
#include "module/RankData.h"
#include "module/UserData.h"
#include "net/core.h"
#include "util/DataUtil.h"

using namespace protocol;

namespace {

// Without a uid the place serves as one, so player(3) in the list of users and player(3) among the
// enemies are the same person.
Rank player(int place, std::string uid = {}) {
    Rank row;
    row.uid = uid.empty() ? std::to_string(place) : std::move(uid);
    row.rank = place;
    return row;
}

}  // namespace

class RankFightTest : public Models {
protected:
    RankData& rank = RankData::gi();
};

TEST_F(RankFightTest, ListsEnemiesAheadAmongThoseInFront) {
    EXPECT_EQ(rank.getUserRank(), 9999);
    SseRankList reply;
    for (int place = 1; place <= 10; place++) reply.user.push_back(player(place));
    for (int place = 35; place <= 39; place++) reply.user.push_back(player(place));
    // Each enemy tests one rule, seen from place 40. The third is ahead and joins the front list;
    // the 55th is behind and stays out, but still counts as an enemy; `gone` has place 0 and is
    // left out; the 37th is in front already and must not appear twice.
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

    // Only the number of challenges left is filled in. Going from 3 to 5 announces a gain of 2,
    // while going down to 4 says nothing.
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
    // From place 50 the first offer, for place 100, is reached and the second, for place 10, is
    // not. The third has place 0 and a price of 1000 points, so its text speaks of an exchange.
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
    // The player needs points before the purchase arrives: 2500 less the 1000 paid leaves 1500.
    rank.setRankData({.user = {40, 2500}});
    Face::gi().exchanged = [this](int count) { told += std::to_string(count); };
    server(bought);
    EXPECT_EQ(rank.getUserScore(), 1500);
    EXPECT_EQ(rank.lastNeedScore, 1000);
    EXPECT_EQ(shown(), "20");
}

TEST_F(RankFightTest, OffersOneDeedForEachPlayerByPlaceAndEnmity) {
    struct Case {
        int own, place;
        bool enemy;
        std::string_view label;
    };
    // The labels mean line-up (阵容), challenge (挑战) and revenge (复仇); an empty one means a hidden
    // button. From place 12 the 7th, five ahead, can be challenged, enemy or not. The 6th is too
    // far, so an enemy there gets revenge and anyone else shows a line-up. Outside the first ten
    // an enemy ahead always gets revenge, and one behind gets no button.
    for (const Case& each : {Case{3, 10, true, "阵容"},
                             {3, 11, true, ""},
                             {3, 1, false, "挑战"},
                             {12, 7, true, "挑战"},
                             {12, 6, true, "复仇"},
                             {12, 6, false, "阵容"},
                             {200, 10, false, "阵容"},
                             {12, 11, true, "复仇"},
                             {200, 11, false, "挑战"}}) {
        RankData::Ladder ladder{.user = {each.own, 0}};
        if (each.enemy) ladder.enemy = {player(each.place)};
        rank.setRankData(ladder);
        const auto row = std::make_shared<RankPlayerItem>(player(each.place));
        EXPECT_EQ(row->child("btn_fight").visible() ? row->text("btn_fight.tf").text() : "", each.label)
            << "place " << each.place << " seen from " << each.own;
    }
}
