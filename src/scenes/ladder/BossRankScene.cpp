/*
 * Shows the boss ladder's ranking list and its help page as two tabs of one screen. Each showing
 * starts on the ranking, built from what BossListData holds at that moment. Both tabs go through
 * choose, which marks the tab and swaps the panels before the page is filled.
 */
#include "scenes/ladder/BossRankScene.h"

#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/BossListData.h"
#include "scenes/campaign/CampaignScene.h"
#include "uiComponent/arrive.h"
#include "uiComponent/chooseTab.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/Ranked.h"

namespace {

class BossRankItem : public View {
public:
    BossRankItem() : View("boss_rank_item") { name = "BossRankItem"; }

    void setData(const Ranked<protocol::BossRankData>& ranked) {
        const protocol::BossRankData& row = ranked.row;
        // Places from 4 on share the fourth frame: place 7 gives frame 4, while the text below
        // still says 7.
        frame("rank_ico", std::min(ranked.place, 4));
        text("rank_ico.tf_rank", ranked.place);
        text("tf_name", row.name);
        text("const_level", Locales::Get("等级"));
        text("tf_lv", int{row.level});
        text("const_continue", Locales::Get("已闯过"));
        text("tf_day", int{row.roundtotal});
        text("const_day", Locales::Get("关"));
        // The uid is copied into the closure, so a later tap doesn't depend on the row's data
        // still being there.
        button("btn_view", Locales::Get("阵容"),
               [uid = std::string(row.uid)] { WebManager::gi().callSceFriendInfo(uid); });
    }
};

}  // namespace

BossRankScene::BossRankScene() : Scene("bossrank_ui", Fit::none) {
    const double longer = fillSpace();
    for (const auto part : {"ground", "rank_mc.mask_mc"}) drawOut(*this, part, 0, longer);
    shift(*this, "help.tower", 0, longer);
    list("rank_mc.mask_mc").sayWhenEmpty(Locales::Get("还没有主公上榜"));
    tab("label1", Locales::Get("排行榜"), [this] { openRanking(); });
    tab("label2", Locales::Get("帮助"), [this] { openHelp(); });
    button("btn_back", Locales::Get("返回"), [] { CampaignScene::openOn(CampaignScene::BOSS); });
}

void BossRankScene::shown() {
    UIManager::gi().showSimpleUserInfo();
    openRanking();
}

void BossRankScene::hidden() { list("rank_mc.mask_mc").clear(); }

// `help` also serves as the index into `tabs`: false is 0, label1, and true is 1, label2.
void BossRankScene::choose(bool help) {
    constexpr std::string_view tabs[] = {"label1", "label2"};
    chooseTab(*this, tabs, help);
    show("help", help);
    show("rank_mc", !help);
}

void BossRankScene::openRanking() {
    choose(false);
    markup("rank_mc.dec_txt", Locales::Get("boss_rank_dec"));
    arriveInTurn(list<BossRankItem>("rank_mc.mask_mc", ranked(BossListData::gi().bossRankData())).getNode());
}

void BossRankScene::openHelp() {
    choose(true);
    rt::TextField& words = markup("help.dec_txt", Locales::Get("boss_help_dec"));
    // The text must be set before it is measured. With y 20 and a text height of 300 the field
    // becomes 310 and the paper 350, which leaves 20 below as above.
    words.setHeight(words.textHeight() + 10);
    child("help.paper").setHeight(words.y() * 2 + words.height());
}
