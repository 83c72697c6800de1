/*
 * Keeps GrainData in step with the server: costs and limits, the player's car, blessings, the
 * robbing of other cars and a timed buff. SseGrainDataHandler loads these together; the other
 * handlers change single parts or, after a transport has begun, ask for the load again. The end of
 * the buff can come from three places: the load, a push, or a sum of the server's time and the
 * known length.
 */
#include "manager/WebManager.h"
#include "module/BattleData.h"
#include "module/Face.h"
#include "module/GrainData.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "net/PkgMap.h"
#include "util/showTip.h"

using namespace protocol;

namespace {

void SseGrainDataHandler(const SseGrainData& reply) {
    GrainData& grain = GrainData::gi();
    grain.blessBuff = reply.blessbaseper;
    grain.blessCost = reply.blesscash;
    grain.blessMax = reply.maxblessbount;
    grain.refreshCarCost = reply.refreshbasecash;
    grain.coolDownCost = reply.cooldowncash;
    grain.buffCost = reply.buffcash;
    grain.buffAdd = reply.buffper;
    grain.buffGift = reply.buffgift;
    grain.initItemData(reply.item);
    // The length of the buff comes with this load; the push and the purchase pass 0 in its place.
    grain.setBufferTime(reply.buffertime, reply.buffertotal, reply.buffname);
    // A null pointer stands for a reply without player data. Otherwise the pointer leads into the
    // reply and is valid no longer than that.
    grain.setData(reply.prvision, reply.playerdata.has() ? &*reply.playerdata : nullptr);
}

void SseGrainBeginHandler(const SseGrainBegin& reply) {
    GrainData::gi().transEndTime = reply.time;
    GrainData::gi().transCount = reply.transcount;
    // The reply brings just the end time and the count, so the rest is loaded anew.
    WebManager::gi().getGrainData();
}

void SseGrainBlessHandler(const SseGrainBless& reply) {
    GrainData::gi().setBless(reply.blesscount);
    GrainData::gi().blessCost = reply.cash;
}

void SseGrainInfoHandler(const SseGrainInfo& reply) {
    GrainData::gi().setViewCar({.name = reply.name,
                                .uid = reply.uid,
                                .league = reply.Leaguename,
                                .gold = reply.gold,
                                .prestige = reply.prestige,
                                .snatched = reply.snated});
}

void SseGrainSnatchHandler(const SseGrainSnatch& reply) {
    GrainData& grain = GrainData::gi();
    grain.snatchCount = reply.snatchcount;
    grain.snatchEndCD = reply.cooldown;
    grain.updateCount();
    // The count and the cooldown are already stored, so a reply without a usable report still
    // updates them and merely shows no fight.
    if (!reply.report.has() || !reply.report->result.has()) return;
    // Set before the report is handed over, and left alone when there is none.
    grain.needShowRoad = true;
    BattleData::Terms terms{.canSkip = 1};
    // Loot is shown at the end of a won fight; with 0 stars atEnd stays unset.
    if (reply.report->result->star != 0) terms.atEnd = [] { Face::gi().grainLoot(); };
    BattleData::gi().setBattleReport(*reply.report, std::move(terms));
}

void sseRefreshCarHandler(const SseGrainSelectBase& reply) { GrainData::gi().setCarType(reply.type); }

// Buying ends like a refresh, with the car type that the server names.
void SseGrainVipBuyHandler(const SseGrainVipBuy& reply) { GrainData::gi().setCarType(reply.type); }

// The content of the reply is not read: its arrival clears the cooldown.
void SseGrainCoolDownHandler(const SseGrainCoolDown&) { GrainData::gi().snatchEndCD = 0; }

void SseGrainUpdateBuffHandler(const SseGrainUpdateBuff& news) {
    GrainData::gi().setBufferTime(news.buffertime, 0, news.username);
}

void SseGrainBuffHandler(const SseGrainBuff&) {
    GrainData& grain = GrainData::gi();
    // Shown before the test below, so the purchase is confirmed even if the end of the buff cannot
    // be worked out.
    showTip("grainBuffReward");
    // Without a known length only the push can tell the end.
    if (grain.bufferTotal() <= 0) return;
    // Works out the end without waiting for the push: at server time 1000 a length of 600 gives
    // 1600. The push goes through the same setter and replaces this value.
    grain.setBufferTime(TimerData::gi().serverTime() + grain.bufferTotal(), 0, UserData::gi().userName);
}

}  // namespace

void registerGrainHandlers(PkgMap& replies) {
    replies.on<SseGrainData>(SseGrainDataHandler);
    replies.on<SseGrainBegin>(SseGrainBeginHandler);
    replies.on<SseGrainBless>(SseGrainBlessHandler);
    replies.on<SseGrainSelectBase>(sseRefreshCarHandler);
    replies.on<SseGrainVipBuy>(SseGrainVipBuyHandler);
    replies.on<SseGrainInfo>(SseGrainInfoHandler);
    replies.on<SseGrainSnatch>(SseGrainSnatchHandler);
    replies.on<SseGrainCoolDown>(SseGrainCoolDownHandler);
    replies.on<SseGrainBuff>(SseGrainBuffHandler);
    replies.on<SseGrainUpdateBuff>(SseGrainUpdateBuffHandler);
}
