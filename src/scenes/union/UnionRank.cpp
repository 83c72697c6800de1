/*
 * Shows two rankings, of lords and of leagues, in the same list. Choosing a tab changes the
 * headings and the drawing, empties the list and asks the server for that ranking. The reply is
 * dropped if the other tab has been chosen meanwhile; otherwise its rows are sorted by rank and
 * shown. Both kinds of record go through one row class, which fills five columns and opens details
 * of the lord or the league on a tap.
 */
#include "scenes/union/UnionRank.h"

#include "app/GameData.h"
#include "commonUI/union/rows.h"
#include "manager/WebManager.h"
#include "uiComponent/arrive.h"
#include "uiComponent/chooseTab.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

constexpr std::string_view tabs[] = {"self", "union"};

/// A lord or a league; a tap shows more of either.
class SinglePanel : public View {
public:
    SinglePanel() : View("rankpanel") { name = "SinglePanel"; }

    void setData(const protocol::PrestigeRankList& lord) {
        fill(lord.rank, lord.name, lord.uid == GameData::uid,
             {std::to_string(lord.level), std::to_string(lord.prestige), lord.leaguename},
             [uid = lord.uid] { WebManager::gi().callSceFriendInfo(uid); });
    }

    void setData(const protocol::LeagueRankInfo& league) {
        // Goes before fill, which then writes to the texts of the leagues' frame.
        art().gotoFrame("leagues");
        fill(league.rank, league.leaguename, league.leagueid == UnionData::gi().myUnionId,
             {league.chairmanname, std::to_string(league.level),
              UnionData::members(league.count, league.level)},
             [id = league.leagueid.get()] { UnionData::gi().lookAt(id); });
    }

private:
    void fill(int place, std::string_view who, bool own, const std::array<std::string, 3>& rest,
              Action more) {
        showPlace(*this, "txt1", place);
        text("txt2", who);
        if (own) text("txt2").setColor(ownOnDark);
        // The first two columns are set above, so rest[0] goes to txt3 and rest[2] to txt5.
        for (size_t i = 0; i < rest.size(); i++) text(numbered("txt", i + 3), rest[i]);
        onRowTap(*this, std::move(more));
    }
};

}  // namespace

UnionRank::UnionRank() : UnionScene("rankjoin") {
    tab("self", Locales::Get("声望排行"), [this] { openPrestige(); });
    tab("union", Locales::Get("联盟排行"), [this] { openLeagues(); });
    homeButton("ret");
    answer<protocol::SsePrestigeRank>([this](const auto& reply) { setPrestigeArray(reply.list); });
    answer<protocol::SseLeagueRank>([this](const auto& reply) { setUnionArray(reply.list); });
}

void UnionRank::shown() {
    UnionScene::shown();
    openPrestige();
}

void UnionRank::openPrestige() {
    open(false);
    WebManager::gi().prestigeRank();
}

void UnionRank::openLeagues() {
    open(true);
    WebManager::gi().unionRank();
}

void UnionRank::open(bool leagues) {
    static constexpr std::string_view heads[2][5] = {{"排名", "主公名称", "等级", "声望值", "所属联盟"},
                                                     {"排名", "联盟", "盟主", "等级", "人数"}};
    chooseTab(*this, tabs, leagues);
    art().gotoFrame(leagues ? "leagues" : "lords");
    // The flag itself picks the row of headings: false is 0, the lords, and true is 1, the
    // leagues.
    for (size_t i = 0; i < 5; i++) text(numbered("txt", i + 1), Locales::Get(heads[leagues][i]));
    leagues_ = leagues;
    // While the answer is awaited the list is empty but nothing is known yet, so the words for an
    // empty ranking are taken away; setRanking puts them back.
    list("_mask").sayWhenEmpty({});
    list("_mask").clear();
}

void UnionRank::setPrestigeArray(const std::vector<protocol::PrestigeRankList>& lords) {
    if (!leagues_) setRanking(lords);
}

void UnionRank::setUnionArray(const std::vector<protocol::LeagueRankInfo>& leagues) {
    if (leagues_) setRanking(leagues);
}

template <class Record>
void UnionRank::setRanking(std::vector<Record> rows) {
    // Taken by value, so the sorting does not touch the reply. Records of equal rank keep the
    // order in which they came.
    std::ranges::stable_sort(rows, {}, [](const Record& row) { return row.rank.get(); });
    list("_mask").sayWhenEmpty(Locales::Get("暂无排名"));
    // The type of Record decides which setData of SinglePanel fills the row.
    arriveInTurn(list<SinglePanel>("_mask", std::move(rows)).getNode());
}
