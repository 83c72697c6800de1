#pragma once

#include "module/BattleData.h"
#include "module/MissionData.h"

/// Hands a fight and its drops over; the options of its playback are set already.
template <class Reply>
void playFight(Reply& reply) {
    MissionData& mission = MissionData::gi();
    // Before the report: one without any act ends at once.
    mission.dropItem = std::move(reply.dropitems);
    mission.dropCount = std::move(reply.dropcnts);
    BattleData::gi().setBattleReport(*reply.battle);
    BattleData::gi().setArrangeHeroData(std::move(reply.arrangerole));
}
