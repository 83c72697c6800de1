/*
 * Sends the requests that sell or strengthen cards and strategies. The lists are taken by value
 * and moved into the message, so a caller who gives up its own list can move it in too.
 */
#include "manager/WebManager.h"
#include "net/items.h"

using namespace protocol;

void WebManager::callSceCardSell(CardIds cards) { sendRequest(SceCardSell{.ids = std::move(cards)}); }

void WebManager::callRceCardUpgrade(int cardId, CardIds feed) {
    sendRequest(SceCardUpgrade{.id = cardId, .feed = std::move(feed)});
}

void WebManager::callSceCheatsUpgrade(int strategyId, Ids heroes, Ids souls, Ids soulCounts) {
    sendRequest(SceCheatsUpgrade{.id = strategyId,
                                 .feedrole = std::move(heroes),
                                 .feedsoul = std::move(souls),
                                 .soulcount = std::move(soulCounts)});
}

void WebManager::equipRefin(int cardId, std::vector<MaterialInfo> materials) {
    sendRequest(SceEquipStrengthUp{.nid = cardId, .itemlist = std::move(materials)});
}
