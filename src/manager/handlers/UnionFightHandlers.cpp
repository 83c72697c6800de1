#include "manager/ScenesManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/BattleData.h"
#include "module/MissionData.h"
#include "module/UnionData.h"
#include "net/PkgMap.h"
#include "net/league_war.h"
#include "scenes/union/fight/UnionFight.h"
#include "util/showTip.h"
#include "window/union/SiegeWindows.h"
#include "window/union/UnionFightInfo.h"
#include "window/union/WindowEnd.h"

using namespace protocol;

namespace {

/// A tax comes first, in two entries: silver and the league's score.
constexpr size_t taxEntries = 2;

/// Only the map that is shown takes news: it asks for everything when it comes back.
UnionFight* shownMap() { return ScenesManager::gi().current<UnionFight>(); }

BattleData::Terms dropsOf(const SseLeagueWar& reply) {
    BattleData::Terms terms;
    for (size_t i = reply.type == UnionData::TAX ? taxEntries : 0; i < reply.drop.size(); i++) {
        terms.dropItem.push_back(reply.drop[i].itemid);
        terms.dropCount.push_back(reply.drop[i].itemcnt);
    }
    return terms;
}

/// After a fight for a tax: a failure is told over its drops, a success after them.
void tellTax() {
    if (UnionData::gi().taxObj.silvercount == 0) return openTaxtionResult(false);
    WindowManager::gi().afterWindows([] { BattleData::gi().afterFight([] { openTaxtionResult(true); }); });
}

void keepTax(const SseLeagueWar& reply) {
    const auto count = [&reply](size_t i) { return i < reply.drop.size() ? int(reply.drop[i].itemcnt) : 0; };
    UnionData& league = UnionData::gi();
    league.taxObj = {count(0), count(1)};
    league.count2 = reply.remaincount;
    league.cd2 = reply.cd;
}

void keepFight(const SseLeagueWar& reply) {
    UnionData& league = UnionData::gi();
    league.cd1 = reply.cd;
    if (reply.type != UnionData::BANDITS)
        league.count1 = reply.remaincount;
    else if (reply.battle.has() && reply.battle->result.has())
        league.star += int(reply.battle->result->star);
}

void SseLeagueWarHandler(const SseLeagueWar& reply) {
    WindowManager::gi().hideWaiting();
    UnionData& league = UnionData::gi();
    league.type = reply.type;
    if (reply.type == UnionData::TAX)
        keepTax(reply);
    else
        keepFight(reply);
    BattleData::Terms terms = dropsOf(reply);
    if (reply.type == UnionData::TAX) terms.atEnd = tellTax;
    if (reply.battle.has())
        BattleData::gi().setBattleReport(*reply.battle, std::move(terms));
    else if (!terms.dropItem.empty())
        MissionData::gi().showDropItem(terms.dropItem, terms.dropCount);
    league.tell(SseLeagueWar::messageInfo.name, reply);
    if (reply.type == UnionData::TAX && !reply.battle.has()) openTaxtionResult(true);
}

void SseLeagueWarLoadHandler(const SseLeagueWarLoad& reply) {
    WindowManager::gi().hideWaiting();
    if (UnionFight* map = shownMap()) map->setData(reply);
}

void SseLeagueWarBroadCastHandler(const SseLeagueWarBroadCast& reply) {
    WindowManager::gi().hideWaiting();
    if (UnionFight* map = shownMap()) map->warBroadCast(reply);
}

void SseLeagueTDHandler(const SseLeagueTD& reply) {
    WindowManager::gi().hideWaiting();
    if (UnionFight* map = shownMap()) map->setGarrisonInfo(reply);
}

void SseLeagueBuffHandler(const SseLeagueBuff& reply) {
    WindowManager::gi().hideWaiting();
    if (UnionFight* map = shownMap()) map->setBuff(reply.bufflist, reply.excitevalue);
}

void SseLeagueExciteHandler(const SseLeagueExcite& reply) {
    WindowManager::gi().hideWaiting();
    UnionFight* map = shownMap();
    if (!map) return;
    map->setBuff(std::vector(UnionData::gi().buffList), reply.excitevalue);
    showTip("鼓舞成功，全属性增加");
}

void SseLeagueWarScoreListHandler(const SseLeagueWarScoreList& reply) {
    WindowManager::gi().hideWaiting();
    constexpr int siegeEnded = 2;
    if (reply.type == siegeEnded) return openWindowEnd(reply.list);
    showWarScores(reply);
}

void SseLeagueWarLogHandler(const SseLeagueWarLog& reply) {
    WindowManager::gi().hideWaiting();
    UnionData::gi().tell(SseLeagueWarLog::messageInfo.name, reply);
    if (reply.type == 0) showWarLog(reply.loglist);
}

void SseLeagueWarBoxListHandler(const SseLeagueWarBoxList& reply) {
    WindowManager::gi().hideWaiting();
    UnionData::gi().tell(SseLeagueWarBoxList::messageInfo.name, reply);
}

}  // namespace

void registerUnionFightHandlers(PkgMap& replies) {
    replies.on<SseLeagueWar>(SseLeagueWarHandler);
    replies.on<SseLeagueWarLoad>(SseLeagueWarLoadHandler);
    replies.on<SseLeagueWarBroadCast>(SseLeagueWarBroadCastHandler);
    replies.on<SseLeagueTD>(SseLeagueTDHandler);
    replies.on<SseLeagueBuff>(SseLeagueBuffHandler);
    replies.on<SseLeagueExcite>(SseLeagueExciteHandler);
    replies.on<SseLeagueWarScoreList>(SseLeagueWarScoreListHandler);
    replies.on<SseLeagueWarLog>(SseLeagueWarLogHandler);
    replies.on<SseLeagueWarBoxList>(SseLeagueWarBoxListHandler);
    replies.on<SseLeagueWarBox>([](const SseLeagueWarBox& reply) {
        WindowManager::gi().hideWaiting();
        UnionData::gi().tell(SseLeagueWarBox::messageInfo.name, reply);
        showTip("分配成功");
    });
    replies.on<SseLeagueWarOpen>([](const SseLeagueWarOpen&) { WebManager::gi().unionWarLoad(); });
}
