/*
 * Brings the league war's replies into UnionData, and its fights on to BattleData.
 * SseLeagueWarHandler is the centre: it stores the counts and waits for a tax or a fight, then
 * shows a battle, bare drops or the tax result. The other handlers store their reply, hand it on
 * through UnionData's pass, or open a window for it. Except for the war-open reply, which only
 * asks for a fresh load, they first hide the waiting sign put up for the request.
 */
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/BattleData.h"
#include "module/MissionData.h"
#include "module/UnionData.h"
#include "net/PkgMap.h"
#include "net/league_war.h"
#include "util/showTip.h"
#include "window/union/SiegeWindows.h"
#include "window/union/UnionFightInfo.h"
#include "window/union/WindowEnd.h"

using namespace protocol;

namespace {

/// A tax comes first, in two entries: silver and the league's score.
constexpr size_t taxEntries = 2;

BattleData::Terms dropsOf(const SseLeagueWar& reply) {
    BattleData::Terms terms;
    // For a tax the two leading entries are skipped, as keepTax reads them: of 5 entries 3 become
    // drops, and of 2 none. Other types start at 0. Comparing with the size also covers a list
    // shorter than the skipped part.
    for (size_t i = reply.type == UnionData::TAX ? taxEntries : 0; i < reply.drop.size(); i++) {
        terms.dropItem.push_back(reply.drop[i].itemid);
        terms.dropCount.push_back(reply.drop[i].itemcnt);
    }
    return terms;
}

/// After a fight for a tax: a failure is told over its drops, a success after them.
void tellTax() {
    // No silver counts as a failed tax. This reads taxObj, so keepTax must have run for the same
    // reply.
    if (UnionData::gi().taxObj.silvercount == 0) return openTaxtionResult(false);
    // A success waits twice: first until the open windows are gone, then until the fight is over.
    WindowManager::gi().afterWindows([] { BattleData::gi().afterFight([] { openTaxtionResult(true); }); });
}

void keepTax(const SseLeagueWar& reply) {
    // An entry that was not sent counts as 0, so a reply with no drops yields no silver and no
    // score.
    const auto count = [&reply](size_t i) { return i < reply.drop.size() ? int(reply.drop[i].itemcnt) : 0; };
    UnionData& league = UnionData::gi();
    league.taxObj = {count(0), count(1)};
    // Taxes have their own count and wait, count2 and cd2; fights use count1 and cd1 in keepFight.
    league.count2 = reply.remaincount;
    league.cd2 = Wait(reply.cd);
}

void keepFight(const SseLeagueWar& reply) {
    UnionData& league = UnionData::gi();
    league.cd1 = Wait(reply.cd);
    // A fight against bandits leaves count1 alone and adds its stars to the league instead: with 4
    // held and a result of 3 the league has 7. Without a battle result the stars stay as they
    // were.
    if (reply.type != UnionData::BANDITS)
        league.count1 = reply.remaincount;
    else if (reply.battle.has() && reply.battle->result.has())
        league.star += int(reply.battle->result->star);
}

void SseLeagueWarHandler(const SseLeagueWar& reply) {
    WindowManager::gi().hideWaiting();
    UnionData& league = UnionData::gi();
    // Stored before the rest, so that what follows the battle can tell which kind of fight it was.
    league.type = reply.type;
    if (reply.type == UnionData::TAX)
        keepTax(reply);
    else
        keepFight(reply);
    BattleData::Terms terms = dropsOf(reply);
    terms.roles = reply.arrangerole;
    // Only a fought tax uses this hook; BattleData gets it with the terms and calls it at the end.
    if (reply.type == UnionData::TAX) terms.atEnd = tellTax;
    // With a battle the drops travel inside the terms and are shown with it. Without one they are
    // shown directly, and an empty list shows nothing.
    if (reply.battle.has())
        BattleData::gi().setBattleReport(*reply.battle, std::move(terms));
    else if (!terms.dropItem.empty())
        MissionData::gi().showDropItem(terms.dropItem, terms.dropCount);
    // With no battle there is no end to hook into, so the result of a peaceful tax opens right
    // away.
    if (reply.type == UnionData::TAX && !reply.battle.has()) openTaxtionResult(true);
}

void SseLeagueWarLoadHandler(const SseLeagueWarLoad& reply) {
    WindowManager::gi().hideWaiting();
    UnionData::gi().setWar(reply);
}

void SseLeagueWarOpenHandler(const SseLeagueWarOpen&) { WebManager::gi().unionWarLoad(); }

void SseLeagueWarBroadCastHandler(const SseLeagueWarBroadCast& reply) {
    WindowManager::gi().hideWaiting();
    UnionData::gi().warBroadCast(reply);
}

void SseLeagueTDHandler(const SseLeagueTD& reply) {
    WindowManager::gi().hideWaiting();
    UnionData::gi().setGarrisonInfo(reply);
    // Stored first, so that whoever receives the reply through pass finds the garrison already
    // updated.
    UnionData::gi().pass(reply);
}

void SseLeagueBuffHandler(const SseLeagueBuff& reply) {
    WindowManager::gi().hideWaiting();
    UnionData::gi().setBuff(reply.bufflist, reply.excitevalue);
}

void SseLeagueExciteHandler(const SseLeagueExcite& reply) {
    WindowManager::gi().hideWaiting();
    UnionData& league = UnionData::gi();
    // The reply brings only the new excitement, so the present buff list is passed back in to keep
    // it.
    league.setBuff(league.buffList, reply.excitevalue);
    league.pass(reply);
}

void SseLeagueWarScoreListHandler(const SseLeagueWarScoreList& reply) {
    WindowManager::gi().hideWaiting();
    // Final scores open the closing window with the list itself and stop here; they are not passed
    // on.
    if (reply.type == UnionData::FINAL_SCORES) return openWindowEnd(reply.list);
    // The window is opened before the reply is passed on, so that it can be there to receive it.
    openUnionFightInfo();
    UnionData::gi().pass(reply);
}

void SseLeagueWarLogHandler(const SseLeagueWarLog& reply) {
    WindowManager::gi().hideWaiting();
    // Only the war log needs this window; other log types go to whatever is already open.
    if (reply.type == UnionData::WAR_LOG) openUnionFightInfo();
    UnionData::gi().pass(reply);
}

void SseLeagueWarBoxListHandler(const SseLeagueWarBoxList& reply) {
    WindowManager::gi().hideWaiting();
    UnionData::gi().pass(reply);
}

void SseLeagueWarBoxHandler(const SseLeagueWarBox& reply) {
    WindowManager::gi().hideWaiting();
    UnionData::gi().pass(reply);
    // Shown after the reply has been passed on, as the plain confirmation that the box was
    // assigned.
    showTip("分配成功");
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
    replies.on<SseLeagueWarBox>(SseLeagueWarBoxHandler);
    replies.on<SseLeagueWarOpen>(SseLeagueWarOpenHandler);
}
