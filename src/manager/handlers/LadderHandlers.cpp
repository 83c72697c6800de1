/*
 * Applies the server's answers about boss fights to BossListData, and passes fight reports on to
 * BattleData. The limits for buying further fights are kept in UserData instead, so a purchase
 * writes there and then tells the boss list's listeners. The remaining handlers hand their payload
 * straight to one setter.
 */
#include "module/BattleData.h"
#include "module/BossListData.h"
#include "module/UserData.h"
#include "net/PkgMap.h"
#include "net/dungeons.h"
#include "scenes/campaign/CampaignScene.h"

using namespace protocol;

namespace {

void SseBossDoHandler(const SseBossDo& reply) {
    BossListData& ladder = BossListData::gi();
    const int id = static_cast<int>(reply.id);
    // Before the new star counts: a first win is to be seen.
    const bool beaten = ladder.getBossById(id)->star > 0;
    // The star is stored before the report is handed over, so the ladder is already up to date
    // when the battle begins to use it.
    ladder.updateBossData(id, static_cast<int>(reply.battle->result->star));
    // The skip right follows the star held before this fight: a boss at 0 stars that now yields 3
    // cannot be skipped this time, but can be on the next attempt.
    BattleData::gi().setBattleReport(*reply.battle, {.canSkip = beaten,
                                                     .roles = reply.arrangerole,
                                                     .dropItem = reply.dropitems,
                                                     .dropCount = reply.dropcnts});
}

void SseBossBuyHandler(const SseBossBuy& reply) {
    UserData::gi().bossprice = reply.bossprice;
    UserData::gi().bossleft = reply.bossleft;
    // Price, remaining count and channel are all set before the event, so that a listener
    // redrawing the campaign finds the boss channel and the new numbers.
    CampaignScene::currentChannel = CampaignScene::BOSS;
    BossListData::gi().tell(TaskEvent::BOSS_UPDATE);
}

void SseBossDataHandler(const SseBossData& reply) { BossListData::gi().setAllBossData(reply.boss); }

void SseBossUpdateHandler(const SseBossUpdate& news) { BossListData::gi().update(news.boss); }

void SseBossBatchDoHandler(const SseBossBatchDo& reply) { BossListData::gi().setBossBatchData(reply.drops); }

void SseBossRankHandler(const SseBossRank& reply) { BossListData::gi().setBossRankData(reply.bossrandk); }

}  // namespace

void registerLadderHandlers(PkgMap& replies) {
    replies.on<SseBossDo>(SseBossDoHandler);
    replies.on<SseBossBuy>(SseBossBuyHandler);
    replies.on<SseBossData>(SseBossDataHandler);
    replies.on<SseBossUpdate>(SseBossUpdateHandler);
    replies.on<SseBossBatchDo>(SseBossBatchDoHandler);
    replies.on<SseBossRank>(SseBossRankHandler);
}
