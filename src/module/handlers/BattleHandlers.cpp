/*
 * Takes the answers to a mission fight and to a sweep. For a fight, the drops and the playback
 * options are stored before the report is handed to BattleData.
 */
#include "module/BattleData.h"
#include "module/Face.h"
#include "module/MissionData.h"
#include "net/PkgMap.h"
#include "net/campaign.h"

using namespace protocol;

void registerBattleHandlers(PkgMap& replies) {
    replies.on<SseTaskDo>([](SseTaskDo& reply) {
        MissionData& mission = MissionData::gi();
        BattleData& battle = BattleData::gi();
        mission.fightArrived();
        mission.dropItem = reply.dropitems;
        mission.dropCount = reply.dropcnts;
        const int best = mission.starOf(int(reply.tid));
        // Uses the stars known before this fight: 0 gives 0, 1 or 2 give 1, and 3 gives 2.
        battle.canSkip = best >= 3 ? 2 : best > 0;
        battle.showFirstStar = reply.first3star;
        battle.setBattleReport(*reply.battle);
        battle.setArrangeHeroData(std::move(reply.arrangerole));
    });
    replies.on<SseTaskBAT>([](const SseTaskBAT& reply) {
        MissionData::gi().setCDTime(reply.cdtime);
        Face::gi().sweep(reply.droplist, reply.tid, reply.arrangerole);
    });
}
