#include "module/BattleData.h"
#include "module/BossListData.h"
#include "module/UserData.h"
#include "net/PkgMap.h"
#include "net/dungeons.h"

using namespace protocol;

namespace {

void SseBossDoHandler(const SseBossDo& reply) {
    BossListData& ladder = BossListData::gi();
    const int id = static_cast<int>(reply.id);
    // Before the new star counts: a first win is to be seen.
    const bool beaten = ladder.getBossById(id)->star > 0;
    ladder.updateBossData(id, static_cast<int>(reply.battle->result->star));
    BattleData::gi().setBattleReport(*reply.battle, {.canSkip = beaten,
                                                     .roles = reply.arrangerole,
                                                     .dropItem = reply.dropitems,
                                                     .dropCount = reply.dropcnts});
}

void SseBossBuyHandler(const SseBossBuy& reply) {
    UserData::gi().bossprice = reply.bossprice;
    UserData::gi().bossleft = reply.bossleft;
    BossListData::gi().tell(BossListData::BOSS_UPDATE);
}

}  // namespace

void registerLadderHandlers(PkgMap& replies) {
    BossListData& ladder = BossListData::gi();
    replies.on<SseBossDo>(SseBossDoHandler);
    replies.on<SseBossBuy>(SseBossBuyHandler);
    replies.on<SseBossData>([&](const SseBossData& reply) { ladder.setAllBossData(reply.boss); });
    replies.on<SseBossUpdate>([&](const SseBossUpdate& reply) { ladder.update(reply.boss); });
    replies.on<SseBossBatchDo>(
        [&](SseBossBatchDo& reply) { ladder.setBossBatchData(std::move(reply.drops)); });
    replies.on<SseBossRank>([&](SseBossRank& reply) { ladder.setBossRankData(std::move(reply.bossrandk)); });
}
