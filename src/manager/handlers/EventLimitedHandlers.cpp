/*
 * Handles four activities: the world trend, the treasure bowl, the beauties and the fate bonds.
 * Their state goes to EventData, fights go to BattleData, and gains are shown through Face or
 * MissionData. A trend reply either plays a fight or lists the gains, and both ways then meet to
 * settle the cost and the new state. A fate bond match does not patch the stored data but asks for
 * it again.
 */
#include "manager/WebManager.h"
#include "module/BattleData.h"
#include "module/EventData.h"
#include "module/Face.h"
#include "module/ItemData.h"
#include "module/MissionData.h"
#include "net/PkgMap.h"
#include "util/Locales.h"

using namespace protocol;

namespace {

// ---- The world trend ----

void SseLoadActiveWorldHandler(const SseLoadActiveWorld& reply) {
    EventData::gi().setWorldData(reply.activeworld);
}

/// Many fights at once come without any to watch.
void showGains(const SseBattleActiveWorld& reply) {
    std::vector<InventoryData> gains;
    // Ids and counts come as two parallel lists, and the shorter one sets the limit: 3 ids with 2
    // counts show 2 gains.
    for (size_t i = 0; i < std::min(reply.dropitems.size(), reply.dropcnts.size()); i++) {
        InventoryData& gain = gains.emplace_back();
        gain.index = reply.dropitems[i];
        gain.counter = reply.dropcnts[i];
    }
    Face::gi().gifts(gains, Locales::Get("恭喜您获得如下物品"), Locales::Get("获得物品"));
}

void playFight(const SseBattleActiveWorld& reply) {
    BattleData::gi().setBattleReport(*reply.battle,
                                     {.canSkip = 1,
                                      .roles = reply.arrangerole,
                                      .dropItem = {reply.dropitems.begin(), reply.dropitems.end()},
                                      .dropCount = {reply.dropcnts.begin(), reply.dropcnts.end()}});
}

void SseBattleActiveWorldHandler(const SseBattleActiveWorld& reply) {
    EventData& events = EventData::gi();
    // Picks the way to show the result and also guards the star test below, which may read the
    // battle only if there is one. Without a battle the cost is taken at once.
    const bool watched = reply.battle.has();
    if (watched)
        playFight(reply);
    else
        showGains(reply);
    // A lost fight costs nothing.
    if (!watched || reply.battle->result->star != 0)
        ItemData::gi().changeItemNumByCid(events.trend.worldNeedId, -events.trend.worldNeedNum);
    // Comes after the cost is taken, because worldNeedId and worldNeedNum must still be those of
    // the fight just fought.
    if (reply.activeworld.has()) events.updateWorldData(*reply.activeworld);
}

// ---- The treasure bowl ----

void SseCornucopiaLoadHandler(const SseCornucopiaLoad& reply) {
    // Replaces the whole struct before the announcement, which passes no values itself.
    EventData::gi().bowl.cornucopiaLoadData = {.lv = reply.lv, .cost = reply.cost, .time = reply.duration};
    EventData::gi().cornucopiaLoadHandler();
}

void SseCornucopiaHandler(const SseCornucopia& reply) {
    // The result is kept apart from the load data, which stays as it was.
    EventData::gi().bowl.cornucopiaData = {
        .times = reply.times, .cash = reply.cash, .costnext = reply.costnext};
    EventData::gi().cornucopiaHandler();
}

// ---- The beauties ----

void SseActiveGiftLoadHandler(const SseActiveGiftLoad& reply) {
    EventData::gi().setMeiNvData(reply.giftstage);
}

void SseActiveGiftInviteHandler(const SseActiveGiftInvite& reply) {
    // The stage and the fight are independent, and a reply may bring either, both or neither. The
    // stage goes first, so the model is up to date when the fight is handed over.
    if (reply.giftstage.has()) EventData::gi().updateMeiNvData(*reply.giftstage);
    if (reply.battle.has()) BattleData::gi().setBattleReport(*reply.battle, {.canSkip = 1});
}

void SseActiveGiftLotteryHandler(const SseActiveGiftLottery& reply) {
    // A draw counts only if both the item and its amount have come.
    const bool drawn = reply.itemid.has() && reply.intemcount.has();
    // First: the page tells by it whether the big gift has just been won.
    if (drawn) EventData::gi().beauties.meinvGiftId = reply.itemid;
    // The stage is updated even when nothing was drawn.
    if (reply.giftstage.has()) EventData::gi().updateMeiNvData(*reply.giftstage);
    if (!drawn) return;
    // showDropItem takes lists, so the single gift goes in as two lists of one.
    MissionData::gi().showDropItem({reply.itemid}, {reply.intemcount});
}

// ---- Fate bonds ----

void SseRoleMatchLoadHandler(const SseRoleMatchLoad& reply) {
    EventData::gi().setTaoYuanData(reply.maxmatchtimes, reply.matchtimes, reply.matchroleid);
}

void SseRoleMatchHandler(const SseRoleMatch& reply) {
    // The reward is optional, but the data is requested again in either case, as this handler
    // stores nothing itself.
    if (reply.reward.has()) Face::gi().reward(reply.reward->itemid, reply.reward->itemcnt, "");
    WebManager::gi().getTaoyuanData();
}

}  // namespace

void registerEventLimitedHandlers(PkgMap& replies) {
    replies.on<SseLoadActiveWorld>(SseLoadActiveWorldHandler);
    replies.on<SseBattleActiveWorld>(SseBattleActiveWorldHandler);
    replies.on<SseCornucopiaLoad>(SseCornucopiaLoadHandler);
    replies.on<SseCornucopia>(SseCornucopiaHandler);
    replies.on<SseActiveGiftLoad>(SseActiveGiftLoadHandler);
    replies.on<SseActiveGiftInvite>(SseActiveGiftInviteHandler);
    replies.on<SseActiveGiftLottery>(SseActiveGiftLotteryHandler);
    replies.on<SseRoleMatchLoad>(SseRoleMatchLoadHandler);
    replies.on<SseRoleMatch>(SseRoleMatchHandler);
}
