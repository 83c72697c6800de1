#include "window/union/WindowEnd.h"

#include "commonUI/union/SinglePanel.h"
#include "manager/WindowManager.h"
#include "module/UnionData.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

struct Place {
    int rank;
    protocol::LeagueScoreInfo league;
};

class EndItem : public View {
public:
    EndItem() : View("enditem") { name = "EndItem"; }

    void setData(const Place& place) {
        const protocol::LeagueScoreInfo& league = place.league;
        text("txt1", place.rank);
        text("txt2", league.leaguename);
        text("txt3", league.score.get());
        text("txt4", league.boxcount.get());
        if (league.id == std::to_string(UnionData::gi().myUnionId)) text("txt2").setColor(ownRowColor);
    }
};

class WindowEnd : public Window {
public:
    explicit WindowEnd(const std::vector<protocol::LeagueScoreInfo>& leagues) : Window("unionfightend") {
        name = "WindowEnd";
        text("title", Locales::Get("攻城期结束"));
        constexpr std::string_view heads[] = {"排名", "联盟名称", "联盟积分", "奖励城战秘宝数"};
        for (size_t i = 0; i < std::size(heads); i++) text(numbered("txt", i + 1), Locales::Get(heads[i]));
        closeButton("close");
        std::vector<Place> places;
        for (const auto& league : leagues) places.push_back({int(places.size()) + 1, league});
        list<EndItem>("_mask", std::move(places));
    }
};

}  // namespace

void openWindowEnd(const std::vector<protocol::LeagueScoreInfo>& leagues) {
    WindowManager::gi().addWindow(std::make_shared<WindowEnd>(leagues), true);
}
