/*
 * Registers the two battle pages under their names and fills the hooks through which other code
 * opens rankings and results, so that it need not include these windows.
 */
#include "scenes/event/connectBosses.h"

#include "module/Face.h"
#include "scenes/BattleScene.h"
#include "scenes/event/BattleTab.h"
#include "scenes/event/WorldBossTab.h"
#include "window/bosses/BossGiftWindow.h"
#include "window/bosses/BossRankWindow.h"
#include "window/gates/BloodBattleResult.h"
#include "window/gates/BloodFinishWindow.h"
#include "window/gates/RankWindow.h"

void connectBosses() {
    EventTabs::add<WorldBossTab>("WorldBossTab");
    EventTabs::add<BattleTab>("BattleTab");
    Face& face = Face::gi();
    face.bossRanking = openWorldBossRankWindow;
    face.bloodRanking = openRankWindow;
    face.bloodFinish = showBloodFinish;
    // The reward is read when the battle ends, not when the hook is set.
    BattleScene::ends.worldBoss = [] { openWorldBossGiftWindow(WorldBossData::gi().curFightReward); };
    BattleScene::ends.gate = [](const Fight::Result& result) {
        return std::make_shared<BloodBattleResult>(result);
    };
}
