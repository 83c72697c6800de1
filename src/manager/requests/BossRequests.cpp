/*
 * Sends the world boss requests, with the boss's number as `type` in each.
 */
#include "manager/WebManager.h"
#include "net/world_boss.h"

using namespace protocol;

void WebManager::worldBossLoad(int boss) { sendRequest(SceActiveWorldBossLoad{.type = boss}); }

void WebManager::worldBossEnter(int boss) { sendRequest(SceActiveWorldBossEnter{.type = boss}); }

void WebManager::worldBossBattle(int boss, int kind) {
    sendRequest(SceActiveWorldBossBattle{.type = boss, .battletype = kind});
}

void WebManager::worldBossRank(int boss) { sendRequest(SceActiveWorldBossRank{.type = boss}); }

// Both parameters are ints, so the compiler won't notice a swap: the switch comes first, the boss
// second.
void WebManager::setWorldBoosAuto(int on, int boss) {
    sendRequest(SceWorldBossAuto{.check = on, .type = boss});
}
