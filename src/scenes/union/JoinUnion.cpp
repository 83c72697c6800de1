#include "scenes/union/JoinUnion.h"

#include "manager/WebManager.h"
#include "uiComponent/arrive.h"
#include "util/Locales.h"

namespace {

using Decide = std::function<void(const std::string& uid, bool approve)>;

class ApplicationRow : public View {
public:
    ApplicationRow() : View("joinpanel") { name = "ApplicationRow"; }

    void setData(const protocol::ApplyInfo& one, const Decide& decide) {
        text("_name", one.name);
        text("lv", one.level.get());
        text("rank", one.rank.get());
        button("pizhui", Locales::Get("批准"), [decide, uid = one.uid] { decide(uid, true); });
        button("jujue", Locales::Get("拒绝"), [decide, uid = one.uid] { decide(uid, false); });
    }
};

constexpr UnionTabs tabs{"lvsort", "ranksort"};

}  // namespace

JoinUnion::JoinUnion() : UnionScene("joinunion") {
    text("join", Locales::Get("申请"));
    text("txt1", Locales::Get("申请主公"));
    text("txt2", Locales::Get("等级"));
    text("txt3", Locales::Get("征战排名"));
    tab("lvsort", Locales::Get("等级排序"), [this] { sort(false); });
    tab("ranksort", Locales::Get("征战排序"), [this] { sort(true); });
    homeButton("_ret");
    answer<protocol::SseLeagueApplyApprove>([this](const auto&) { decided(); });
}

void JoinUnion::shown() {
    UnionScene::shown();
    sort(false);
    arriveInTurn(list("_mask").getNode());
}

void JoinUnion::sort(bool byRank) {
    tabs.choose(*this, byRank);
    auto& people = UnionData::gi().applications;
    if (byRank)
        std::ranges::stable_sort(people, {}, [](const auto& one) { return one.rank.get(); });
    else
        std::ranges::stable_sort(people, std::greater(), [](const auto& one) { return one.level.get(); });
    build();
}

void JoinUnion::decide(const std::string& uid, bool approve) {
    asked_ = uid;
    WebManager::gi().unionApplyApprove(uid, approve);
}

void JoinUnion::decided() {
    auto left = UnionData::gi().applications;
    std::erase_if(left, [this](const auto& one) { return one.uid == asked_; });
    UnionData::gi().setApplications(std::move(left));
    const double place = list("_mask").getNode().y();
    build();
    list("_mask").setPosition(0, place);
    list("_mask").checkPosition();
}

void JoinUnion::build() {
    const auto& people = UnionData::gi().applications;
    show("nobody", people.empty());
    grid("_mask").first = int(people.size());
    list<ApplicationRow>("_mask", people,
                         Decide([this](const std::string& uid, bool approve) { decide(uid, approve); }));
}
