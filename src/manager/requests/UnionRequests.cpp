/*
 * Sends the requests for running a union: founding, searching, joining, donating, offices, members
 * and rankings. Each method fills one message and returns at once, without a result. Whether the
 * player has the right to do it is not checked here, and neither are names or amounts.
 */
#include "manager/WebManager.h"
#include "net/league.h"

using namespace protocol;

void WebManager::createUnion(std::string_view name) {
    sendRequest(SceLeagueCreate{.name = std::string(name)});
}

void WebManager::getMyUnionInfo() { sendRequest(SceLeagueLoad{}); }

void WebManager::requestUnionJoinInfo(int page) { sendRequest(SceLeagueList{.page = page}); }

void WebManager::searchUnion(std::string_view key) { sendRequest(SceLeagueSearch{.key = key}); }

void WebManager::joinAUnion(int leagueId, bool cancel) {
    // Applying and withdrawing share one message; cancel set to true takes the application for the
    // same union back.
    sendRequest(SceLeagueApply{.leagueid = leagueId, .cancel = cancel});
}

void WebManager::getAUnionInfo(int leagueId) { sendRequest(SceLeagueInfo{.leagueid = leagueId}); }

void WebManager::changeUnionNotice(std::string_view notice) {
    sendRequest(SceLeagueNotice{.notice = notice});
}

void WebManager::unionDonate(int kind, int amount) {
    // Both values are plain ints: kind says what is given, amount how much of it.
    sendRequest(SceLeagueDonation{.type = kind, .count = amount});
}

void WebManager::getUnionDonateInfo() { sendRequest(SceLeagueDonLoad{}); }

void WebManager::getUnionDonateRankInfo() { sendRequest(SceLeagueDonList{}); }

void WebManager::dissolveUnion() { sendRequest(SceLeagueDismiss{}); }

void WebManager::demiseUnion(std::string_view userId) { sendRequest(SceLeagueDemise{.uid = userId}); }

void WebManager::chageUnionMemberTitle(std::string_view userId, int post) {
    // The post is the new one, sent as a bare number together with the member's id.
    sendRequest(SceLeaguePosition{.uid = userId, .newpos = post});
}

void WebManager::quitUnion() { sendRequest(SceLeagueLeave{}); }

void WebManager::unionKickMember(std::string_view userId) { sendRequest(SceLeagueKick{.uid = userId}); }

void WebManager::getUnionEventInfo() { sendRequest(SceLeagueEvent{}); }

void WebManager::unionApplyList() { sendRequest(SceLeagueApplyList{}); }

void WebManager::unionApplyApprove(std::string_view userId, int answer) {
    // The answer to an application is a number, not a bool, and is passed on unchanged.
    sendRequest(SceLeagueApplyApprove{.uid = userId, .ret = answer});
}

void WebManager::prestigeRank() { sendRequest(ScePrestigeRank{}); }

void WebManager::unionRank() { sendRequest(SceLeagueRank{}); }

// The only request here that lets the caller choose whether to wait.
void WebManager::unionOfficial(bool noWait) { sendRequest(SceOffice{}, noWait); }
