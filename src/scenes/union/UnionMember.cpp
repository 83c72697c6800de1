#include "scenes/union/UnionMember.h"

#include "app/GameData.h"
#include "commonUI/union/LogLine.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "uiComponent/arrive.h"
#include "util/CommaFields.h"
#include "util/Dates.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "window/social/SendMsgWindow.h"

namespace {

using protocol::MemberInfo;
using Choose = std::function<void(rt::Node& row, const MemberInfo&)>;

constexpr rt::Color ownColor = rt::Color::rgb(0xff5a48);
constexpr UnionTabs tabs{"tab_member", "tab_event"};

class MemberItem : public View {
public:
    MemberItem() : View("union_member_item") { name = "MemberItem"; }

    void setData(const MemberInfo& member, const Choose& choose) {
        text("nameTxt", member.name);
        if (member.uid == GameData::uid) text("nameTxt").setColor(ownColor);
        text("titleTxt", UnionData::getMemberTitle(member.pos));
        text("levelTxt", member.level.get());
        text("rankTxt", member.rank.get());
        text("prestigeTxt", member.prestige.get());
        tap("body", [this, member, choose] {
            if (!UIManager::gi().dragMode) choose(*this, member);
        });
    }
};

/// The buttons below a member: what the player's post lets him do with that one.
class ChooseItem : public View {
public:
    ChooseItem() : View("union_member_choose") { name = "ChooseItem"; }

    void setData(const MemberInfo& member) {
        art().gotoFrame(panelFor(member));
        WebManager& web = WebManager::gi();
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
    static std::string_view panelFor(const MemberInfo& member) {
        const int own = UnionData::gi().myUnionTitle;
        if (member.uid == GameData::uid) return own == UnionData::LEADER ? "dissolve" : "leave";
        if (own == UnionData::LEADER) return member.pos == UnionData::VICE_LEADER ? "demote" : "promote";
        return own == UnionData::VICE_LEADER && member.pos == UnionData::MEMBER ? "dismiss" : "talk";
    }

    /// Nothing where the present panel lacks the button.
    void act(std::string_view path, std::string_view label, Action action) {
        if (find(path)) button(path, Locales::Get(label), std::move(action));
    }

    void ask(std::string_view path, std::string_view label, std::string_view question, Action action) {
        act(path, label, [question, action = std::move(action)] {
            WindowManager::gi().openAlertWindow({.title = Locales::Get("提示"),
                                                 .text = Locales::Get(question),
                                                 .onRight = action,
                                                 .right = Locales::Get("确定")});
        });
    }
};

std::string day(int time) {
    const std::tm at = localTime(time);
    return dateText(time) + " " + twoDigits(at.tm_hour) + ":" + twoDigits(at.tm_min);
}

/// Time, who, what, whom, his new post.
std::string eventWords(std::string_view line) {
    constexpr int postChanged = 3;
    static constexpr std::string_view words[] = {"UEApprove", "UEKick",     "UEDemise",
                                                 "",          "UERejected", "UELeave"};
    const CommaFields parts(line);
    const int kind = parts.number(2), post = parts.number(4);
    if (kind < 0 || kind >= int(std::size(words))) return {};
    std::string_view key = words[kind];
    if (kind == postChanged) {
        if (post != UnionData::MEMBER && post != UnionData::VICE_LEADER) return {};
        key = post == UnionData::MEMBER ? "UEPositionDown" : "UEPositionUp";
    }
    return Locales::Get(key, {{"v1", day(parts.number(0))}, {"v2", parts.text(1)}, {"v3", parts.text(3)}});
}

}  // namespace

UnionMember::UnionMember()
    : UnionScene("union_member", {"ground", "memberLayer._mask", "eventTxt"}),
      choices_(std::make_shared<ChooseItem>()),
      panel_(choices_) {
    constexpr std::string_view heads[] = {"成员", "职务", "等级", "征战排名", "声望"};
    for (size_t i = 0; i < std::size(heads); i++)
        text(numbered("memberLayer.title", i + 1), Locales::Get(heads[i]));
    tab("tab_member", Locales::Get("联盟成员"), [this] { openMembers(); });
    tab("tab_event", Locales::Get("联盟事件"), [this] { openEvents(); });
    homeButton("back");
    answer<protocol::SseLeagueInfo>([this](const protocol::SseLeagueInfo& league) {
        if (UnionData::gi().SseLeagueInfoType == UnionData::MEMBERS) setMemberLayer(league);
    });
    answer<protocol::SseLeagueEvent>([this](const protocol::SseLeagueEvent& reply) {
        std::vector<std::string> lines;
        for (const std::string& line : reply.eventlist) lines.push_back(eventWords(line));
        showLog(*this, "eventTxt", std::move(lines));
    });
}

void UnionMember::shown() {
    UnionScene::shown();
    openMembers();
}

void UnionMember::openMembers() {
    open(false);
    UnionData::gi().SseLeagueInfoType = UnionData::MEMBERS;
    WebManager::gi().getAUnionInfo(UnionData::gi().myUnionId);
}

void UnionMember::openEvents() {
    open(true);
    WebManager::gi().getUnionEventInfo();
}

void UnionMember::open(bool events) {
    tabs.choose(*this, events);
    show("memberLayer", !events);
    list("eventTxt").setVisible(events);
}

void UnionMember::setMemberLayer(const protocol::SseLeagueInfo& league) {
    panel_.forget();
    std::vector<MemberInfo> members = league.info->list;
    std::ranges::stable_sort(members, std::greater(), [](const auto& one) { return one.prestige.get(); });
    grid("memberLayer._mask").first = int(members.size());
    const Choose choose = [this](rt::Node& row, const MemberInfo& member) { this->choose(row, member); };
    arriveInTurn(list<MemberItem>("memberLayer._mask", std::move(members), choose).getNode());
}

void UnionMember::choose(rt::Node& row, const MemberInfo& member) {
    static_cast<ChooseItem&>(*choices_).setData(member);
    panel_.open(list("memberLayer._mask"), row);
}
