/*
 * Sends the requests of the events: level gifts, meals, fragments, invitations, treasure, recharge
 * gifts and more. Most methods put their arguments into one message and keep nothing; ids and
 * counts go out as given, without a check here. Fragment searches also leave a note in
 * `EventData`, and giving up a stage sends a second request.
 */
#include "manager/WebManager.h"
#include "module/EventData.h"

using namespace protocol;

void WebManager::getLevelGiftList() { sendRequest(SceLevelRewardList{}); }

void WebManager::getLevelGift(int giftId) { sendRequest(SceLevelReward{.level = giftId}); }

void WebManager::getEvent() { sendRequest(SceLuckCounterList{}); }

void WebManager::getEventInfo() { sendRequest(SceLuckEncount{}); }

void WebManager::callFormal() { sendRequest(SceFormal{}); }

void WebManager::eatFood(int meal) { sendRequest(SceTimePower{.id = meal}); }

// The fragment is noted before the request leaves, so it is in place when the list of its owners
// arrives. A second call overwrites the note of the first.
void WebManager::getFragUserList(int fragmentId) {
    EventData::gi().chips.wanted = fragmentId;
    sendRequest(SceFragUser{.fragment = fragmentId});
}

void WebManager::composeFrag(int composeId) { sendRequest(SceFragCompose{.id = composeId}); }

void WebManager::fragFight(std::string_view userId, int fragmentId) {
    sendRequest(SceFragFight{.fragment = fragmentId, .fightid = userId});
}

void WebManager::callSceLoadActiveWorld() { sendRequest(SceLoadActiveWorld{}); }

void WebManager::callSceBattleActiveWorld(int eventId, int count) {
    sendRequest(SceBattleActiveWorld{.nId = eventId, .count = count});
}

void WebManager::callSceActiveFomous() { sendRequest(SceActiveFomous{}); }

void WebManager::callSceActiveReward() { sendRequest(SceActiveReward{}); }

void WebManager::getWeekRewardInfo() { sendRequest(SceActiveWeek{}); }

void WebManager::callSceActiveGiftInvite(int stageId) {
    sendRequest(SceActiveGiftInvite{.stageid = stageId});
}

void WebManager::callSceActiveGiftLoad() { sendRequest(SceActiveGiftLoad{}); }

void WebManager::callSceActiveGiftLottery(int stageId) {
    sendRequest(SceActiveGiftLottery{.stageid = stageId});
}

// The load must come second, so that the server handles the giving up first and the answer shows
// the state after it.
void WebManager::callSceActiveGiftStgGo(int stageId) {
    sendRequest(SceActiveGiftStgGo{.stageId = stageId});
    callSceActiveGiftLoad();  // giving up has no answer of its own
}

void WebManager::callSceActiveTreasure() { sendRequest(SceActiveTreasure{}); }

void WebManager::callSceActiveTreasureLottery(int grade) {
    sendRequest(SceActiveTreasureLottery{.stage = grade});
}

void WebManager::callSceActiveRecharge() { sendRequest(SceActiveRecharge{}); }

void WebManager::callSceActiveRechargeGift(int tierId) { sendRequest(SceActiveRechargeGift{.id = tierId}); }

void WebManager::cornucopiaLoad() { sendRequest(SceCornucopiaLoad{}); }

// The extra `true` stands where `bloodStart` passes its `silent` flag; the load request above goes
// without it.
void WebManager::cornucopia() { sendRequest(SceCornucopia{}, true); }

void WebManager::getTaoyuanData() { sendRequest(SceRoleMatchLoad{}); }

void WebManager::callMatchHero(int heroId) { sendRequest(SceRoleMatch{.roleid = heroId}); }
