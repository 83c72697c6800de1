/*
 * Routes the answers about missions, the boss ladder and dungeons into their models. The three
 * kinds of fight end in the shared play, which stores the drops, then hands over the report and
 * the heroes. What a handler sets for the playback must therefore be set before that call, and
 * mission and ladder fights read the old stars before they write the new ones. The remaining
 * answers go to a model directly.
 */
#include "manager/TutorialManager.h"
#include "module/ActiveTaskData.h"
#include "module/BattleData.h"
#include "module/BossListData.h"
#include "module/Face.h"
#include "module/MissionData.h"
#include "module/UserData.h"
#include "net/PkgMap.h"
#include "net/campaign.h"
#include "net/dungeons.h"

using namespace protocol;

namespace {

// The tutorial's first weapon comes from this fight, whatever else it drops.
constexpr int weaponStep = 25, firstWeapon = 130015;

/// Hands a fight and its drops over; the options of its playback are set already.
template <class Reply>
void play(Reply& reply) {
    MissionData& mission = MissionData::gi();
    // Before the report: one without any act ends at once.
    mission.dropItem = std::move(reply.dropitems);
    // The lists are moved out of the reply, so a handler must be done with them before it calls
    // play.
    mission.dropCount = std::move(reply.dropcnts);
    BattleData::gi().setBattleReport(*reply.battle);
    BattleData::gi().setArrangeHeroData(std::move(reply.arrangerole));
}

void RseTaskDoHandler(SseTaskDo& reply) {
    MissionData& mission = MissionData::gi();
    BattleData& battle = BattleData::gi();
    mission.fightArrived();
    // Earlier stars decide: 1 or 2 give 1, and 3 gives 2. Without any, canSkip is not touched
    // here.
    if (const int best = mission.starOf(int(reply.tid))) battle.canSkip = best >= 3 ? 2 : 1;
    // Has to follow the line above: a first win with three stars would otherwise count as an
    // earlier one and set canSkip to 2.
    mission.updateTaskData(int(reply.tid), int(reply.battle->result->star));
    battle.showFirstStar = reply.first3star;
    // Replaces the whole list, and must do so before play moves it into the mission.
    if (TutorialManager::gi().getStep() == weaponStep) reply.dropitems = {firstWeapon};
    play(reply);
}

void SseBossDoHandler(SseBossDo& reply) {
    BossListData& ladder = BossListData::gi();
    const int id = static_cast<int>(reply.id);
    // Before the new star counts: a first win is to be seen.
    if (ladder.getBossById(id)->star > 0) BattleData::gi().canSkip = 1;
    // The result is read here while the reply still owns the battle; play passes that same battle
    // on afterwards.
    ladder.updateBossData(id, static_cast<int>(reply.battle->result->star));
    play(reply);
}

void SseBossBuyHandler(const SseBossBuy& reply) {
    UserData::gi().bossprice = reply.bossprice;
    UserData::gi().bossleft = reply.bossleft;
    // The two fields are written directly, which tells nobody, so the ladder's event is sent by
    // hand once both are in place.
    BossListData::gi().tell(BossListData::BOSS_UPDATE);
}

void SseDungeonDoHandler(SseDungeonDo& reply) {
    // No stars are consulted here: every dungeon fight gets the same value.
    BattleData::gi().canSkip = 1;
    play(reply);
}

void SseTaskBATHandler(const SseTaskBAT& reply) {
    // The new waiting time is in the model before the sweep's result is shown.
    MissionData::gi().setCDTime(reply.cdtime);
    Face::gi().sweep(reply.droplist, reply.tid, reply.arrangerole);
}

}  // namespace

// The lambdas capture references to the models that gi() returns, not to locals, so they stay
// usable after this function has returned.
void registerCampaignHandlers(PkgMap& replies) {
    MissionData& mission = MissionData::gi();
    replies.on<SseTaskDo>(RseTaskDoHandler);
    replies.on<SseTaskBAT>(SseTaskBATHandler);
    replies.on<SseTaskUpdate>([&](const SseTaskUpdate& reply) { mission.update(reply.tasks); });
    // A single task is wrapped in a list and takes the same way as a pushed update.
    replies.on<SseTaskBuy>([&](const SseTaskBuy& reply) { mission.update({*reply.task}); });
    replies.on<SseTaskGroupReward>([&](const SseTaskGroupReward& reply) { mission.updateEat(reply.gid); });

    BossListData& ladder = BossListData::gi();
    replies.on<SseBossDo>(SseBossDoHandler);
    replies.on<SseBossBuy>(SseBossBuyHandler);
    replies.on<SseBossData>([&](const SseBossData& reply) { ladder.setAllBossData(reply.boss); });
    replies.on<SseBossUpdate>([&](const SseBossUpdate& reply) { ladder.update(reply.boss); });
    // Takes the reply as non-const, so that the drops can be moved instead of copied.
    replies.on<SseBossBatchDo>(
        [&](SseBossBatchDo& reply) { ladder.setBossBatchData(std::move(reply.drops)); });
    replies.on<SseBossRank>([&](SseBossRank& reply) { ladder.setBossRankData(std::move(reply.bossrandk)); });

    replies.on<SseDungeonDo>(SseDungeonDoHandler);
    replies.on<SseDungeonData>(
        [](const SseDungeonData& reply) { ActiveTaskData::gi().setData(reply.dungeonchain, reply.dungeon); });
    replies.on<SseDungeonUpdate>(
        [](const SseDungeonUpdate& reply) { ActiveTaskData::gi().setTasks(reply.dungeon); });
    // The content of the reply is not read; its arrival alone ends the wait.
    replies.on<SseTaskCD>([&](const SseTaskCD&) { mission.setCDTime(0); });
}
