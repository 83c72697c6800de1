/*
 * Shows the rank fight and its rewards in one shared list, with tab_ telling which of the two
 * fills it. choose resets the list and its scroll state, makeList builds from what RankData holds,
 * and the requests sent to the server lead to events that build it again. A ladder that comes by
 * itself must not pull the list away from where the player has scrolled, which stays_ and
 * atOwnRow_ take care of.
 */
#include "scenes/rank/RankScene.h"

#include "app/GameData.h"
#include "commonUI/rank/RankItems.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/RankData.h"
#include "module/newDay.h"
#include "uiComponent/appendRow.h"
#include "uiComponent/chooseTab.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"

namespace {

// In the order of enum Tab, whose value chooseTab gets as the index: RANK is 0, label1, and BONUS
// is 1, label2.
constexpr std::string_view tabs[] = {"label1", "label2"};

}  // namespace

RankScene::RankScene() : Scene("lunjian_ui", Fit::none) {
    lengthen(*this, fillSpace());
    tab("label1", Locales::Get("征战"), [this] { showRankTab(); });
    tab("label2", Locales::Get("奖励"), [this] { showBonusTab(); });
    button("scoreMc.btn_refresh", Locales::Get("刷新"), [] { WebManager::gi().getRankList(); });
    text("infoMc.tf_info", Locales::Get("征战群雄，逐鹿中原！排名越高，积分奖励越多！"));
    text("infoMc.const_rank", Locales::Get("当前排名:"));
    text("infoMc.const_count", Locales::Get("今日剩余挑战次数"));
    text("scoreMc.const_score", Locales::Get("当前积分:"));

    RankData& rank = RankData::gi();
    for (const auto event : {RankData::SCOREDATACHANGE, RankData::CHANLLENGECHANGE})
        on(rank, event, [this] { showFigures(); });
    on(rank, RankData::RANKDATACHANGE, [this] {
        showFigures();
        makeList();
    });
    on(rank, RankData::SCOREITEMLISTCHANGE, [this] {
        // On the rank tab this news changes nothing, as opening the bonus tab asks for the list
        // anyway.
        if (tab_ != BONUS) return;
        list("_mask").sayWhenEmpty(Locales::Get("暂无可领取的奖励"));
        makeList();
    });
    onNewOffers(*this, [this] {
        if (!onStage()) return;
        // Any other position than the one noted means that the player has scrolled: noted at -240
        // and now at -300, the list stays. Otherwise his own row is brought into view again.
        stays_ = list("_mask").getNode().y() != atOwnRow_;
        WebManager::gi().getRankList();
        if (tab_ == BONUS) WebManager::gi().getScoreItemList();
    });
    // No ladder came, so the mark must not carry over to a later one.
    WebManager::gi().onFailed<protocol::SseRankList>(*this, [this] { stays_ = false; });
}

void RankScene::update() {
    UIManager::gi().showEnergyUserInfo();
    choose(RANK);
    makeList();
    WebManager::gi().getRankList();
}

void RankScene::hidden() { list("_mask").clear(); }

void RankScene::showRankTab() {
    choose(RANK);
    // Lists at once if this gives true; otherwise the rows come with RANKDATACHANGE.
    if (RankData::gi().requestRankData()) makeList();
}

void RankScene::showBonusTab() {
    choose(BONUS);
    makeList();
    WebManager::gi().getScoreItemList();
}

void RankScene::choose(Tab tab) {
    list("_mask").clear();
    // No words yet, so that the player isn't told there are no rewards before the answer has come.
    list("_mask").sayWhenEmpty({});
    tab_ = tab;
    stays_ = false;
    atOwnRow_ = 0;
    chooseTab(*this, tabs, tab);
    show("infoMc", tab == RANK);
    show("scoreMc", tab == BONUS);
    showFigures();
}

void RankScene::showFigures() {
    const RankData& rank = RankData::gi();
    text("infoMc.tf_rank", rank.rankData() ? std::to_string(rank.getUserRank()) : "");
    text("infoMc.tf_leftTimes", rank.challengeCount());
    text("scoreMc.tf_score", rank.getUserScore());
}

void RankScene::makeList() {
    // News can come while the scene is hidden; its list stays empty then, and update builds it at
    // the next showing.
    if (!onStage()) return;
    tab_ == RANK ? listRanks() : listBonus();
}

/// The best ten; then, unless the player is one of them, those right ahead of him and he himself.
void RankScene::listRanks() {
    // Read and reset in one step, so the mark holds for one build, even if that ends early for
    // want of data.
    const bool stays = std::exchange(stays_, false);
    list("_mask").clear(stays);
    const RankData& rank = RankData::gi();
    if (!rank.rankData()) return;
    const auto own = std::make_shared<RankUserItem>();
    for (const protocol::Rank& player : rank.getTopList())
        player.uid == GameData::uid ? append(own) : append(std::make_shared<RankPlayerItem>(player));
    // No parent yet means that he wasn't among the best. At place 3 his row already stands in the
    // top list; at place 50 a gap, those ahead of him and his own row follow.
    if (!own->parent()) {
        append(std::make_shared<View>("lunjian_gap"));
        for (const protocol::Rank& player : rank.getFrontList())
            append(std::make_shared<RankPlayerItem>(player));
        append(own);
    }
    if (stays) return list("_mask").checkPosition();
    list("_mask").showItem(*own, 0);
    // Noted after scrolling, as the position that new offers are later compared with.
    atOwnRow_ = list("_mask").getNode().y();
}

/// It stays where it is scrolled to.
void RankScene::listBonus() {
    list("_mask").clear(true);
    for (const RankBonusEntry& entry : RankData::gi().getBonus())
        append(std::make_shared<RankBonusItem>(entry));
    list("_mask").checkPosition();
}

void RankScene::append(std::shared_ptr<rt::Node> row) {
    constexpr double gap = 4;
    appendRow(list("_mask"), std::move(row), gap);
}
