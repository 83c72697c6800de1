#include "manager/TutorialManager.h"
#include "module/ActiveTaskData.h"
#include "module/BattleData.h"
#include "module/Face.h"
#include "module/MissionData.h"
#include "net/PkgMap.h"
#include "net/campaign.h"
#include "net/dungeons.h"

using namespace protocol;

namespace {

// The tutorial's first weapon comes from this fight, whatever else it drops.
constexpr int firstWeapon = 130015;

void RseTaskDoHandler(SseTaskDo& reply) {
    MissionData& mission = MissionData::gi();
    // The request may have been given up already.
    mission.holdUpdates();
    const int best = mission.starOf(int(reply.tid));
    mission.updateTaskData(int(reply.tid), int(reply.battle->result->star));
    if (TutorialManager::gi().winsFirstWeapon()) reply.dropitems = {firstWeapon};
    BattleData::gi().setBattleReport(*reply.battle, {.canSkip = best >= 3 ? 2 : best > 0,
                                                     .showFirstStar = reply.first3star,
                                                     .roles = reply.arrangerole,
                                                     .dropItem = reply.dropitems,
                                                     .dropCount = reply.dropcnts});
}

void SseDungeonDoHandler(const SseDungeonDo& reply) {
    BattleData::gi().setBattleReport(
        *reply.battle,
        {.canSkip = 1, .roles = reply.arrangerole, .dropItem = reply.dropitems, .dropCount = reply.dropcnts});
}

void SseTaskBATHandler(const SseTaskBAT& reply) {
    MissionData::gi().setCDTime(reply.cdtime);
    Face::gi().sweep(reply.droplist, reply.tid, reply.arrangerole);
}

}  // namespace

void registerCampaignHandlers(PkgMap& replies) {
    MissionData& mission = MissionData::gi();
    replies.on<SseTaskDo>(RseTaskDoHandler);
    replies.on<SseTaskBAT>(SseTaskBATHandler);
    replies.on<SseTaskUpdate>([&](const SseTaskUpdate& reply) { mission.update(reply.tasks); });
    replies.on<SseTaskBuy>([&](const SseTaskBuy& reply) { mission.update({*reply.task}); });
    replies.on<SseTaskGroupReward>([&](const SseTaskGroupReward& reply) { mission.updateEat(reply.gid); });

    replies.on<SseDungeonDo>(SseDungeonDoHandler);
    replies.on<SseDungeonData>(
        [](const SseDungeonData& reply) { ActiveTaskData::gi().setData(reply.dungeonchain, reply.dungeon); });
    replies.on<SseDungeonUpdate>(
        [](const SseDungeonUpdate& reply) { ActiveTaskData::gi().setTasks(reply.dungeon); });
    replies.on<SseTaskCD>([&](const SseTaskCD&) { mission.setCDTime(0); });
}
