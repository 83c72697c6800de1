#include "window/union/UnionFightInfo.h"

#include "commonUI/union/LongText.h"
#include "commonUI/union/SinglePanel.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/UnionData.h"
#include "uiComponent/arrive.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

using Scores = std::vector<protocol::LeagueScoreInfo>;
enum ScoreList { LEAGUES, MEMBERS };

class UnionFightInfo : public Window {
public:
    UnionFightInfo() : Window("unionfightinfo") {
        name = "UnionFightInfo";
        constexpr std::string_view labels[] = {"积分排行", "成员积分", "城战日志", "城战说明"};
        for (int i = 1; i <= tabs; i++)
            tab(tabName(i), Locales::Get(labels[i - 1]), [this, i] { choose(i); });
        closeButton("close");
        text("tf_title", Locales::Get("城战情报"));
    }

    void setRankData(const Scores& leagues) {
        int place = 0;
        for (const auto& league : leagues) {
            place++;
            add(league.id, std::to_string(place), league.leaguename, std::to_string(league.score));
        }
        arriveInTurn(list("_mask").getNode());
    }

    void setScoreData(const Scores& members) {
        for (const auto& member : members)
            add(member.id, member.leaguename, std::to_string(member.score), {});
        arriveInTurn(list("_mask").getNode());
    }

    void setLog(const std::vector<std::string>& lines) {
        showLongText(*this, "msg.txt", UnionData::analyzeLog(lines, true));
    }

protected:
    void shown() override { choose(RANKING); }

private:
    enum Tab { RANKING = 1, SCORES, LOG, RULES };
    static constexpr int tabs = 4;

    static std::string tabName(int number) { return numbered("tab", number); }

    void choose(int chosen) {
        for (int i = 1; i <= tabs; i++) button(tabName(i)).changeButtonMode(BaseButton::BTNMODE_UP);
        button(tabName(chosen)).changeButtonMode(BaseButton::BTNMODE_DOWN);
        list("_mask").clear();
        const bool table = chosen <= SCORES;
        show("head", table);
        show("_mask", table);
        show("msg", !table);
        if (table) frame("head", chosen);
        switch (chosen) {
            case RANKING:
                heads({"排名", "联盟名称", "当前联盟积分"});
                return WebManager::gi().unionWarScoreList(LEAGUES);
            case SCORES:
                heads({"成员姓名", "此次城战贡献积分"});
                return WebManager::gi().unionWarScoreList(MEMBERS);
            case LOG:
                return WebManager::gi().unionWarLog(0);
            default:
                showLongText(*this, "msg.txt", Locales::Get("unionfightdec"));
        }
    }

    void heads(std::initializer_list<std::string_view> labels) {
        int number = 0;
        for (const std::string_view label : labels) text(numbered("head.txt", ++number), Locales::Get(label));
    }

    void add(std::string_view id, std::string_view first, std::string_view second, std::string_view third) {
        const auto row = std::make_shared<SinglePanel>();
        row->setData(id, first, second, third);
        ScrollContainer& rows = list("_mask");
        const ScrollContainer::Grid& place = grid("_mask");
        rows.addItem(row, place.start.x, place.start.y + rows.getNode().childCount() * place.offset.y);
    }
};

UnionFightInfo& opened() {
    WindowManager& windows = WindowManager::gi();
    if (auto* shown = windows.current<UnionFightInfo>()) return *shown;
    const auto window = std::make_shared<UnionFightInfo>();
    windows.addWindow(window, true);
    return *window;
}

}  // namespace

void openUnionFightInfo() { WindowManager::gi().addWindow(std::make_shared<UnionFightInfo>(), true); }

void showWarScores(const protocol::SseLeagueWarScoreList& reply) {
    UnionFightInfo& window = opened();
    if (reply.type == LEAGUES) return window.setRankData(reply.list);
    if (reply.type != MEMBERS) return;
    Scores members = reply.list;
    std::ranges::stable_sort(members, std::greater(), [](const auto& row) { return row.score.get(); });
    window.setScoreData(members);
}

void showWarLog(const std::vector<std::string>& lines) { opened().setLog(lines); }
