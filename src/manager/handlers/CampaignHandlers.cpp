/*
 * Takes the replies about missions and dungeons. Fights go to BattleData together with the terms
 * for showing them, while progress, cooldowns and lists go to MissionData or ActiveTaskData. A
 * single mission fight also updates the mission's stars and may have its drops replaced for the
 * tutorial, whereas a sweep has no report and shows its drops through Face.
 */
#include "manager/TutorialManager.h"
#include "module/ActiveTaskData.h"
#include "module/BattleData.h"
#include "module/Face.h"
#include "module/MissionData.h"
#include "net/PkgMap.h"
#include "net/campaign.h"
#include "net/dungeons.h"
#include "util/DataUtil.h"
#include "util/Words.h"

using namespace protocol;

namespace {

// The tutorial's first weapon comes from this fight, whatever else it drops.
constexpr int firstWeapon = 130015;

void RseTaskDoHandler(SseTaskDo& reply) {
    MissionData& mission = MissionData::gi();
    // The request may have been given up already.
    DataUtil::doTask = true;
    // Must be read before updateTaskData stores the new stars, because the skip rule below depends
    // on what the player had before this fight.
    const int best = mission.starOf(int(reply.tid));
    mission.updateTaskData(int(reply.tid), int(reply.battle->result->star));
    // Changes the reply itself, which is why this handler takes it by non-const reference.
    if (TutorialManager::gi().winsFirstWeapon()) reply.dropitems = {firstWeapon};
    // Skipping depends on the earlier stars: 3 give canSkip 2, 1 or 2 give 1, and 0 gives 0,
    // whatever this fight has brought.
    BattleData::gi().setBattleReport(
        *reply.battle, {.canSkip = best >= 3 ? 2 : best > 0,
                        .bgPath = numbered("battle/", mission.getTaskById(int(reply.tid))->parentID) + ".jpg",
                        .showFirstStar = reply.first3star,
                        .roles = reply.arrangerole,
                        .dropItem = reply.dropitems,
                        .dropCount = reply.dropcnts});
}

void SseDungeonDoHandler(const SseDungeonDo& reply) {
    // Unlike in a mission fight, skipping does not depend on earlier stars here.
    BattleData::gi().setBattleReport(
        *reply.battle,
        {.canSkip = 1, .roles = reply.arrangerole, .dropItem = reply.dropitems, .dropCount = reply.dropcnts});
}

void SseTaskBATHandler(const SseTaskBAT& reply) {
    MissionData::gi().setCDTime(reply.cdtime);
    Face::gi().sweep(reply.droplist, reply.tid, reply.arrangerole);
}

void SseTaskCDHandler(const SseTaskCD&) { MissionData::gi().setCDTime(0); }

void SseTaskUpdateHandler(const SseTaskUpdate& news) { MissionData::gi().update(news.tasks); }

// The one bought mission takes the same way as a pushed list, as a list of one.
void SseTaskBuyHandler(const SseTaskBuy& reply) { MissionData::gi().update({*reply.task}); }

void SseTaskGroupRewardHandler(const SseTaskGroupReward& reply) { MissionData::gi().updateEat(reply.gid); }

void SseDungeonDataHandler(const SseDungeonData& reply) {
    ActiveTaskData::gi().setData(reply.dungeonchain, reply.dungeon);
}

void SseDungeonUpdateHandler(const SseDungeonUpdate& news) { ActiveTaskData::gi().setTasks(news.dungeon); }

}  // namespace

void registerCampaignHandlers(PkgMap& replies) {
    replies.on<SseTaskDo>(RseTaskDoHandler);
    replies.on<SseTaskBAT>(SseTaskBATHandler);
    replies.on<SseTaskCD>(SseTaskCDHandler);
    replies.on<SseTaskUpdate>(SseTaskUpdateHandler);
    replies.on<SseTaskBuy>(SseTaskBuyHandler);
    replies.on<SseTaskGroupReward>(SseTaskGroupRewardHandler);
    replies.on<SseDungeonDo>(SseDungeonDoHandler);
    replies.on<SseDungeonData>(SseDungeonDataHandler);
    replies.on<SseDungeonUpdate>(SseDungeonUpdateHandler);
}
