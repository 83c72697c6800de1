/*
 * Checks the league's war log, city holders, gift prices, membership, details and war acts. Most
 * tests build a server message, pass it to server() and read what UnionData or BattleData holds
 * afterwards; the log and the prices are plain functions called directly. Where a page should
 * open, a hook on Face adds to the text that shown() returns, so an empty text means that nothing
 * was opened.
 */
#include "Models.h"
#include "module/BattleData.h"
#include "module/MissionData.h"
#include "module/UnionData.h"
#include "net/league_war.h"
#include "scenes/union/UnionDonate.h"

class UnionTest : public Models {};

// A line holds time, league, player, the city's holder, city and stars. Two stars are a victory
// and none a defeat, an empty holder leaves just the city's name, and a line of three fields is a
// cheer. The input runs from old to new, the result the other way round.
TEST_F(UnionTest, TheWarLogTellsTheLatestFirst) {
    // 21:40:10 and 9:05:03 in China.
    const std::vector<std::string> lines = {"1394026810,桃园盟,<b>关羽,铜雀台,740001,2",
                                            "1394067903,桃园盟,张飞,,740002,0", "0,桃园盟,赵云"};
    const std::string league =
        "<font color='#3c1501'>桃园盟</font>的<font bgcolor='#5c140c'><font color='#ffce49'>";
    const std::string cheered = league + "赵云</font></font>鼓舞了自己的部队士气\n";
    const std::string lost = league + "张飞</font></font>攻打长安, <font color='#15100f'>惨败</font>\n";
    // The player's name is escaped, so a tag in it appears as text and cannot disturb the markup
    // around it.
    const std::string won = league +
                            "&lt;b&gt;关羽</font></font>攻打<font color='#3c1501'>铜雀台</font>的洛阳, "
                            "<font color='#750000'>胜利</font>\n";
    EXPECT_EQ(UnionData::analyzeLog(lines, false), std::vector({cheered, lost, won}));
    // With times, each stamp stands before its entry in China's time, eight hours ahead of UTC:
    // 1394067903 is 1:05:03 in UTC and reads 9:05:03. The entry stamped 0 gets none.
    EXPECT_EQ(UnionData::analyzeLog(lines, true),
              std::vector({cheered, "<font color='#15100f'>9时05分03秒\n</font>" + lost,
                           "<font color='#15100f'>21时40分10秒\n</font>" + won}));
}

TEST_F(UnionTest, NewsMovesHoldersAndOnlyTheLatestIsKept) {
    const UnionData& league = UnionData::gi();
    protocol::SseLeagueWarLoad load;
    load.isInWar = true;
    // More lines than mostNews, so loading has to cut the log; the later news must then push out
    // an old entry instead of growing it.
    load.warLog.assign(900, "0,桃园盟,赵云");
    load.citylist.push_back({.cityid = 740001, .leagueid = 7, .uidlist = {"a", "b"}, .mastername = "马超"});
    server(load);
    EXPECT_EQ(league.warNews.size(), UnionData::mostNews);

    // No stars are set, so this first attack fails and the attacked city must stay without a
    // holder.
    protocol::SseLeagueWarBroadCast news{
        .playerName = "马超", .cityindex = 740002, .leagueid = 7, .uid = "a", .oldcityindex = 740001};
    server(news);
    EXPECT_FALSE(league.city(740002).held()) << "the attack was lost";

    news.starcount = 2;
    // On a victory the attacker becomes master of the new city, while mastername names who takes
    // over the city he left. There his uid goes from the list and only b remains.
    news.mastername = "马岱";
    server(news);
    EXPECT_EQ(league.city(740002).mastername, "马超");
    EXPECT_EQ(league.city(740001).mastername, "马岱");
    EXPECT_EQ(league.city(740001).uidlist, std::vector<std::string>{"b"});
    EXPECT_EQ(league.warNews.size(), UnionData::mostNews);
    EXPECT_NE(league.warNews.front().find("胜利"), std::string::npos);

    // The same city list arrives again, but outside a war it must not count.
    load.isInWar = false;
    server(load);
    EXPECT_FALSE(league.city(740001).held()) << "before a siege nobody holds a city";
}

TEST_F(UnionTest, EveryGiftOfIngotsHasItsPrice) {
    // Equal neighbours such as 2 and 3 show that prices go in steps. An ordinal of 0, like one far
    // beyond the table, costs the highest price.
    for (const auto& [ordinal, price] :
         std::vector<std::pair<int, int>>{{1, 20}, {2, 50}, {3, 50}, {11, 300}, {100, 400}, {0, 400}})
        EXPECT_EQ(UnionDonate::price(ordinal), price) << ordinal;
}

