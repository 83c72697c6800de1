#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/Face.h"
#include "module/UnionData.h"
#include "net/PkgMap.h"
#include "util/showTip.h"

using namespace protocol;

namespace {

/// Lowers the overlay, keeps what `store` takes, and tells the screen that waits.
template <class Reply, class F>
void answer(PkgMap& replies, F store) {
    replies.on<Reply>([store](const Reply& reply) {
        WindowManager::gi().hideWaiting();
        store(reply);
        UnionData::gi().tell(Reply::messageInfo.name, reply);
    });
}

template <class... Replies>
void passOn(PkgMap& replies) {
    (answer<Replies>(replies, [](const Replies&) {}), ...);
}

void keepLeague(const SseLeagueLoad& reply) {
    UnionData::gi().myUnionId = reply.leagueid;
    UnionData::gi().myUnionTitle = reply.leaguepos;
}

void keepLeagues(const SseLeagueList& reply) {
    UnionData::gi().joindatas = reply.list;
    UnionData::gi().joindataPage = reply.page;
}

void SseLeagueInfoHandler(const SseLeagueInfo& reply) {
    if (UnionData::gi().SseLeagueInfoType == UnionData::WINDOW && reply.info.has())
        Face::gi().leagueDetails(reply.info);
}

/// The overlay stays until they have come.
void reloadMembers() {
    UnionData::gi().SseLeagueInfoType = UnionData::MEMBERS;
    WebManager::gi().getAUnionInfo(UnionData::gi().myUnionId);
}

void leave() {
    WindowManager::gi().hideWaiting();
    UnionData::gi().myUnionId = -1;
    Face::gi().league(false);
}

}  // namespace

void registerUnionHandlers(PkgMap& replies) {
    replies.on<SseLeagueCreate>([](const SseLeagueCreate&) {
        WindowManager::gi().hideWaiting();
        Face::gi().league(true);
        showTip("创建联盟成功！");
    });
    answer<SseLeagueLoad>(replies, keepLeague);
    answer<SseLeagueList>(replies, keepLeagues);
    answer<SseLeagueInfo>(replies, SseLeagueInfoHandler);
    answer<SseLeagueApplyList>(
        replies, [](const SseLeagueApplyList& reply) { UnionData::gi().setApplications(reply.applylist); });
    answer<SseLeagueNotice>(replies, [](const SseLeagueNotice&) { showTip("修改公告成功！"); });
    passOn<SseLeagueApply, SseLeagueApplyApprove, SseLeagueEvent, SseLeagueDonLoad, SseLeagueDonList,
           SsePrestigeRank, SseLeagueRank>(replies);

    replies.on<SseLeagueKick>([](const SseLeagueKick&) { reloadMembers(); });
    replies.on<SseLeaguePosition>([](const SseLeaguePosition&) { reloadMembers(); });
    replies.on<SseLeagueDemise>([](const SseLeagueDemise&) {
        UnionData::gi().myUnionTitle = UnionData::MEMBER;
        reloadMembers();
    });
    replies.on<SseLeagueLeave>([](const SseLeagueLeave&) { leave(); });
    replies.on<SseLeagueDismiss>([](const SseLeagueDismiss&) { leave(); });
    replies.on<SseLeagueDonation>([](const SseLeagueDonation&) { WebManager::gi().getUnionDonateInfo(); });
    // The login asks for it too, behind other requests: only its screen lowers the overlay.
    replies.on<SseOffice>([](const SseOffice& reply) {
        UnionData::gi().officialLv = reply.officelv;
        UnionData::gi().tell(SseOffice::messageInfo.name, reply);
    });
}
