#include "scenes/ladder/connectLadder.h"

#include "manager/ScenesManager.h"
#include "module/Face.h"
#include "scenes/ladder/BossBatchScene.h"
#include "scenes/ladder/BossRankScene.h"

namespace {

template <class T>
void show() {
    ScenesManager::gi().addScene<T>();
}

}  // namespace

void connectLadder() {
    Face& face = Face::gi();
    face.ladderSweep = show<BossBatchScene>;
    face.ladderRanking = show<BossRankScene>;
}