TEST_F(UnionTest, WhoLeavesHasNoLeagueAndGoesOnAtTheEntry) {
    Face::gi().league = [this](bool member) { told += member ? "[home]" : "[entry]"; };
    UnionData& league = UnionData::gi();

    protocol::SseLeagueLoad load;
    load.leagueid = 1500;
    load.leaguepos = UnionData::LEADER;
    server(load);
    EXPECT_TRUE(league.myUnionId == 1500 && league.leads());
    // Handing over the leadership takes away the right to lead but opens no page; leaving sets the
    // id to -1 and opens the entry.
    server(protocol::SseLeagueDemise());
    EXPECT_FALSE(league.leads());
    EXPECT_EQ(shown(), "");
    server(protocol::SseLeagueLeave());
    EXPECT_EQ(league.myUnionId, -1);
    EXPECT_EQ(shown(), "[entry]");
}

TEST_F(UnionTest, ALeagueIsShownOnlyToWhoAskedForIt) {
    Face::gi().leagueDetails = [this](const protocol::LeagueDetailInfo& info) { told += info.name; };
    protocol::SseLeagueInfo reply;
    // The type remembers who asked. A reply without info shows nothing even to the window, and a
    // full one that the member list asked for must not open the window.
    UnionData::gi().SseLeagueInfoType = UnionData::WINDOW;
    server(reply);
    EXPECT_EQ(shown(), "");
    reply.info.edit().name = "桃园盟";
    server(reply);
    EXPECT_EQ(shown(), "桃园盟");
    UnionData::gi().SseLeagueInfoType = UnionData::MEMBERS;
    server(reply);
    EXPECT_EQ(shown(), "");
}

TEST_F(UnionTest, AWarActCountsWhereItBelongs) {
    UnionData& league = UnionData::gi();
    const BattleData::Terms& fight = BattleData::gi().terms();
    // Sends one war act with fixed values for what remains and the waiting time, so that a test
    // sees which counter they reach. Without stars the reply carries no battle at all, whereas 0
    // stars is a battle that was lost.
    const auto act = [this](int type, std::vector<std::pair<int, int>> drops, std::optional<int> stars) {
        protocol::SseLeagueWar reply;
        reply.type = type;
        reply.remaincount = 2;
        reply.cd = 600;
        for (const auto& [item, count] : drops) {
            reply.drop.emplace_back().itemid = item;
            reply.drop.back().itemcnt = count;
        }
        if (stars) reply.battle.edit().result.edit().star = unsigned(*stars);
        if (stars) reply.battle.edit().rounds.emplace_back();
        server(std::move(reply));
    };
    league.count1 = 7;
    league.star = 1;

    // The stars add up, 1 + 3 = 4, and the waiting time is taken, but the remaining count of 2 is
    // left aside and count1 stays 7.
    act(UnionData::BANDITS, {{210004, 2}}, 3);
    EXPECT_EQ(league.star, 4);
    EXPECT_EQ(league.count1, 7) << "the map's next load tells it";
    EXPECT_EQ(league.cd1.left(), 600);
    EXPECT_EQ(fight.dropItem, std::vector{210004});

    // Items -11 and 0 are silver and score and go to taxObj; just the real item 210013 is left for
    // the fight's drops. Tax has its own counter and waiting time, so count1 does not move.
    act(UnionData::TAX, {{-11, 300}, {0, 20}, {210013, 5}}, 1);
    EXPECT_EQ(league.taxObj.silvercount, 300);
    EXPECT_EQ(league.taxObj.scorecount, 20);
    EXPECT_TRUE(league.count2 == 2 && league.cd2.left() == 600 && league.count1 == 7);
    EXPECT_EQ(fight.dropItem, std::vector{210013});
    EXPECT_EQ(fight.dropCount, std::vector{5});
    EXPECT_TRUE(fight.atEnd);

    act(UnionData::ATTACK, {}, 0);
    EXPECT_EQ(league.count1, 2);
    EXPECT_FALSE(fight.atEnd) << "no later fight tells of the tax";

    // A tax without drops must start again from 0 and not keep the 300 silver of the last one.
    act(UnionData::TAX, {}, {});
    EXPECT_EQ(league.taxObj.silvercount, 0);
}
