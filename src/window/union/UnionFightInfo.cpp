/*
 * Shows the league war under four tabs: league ranking, member scores, log and rules. Choosing one
 * of the first three asks the server; the answer comes later through UnionData::onReply() and
 * fills the list or the log. chosen_ ties the two together, as an answer is used only while its
 * tab is chosen. The rules are set once in the constructor and ask for nothing.
 */
#include "window/union/UnionFightInfo.h"

#include "commonUI/union/LogLine.h"
#include "commonUI/union/SinglePanel.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/UnionData.h"
#include "uiComponent/arrive.h"
#include "uiComponent/chooseTab.h"
#include "uiComponent/grow.h"
#include "uiComponent/letScroll.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

using namespace protocol;
using Scores = std::vector<LeagueScoreInfo>;

constexpr rt::Size drawn{600, 840};

struct ScoreRow : SinglePanel {
    /// The id, and the three cells.
    using Cells = std::array<std::string, 4>;
    // Unpacks one value into the four arguments of the base, as the list hands each row a single
    // element.
    void setData(const Cells& cells) { SinglePanel::setData(cells[0], cells[1], cells[2], cells[3]); }
};

class UnionFightInfo : public Window {
public:
    UnionFightInfo() : Window("unionfightinfo") {
        name = "UnionFightInfo";
        // Four more rows.
        const double taller = growth(288);
        art().drawOut({drawn.width, drawn.height + taller});
        for (const auto part : {"msg.paper", "msg.log.txt", "msg.rules.txt"}) drawOut(*this, part, 0, taller);
        shift(*this, "msg.rules.siege", 0, taller);
        // Moves by half of what the log grows, so it keeps its place relative to the middle.
        shift(*this, "msg.log.quiet", 0, taller / 2);
        enlargeText(text("msg.rules.txt"), growth(3), growth(20));
        constexpr std::string_view labels[] = {"积分排行", "成员积分", "城战日志", "城战说明"};
        // Each Tab indexes both tabs and labels, so the three must keep one order.
        for (const Tab one : {RANKING, SCORES, LOG, RULES})
            tab(tabs[one], Locales::Get(labels[one]), [this, one] { choose(one); });
        closeButton("close");
        text("tf_title", Locales::Get("城战情报"));
        rt::TextField& rules = markup("msg.rules.txt", Locales::Get("unionfightdec"));
        letScroll(rules, rules.height());

        // News lowers the overlay, so an answer may come when another tab is chosen.
        UnionData::gi().onReply<SseLeagueWarScoreList>(*this, [this](const SseLeagueWarScoreList& reply) {
            // Both tables come as the same message, so its type must match the tab too, or member
            // scores could land in the ranking.
            if (chosen_ == RANKING && reply.type == UnionData::LEAGUE_SCORES) setRankData(reply.list);
            if (chosen_ == SCORES && reply.type == UnionData::MEMBER_SCORES) setScoreData(reply.list);
        });
        UnionData::gi().onReply<SseLeagueWarLog>(*this, [this](const SseLeagueWarLog& reply) {
            if (chosen_ == LOG && reply.type == UnionData::WAR_LOG) setLog(reply.loglist);
        });
    }

protected:
    void shown() override { choose(RANKING); }

private:
    enum Tab { RANKING, SCORES, LOG, RULES };
    static constexpr std::string_view tabs[] = {"tab1", "tab2", "tab3", "tab4"};

    void choose(Tab chosen) {
        chosen_ = chosen;
        chooseTab(*this, tabs, chosen);
        // Relies on RANKING and SCORES being the first two of Tab.
        const bool table = chosen <= SCORES;
        // Without its empty text the cleared list stays blank while the answer is awaited; fill()
        // puts the text back.
        list("_mask").sayWhenEmpty({});
        list("_mask").clear();
        list("_mask").setVisible(table);
        show("head", table);
        show("msg", !table);
        show("msg.rules", chosen == RULES);
        show("msg.log", chosen == LOG);
        // Frames count from 1: RANKING, which is 0, takes frame 1.
        if (table) frame("head", chosen + 1);
        switch (chosen) {
            case RANKING:
                heads({"排名", "联盟名称", "当前联盟积分"});
                return WebManager::gi().unionWarScoreList(UnionData::LEAGUE_SCORES);
            case SCORES:
                heads({"成员姓名", "此次城战贡献积分"});
                return WebManager::gi().unionWarScoreList(UnionData::MEMBER_SCORES);
            case LOG:
                return WebManager::gi().unionWarLog(UnionData::WAR_LOG);
            case RULES:
                return;
        }
    }

    void heads(std::initializer_list<std::string_view> labels) {
        int number = 0;
        for (const std::string_view label : labels) text(numbered("head.txt", ++number), Locales::Get(label));
    }

    void setRankData(const Scores& leagues) {
        std::vector<ScoreRow::Cells> rows;
        // Places follow the order of the reply: rows.size() is still 0 for the first league, which
        // gets 1.
        for (const auto& league : leagues)
            rows.push_back({league.id, std::to_string(rows.size() + 1), league.leaguename,
                            std::to_string(league.score)});
        fill(std::move(rows));
    }

    void setScoreData(Scores members) {
        // Highest first, with equal scores in the order they came: 5, 9, 5 becomes 9, 5, 5. The
        // parameter is a copy, so the reply stays as it was.
        std::ranges::stable_sort(members, std::greater(), [](const auto& row) { return row.score.get(); });
        std::vector<ScoreRow::Cells> rows;
        // The member's name comes in leaguename; the fourth cell is blank, as this table has two
        // columns.
        for (const auto& member : members)
            rows.push_back({member.id, member.leaguename, std::to_string(member.score), ""});
        fill(std::move(rows));
    }

    void fill(std::vector<ScoreRow::Cells> rows) {
        list("_mask").sayWhenEmpty(Locales::Get("暂无积分"));
        arriveInTurn(list<ScoreRow>("_mask", std::move(rows)).getNode());
    }

    void setLog(const std::vector<std::string>& lines) {
        const rt::Rect& place = list("msg.log.txt").view();
        grid("msg.log.txt") = {.start = {place.x, place.y}, .offset = {0, 14}, .stacked = true};
        list<NewsLine>("msg.log.txt", UnionData::analyzeLog(lines, true));
        show("msg.log.quiet", lines.empty());
    }

    Tab chosen_ = RANKING;
};

}  // namespace

void openUnionFightInfo() {
    WindowManager& windows = WindowManager::gi();
    if (!windows.current<UnionFightInfo>()) windows.addWindow(std::make_shared<UnionFightInfo>(), true);
}
