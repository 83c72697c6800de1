/*
 * Fills a list with leagues from UnionData and lets the player apply to one of them. Each time the
 * screen is shown it asks WebManager for a page; the list itself is rebuilt when
 * CHANGEUNIONJOINDATA is told. A tap on a row hands its league to the one JoinChooseItem, which
 * opens below that row. REQUESTEDJOIN then brings both the row's status and the panel's button up
 * to date from UnionData.
 */
#include "scenes/union/UnionJion.h"

#include "commonUI/union/RowPanel.h"
#include "commonUI/union/rows.h"
#include "manager/ScenesManager.h"
#include "manager/WebManager.h"
#include "scenes/union/UnionInitPage.h"
#include "uiComponent/arrive.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"

using protocol::LeagueInfo;

/// The buttons below a league.
class JoinChooseItem : public RowPanel {
public:
    JoinChooseItem() : RowPanel("union_join_choose") {
        name = "JoinChooseItem";
        button("btn1", Locales::Get("盟主阵容"), [this] { ownerInfo(); });
        button("btn2", Locales::Get("查看详情"), [this] { checkInfo(); });
        // Has no label yet: setHasRequest writes it, since it depends on the league that setData
        // brings.
        button("btn3", [this] { requestJoin(); });
        // Reads league_ when the event comes, so this one listener, made in the constructor,
        // serves whichever league the panel holds by then.
        on(UnionData::gi(), UnionData::REQUESTEDJOIN,
           [this] { setHasRequest(UnionData::gi().hasApplied(league_.leagueid)); });
    }

    void setData(const LeagueInfo& league) {
        league_ = league;
        setHasRequest(UnionData::gi().hasApplied(league.leagueid));
    }

private:
    void setHasRequest(bool applied) {
        button("btn3").setText(Locales::Get(applied ? "取消申请" : "申请加入"));
    }

    // A click can still come when a new list has taken the panel away.
    void ownerInfo() {
        if (parent()) WebManager::gi().callSceFriendInfo(league_.mengzhuuid);
    }
    void checkInfo() {
        if (parent()) UnionData::gi().lookAt(league_.leagueid);
    }
    void requestJoin() {
        // The same call is made whichever of its two labels the button bears.
        if (parent()) UnionData::gi().requestJoin(league_.leagueid);
    }

    LeagueInfo league_;
};

namespace {

constexpr rt::Color hintColor = rt::Color::rgb(0x996600), typedColor = rt::Color::rgb(0xffffff);
constexpr std::string_view hint = "输入联盟名或联盟ID";

using Choose = std::function<void(View& row, const LeagueInfo&)>;

class JoinItem : public View {
public:
    JoinItem() : View("union_joinItem") { name = "JoinItem"; }

    void setData(const LeagueInfo& league, const Choose& choose) {
        text("nameTxt", league.leaguename);
        text("ownerTxt", league.mengzhuname);
        text("levelTxt", league.leaguelv.get());
        text("numTxt", UnionData::members(league.leaguemembercount, league.leaguelv));
        changeRequestStatus(league.hasapply);
        // The id is copied into the listener because league is only a reference, while the
        // listener stays on after this call. The first status comes from the record, later ones
        // from UnionData.
        on(UnionData::gi(), UnionData::REQUESTEDJOIN,
           [this, id = league.leagueid.get()] { changeRequestStatus(UnionData::gi().hasApplied(id)); });
        // Copies of the league and of choose go into the handler, so a later tap does not depend
        // on the caller's data.
        onRowTap(*this, [this, league, choose] { choose(*this, league); });
    }

private:
    void changeRequestStatus(bool applied) { text("statusTxt", applied ? Locales::Get("已申请") : ""); }
};

}  // namespace

UnionJion::UnionJion() : UnionScene("union_join"), choices_(std::make_shared<JoinChooseItem>()) {
    constexpr std::string_view heads[] = {"联盟", "盟主", "联盟等级", "人数"};
    for (size_t i = 0; i < std::size(heads); i++) text(numbered("msg_", i + 1), Locales::Get(heads[i]));
    tab("tab_quanbu", Locales::Get("加入联盟"), [] {}).changeButtonMode(BaseButton::BTNMODE_DOWN);
    button("search_btn", Locales::Get("搜索"), [this] { search(); });
    // The request carries the page number as it stands and the stored one then rises: with
    // joindataPage at 4, page 4 is asked for and 5 is kept.
    button("change", Locales::Get("换一批"),
           [] { WebManager::gi().requestUnionJoinInfo(UnionData::gi().joindataPage++); });
    button("back", Locales::Get("返回"), [] { ScenesManager::gi().addScene<UnionInitPage>(); });

    rt::TextField& field = text("search_txt");
    field.setEditable(true);
    field.on(rt::TextField::FOCUS_IN, *this, [&field] {
        // Clears whatever stands there, the hint or an earlier key, so typing starts from an empty
        // field.
        field.setText("");
        field.setColor(typedColor);
    });
    on(UnionData::gi(), UnionData::CHANGEUNIONJOINDATA, [this] { makeList(); });
}

void UnionJion::shown() {
    UnionScene::shown();
    text("search_txt", Locales::Get(hint)).setColor(hintColor);
    WebManager::gi().requestUnionJoinInfo(0);
}

void UnionJion::search() {
    const std::string key = text("search_txt").text();
    // The hint lies in the field as ordinary text, so an untouched field has to be recognised by
    // comparing it with the translated hint.
    if (key.empty() || key == Locales::Get(hint)) return showTip(hint);
    WebManager::gi().searchUnion(key);
}

void UnionJion::makeList() {
    const auto& leagues = UnionData::gi().getJoinDatas();
    const Choose choose = [this](View& row, const LeagueInfo& league) {
        // The panel is shared by all rows, so it must get the tapped league before it opens.
        choices_->setData(league);
        choices_->openBelow(list("_mask"), row);
    };
    grid("_mask").first = int(leagues.size());
    list("_mask").sayWhenEmpty(Locales::Get("没有找到联盟"));
    arriveInTurn(list<JoinItem>("_mask", leagues, choose).getNode());
}
