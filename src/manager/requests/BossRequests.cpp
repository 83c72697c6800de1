#include "manager/WebManager.h"
#include "module/BloodData.h"
#include "net/gate_challenge.h"
#include "net/world_boss.h"

using namespace protocol;

void WebManager::worldBossLoad(int boss) { sendRequest(SceActiveWorldBossLoad{.type = boss}); }
void WebManager::worldBossEnter(int boss) { sendRequest(SceActiveWorldBossEnter{.type = boss}); }

void WebManager::worldBossBattle(int boss, int kind) {
    sendRequest(SceActiveWorldBossBattle{.type = boss, .battletype = kind});
}

void WebManager::worldBossRank(int boss) { sendRequest(SceActiveWorldBossRank{.type = boss}); }
void WebManager::setWorldBoosAuto(int on, int boss) {
    sendRequest(SceWorldBossAuto{.check = on, .type = boss});
}

void WebManager::getBloodInfo() { sendRequest(SceBloodInfo{}); }

void WebManager::bloodStart(bool silent) {
    BloodData::gi().npcs.clear();
    sendRequest(SceBloodStart{}, silent);
}

void WebManager::preBuffSelect(int buff) { sendRequest(SceBloodChoose{.buffindex = buff}); }

void WebManager::bloodFight(int difficulty) {
    BloodData::gi().curDiff = difficulty;
    sendRequest(SceBloodBattle{.diffcult = difficulty});
}

void WebManager::bloodSelectBuff(int buff) { sendRequest(SceBloodBuyBuff{.index = buff}); }
void WebManager::bloodRankList() { sendRequest(SceBloodRank{}); }
