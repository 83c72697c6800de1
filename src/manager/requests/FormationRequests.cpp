/*
 * Sends the formation, single card slots and the question about another player.
 */
#include "manager/WebManager.h"
#include "module/HeroData.h"
#include "net/formation.h"
#include "net/social.h"

using namespace protocol;

// Takes no arguments: it sends the formation as `HeroData` holds it now, so a change must be made
// there before the call. Heroes and positions come from one snapshot and belong together.
void WebManager::changeArrangeRole() {
    const HeroData::ArrangeLists formation = HeroData::gi().getArrangeData();
    sendRequest(SceArrangeRole{.rids = formation.hids, .positions = formation.positions});
}

void WebManager::setSlot(int position, int slot, int cardId) {
    sendRequest(SceArrangeSlot{.position = position, .sid = slot, .cid = cardId});
}

void WebManager::callSceFriendInfo(std::string_view userId) { sendRequest(SceFriendInfo{.uid = userId}); }
