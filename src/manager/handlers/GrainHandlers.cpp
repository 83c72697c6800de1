#include "manager/WebManager.h"
#include "module/BattleData.h"
#include "module/Face.h"
#include "module/GrainData.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "net/PkgMap.h"
#include "util/Locales.h"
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
    grain.setBufferTime(reply.buffertime, reply.buffertotal, reply.buffname);
    grain.setData(reply.prvision, *reply.playerdata);
}

void SseGrainBeginHandler(const SseGrainBegin& reply) {
    GrainData::gi().transEndTime = reply.time;
    GrainData::gi().transCount = reply.transcount;
    WebManager::gi().getGrainData();
}

void SseGrainBlessHandler(const SseGrainBless& reply) {
    GrainData::gi().setBless(reply.blesscount);
    GrainData::gi().blessCost = reply.cash;
}

void SseGrainInfoHandler(const SseGrainInfo& reply) {
    const GrainData& grain = GrainData::gi();
    Face::gi().grainCar(
        {.name = reply.name,
         .uid = reply.uid,
         .league = reply.Leaguename.empty() ? Locales::Get("无") : std::string(reply.Leaguename),
         .level = grain.getCarLevelByUid(reply.uid),
         .type = grain.getCarTypeByUid(reply.uid),
         .gold = reply.gold,
         .prestige = reply.prestige,
         .snatched = reply.snated});
}

void SseGrainSnatchHandler(const SseGrainSnatch& reply) {
    GrainData& grain = GrainData::gi();
    grain.snatchCount = reply.snatchcount;
    grain.snatchEndCD = reply.cooldown;
    grain.needShowRoad = true;
    grain.updateCount();
    BattleData::Terms terms{.canSkip = 1};
    if (reply.report->result->star != 0) terms.atEnd = [] { Face::gi().grainLoot(); };
    BattleData::gi().setBattleReport(*reply.report, std::move(terms));
}

void SseGrainBuffHandler() {
    GrainData& grain = GrainData::gi();
    showTip("grainBuffReward");
    grain.setBufferTime(TimerData::gi().serverTime() + grain.bufferTotal(), 0, UserData::gi().userName);
}

}  // namespace

void registerGrainHandlers(PkgMap& replies) {
    GrainData& grain = GrainData::gi();
    replies.on<SseGrainData>(SseGrainDataHandler);
    replies.on<SseGrainBegin>(SseGrainBeginHandler);
    replies.on<SseGrainBless>(SseGrainBlessHandler);
    replies.on<SseGrainSelectBase>([&](const SseGrainSelectBase& reply) { grain.setCarType(reply.type); });
    replies.on<SseGrainVipBuy>([&](const SseGrainVipBuy& reply) { grain.setCarType(reply.type); });
    replies.on<SseGrainInfo>(SseGrainInfoHandler);
    replies.on<SseGrainSnatch>(SseGrainSnatchHandler);
    replies.on<SseGrainCoolDown>([&](const SseGrainCoolDown&) { grain.snatchEndCD = 0; });
    replies.on<SseGrainBuff>([](const SseGrainBuff&) { SseGrainBuffHandler(); });
    replies.on<SseGrainUpdateBuff>(
        [&](const SseGrainUpdateBuff& news) { grain.setBufferTime(news.buffertime, 0, news.username); });
}
