/*
 * Shows either the members or the events of the league, one tab at a time, each filled by its own
 * server reply. Opening a tab first switches the visible parts and then asks for the data; the
 * reply handlers set up in the constructor do the drawing. Members are sorted by prestige, and a
 * tap on a row hands that member to the single ChooseItem, which picks its buttons by the two
 * posts and opens below the row. Event lines are split at their commas and turned into sentences.
 */
#include "scenes/union/UnionMember.h"

#include "app/GameData.h"
#include "commonUI/union/LogLine.h"
#include "commonUI/union/RowPanel.h"
#include "commonUI/union/rows.h"
#include "manager/WebManager.h"
#include "uiComponent/arrive.h"
#include "uiComponent/chooseTab.h"
#include "util/CommaFields.h"
#include "util/Dates.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "window/askToConfirm.h"
#include "window/social/SendMsgWindow.h"

using protocol::MemberInfo;

/// The buttons below a member: what the player's post lets him do with that one.
class ChooseItem : public RowPanel {
public:
    ChooseItem() : RowPanel("union_member_choose") { name = "ChooseItem"; }

    void setData(const MemberInfo& member) {
        // The frame has to be chosen first: act looks for each button in the panel as it is now,
        // and skips those that are absent.
        art().gotoFrame(panelFor(member));
        WebManager& web = WebManager::gi();
        // The handlers below run long after this call, so they hold their own copy of the uid and
        // not the reference to member.
        const std::string uid = member.uid;
        act("talkBtn", "留言", [to = Addressee{uid, member.name}] { openSendMsgWindow(to); });
        act("teamBtn", "阵容", [&web, uid] { web.callSceFriendInfo(uid); });
        ask("dissolveBtn", "解散", "主公，确定要解散您的联盟吗？", [&web] { web.dissolveUnion(); });
        ask("demotionBtn", "降职", "主公，确定要降职这位成员吗？",
            [&web, uid] { web.chageUnionMemberTitle(uid, UnionData::MEMBER); });
        ask("fireBtn", "开除", "主公，确定要开除这位成员吗？", [&web, uid] { web.unionKickMember(uid); });
        ask("chuanweiBtn", "传位", "主公，确定要把盟主的位置传给他吗？",
            [&web, uid] { web.demiseUnion(uid); });
        ask("promotionBtn", "升职", "主公，确定要提拔这位成员吗？",
            [&web, uid] { web.chageUnionMemberTitle(uid, UnionData::VICE_LEADER); });
        ask("quitBtn", "退出", "主公，您确定要离开联盟吗？", [&web] { web.quitUnion(); });
    }

private:
    /// The drawing has a frame for each pair of posts, named by the product of the player's post and a weight
    /// of the member's.
    static std::string panelFor(const MemberInfo& member) {
        const int own = UnionData::gi().myUnionTitle, other = member.pos;
        // The player's own row never reaches the product: a leader gets f3, anyone else f0.
        if (member.uid == GameData::uid) return own == UnionData::LEADER ? "f3" : "f0";
        // With posts from 1 to 3 the nine products all differ, so each pair has its own frame. For
        // example, own post 3 and other post 1 give 3 * 5 = f15, while own 2 and other 2 give 2 *
        // 4 = f8.
        constexpr int weights[] = {5, 4, 1};
        const auto known = [](int post) { return post >= UnionData::MEMBER && post <= UnionData::LEADER; };
        // The range check also guards the index: a post of 0 would read weights[-1]. Unknown posts
        // get f5, the frame of an ordinary member looking at another, 1 * 5.
        return known(own) && known(other) ? numbered("f", own * weights[other - 1]) : "f5";
    }

    /// Nothing where the present panel lacks the button.
    void act(std::string_view path, std::string_view label, Action action) {
        if (find(path)) button(path, Locales::Get(label), std::move(action));
    }

    void ask(std::string_view path, std::string_view label, std::string_view question, Action action) {
        // The question is kept as a view until the click, so its text must outlive the button; the
        // callers above pass literals. The action runs only through askToConfirm.
        act(path, label,
            [question, action = std::move(action)] { askToConfirm(Locales::Get(question), action); });
    }
};

namespace {

using Choose = std::function<void(View& row, const MemberInfo&)>;

constexpr std::string_view tabs[] = {"tab_member", "tab_event"};

class MemberItem : public View {
public:
    MemberItem() : View("union_member_item") { name = "MemberItem"; }

