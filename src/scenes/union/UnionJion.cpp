#include "scenes/union/UnionJion.h"

#include "manager/ScenesManager.h"
#include "manager/TextTipManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "scenes/union/UnionInitPage.h"
#include "uiComponent/arrive.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

constexpr rt::Color hintColor = rt::Color::rgb(0x996600), typedColor = rt::Color::rgb(0x3a1c0c);

std::string hint() { return Locales::Get("输入联盟名或联盟ID"); }

using Choose = std::function<void(rt::Node& row)>;

class JoinItem : public View {
public:
    JoinItem() : View("union_joinItem") { name = "JoinItem"; }

    void setData(const protocol::LeagueInfo& league, const Choose& choose) {
        text("nameTxt", league.leaguename);
        text("ownerTxt", league.mengzhuname);
        text("levelTxt", league.leaguelv.get());
        text("numTxt", UnionData::members(league.leaguemembercount, league.leaguelv));
        changeRequestStatus(league.hasapply);
        tap("body", [this, choose] {
            if (!UIManager::gi().dragMode) choose(*this);
        });
    }

    void changeRequestStatus(bool applied) { text("statusTxt", applied ? Locales::Get("已申请") : ""); }
};

}  // namespace

UnionJion::UnionJion()
    : UnionScene("union_join"), choices_(std::make_shared<View>("union_join_choose")), panel_(choices_) {
    constexpr std::string_view heads[] = {"联盟", "盟主", "联盟等级", "人数"};
    for (size_t i = 0; i < std::size(heads); i++) text(numbered("msg_", i + 1), Locales::Get(heads[i]));
    tab("tab_quanbu", Locales::Get("加入联盟"), [] {}).changeButtonMode(BaseButton::BTNMODE_DOWN);
    button("search_btn", Locales::Get("搜索"), [this] { search(); });
    button("change", Locales::Get("换一批"), [this] { more(); });
    button("back", Locales::Get("返回"), [] { ScenesManager::gi().addScene<UnionInitPage>(); });

    choices_->name = "JoinChooseItem";
    choices_->button("btn1", Locales::Get("盟主阵容"),
                     [this] { WebManager::gi().callSceFriendInfo(chosen().mengzhuuid); });
    choices_->button("btn2", Locales::Get("查看详情"), [this] {
        UnionData::gi().SseLeagueInfoType = UnionData::WINDOW;
        WebManager::gi().getAUnionInfo(chosen().leagueid);
    });
    choices_->button("btn3", [this] { WebManager::gi().joinAUnion(chosen().leagueid, chosen().hasapply); });

    rt::TextField& field = text("search_txt");
    field.setEditable(true);
    field.on(rt::TextField::FOCUS_IN, *this, [&field] {
        field.setText("");
        field.setColor(typedColor);
    });
    field.on(rt::TextField::ENTER, *this, [this] { search(); });
    answer<protocol::SseLeagueList>([this](const auto&) { build(); });
    answer<protocol::SseLeagueApply>([this](const auto&) { applied(); });
}

void UnionJion::shown() {
    UnionScene::shown();
    text("search_txt").setText(hint());
    text("search_txt").setColor(hintColor);
    WebManager::gi().requestUnionJoinInfo(0);
}

void UnionJion::search() {
    const std::string key = text("search_txt").text();
    if (key.empty() || key == hint()) return TextTipManager::gi().addTip(hint());
    WebManager::gi().searchUnion(key);
}

void UnionJion::more() { WebManager::gi().requestUnionJoinInfo(UnionData::gi().joindataPage++); }

void UnionJion::build() {
    panel_.forget();
    chosen_ = -1;
    const auto& leagues = UnionData::gi().joindatas;
    show("nobody", leagues.empty());
    grid("_mask").first = int(leagues.size());
    arriveInTurn(list<JoinItem>("_mask", leagues, Choose([this](rt::Node& row) { choose(row); })).getNode());
}

void UnionJion::choose(rt::Node& row) {
    chosen_ = list("_mask").getNode().indexOf(row);
    showApplied();
    panel_.open(list("_mask"), row);
}

protocol::LeagueInfo& UnionJion::chosen() { return UnionData::gi().joindatas.at(size_t(chosen_)); }

/// Applied, or thought better of it.
void UnionJion::applied() {
    if (chosen_ < 0) return;
    chosen().hasapply = !chosen().hasapply;
    showApplied();
}

void UnionJion::showApplied() {
    const bool applied = chosen().hasapply;
    choices_->button("btn3").setText(Locales::Get(applied ? "取消申请" : "申请加入"));
    static_cast<JoinItem&>(*list("_mask").getNode().children()[size_t(chosen_)]).changeRequestStatus(applied);
}
