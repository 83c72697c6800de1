/*
 * Shows one league with its name, head count, level, notice and members, and a button that asks
 * for its leader's line-up. The window is a shared one: the constructor sets what stays the same,
 * and setData() fills in the league before each opening.
 */
#include "window/union/UnionInfo.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/UnionData.h"
#include "uiComponent/grow.h"
#include "uiComponent/letScroll.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

// Pairs a member with the frame of its row, as the list gives an InfoItem one value.
struct Line {
    protocol::MemberInfo member;
    /// 1 and 2 in turn.
    int ground;
};

class InfoItem : public View {
public:
    InfoItem() : View("union_info_item") { name = "InfoItem"; }

    void setData(const Line& line) {
        const auto& [member, ground] = line;
        art().gotoFrame(ground);
        text("nameTxt", member.name);
        text("titleTxt", UnionData::getMemberTitle(member.pos));
        text("levelTxt", member.level.get());
        text("rankTxt", member.rank.get());
    }
};

class UnionInfo : public Window {
public:
    UnionInfo() : Window("union_info") {
        name = "UnionInfo";
        // Four more members.
        const double taller = growth(272);
        for (const auto part : {"ground", "_mask"}) drawOut(*this, part, 0, taller);
        for (const auto part : {"close", "ownerInfo"}) shift(*this, part, 0, taller);
        constexpr std::string_view heads[] = {"成员", "职务", "主公等级", "闯关排名"};
        for (size_t i = 0; i < std::size(heads); i++) text(numbered("msg", i + 1), Locales::Get(heads[i]));
        text("tf_title", Locales::Get("联盟信息"));
        // Reads leader_ at the click, so it asks for the leader of the league last set.
        button("ownerInfo", Locales::Get("盟主阵容"),
               [this] { WebManager::gi().callSceFriendInfo(leader_); });
        button("close", Locales::Get("关闭"), [this] { close(); });
        closeButton();
    }

    void setData(const protocol::LeagueDetailInfo& league) {
        leader_ = league.uid;
        text("nameTxt", league.name);
        text("numTxt", Locales::Get("人数") + ":" + UnionData::members(league.count, league.level));
        notice_.setText(league.notice);
        letScroll(notice_, noticeHeight_);
        text("levelTxt", league.level.get());
        makeList(league.list);
    }

private:
    void makeList(const std::vector<protocol::MemberInfo>& members) {
        std::vector<Line> lines;
        // lines.size() is taken before the push: 0, 1, 2 give grounds 1, 2, 1.
        for (const auto& member : members) lines.push_back({member, int(1 + lines.size() % 2)});
        list<InfoItem>("_mask", std::move(lines));
    }

    rt::TextField& notice_ = text("desTxt");
    // Must stay below notice_, which is initialised first. Measured before setData() puts in a
    // notice, so each league's text scrolls within the same height.
    const double noticeHeight_ = notice_.height();
    std::string leader_;
};

}  // namespace

void openUnionInfoWindow(const protocol::LeagueDetailInfo& league) {
    const auto& window = WindowManager::single<UnionInfo>();
    window->setData(league);
    WindowManager::gi().addWindow(window, true);
}
