#include "manager/WebManager.h"
#include "module/EventData.h"
#include "module/ItemData.h"
#include "net/PkgMap.h"
#include "net/items.h"

using namespace protocol;

namespace {

void SseBuyInventoryHandler(const SseBuyInventory& reply) {
    if (reply.inventory.has()) ItemData::gi().setPackage({reply.inventory});
    EventData::gi().buyItemSuccess();
    WebManager::gi().getShopItemList();
}

template <class Reply>
void useItem(const Reply& reply) {
    ItemData::gi().usePackItem({reply.inventoryUse, reply.inventoryAdd, reply.inventoryRemove});
}

}  // namespace

void registerShopHandlers(PkgMap& replies) {
    replies.on<SseInventoryUpdate>(
        [](const SseInventoryUpdate& reply) { ItemData::gi().setPackage(reply.inventory); });
    replies.on<SseInventoryUse>(useItem<SseInventoryUse>);
    replies.on<SseOpenBox>(useItem<SseOpenBox>);
    replies.on<SseShopItems>(
        [](SseShopItems& reply) { EventData::gi().setShopItems(std::move(reply.shopitems)); });
    replies.on<SseBuyInventory>(SseBuyInventoryHandler);
}
