/*
 * Registers the functions by which other modules open the league's screens, its details and its
 * war.
 */
#include "scenes/union/connectUnion.h"

#include "manager/FunctionLaunchManager.h"
#include "manager/ScenesManager.h"
#include "module/Face.h"
#include "scenes/union/UnionHome.h"
#include "scenes/union/UnionInitPage.h"
#include "scenes/union/fight/connectUnionFight.h"
#include "window/union/UnionInfo.h"

namespace {

void openLeague(bool member) {
    if (member)
        ScenesManager::gi().addScene<UnionHome>();
    else
        ScenesManager::gi().addScene<UnionInitPage>();
}

}  // namespace

void connectUnion() {
    using Launch = FunctionLaunchManager;
    // The id is read at launch, not here, so joining or leaving later is respected; 0 already
    // counts as a league.
    Launch::add(Launch::SHOW_UNION, [] { openLeague(UnionData::gi().myUnionId >= 0); });
    Face::gi().league = openLeague;
    Face::gi().leagueDetails = openUnionInfoWindow;
    connectUnionFight();
}
