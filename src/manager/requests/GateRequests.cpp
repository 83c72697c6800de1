/*
 * Sends the gate challenge's requests; starting and fighting are reported to `BloodData` first.
 */
#include "manager/WebManager.h"
#include "module/BloodData.h"
#include "net/gate_challenge.h"

using namespace protocol;

void WebManager::getBloodInfo() { sendRequest(SceBloodInfo{}); }

void WebManager::bloodStart(bool silent) {
    BloodData::gi().startAsked();
    sendRequest(SceBloodStart{}, silent);
}

void WebManager::preBuffSelect(int buff) { sendRequest(SceBloodChoose{.buffindex = buff}); }

// `BloodData` learns the difficulty before the request goes out, so it is known by the time the
// answer comes.
void WebManager::bloodFight(int difficulty) {
    BloodData::gi().fightAsked(difficulty);
    sendRequest(SceBloodBattle{.diffcult = difficulty});
}

void WebManager::bloodSelectBuff(int buff) { sendRequest(SceBloodBuyBuff{.index = buff}); }

void WebManager::bloodRankList() { sendRequest(SceBloodRank{}); }
