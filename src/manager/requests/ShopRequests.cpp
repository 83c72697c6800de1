/*
 * Sends requests to use items, list the shop, buy from it and open boxes.
 */
#include "manager/WebManager.h"
#include "net/items.h"

using namespace protocol;

void WebManager::callRceInventoryUse(int entryId, int count, int target) {
    SceInventoryUse request{.id = entryId, .count = count};
    // A target of 0 means none; param then stays as the message sets it up by itself.
    if (target != 0) request.param = target;
    sendRequest(request);
}

void WebManager::getShopItemList() { sendRequest(SceShopItems{}); }

void WebManager::shopBuyItem(int rowId, int count) {
    // Names the row of the shop, not the item.
    sendRequest(SceBuyInventory{.index = rowId, .count = count});
}

void WebManager::callOpenBox(int itemId) { sendRequest(SceOpenBox{.index = itemId}); }
