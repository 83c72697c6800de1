#include "module/UnionData.h"

#include "manager/WebManager.h"
#include "module/Face.h"
#include "util/ConfigData.h"
#include "util/Lists.h"
#include "util/Locales.h"

using namespace protocol;

namespace {

const TableRow& rowOf(std::string_view table, int level) {
    static const TableRow none;
    for (const auto& [id, row] : ConfigData::table(table).getData())
        if (row.number("Level") == level) return row;
    return none;
}

/// A wish that is sent again waits only once: its first answer has not come.
template <class Wish>
void noteSent(std::deque<Wish>& wishes, const Wish& wish) {
    std::erase(wishes, wish);
    wishes.push_back(wish);
}

template <class Wish>
std::optional<Wish> takeOldest(std::deque<Wish>& wishes) {
    if (wishes.empty()) return {};
    Wish oldest = std::move(wishes.front());
    wishes.pop_front();
    return oldest;
}

}  // namespace

UnionData& UnionData::gi() {
    static auto& data = *new UnionData;
    return data;
}

UnionData::UnionData() {
    await<SseLeagueNotice>(sentNotices_);
    await<SseLeagueApplyApprove>(sentDecisions_);
    await<SseLeagueApply>(sentApplications_);
}

/// A refusal answers the oldest wish, and a new line none of them. After a time-out they may yet be answered,
/// until the server tells anew of what they concern.
template <class Reply, class Wish>
void UnionData::await(std::deque<Wish>& wishes) {
    WebManager& web = WebManager::gi();
    web.on(WebManager::REQUEST_FAILED, *this, [&wishes](const rt::ParamEvent& event) {
        if (event.get<RequestFailure>()->type == Reply::packetType) takeOldest(wishes);
    });
    web.on(WebManager::LOGIN_COMPLETE, *this, [&wishes] { wishes.clear(); });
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
    noteSent(sentNotices_, words);
    WebManager::gi().changeUnionNotice(words);
}

void UnionData::noticeChanged() {
    if (const auto words = takeOldest(sentNotices_)) myUnion_.leaguenotice = *words;
}

void UnionData::setApplications(std::vector<ApplyInfo> list) {
    sentDecisions_.clear();
    applications_ = std::move(list);
    tell(APPLICATIONS);
}

void UnionData::decide(const std::string& uid, bool approve) {
    noteSent(sentDecisions_, uid);
    WebManager::gi().unionApplyApprove(uid, approve);
}

void UnionData::reduseArray() {
    const auto uid = takeOldest(sentDecisions_);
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
    const bool cancel = hasApplied(leagueId);
    noteSent(sentApplications_, {leagueId, cancel});
    WebManager::gi().joinAUnion(leagueId, cancel);
}

void UnionData::joinRequested() {
    const auto sent = takeOldest(sentApplications_);
    if (!sent) return;
    if (LeagueInfo* league = firstWith(joindatas_, &LeagueInfo::leagueid, sent->leagueId))
        league->hasapply = !sent->cancel;
    tell(REQUESTEDJOIN);
}

void UnionData::loadMembers() {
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
    return std::to_string(count) + (most ? "/" + std::to_string(most) : "");
}

std::vector<const TableRow*> UnionData::getUnionOfficial() {
    std::vector<const TableRow*> rows = ConfigData::table(ConfigData::OFFICIAL).sorted();
    std::ranges::stable_sort(rows, {}, [](const TableRow* row) { return row->number("Level"); });
    return rows;
}

const TableRow& UnionData::getOfficial(int office) { return rowOf(ConfigData::OFFICIAL, office); }

std::string UnionData::getMemberTitle(int post) {
    static constexpr std::string_view titles[] = {"成员", "普通成员", "副盟主", "盟主"};
    return Locales::Get(titles[post > 0 && post < 4 ? post : 0]);
}
