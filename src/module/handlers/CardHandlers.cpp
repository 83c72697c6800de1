/*
 * Applies the answers about cards, packed items, fragments and shops to the models that keep them.
 * A list of card ids does not say which kind each card is, so a handler gives the same ids to
 * several models, and each may receive ids that it does not hold. Cards that are sold or fed are
 * also dropped from CardPool, before the models change. After a purchase the shop's list is asked
 * for again instead of being corrected here.
 */
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/BuffData.h"
#include "module/EventData.h"
#include "module/Face.h"
#include "module/GeneralStarData.h"
#include "module/HorseData.h"
#include "module/ItemData.h"
#include "module/PayData.h"
#include "module/SkillData.h"
#include "module/UserData.h"
#include "module/handlers/CardPool.h"
#include "net/PkgMap.h"
#include "net/items.h"
#include "net/payment.h"
#include "util/showTip.h"

using namespace protocol;

namespace {

void SseCardSellHandler(const SseCardSell& reply) {
    if (reply.gold.has()) {
        // The reply carries the proceeds, not the new total: 500 held and 200 sent give
        // setGold(700). That also raises the old mark by 200, so the sale does not count again as
        // a gain in the next batch; the tip below announces it.
        UserData::gi().setGold(UserData::gi().gold + reply.gold);
        showTip("sellItemReward", {{"v1", reply.gold.get()}});
    }
    // Independent of the silver: one sale may bring either, both or neither.
    if (reply.beast.has()) {
        HorseData::gi().setGhostCount(HorseData::gi().ghostCount() + reply.beast);
        showTip("sellHorseReward", {{"v1", reply.beast.get()}});
    }
    // The reply is not split by kind, so the pool and each model below get the full list.
    CardPool::gi().forget(reply.ids);
    ItemData::gi().del(reply.ids);
    HorseData::gi().del(reply.ids);
    GeneralStarData::gi().del(reply.ids);
}

/// Skills and general stars feed on other cards, equipment and horses do not.
void RseCardUpgradeHandler(const SseCardUpgrade& reply) {
    const int id = static_cast<int>(reply.id), level = static_cast<int>(reply.level);
    // An empty feed means equipment or a horse. The reply does not tell which of the two, so both
    // models get the id and the level.
    if (reply.feed.empty()) {
        ItemData::gi().updateEquip(id, level);
        HorseData::gi().upgradeHorse(id, level);
        return;
    }
    // The feed holds the cards that were used up, not the one that has risen; that one is named by
    // id.
    CardPool::gi().forget(reply.feed);
    SkillData::gi().upgreadeUpdate(id, level, reply.feed);
    GeneralStarData::gi().del(reply.feed);
}

void SseRefinResultHandler(const SseEquipStrengthUp& reply) {
    if (reply.data.has()) {
        // forget takes a list of ids, so the single one is wrapped in an array.
        CardPool::gi().forget(std::array{int{reply.data->id}});
        ItemData::gi().updateCardItemData({reply.data});
    }
    // From here on the steps also run when no card was sent: the waiting sign must go, and the
    // screens must hear that the answer has come.
    WindowManager::gi().hideWaiting();
    ItemData::gi().tell(ItemData::REFINED);
    // Comes after the model has taken the card, so the window and the model agree.
    if (reply.levelchange) Face::gi().refined(reply.data);
}

void SseBuyInventoryHandler(const SseBuyInventory& reply) {
    // The inventory may be missing; the purchase still counts as done, and the list is fetched
    // again.
    if (reply.inventory.has()) ItemData::gi().setPackage({reply.inventory});
    EventData::gi().buyItemSuccess();
    WebManager::gi().getShopItemList();
}

void SseFragComposeHandler(const SseFragCompose& reply) {
    // Only shows the gain: the compose id is translated into the skill's id and displayed with a
    // count of 1. The card itself is not added to a model here.
    Face::gi().reward(SkillData::getSkillIdByComposeId(reply.id), 1, "");
    WebManager::gi().getEvent();
}

// Both replies name these three fields alike, so one template serves them. Used, added and removed
// items go over in a single call.
template <class Reply>
void useItem(const Reply& reply) {
    ItemData::gi().usePackItem({reply.inventoryUse, reply.inventoryAdd, reply.inventoryRemove});
}

}  // namespace

void registerCardHandlers(PkgMap& replies) {
    replies.on<SseCardUpdate>([](const SseCardUpdate& reply) { CardPool::gi().take(reply.cards); });
    replies.on<SseCardSell>(SseCardSellHandler);
    replies.on<SseCardUpgrade>(RseCardUpgradeHandler);
    replies.on<SseEquipStrengthUp>(SseRefinResultHandler);

    replies.on<SseInventoryUpdate>(
        [](const SseInventoryUpdate& reply) { ItemData::gi().setPackage(reply.inventory); });
    replies.on<SseInventoryUse>(useItem<SseInventoryUse>);
    replies.on<SseOpenBox>(useItem<SseOpenBox>);

    replies.on<SseCheatsUpgrade>([](const SseCheatsUpgrade& reply) {
        BuffData::gi().updateLevel(reply.cheats, reply.feedrole, reply.rolesoul);
    });
    replies.on<SseCheatsUpdate>([](const SseCheatsUpdate& reply) { BuffData::gi().update(reply.cheats); });
    replies.on<SseFragmentUpdate>(
        [](const SseFragmentUpdate& reply) { SkillData::gi().updateSkillChips(reply.fragment); });
    replies.on<SseFragCompose>(SseFragComposeHandler);

    replies.on<SseShopItems>(
        [](SseShopItems& reply) { EventData::gi().setShopItems(std::move(reply.shopitems)); });
    replies.on<SseBuyInventory>(SseBuyInventoryHandler);
    replies.on<SseShopPrestige>(
        [](SseShopPrestige& reply) { PayData::gi().setPrestigeShop(std::move(reply.shopitems)); });
    // Serves as a mere confirmation: nothing in it is read, and the new state of the shop comes
    // with the answer to the request below.
    replies.on<SseBuyPrestige>([](const SseBuyPrestige&) {
        PayData::gi().buyItemSuccess();
        WebManager::gi().callSceShopPrestige();
    });
}
