/*
 * Keeps the player's league, its applicants and the leagues open to him, and settles the server's
 * replies against the requests they answer. A request first records its wish in an `Unanswered`
 * queue and then goes out through `WebManager`; the kept data changes when a reply takes that wish
 * out again. A freshly loaded league, applicant list or league list empties its own queue, since
 * it replaces what the pending answers would have changed. Where an event is told, the data is
 * already in place.
 */
#include "module/UnionData.h"

#include "manager/WebManager.h"
#include "module/Face.h"
#include "util/ConfigData.h"
#include "util/Lists.h"
#include "util/Locales.h"

using namespace protocol;

namespace {

// Searches by the Level column, not by row id, so a call walks the table up to the first match.
// The fallback is static because a reference is returned.
const TableRow& rowOf(std::string_view table, int level) {
    static const TableRow none;
    for (const auto& [id, row] : ConfigData::table(table).getData())
        if (row.number("Level") == level) return row;
    return none;
}

}  // namespace

// Never deleted, so the handlers registered by `await` can keep references to its queues.
UnionData& UnionData::gi() {
    static auto& data = *new UnionData;
    return data;
}

UnionData::UnionData() {
    await<SseLeagueNotice>(sentNotices_);
    await<SseLeagueApplyApprove>(sentDecisions_);
    await<SseLeagueApply>(sentApplications_);
}

/// The answers may come until the server tells anew of what they concern, but not after a new login.
template <class Reply, class Wish>
void UnionData::await(Unanswered<Wish>& sent) {
    WebManager& web = WebManager::gi();
    web.on(WebManager::REQUEST_FAILED, *this, [&sent](const rt::ParamEvent& event) {
        const int type = event.get<RequestFailure>()->type;
        // A refused request uses up its wish; otherwise the next success would be credited to it.
        // Type 0 fits no single request, so each queue keeps its wishes and marks them late.
        if (type == Reply::packetType) sent.take();
        if (type == 0) sent.timedOut();
    });
    web.on(WebManager::LOGIN_COMPLETE, *this, [&sent] { sent.clear(); });
}

// ---- His league ----

void UnionData::onUnionIcon() const { Face::gi().league(myUnionId >= 0); }

void UnionData::setMyUnion(const SseLeagueLoad& league) {
    sentNotices_.clear();
    myUnion_ = league;
    myUnionId = league.leagueid;
    myUnionTitle = league.leaguepos;
    tell(LOADUNIONINFO);
}

void UnionData::changeNotice(const std::string& words) {
    sentNotices_.add(words);
    WebManager::gi().changeUnionNotice(words);
}

// The reply brings no text, so the words come from the queue. With nothing waiting, the notice
// stays as it is.
void UnionData::noticeChanged() {
    if (const auto words = sentNotices_.take()) myUnion_.leaguenotice = *words;
}

void UnionData::setApplications(std::vector<ApplyInfo> list) {
    sentDecisions_.clear();
    applications_ = std::move(list);
    tell(APPLICATIONS);
}

void UnionData::decide(const std::string& uid, bool approve) {
    sentDecisions_.add(uid);
    WebManager::gi().unionApplyApprove(uid, approve);
}

void UnionData::reduseArray() {
    // If "a" timed out and "b" was sent after it, this answer may belong to either. Removing one
    // by guess could hide an applicant who is still undecided, so the whole list is asked for
    // again.
    if (sentDecisions_.unclear()) {
        // Either may have been carried out.
        sentDecisions_.clear();
        return WebManager::gi().unionApplyList();
    }
    const auto uid = sentDecisions_.take();
    if (!uid) return;
    std::erase_if(applications_, [&uid](const ApplyInfo& one) { return one.uid == *uid; });
    tell(APPLICATIONS);
}

// ---- Other leagues ----

void UnionData::setJoinDatas(std::vector<LeagueInfo> list, int page) {
    sentApplications_.clear();
    joindatas_ = std::move(list);
    joindataPage = page;
    tell(CHANGEUNIONJOINDATA);
}

bool UnionData::hasApplied(int leagueId) const {
    const LeagueInfo* league = firstWith(joindatas_, &LeagueInfo::leagueid, leagueId);
    return league && league->hasapply;
}

void UnionData::requestJoin(int leagueId) {
    // Whether this applies or withdraws is fixed at sending, because `hasapply` does not change
    // until an answer comes. A second call before that repeats the same wish, which still waits
    // once.
    const bool cancel = hasApplied(leagueId);
    sentApplications_.add({leagueId, cancel});
    WebManager::gi().joinAUnion(leagueId, cancel);
}

void UnionData::joinRequested(const SseLeagueApply& reply) {
    const auto named = [&reply](const Application& one) { return one.leagueId == reply.leagueid; };
    // A reply that names its league settles that league's wish, even a late one; a nameless reply
    // goes by the order of sending.
    const auto sent = reply.leagueid.has() ? sentApplications_.takeIf(named) : sentApplications_.take();
    if (!sent) return;
    if (LeagueInfo* league = firstWith(joindatas_, &LeagueInfo::leagueid, sent->leagueId))
        league->hasapply = !sent->cancel;
    tell(REQUESTEDJOIN);
}

void UnionData::loadMembers() {
    // `lookAt` sends the same kind of request, so the place is noted beforehand; the later call
    // decides for a reply still on its way.
    SseLeagueInfoType = MEMBERS;
    WebManager::gi().getAUnionInfo(myUnionId);
}

void UnionData::lookAt(int leagueId) {
    SseLeagueInfoType = WINDOW;
    WebManager::gi().getAUnionInfo(leagueId);
}

// ---- Tables ----

const TableRow& UnionData::getUnionTXT(int level) { return rowOf(ConfigData::ALLIANCE, level); }

std::string UnionData::members(int count, int level) {
    const int most = getMaxMember(level);
    // A limit of 0 is left out: "12" instead of "12/26".
    return std::to_string(count) + (most ? "/" + std::to_string(most) : "");
}

std::vector<const TableRow*> UnionData::getUnionOfficial() {
    std::vector<const TableRow*> rows = ConfigData::table(ConfigData::OFFICIAL).sorted();
    // Stable, so offices of equal Level keep the order that `sorted()` gave them.
    std::ranges::stable_sort(rows, {}, [](const TableRow* row) { return row->number("Level"); });
    return rows;
}

const TableRow& UnionData::getOfficial(int office) { return rowOf(ConfigData::OFFICIAL, office); }

std::string UnionData::getMemberTitle(int post) {
    static constexpr std::string_view titles[] = {"成员", "普通成员", "副盟主", "盟主"};
    // Posts outside 1 to 3 use the first title, so -1 or 4 cannot index past the array.
    return Locales::Get(titles[post > 0 && post < 4 ? post : 0]);
}
