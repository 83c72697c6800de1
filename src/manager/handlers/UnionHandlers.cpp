/*
 * Takes the server's league replies and carries them to the player's screen. Most handlers lower
 * the waiting overlay first, then store the reply in `UnionData`, hand it on through
 * `UnionData::pass`, or change what `Face` shows. A few ask for fresh data instead and leave the
 * overlay up. `registerUnionHandlers` ties each reply type to its handler.
 */
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/Face.h"
#include "module/UnionData.h"
#include "net/PkgMap.h"
#include "util/showTip.h"

using namespace protocol;

namespace {

// For replies of which nothing is kept here: any type that `UnionData::pass` accepts will do, and
// the overlay is down before the reply goes on.
template <class Reply>
void passOn(const Reply& reply) {
    WindowManager::gi().hideWaiting();
    UnionData::gi().pass(reply);
}

// Shared by leaving and dismissing, which end alike for this player: -1 takes the place of the
// league's id, and `Face` is told that there is no league.
void leave() {
    WindowManager::gi().hideWaiting();
    UnionData::gi().myUnionId = -1;
    Face::gi().league(false);
}

void SseLeagueCreateHandler(const SseLeagueCreate&) {
    WindowManager::gi().hideWaiting();
    Face::gi().league(true);
    showTip("创建联盟成功！");
}

void SseLeagueLoadHandler(const SseLeagueLoad& reply) {
    WindowManager::gi().hideWaiting();
    UnionData::gi().setMyUnion(reply);
}

void SseLeagueListHandler(const SseLeagueList& reply) {
    WindowManager::gi().hideWaiting();
    UnionData::gi().setJoinDatas(reply.list, reply.page);
}

void SseLeagueApplyHandler(const SseLeagueApply& reply) {
    WindowManager::gi().hideWaiting();
    UnionData::gi().joinRequested(reply);
}

// The reply doesn't say who asked, so `SseLeagueInfoType`, kept in `UnionData`, decides: MEMBERS
// sends it on through `pass`, WINDOW opens the details, but only if the reply carries an info.
// With any other value just the overlay goes.
void SseLeagueInfoHandler(const SseLeagueInfo& reply) {
    WindowManager::gi().hideWaiting();
    const UnionData& league = UnionData::gi();
    if (league.SseLeagueInfoType == UnionData::MEMBERS) league.pass(reply);
    if (league.SseLeagueInfoType == UnionData::WINDOW && reply.info.has())
        Face::gi().leagueDetails(reply.info);
}

void SseApplyListHandler(const SseLeagueApplyList& reply) {
    WindowManager::gi().hideWaiting();
    UnionData::gi().setApplications(reply.applylist);
}

// Nothing of the reply is read: `reduseArray` takes no argument and has to work from what
// `UnionData` already holds.
void SseApplyApproveHandler(const SseLeagueApplyApprove&) {
    WindowManager::gi().hideWaiting();
    UnionData::gi().reduseArray();
}

void SseLeagueNoticeHandler(const SseLeagueNotice&) {
    WindowManager::gi().hideWaiting();
    UnionData::gi().noticeChanged();
    showTip("修改公告成功！");
}

void SseLeagueLeaveHandler(const SseLeagueLeave&) { leave(); }

void SseLeagueDismissHandler(const SseLeagueDismiss&) { leave(); }

void SseLeagueEventHandler(const SseLeagueEvent& reply) { passOn(reply); }

void SseLeagueDonLoadHandler(const SseLeagueDonLoad& reply) { passOn(reply); }

void SseLeagueDonListHandler(const SseLeagueDonList& reply) { passOn(reply); }

void SsePrestigeRankHandler(const SsePrestigeRank& reply) { passOn(reply); }

void SseLeagueRankHandler(const SseLeagueRank& reply) { passOn(reply); }

/// The login asks for it too, behind other requests: only its screen lowers the overlay.
void SseOfficeHandler(const SseOffice& reply) {
    // Stored before the reply is passed on, so that whoever receives it already finds the new
    // level in `UnionData`.
    UnionData::gi().officialLv = reply.officelv;
    UnionData::gi().pass(reply);
}

// ---- The overlay stays until what these ask for has come ----

void SseLeagueKickHandler(const SseLeagueKick&) { UnionData::gi().loadMembers(); }

void SseLeaguePositionHandler(const SseLeaguePosition&) { UnionData::gi().loadMembers(); }

// The own title falls to MEMBER at once, before the members are asked for, so nothing that reads
// it while the answer is under way finds the old one.
void SseLeagueDemiseHandler(const SseLeagueDemise&) {
    UnionData::gi().myUnionTitle = UnionData::MEMBER;
    UnionData::gi().loadMembers();
}

void SseLeagueDonationHandler(const SseLeagueDonation&) { WebManager::gi().getUnionDonateInfo(); }

}  // namespace

// The handlers are local to this source, so a new one is reached only once it has its own line
// here.
void registerUnionHandlers(PkgMap& replies) {
    replies.on<SseLeagueCreate>(SseLeagueCreateHandler);
    replies.on<SseLeagueLoad>(SseLeagueLoadHandler);
    replies.on<SseLeagueList>(SseLeagueListHandler);
    replies.on<SseLeagueApply>(SseLeagueApplyHandler);
    replies.on<SseLeagueInfo>(SseLeagueInfoHandler);
    replies.on<SseLeagueApplyList>(SseApplyListHandler);
    replies.on<SseLeagueApplyApprove>(SseApplyApproveHandler);
    replies.on<SseLeagueNotice>(SseLeagueNoticeHandler);
    replies.on<SseLeagueLeave>(SseLeagueLeaveHandler);
    replies.on<SseLeagueDismiss>(SseLeagueDismissHandler);
    replies.on<SseLeagueEvent>(SseLeagueEventHandler);
    replies.on<SseLeagueDonLoad>(SseLeagueDonLoadHandler);
    replies.on<SseLeagueDonList>(SseLeagueDonListHandler);
    replies.on<SsePrestigeRank>(SsePrestigeRankHandler);
    replies.on<SseLeagueRank>(SseLeagueRankHandler);
    replies.on<SseOffice>(SseOfficeHandler);
    replies.on<SseLeagueKick>(SseLeagueKickHandler);
    replies.on<SseLeaguePosition>(SseLeaguePositionHandler);
    replies.on<SseLeagueDemise>(SseLeagueDemiseHandler);
    replies.on<SseLeagueDonation>(SseLeagueDonationHandler);
}
