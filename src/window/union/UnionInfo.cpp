#include "window/union/UnionInfo.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/UnionData.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

class InfoItem : public View {
public:
    InfoItem() : View("union_info_item") { name = "InfoItem"; }

    void setData(const protocol::MemberInfo& member) {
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
        constexpr std::string_view heads[] = {"成员", "职务", "主公等级", "闯关排名"};
        for (size_t i = 0; i < std::size(heads); i++) text(numbered("msg", i + 1), Locales::Get(heads[i]));
        text("tf_title", Locales::Get("联盟信息"));
        button("ownerInfo", Locales::Get("盟主阵容"),
               [this] { WebManager::gi().callSceFriendInfo(leader_); });
        button("close", Locales::Get("关闭"), [this] { close(); });
        closeButton();
    }

    void setData(const protocol::LeagueDetailInfo& league) {
        leader_ = league.uid;
        text("nameTxt", league.name);
        text("numTxt", Locales::Get("人数") + ":" + UnionData::members(league.count, league.level));
        text("desTxt").setText(league.notice);
        text("levelTxt", league.level.get());
        grid("_mask").first = int(league.list.size());
        ScrollContainer& members = list<InfoItem>("_mask", league.list);
        int line = 0;
        for (const auto& member : members.getNode().children())
            static_cast<InfoItem&>(*member).art().gotoFrame(1 + line++ % 2);
    }

private:
    std::string leader_;
};

}  // namespace

void openUnionInfoWindow(const protocol::LeagueDetailInfo& league) {
    const auto& window = WindowManager::single<UnionInfo>();
    window->setData(league);
    WindowManager::gi().addWindow(window, true);
}
