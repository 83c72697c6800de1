/*
 * Sends the boss requests: load, ranking, a fight, a purchase and the batch fight.
 */
#include "manager/WebManager.h"
#include "net/dungeons.h"

using namespace protocol;

void WebManager::callSceBossLoad() { sendRequest(SceBossLoad{}); }

void WebManager::callSceBossRankLoad() { sendRequest(SceBossRankLoad{}); }

// bossId must not be negative: the cast would turn -1 into 4294967295.
void WebManager::callSceBossDo(int bossId) { sendRequest(SceBossDo{.id = std::uint32_t(bossId)}); }

void WebManager::callSceBossBuy() { sendRequest(SceBossBuy{}); }

void WebManager::callSceBossBatchDo() { sendRequest(SceBossBatchDo{}); }
