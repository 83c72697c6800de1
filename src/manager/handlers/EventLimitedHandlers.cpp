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

/// Many fights at once come without any to watch.
void showGains(const SseBattleActiveWorld& reply) {
    std::vector<InventoryData> gains;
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
    const bool watched = reply.battle.has();
    if (watched)
        playFight(reply);
    else
        showGains(reply);
    // A lost fight costs nothing.
    if (!watched || reply.battle->result->star != 0)
        ItemData::gi().changeItemNumByCid(events.worldNeedId, -events.worldNeedNum);
    if (reply.activeworld.has()) events.updateWorldData(*reply.activeworld);
}

// ---- The treasure bowl ----

void SseCornucopiaLoadHandler(const SseCornucopiaLoad& reply) {
    EventData::gi().cornucopiaLoadData = {.lv = reply.lv, .cost = reply.cost, .time = reply.duration};
    EventData::gi().cornucopiaLoadHandler();
}

void SseCornucopiaHandler(const SseCornucopia& reply) {
    EventData::gi().cornucopiaData = {.times = reply.times, .cash = reply.cash, .costnext = reply.costnext};
    EventData::gi().cornucopiaHandler();
}

// ---- The beauties ----

void SseActiveGiftInviteHandler(const SseActiveGiftInvite& reply) {
    if (reply.giftstage.has()) EventData::gi().updateMeiNvData(*reply.giftstage);
    if (reply.battle.has()) BattleData::gi().setBattleReport(*reply.battle, {.canSkip = 1});
}

void SseActiveGiftLotteryHandler(const SseActiveGiftLottery& reply) {
    const bool drawn = reply.itemid.has() && reply.intemcount.has();
    // First: the page tells by it whether the big gift has just been won.
    if (drawn) EventData::gi().meinvGiftId = reply.itemid;
    if (reply.giftstage.has()) EventData::gi().updateMeiNvData(*reply.giftstage);
    if (!drawn) return;
    MissionData::gi().showDropItem({reply.itemid}, {reply.intemcount});
}

// ---- Fate bonds ----

void SseRoleMatchHandler(const SseRoleMatch& reply) {
    if (reply.reward.has()) Face::gi().reward(reply.reward->itemid, reply.reward->itemcnt, "");
    WebManager::gi().getTaoyuanData();
}

}  // namespace

void registerEventLimitedHandlers(PkgMap& replies) {
    EventData& events = EventData::gi();
    replies.on<SseLoadActiveWorld>(
        [&](const SseLoadActiveWorld& reply) { events.setWorldData(reply.activeworld); });
    replies.on<SseBattleActiveWorld>(SseBattleActiveWorldHandler);
    replies.on<SseCornucopiaLoad>(SseCornucopiaLoadHandler);
    replies.on<SseCornucopia>(SseCornucopiaHandler);
    replies.on<SseActiveGiftLoad>(
        [&](const SseActiveGiftLoad& reply) { events.setMeiNvData(reply.giftstage); });
    replies.on<SseActiveGiftInvite>(SseActiveGiftInviteHandler);
    replies.on<SseActiveGiftLottery>(SseActiveGiftLotteryHandler);
    replies.on<SseRoleMatchLoad>([&](const SseRoleMatchLoad& reply) {
        events.setTaoYuanData(reply.maxmatchtimes, reply.matchtimes, reply.matchroleid);
    });
    replies.on<SseRoleMatch>(SseRoleMatchHandler);
}
