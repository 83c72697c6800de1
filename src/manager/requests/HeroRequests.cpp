/*
 * Sends the hero requests: training, recall, break, transfer and invitation. Each method packs its
 * arguments into one message for sendRequest and returns nothing. Training and invitation first
 * note in HeroData or UserData what was asked.
 */
#include "manager/WebManager.h"
#include "module/HeroData.h"
#include "module/UserData.h"
#include "net/heroes.h"

using namespace protocol;

void WebManager::peiYang(int heroId, int mode) {
    // Noted before sending, so that the hero is on record by the time an answer comes.
    HeroData::gi().trainedHero = heroId;
    // One mode number becomes two fields of the message, times and advance; TrainMode does the
    // split.
    const TrainMode way(mode);
    sendRequest(SceRoleTrain{.rid = heroId, .times = way.times, .advance = way.advance});
}

void WebManager::sendTrainAccept(bool accept) {
    // Keeps the hero that was selected at this moment; the message carries only the answer, and
    // the selection may change later.
    HeroData::gi().answeredHero = HeroData::gi().selectHero;
    sendRequest(SceRoleTrainAccept{.accept = accept});
}

void WebManager::roleReCall(int heroId) { sendRequest(SceRoleRecall{.rid = heroId}); }

void WebManager::callSceRoleBreak(int heroId) { sendRequest(SceRoleBreak{.rid = heroId}); }

void WebManager::getChuangongPreview(int receiver, int sacrificed) {
    sendRequest(SceRoleTransPreView{.srcroleid = sacrificed, .dstroleid = receiver});
}

void WebManager::callSceRoleTransferPre(int sacrificed, int receiver) {
    // Takes the sacrificed hero first, while getChuangongPreview and chuanGong take the receiver
    // first. Both are plain ints, so a swap compiles unnoticed.
    sendRequest(SceRoleTransferPre{.orid = sacrificed, .trid = receiver});
}

void WebManager::chuanGong(int receiver, int sacrificed) {
    sendRequest(SceRoleTransfer{.orid = sacrificed, .trid = receiver});
}

void WebManager::callHero(int kind, bool paid) {
    // Kept per kind, so kind must be a valid place in useCash.
    UserData::gi().useCash[kind] = paid;
    sendRequest(SceRoleInvite{.type = kind, .advance = paid});
}
