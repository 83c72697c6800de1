/*
 * Applies sales, upgrades, refinements and pushed updates of the player's cards, and of the cheats
 * kept in BuffData. Items, horses, skills and general stars live in separate models, so one reply
 * may have to reach several of them. CardPool can still hold older copies of the same cards, so
 * cards that are sold or fed are forgotten there before the models drop them.
 */
#include "manager/WindowManager.h"
#include "manager/handlers/CardPool.h"
#include "module/BuffData.h"
#include "module/Face.h"
#include "module/GeneralStarData.h"
#include "module/HorseData.h"
#include "module/ItemData.h"
#include "module/SkillData.h"
#include "module/UserData.h"
#include "net/PkgMap.h"
#include "net/items.h"
#include "util/showTip.h"

using namespace protocol;

namespace {

void SseCardSellHandler(const SseCardSell& reply) {
    // Gold and beast are optional amounts gained, not new totals, so they are added to what the
    // models hold.
    if (reply.gold.has()) {
        UserData::gi().setGold(UserData::gi().gold + reply.gold);
        showTip("sellItemReward", {{"v1", reply.gold.get()}});
    }
    if (reply.beast.has()) {
        HorseData::gi().setGhostCount(HorseData::gi().ghostCount() + reply.beast);
        showTip("sellHorseReward", {{"v1", reply.beast.get()}});
    }
    // The pool comes first: a waiting copy of a sold card would otherwise be applied later and
    // bring the card back. The ids then go to three models, as nothing here tells which kind a
    // card is.
    CardPool::gi().forget(reply.ids);
    ItemData::gi().del(reply.ids);
    HorseData::gi().del(reply.ids);
    GeneralStarData::gi().del(reply.ids);
}

/// Skills and general stars feed on other cards, equipment and horses do not.
void RseCardUpgradeHandler(const SseCardUpgrade& reply) {
    const int id = static_cast<int>(reply.id), level = static_cast<int>(reply.level);
    // Without feed the card may be equipment or a horse, so both models are told.
    if (reply.feed.empty()) {
        ItemData::gi().updateEquip(id, level);
        HorseData::gi().upgradeHorse(id, level);
        return;
    }
    CardPool::gi().forget(reply.feed);
    SkillData::gi().upgreadeUpdate(id, level, reply.feed);
    GeneralStarData::gi().del(reply.feed);
}

void SseRefinResultHandler(const SseEquipStrengthUp& reply) {
    if (reply.data.has()) {
        // The card in this reply is newer than a waiting copy, which would overwrite it when its
        // slice came.
        CardPool::gi().forget(std::array{int{reply.data->id}});
        ItemData::gi().updateCardItemData({reply.data});
    }
    // Outside the test above, so the waiting display ends even when the reply brings no card.
    WindowManager::gi().hideWaiting();
    ItemData::gi().tell(ItemData::REFINED);
    if (reply.levelchange) Face::gi().refined(reply.data);
}

void SseCardUpdateHandler(const SseCardUpdate& reply) { CardPool::gi().take(reply.cards); }

void SseCheatsUpgradeHandler(const SseCheatsUpgrade& reply) {
    BuffData::gi().updateLevel(reply.cheats, reply.feedrole, reply.rolesoul);
}

void SseCheatsUpdateHandler(const SseCheatsUpdate& reply) { BuffData::gi().update(reply.cheats); }

}  // namespace

void registerCardHandlers(PkgMap& replies) {
    replies.on<SseCardUpdate>(SseCardUpdateHandler);
    replies.on<SseCardSell>(SseCardSellHandler);
    replies.on<SseCardUpgrade>(RseCardUpgradeHandler);
    replies.on<SseEquipStrengthUp>(SseRefinResultHandler);
    replies.on<SseCheatsUpgrade>(SseCheatsUpgradeHandler);
    replies.on<SseCheatsUpdate>(SseCheatsUpdateHandler);
}
