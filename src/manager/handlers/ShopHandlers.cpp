/*
 * Carries shop and bag replies into ItemData and EventData. Bag changes come either as plain
 * entries for setPackage or as a set of used, added and removed items for usePackItem. A purchase
 * also asks for the shop list again, so that its offers match what is left.
 */
#include "manager/WebManager.h"
#include "module/EventData.h"
#include "module/ItemData.h"
#include "net/PkgMap.h"
#include "net/items.h"
#include "util/Asking.h"

using namespace protocol;

namespace {

void SseBuyInventoryHandler(const SseBuyInventory& reply) {
    // The bought entry is optional. When it came, it is wrapped in a list of one, since setPackage
    // takes a list.
    if (reply.inventory.has()) ItemData::gi().setPackage({reply.inventory});
    EventData::gi().buyItemSuccess();
    WebManager::gi().getShopItemList();
}

void RseInventoryUpdateHandler(const SseInventoryUpdate& reply) {
    ItemData::gi().setPackage(reply.inventory);
}

void SseInventoryUseHandler(const SseInventoryUse& reply) {
    // The three parts go by position: used, added, removed. Swapping them would change their
    // meaning.
    ItemData::gi().usePackItem({reply.inventoryUse, reply.inventoryAdd, reply.inventoryRemove});
    // Ends the wait for this request type only after the bag has changed, so that a next use
    // starts from the new contents.
    Asking<SseInventoryUse>::end();
}

void SseOpenBoxHandler(const SseOpenBox& reply) {
    ItemData::gi().usePackItem({reply.inventoryUse, reply.inventoryAdd, reply.inventoryRemove});
}

void SseShopItemsHandler(SseShopItems& reply) { EventData::gi().setShopItems(std::move(reply.shopitems)); }

}  // namespace

void registerShopHandlers(PkgMap& replies) {
    replies.on<SseInventoryUpdate>(RseInventoryUpdateHandler);
    replies.on<SseInventoryUse>(SseInventoryUseHandler);
    replies.on<SseOpenBox>(SseOpenBoxHandler);
    replies.on<SseShopItems>(SseShopItemsHandler);
    replies.on<SseBuyInventory>(SseBuyInventoryHandler);
}
