/*
 * Ties the war's screens to their messages: it fills the hooks that open scenes and tax results,
 * then subscribes to server replies through UnionData. Replies that change the map go through
 * onMap and are dropped while another scene is current; tax results, scores and logs go through
 * hear, which does not look at the scene.
 */
#include "scenes/union/fight/connectUnionFight.h"

#include "manager/ScenesManager.h"
#include "manager/TextTipManager.h"
#include "manager/WindowManager.h"
#include "module/Face.h"
#include "module/UnionData.h"
#include "net/codec/Message.h"
#include "scenes/roads.h"
#include "scenes/union/fight/FightRewards.h"
#include "scenes/union/fight/UnionFight.h"
#include "util/Locales.h"
#include "window/union/SiegeWindows.h"
#include "window/union/UnionFightInfo.h"
#include "window/union/WindowEnd.h"

using namespace protocol;

namespace {

// The message name and the payload type both come from Reply, so the pointer taken from the event
// fits the message subscribed to.
template <class Reply, class F>
void hear(F fn) {
    UnionData::gi().on(Reply::messageInfo.name, WindowManager::gi(),
                       [fn](const rt::ParamEvent& event) { fn(*event.get<Reply>()); });
}

/// Only the map that is shown takes news: it asks for everything when it comes back.
template <class Reply, class F>
void onMap(F fn) {
    hear<Reply>([fn](const Reply& reply) {
        if (auto* map = ScenesManager::gi().current<UnionFight>()) fn(*map, reply);
    });
}

void showScores(const SseLeagueWarScoreList& reply) {
    constexpr int siegeEnded = 2;
    if (reply.type == siegeEnded)
        openWindowEnd(reply.list);
    else
        showWarScores(reply);
}

void cheered(UnionFight& map, const SseLeagueExcite& reply) {
    // Only the cheer value comes from the reply; setBuff takes the buffs along with it, so it gets
    // a copy of the list that UnionData holds.
    map.setBuff(std::vector(UnionData::gi().buffList), reply.excitevalue);
    TextTipManager::gi().addTip(Locales::Get("鼓舞成功，全属性增加"));
}

}  // namespace

void connectUnionFight() {
    openUnionFight = [] { ScenesManager::gi().addScene<UnionFight>(); };
    openFightRewards = [] { ScenesManager::gi().addScene<FightRewards>(); };
    openTaxResult = [] { openTaxtionResult(true); };
    Face::gi().taxFailed = [] { openTaxtionResult(false); };

    onMap<SseLeagueWarLoad>([](UnionFight& map, const auto& reply) { map.setData(reply); });
    onMap<SseLeagueWarBroadCast>([](UnionFight& map, const auto& news) { map.warBroadCast(news); });
    onMap<SseLeagueTD>([](UnionFight& map, const auto& move) { map.setGarrisonInfo(move); });
    onMap<SseLeagueBuff>(
        [](UnionFight& map, const auto& reply) { map.setBuff(reply.bufflist, reply.excitevalue); });
    onMap<SseLeagueExcite>(cheered);
    hear<SseLeagueWar>([](const SseLeagueWar& reply) {
        // A tax reply that carries a battle opens no result here.
        if (reply.type == UnionData::TAX && !reply.battle.has()) openTaxResult();
    });
    hear<SseLeagueWarScoreList>(showScores);
    hear<SseLeagueWarLog>([](const SseLeagueWarLog& reply) {
        // Logs of any other type are ignored here.
        if (reply.type == 0) showWarLog(reply.loglist);
    });
}
