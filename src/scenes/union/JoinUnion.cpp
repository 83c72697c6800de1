/*
 * Lists the applicants to a league, sorted by level or by rank, each with buttons to accept or
 * refuse. A decision goes to UnionData, and the APPLICATIONS event rebuilds the list at the place
 * where it stood.
 */
#include "scenes/union/JoinUnion.h"

#include "uiComponent/arrive.h"
#include "uiComponent/chooseTab.h"
#include "util/Locales.h"

namespace {

class ApplicationRow : public View {
public:
    ApplicationRow() : View("joinpanel") { name = "ApplicationRow"; }

    void setData(const protocol::ApplyInfo& one) {
        text("_name", one.name);
        text("lv", one.level.get());
        text("rank", one.rank.get());
        button("pizhui", Locales::Get("批准"), [uid = one.uid] { UnionData::gi().decide(uid, true); });
        button("jujue", Locales::Get("拒绝"), [uid = one.uid] { UnionData::gi().decide(uid, false); });
    }
};

constexpr std::string_view tabs[] = {"lvsort", "ranksort"};

}  // namespace

JoinUnion::JoinUnion() : UnionScene("joinunion") {
    text("join", Locales::Get("申请"));
    text("txt1", Locales::Get("申请主公"));
    text("txt2", Locales::Get("等级"));
    text("txt3", Locales::Get("征战排名"));
    tab("lvsort", Locales::Get("等级排序"), [this] { sort(false); });
    tab("ranksort", Locales::Get("征战排序"), [this] { sort(true); });
    homeButton("_ret");
    list("_mask").sayWhenEmpty(Locales::Get("暂时没有人申请加入"));
    on(UnionData::gi(), UnionData::APPLICATIONS, [this] {
        if (!onStage()) return;
        // Read before build() fills the list anew, so that it does not jump after a decision.
        kept_ = list("_mask").getNode().y();
        build();
    });
}

void JoinUnion::shown() {
    UnionScene::shown();
    sort(false);
    arriveInTurn(list("_mask").getNode());
}

void JoinUnion::sort(bool byRank) {
    // byRank serves as the index into `tabs`: false is the level tab, true the rank tab.
    chooseTab(*this, tabs, byRank);
    byRank_ = byRank;
    build();
}

void JoinUnion::build() {
    auto people = UnionData::gi().applications();
    std::ranges::stable_sort(people, {}, [this](const protocol::ApplyInfo& one) {
        // Levels are negated to put the highest first: 30 and 12 become -30 and -12. Ranks ascend,
        // so rank 1 comes before rank 2; equal keys keep their order.
        return byRank_ ? std::int64_t(one.rank) : -std::int64_t(one.level);
    });
    grid("_mask").first = int(people.size());
    ScrollContainer& rows = list<ApplicationRow>("_mask", std::move(people));
    rows.setPosition(0, kept_);
    rows.checkPosition();
}
