/*
 * Presents one ranking in two guises. With an ending it sums up the fight just over, without one
 * it describes the last fight from the status stored for that boss type. The rows are built the
 * same way in both cases, with the killer on top if there is one. Only the window of an ending is
 * marked as news when opened, and only its close button passes the way to the event scene on to
 * keepNews.
 */
#include "window/bosses/BossRankWindow.h"

#include "manager/ScenesManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "scenes/event/EventScene.h"
#include "uiComponent/fitText.h"
#include "util/Dates.h"
#include "util/Locales.h"
#include "util/Ranked.h"
#include "window/shorten.h"

namespace {

/// In the ranking, of him who killed the boss.
constexpr int killersPlace = 0;
/// The window has room for so many, also when there is none.
constexpr size_t fewestRows = 3;

class BossRankItem : public View {
public:
    BossRankItem() : View("qiyu_boss_rankItem") { name = "BossRankItem"; }

    // The killer's row is recognised by place 0 alone and shows a mark instead of a number. Every
    // other place is used both as the frame of the number and as its text.
    void setData(const Ranked<BossRanking::Row>& ranked) {
        const bool killer = ranked.place == killersPlace;
        show("finalMc", killer);
        show("rankNum", !killer);
        // Place 0 would be no valid frame, so it is lifted to 1. The number is hidden in that row
        // anyway.
        frame("rankNum", std::max(ranked.place, 1));
        text("rankNum.tf_rank", ranked.place);
        text("tf_name", ranked.row.name);
        text("tf_lv", ranked.row.level);
        text("tf_hurt", Locales::Get("伤害血量：") + std::to_string(ranked.row.blood));
        // The callback outlives this call, so it takes its own copy of the id and does not refer
        // to the row.
        button("btn_arrange", Locales::Get("阵容"),
               [uid = std::string(ranked.row.uid)] { WebManager::gi().callSceFriendInfo(uid); });
    }
};

}  // namespace

BossRankWindow::BossRankWindow(const BossRanking& ranking) : Window("qiyu_boss_rankWindow") {
    if (ranking.ending)
        showEnding(*ranking.ending);
    else
        showLastFight(ranking.type);
    showRows(ranking);
    // Whether there was an ending is copied as a bool, because the ranking itself may be gone by
    // the time of the click. The local pointer keeps the window alive past close().
    button("btn_close", [this, ended = ranking.ending.has_value()] {
        const auto self = shared_from_this();
        close();
        if (ended) WindowManager::gi().keepNews([] { ScenesManager::gi().addScene<EventScene>(); });
    });
}

void BossRankWindow::showLastFight(int type) {
    const WorldBossData::Status& boss = WorldBossData::gi().statusOf(type);
    text("tf_title", Locales::Get("上次战况"));
    // An empty killer name selects the text that needs the level only. Otherwise the minutes and
    // the name are filled in too.
    fitText(text("tf_info"),
            boss.killer.empty()
                ? Locales::Get("bossNoKillInfo", {{"v1", boss.level}})
                : Locales::Get("bossKillInfo",
                               {{"v1", boss.level}, {"v2", minutesIn(boss.killmin)}, {"v3", boss.killer}}));
}

// The rank arrives counted from 0 and is shown counted from 1, so rank 0 reads as 1.
void BossRankWindow::showEnding(const BossRanking::Ending& ending) {
    text("tf_title", Locales::Get("战斗结束"));
    fitText(text("tf_info"), Locales::Get("worldBossEndInfo", {{"v1", minutesIn(ending.dur)},
                                                               {"v2", ending.attcnt},
                                                               {"v3", ending.hurt},
                                                               {"v4", ending.gold},
                                                               {"v5", ending.itemcnt},
                                                               {"v6", ending.rank + 1}}));
}

void BossRankWindow::showRows(const BossRanking& ranking) {
    auto rows = ranked(ranking.list);
    // The killer goes in front after the places have been given, so the others keep theirs. If he
    // is also in the list, he appears twice: on top with his mark, and again at his own place.
    if (ranking.finalKiller) rows.insert(rows.begin(), {killersPlace, *ranking.finalKiller});
    const double pitch = child("item2").y() - child("item1").y();
    // The height must be taken before the rows are moved into the list below. Two rows still get
    // the height of three, five rows get five.
    fitToContent(*this, pitch * double(std::max(rows.size(), fewestRows)), {}, "maskMc");
    list<BossRankItem>("maskMc", std::move(rows)).sayWhenEmpty(Locales::Get("没有主公参战"));
}

void openWorldBossRankWindow(const BossRanking& ranking) {
    // The question for a ranking leaves it up.
    WindowManager::gi().hideWaiting();
    const auto window = std::make_shared<BossRankWindow>(ranking);
    WindowManager::gi().addWindow(window, true);
    if (ranking.ending) WindowManager::gi().markNews(window);
}
