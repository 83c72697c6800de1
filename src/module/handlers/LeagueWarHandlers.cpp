/*
 * Takes the server's league war replies, keeps the result of an action in shared data and lets the
 * screens know. SseLeagueWarHandler splits on the reply's type: a tax fills its own counters,
 * anything else is treated as a fight. Drops are stored before the battle report is handed over,
 * and listeners of UnionData are told at the end. Replies that leave nothing to keep go straight
 * to those listeners.
 */
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/BattleData.h"
#include "module/Face.h"
#include "module/MissionData.h"
#include "module/UnionData.h"
#include "net/PkgMap.h"
#include "net/league_war.h"
#include "util/Locales.h"

using namespace protocol;

namespace {

/// A tax comes first, in two entries: silver and the league's score.
constexpr size_t taxEntries = 2;

/// Lowers the overlay, and tells the screens that show the war.
template <class... Replies>
void passOn(PkgMap& replies) {
    (replies.on<Replies>([](const Replies& reply) {
        // The fold over the comma registers one such handler for each type in the pack.
        WindowManager::gi().hideWaiting();
        UnionData::gi().tell(Replies::messageInfo.name, reply);
    }),
     ...);
}

/// The end of the fight shows them; without a fight they are shown now.
void keepDrops(const SseLeagueWar& reply) {
    if (reply.drop.empty()) return;
    MissionData& mission = MissionData::gi();
    mission.dropItem.clear();
    mission.dropCount.clear();
    // A tax with 3 entries skips 0 and 1 and keeps only entry 2 as an item; with 2 or fewer the
    // loop does not run and both lists stay empty.
    for (size_t i = reply.type == UnionData::TAX ? taxEntries : 0; i < reply.drop.size(); i++) {
        mission.dropItem.push_back(reply.drop[i].itemid);
        mission.dropCount.push_back(reply.drop[i].itemcnt);
    }
    if (!reply.battle.has() && !mission.dropItem.empty()) mission.showDropItem();
}

void keepTax(const SseLeagueWar& reply) {
    // A missing entry counts as 0: a single drop of 500 gives {500, 0}.
    const auto count = [&reply](size_t i) { return i < reply.drop.size() ? int(reply.drop[i].itemcnt) : 0; };
    UnionData& league = UnionData::gi();
    league.taxObj = {count(0), count(1)};
    league.count2 = reply.remaincount;
    league.cd2 = reply.cd;
}

void keepFight(const SseLeagueWar& reply) {
    UnionData& league = UnionData::gi();
    league.cd1 = reply.cd;
    // Against bandits the remaining count is not taken over; instead the stars of the result, if
    // there is one, are added to the league's total.
    if (reply.type != UnionData::BANDITS)
        league.count1 = reply.remaincount;
    else if (reply.battle.has() && reply.battle->result.has())
        league.star += int(reply.battle->result->star);
}

void SseLeagueWarHandler(const SseLeagueWar& reply) {
    WindowManager::gi().hideWaiting();
    UnionData& league = UnionData::gi();
    league.type = reply.type;
    league.taxFight = reply.type == UnionData::TAX && reply.battle.has();
    if (reply.type == UnionData::TAX)
        keepTax(reply);
    else
        keepFight(reply);
    keepDrops(reply);
    // Last, for a fight without any act ends at once.
    if (reply.battle.has()) BattleData::gi().setBattleReport(*reply.battle);
    // The league's fields are set by now, so a listener can read them as well as the reply.
    league.tell(SseLeagueWar::messageInfo.name, reply);
}

}  // namespace

void registerLeagueWarHandlers(PkgMap& replies) {
    replies.on<SseLeagueWar>(SseLeagueWarHandler);
    passOn<SseLeagueWarLoad, SseLeagueWarBroadCast, SseLeagueTD, SseLeagueBuff, SseLeagueExcite,
           SseLeagueWarScoreList, SseLeagueWarLog, SseLeagueWarBoxList>(replies);
    replies.on<SseLeagueWarBox>([](const SseLeagueWarBox& reply) {
        WindowManager::gi().hideWaiting();
        UnionData::gi().tell(SseLeagueWarBox::messageInfo.name, reply);
        Face::gi().tip(Locales::Get("分配成功"));
    });
    replies.on<SseLeagueWarOpen>([](const SseLeagueWarOpen&) { WebManager::gi().unionWarLoad(); });
}