    void setData(const MemberInfo& member, const Choose& choose) {
        text("nameTxt", member.name);
        if (member.uid == GameData::uid) text("nameTxt").setColor(ownOnDark);
        text("titleTxt", UnionData::getMemberTitle(member.pos));
        text("levelTxt", member.level.get());
        text("rankTxt", member.rank.get());
        text("prestigeTxt", member.prestige.get());
        onRowTap(*this, [this, member, choose] { choose(*this, member); });
    }
};

std::string day(int time) {
    const std::tm at = localTime(time);
    return dateText(time) + " " + twoDigits(at.tm_hour) + ":" + twoDigits(at.tm_min);
}

/// Time, who, what, whom, his new post.
std::string eventWords(std::string_view line) {
    constexpr int postChanged = 3;
    // Indexed by the third field of the line. Entry 3 is empty because the key for a changed post
    // depends on the fifth field, so a new kind must keep its place in this order.
    static constexpr std::string_view words[] = {"UEApprove", "UEKick",     "UEDemise",
                                                 "",          "UERejected", "UELeave"};
    const CommaFields parts(line);
    const int kind = parts.number(2), post = parts.number(4);
    // A kind outside the table gives an empty string instead of a read past its end.
    if (kind < 0 || kind >= int(std::size(words))) return {};
    std::string_view key = words[kind];
    if (kind == postChanged) {
        if (post != UnionData::MEMBER && post != UnionData::VICE_LEADER) return {};
        // The new post alone tells the direction: becoming a plain member is a step down, becoming
        // vice leader a step up. A line with kind 3 and any other post gives an empty string.
        key = post == UnionData::MEMBER ? "UEPositionDown" : "UEPositionUp";
    }
    return Locales::Get(key, {{"v1", day(parts.number(0))}, {"v2", parts.text(1)}, {"v3", parts.text(3)}});
}

}  // namespace

UnionMember::UnionMember()
    : UnionScene("union_member", {"ground", "memberLayer._mask", "eventTxt"}),
      choices_(std::make_shared<ChooseItem>()) {
    constexpr std::string_view heads[] = {"成员", "职务", "等级", "征战排名", "声望"};
    for (size_t i = 0; i < std::size(heads); i++)
        text(numbered("memberLayer.title", i + 1), Locales::Get(heads[i]));
    tab("tab_member", Locales::Get("联盟成员"), [this] { openMembers(); });
    tab("tab_event", Locales::Get("联盟事件"), [this] { openEvents(); });
    homeButton("back");
    answer<protocol::SseLeagueInfo>([this](const auto& league) { setMemberLayer(league); });
    answer<protocol::SseLeagueEvent>([this](const auto& reply) { setEventLayer(reply.eventlist); });
}

void UnionMember::shown() {
    UnionScene::shown();
    openMembers();
}

void UnionMember::openMembers() {
    // Switches the view before asking, so the tab changes at once and the list follows with the
    // reply.
    open(false);
    UnionData::gi().loadMembers();
}

void UnionMember::openEvents() {
    open(true);
    WebManager::gi().getUnionEventInfo();
}

void UnionMember::open(bool events) {
    chooseTab(*this, tabs, events);
    show("memberLayer", !events);
    list("eventTxt").setVisible(events);
}

void UnionMember::setMemberLayer(const protocol::SseLeagueInfo& league) {
    // A copy, because the reply is const and the list is put in another order here.
    membersData_ = league.info->list;
    // Highest prestige first; equals keep the server's order. Prestige 50, 80, 50 becomes 80 and
    // then the two 50s as they came.
    std::ranges::stable_sort(membersData_, std::greater(),
                             [](const auto& one) { return one.prestige.get(); });
    makeMemberList();
    arriveInTurn(list("memberLayer._mask").getNode());
}

void UnionMember::makeMemberList() {
    const Choose choose = [this](View& row, const MemberInfo& member) {
        // One panel serves every row, so it takes the new member before it moves below the tapped
        // row.
        choices_->setData(member);
        choices_->openBelow(list("memberLayer._mask"), row);
    };
    grid("memberLayer._mask").first = int(membersData_.size());
    list<MemberItem>("memberLayer._mask", membersData_, choose);
}

void UnionMember::setEventLayer(const std::vector<std::string>& events) {
    std::vector<std::string> lines;
    // A line that cannot be worded still adds an empty string, so there are as many entries here
    // as events.
    for (const std::string& line : events) lines.push_back(eventWords(line));
    showLog(*this, "eventTxt", std::move(lines));
}
