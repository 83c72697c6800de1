/*
 * Ties features and Face's hooks to the ladder scenes, so that callers open them without knowing
 * their classes.
 */
#include "scenes/ladder/connectLadder.h"

#include "manager/FunctionLaunchManager.h"
#include "manager/ScenesManager.h"
#include "module/Face.h"
#include "scenes/ladder/BossBatchScene.h"
#include "scenes/ladder/BossRankScene.h"
#include "scenes/ladder/PrestigeShop.h"
#include "scenes/ladder/RankScene.h"

namespace {

template <class T>
void show() {
    ScenesManager::gi().addScene<T>();
}

}  // namespace

void connectLadder() {
    using Launch = FunctionLaunchManager;
    Launch::add(Launch::SHOW_ZHENG_TAO, show<RankScene>);
    // The bonus tab must be chosen after addScene, because RankScene goes to its rank tab whenever
    // it is shown.
    Launch::add(Launch::SHOW_RANKSCORE, [] { ScenesManager::gi().addScene<RankScene>().showBonusTab(); });
    Launch::add(Launch::SHOW_PRESTIGE_SHOP, show<PrestigeShop>);
    Face& face = Face::gi();
    face.ladderSweep = show<BossBatchScene>;
    face.ladderRanking = show<BossRankScene>;
}
