#include "scenes/event/connectBosses.h"

#include "module/Face.h"
#include "scenes/BattleScene.h"
#include "scenes/event/WorldBossTab.h"
#include "window/bosses/BossGiftWindow.h"
#include "window/bosses/BossRankWindow.h"

void connectBosses() {
    EventTabs::add<WorldBossTab>("WorldBossTab");
    Face::gi().bossRanking = openWorldBossRankWindow;
    BattleScene::ends.worldBoss = [] { openWorldBossGiftWindow(WorldBossData::gi().curFightReward); };
}
