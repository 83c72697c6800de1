#include "window/bosses/BossRankWindow.h"

#include "manager/ScenesManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "scenes/event/EventScene.h"
#include "util/Dates.h"
#include "util/Locales.h"

namespace {

struct Ranked {
    /// From 1; 0 for who killed the boss.
    int place;
    BossRanking::Row row;
};

class BossRankItem : public View {
public:
    BossRankItem() : View("qiyu_boss_rankItem") { name = "BossRankItem"; }

    void setData(const Ranked& ranked) {
        const bool killer = ranked.place == 0;
        show("finalMc", killer);
        show("rankNum", !killer);
        frame("rankNum", std::max(ranked.place, 1));
        text("rankNum.tf", ranked.place);
        text("tf_name", ranked.row.name);
        text("tf_lv", ranked.row.level);
        text("tf_hurt", Locales::Get("伤害血量：") + std::to_string(ranked.row.blood));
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
    button("btn_close", [this, ended = ranking.ending.has_value()] {
        const auto self = shared_from_this();
        close();
        if (ended) ScenesManager::gi().addScene<EventScene>();
    });
}

void BossRankWindow::showLastFight(int type) {
    const WorldBossData::Status& boss = WorldBossData::gi().statusOf(type);
    text("tf_title", Locales::Get("上次战况"));
    text("tf_info",
         boss.killer.empty()
             ? Locales::Get("bossNoKillInfo", {{"v1", boss.level}})
             : Locales::Get("bossKillInfo",
                            {{"v1", boss.level}, {"v2", minutesIn(boss.killmin)}, {"v3", boss.killer}}));
}

void BossRankWindow::showEnding(const BossRanking::Ending& ending) {
    text("tf_title", Locales::Get("战斗结束"));
    text("tf_info", Locales::Get("worldBossEndInfo", {{"v1", minutesIn(ending.dur)},
                                                      {"v2", ending.attcnt},
                                                      {"v3", ending.hurt},
                                                      {"v4", ending.gold},
                                                      {"v5", ending.itemcnt},
                                                      {"v6", ending.rank + 1}}));
}

void BossRankWindow::showRows(const BossRanking& ranking) {
    std::vector<Ranked> rows;
    if (ranking.finalKiller) rows.push_back({0, *ranking.finalKiller});
    int place = 0;
    for (const BossRanking::Row& row : ranking.list) rows.push_back({++place, row});
    list<BossRankItem>("maskMc", std::move(rows));
}

void openWorldBossRankWindow(const BossRanking& ranking) {
    // The question for a ranking leaves it up.
    WindowManager::gi().hideWaiting();
    WindowManager::gi().addWindow(std::make_shared<BossRankWindow>(ranking), true);
}
