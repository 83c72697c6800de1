/*
 * Shows the leagues' final places with score and chests won, in the order received. The window
 * fits its size to the number of rows, then gives the list a function that builds each one.
 * openWindowEnd() also marks the window as news.
 */
#include "window/union/WindowEnd.h"

#include "commonUI/union/rows.h"
#include "manager/WindowManager.h"
#include "module/UnionData.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "window/shorten.h"

namespace {

class EndItem : public View {
public:
    EndItem() : View("enditem") { name = "EndItem"; }

    void setText(size_t rank, const protocol::LeagueScoreInfo& league) {
        showPlace(*this, "txt1", int(rank));
        text("txt2", league.leaguename);
        text("txt3", league.score.get());
        text("txt4", league.boxcount.get());
        // The id is text and myUnionId is not, so they are compared as text.
        if (league.id == std::to_string(UnionData::gi().myUnionId)) text("txt2").setColor(ownOnPaper);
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
        // The gap between two drawn rows gives the height of one; 1 league still gets room for 3,
        // and 8 get room for 8.
        const double pitch = child("item2").y() - child("item1").y();
        fitToContent(*this, pitch * double(std::max<size_t>(leagues.size(), 3)));
        list("_mask").sayWhenEmpty(Locales::Get("暂无排名"));
        // Holds its own copy, so rows can be built after the caller's vector is gone.
        const auto row = [leagues](size_t i) {
            const auto item = std::make_shared<EndItem>();
            item->setText(i + 1, leagues[i]);
            return item;
        };
        list("_mask").dynamicBuild(leagues.size(), row, grid("_mask"));
    }
};

}  // namespace

void openWindowEnd(const std::vector<protocol::LeagueScoreInfo>& leagues) {
    const auto window = std::make_shared<WindowEnd>(leagues);
    WindowManager::gi().addWindow(window, true);
    WindowManager::gi().markNews(window);
}
