/*
 * Turns the server's world boss packets into changes of WorldBossData. Loading and entering
 * replace what is stored, a broadcast reports one player's hit, and the battle reply also hands
 * its report to BattleData. A ranking goes one of two ways: into the model while that boss is
 * being fought, or to a window that was asked for. registerBossHandlers ties the packet types to
 * these functions, which stay private to this file.
 */
#include "manager/ScenesManager.h"
#include "module/BattleData.h"
#include "module/EventData.h"
#include "module/Face.h"
#include "module/WorldBossData.h"
#include "net/PkgMap.h"
#include "scenes/bosses/WorldBossBattle.h"
#include "scenes/event/EventScene.h"

using namespace protocol;

namespace {

void SseActiveWorldBossLoadHandler(const SseActiveWorldBossLoad& reply) {
    WorldBossData& bosses = WorldBossData::gi();
    // Written before setData, so whatever setData sets off already finds the new flag.
    bosses.isAuto(reply.type) = reply.isauto != 0;
    bosses.setData({.isopen = reply.isopen,
                    .level = reply.level,
                    .names = reply.name,
                    .killer = reply.killer,
                    .killmin = reply.killmin,
                    .time = reply.time,
                    .fireNeed = reply.fireRelive,
                    .rebirthNeed = reply.Relive},
                   reply.type);
}

void SseActiveWorldBossEnterHandler(const SseActiveWorldBossEnter& reply) {
    WorldBossData::gi().setFightData({.attCount = reply.attCount,
                                      .hurt = reply.blood,
                                      .type = reply.type,
                                      .bossHp = reply.curlife,
                                      .bossMaxHp = reply.maxlife,
                                      .cd = Wait(reply.cdtime)});
}

void SseActiveWorldBossBattleHandler(const SseActiveWorldBossBattle& reply) {
    WorldBossData& bosses = WorldBossData::gi();
    // Fight data may be absent when the reply comes. Then there is no cooldown to move, but the
    // reward and the report are still handled.
    if (bosses.curFightData) bosses.curFightData->cd = Wait(reply.cdsec);
    bosses.setBattleReward(reply.reward, reply.totaldamage);
    // The terms name no roles or drops, because the reward of this fight has just gone to
    // WorldBossData.
    BattleData::gi().setBattleReport(
        *reply.battle,
        {.canSkip = 1, .forceWait = true, .isWorldBoss = true, .bgPath = "battle/worldBoss1.jpg"});
}

void SseActiveWorldBossBroadcastHandler(const SseActiveWorldBossBroadcast& news) {
    WorldBossData::gi().fightBroadCast(news.type, {.level = news.level,
                                                   .name = news.name,
                                                   .rid = news.roleid,
                                                   .hurt = news.blood,
                                                   .attCount = news.attcount,
                                                   .bossHp = news.life});
}

/// The live ranking of the fight on the screen, or the last one that the player has asked for.
void SseActiveWorldBossRankHandler(const SseActiveWorldBossRank& reply) {
    const ScenesManager& scenes = ScenesManager::gi();
    // The player may have left by the time a ranking comes. It is dropped then, and a pending
    // openRankWindow stays set, as it is cleared further down.
    if (!scenes.current<WorldBossBattle>() && !scenes.current<EventScene>()) return;
    WorldBossData& bosses = WorldBossData::gi();
    // The running fight has precedence: its list goes to the live ranking and leaves
    // openRankWindow untouched.
    if (bosses.isFighting(reply.type)) return bosses.setRankData(reply.type, reply.list);
    // The exchange clears the request while reading it, so one request opens the window for one
    // reply. Later rankings outside a fight do nothing until it is set again.
    if (std::exchange(bosses.openRankWindow, false)) Face::gi().bossRanking(BossRanking(reply));
}

void SseActiveWorldBossEndHandler(const SseActiveWorldBossEnd& end) {
    WorldBossData::gi().fightEnded(BossRanking(end));
}

void SseWorldBossAutoHandler(const SseWorldBossAuto& reply) {
    WorldBossData::gi().isAuto(reply.type) = reply.isauto != 0;
    // This call passes no value, so the flag has to be in WorldBossData before it.
    EventData::gi().changeWorldBossAutoHandler();
}

}  // namespace

void registerBossHandlers(PkgMap& replies) {
    replies.on<SseActiveWorldBossLoad>(SseActiveWorldBossLoadHandler);
    replies.on<SseActiveWorldBossEnter>(SseActiveWorldBossEnterHandler);
    replies.on<SseActiveWorldBossBattle>(SseActiveWorldBossBattleHandler);
    replies.on<SseActiveWorldBossBroadcast>(SseActiveWorldBossBroadcastHandler);
    replies.on<SseActiveWorldBossRank>(SseActiveWorldBossRankHandler);
    replies.on<SseActiveWorldBossEnd>(SseActiveWorldBossEndHandler);
    replies.on<SseWorldBossAuto>(SseWorldBossAutoHandler);
}
