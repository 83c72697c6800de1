/*
 * Lays out the bosses of one chain as a row of cards and lets the lord fight the middle one,
 * sweep, or buy new fights. Events of BossListData drive it: a changed chain rebuilds the cards in
 * changeChain, a changed page makes select set boss_, and showInfo draws the panel from boss_.
 * open ties these together, turning the strip to a chain and then bringing a boss to the middle.
 * cards_, boss_ and the scroll list are emptied together, and no boss_ means an empty panel.
 */
#include "scenes/ladder/BossScene.h"

#include "commonUI/task/showFightsLeft.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "manager/payIngots.h"
#include "module/BossListData.h"
#include "module/GeneralStarData.h"
#include "module/UserData.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"

namespace {

// How many reward slots showInfo goes through; further items of a drop are not shown.
constexpr int rewards = 4;
/// With so much more height the cards are at their largest.
constexpr double mostRoom = 300;

std::string slot(int n) { return numbered("info.item_", n); }

/// Whether the lord has room for the stars of so many more fights; else tells him.
bool roomForStars(int fights) {
    // The limit itself is still allowed: 198 stars and 2 fights pass, 198 and 3 are refused with
    // the tip.
    constexpr int limit = 200;
    if (int(GeneralStarData::gi().getStars().size()) + fights <= limit) return true;
    showTip("将星数量达到上限，快去升级将星吧！");
    return false;
}

// Runs from the right button of offerRefresh's window, which is there even with no refreshes left;
// then it gives the tip and nothing is paid.
void buyRefresh() {
    const UserData& lord = UserData::gi();
    if (lord.bossleft == 0) return showTip("今日刷新次数已达到上限！");
    payIngots(lord.bossprice, "starRefresh", [] { WebManager::gi().callSceBossBuy(); });
}

/// New fights against all bosses, for ingots.
void offerRefresh() {
    const UserData& lord = UserData::gi();
    WindowManager::gi().openAlertWindow(
        {.title = Locales::Get("刷新将星录"),
         .text = Locales::Get(
             "quick_buy_boss",
             {{"v1", lord.bossprice}, {"v2", lord.bossleft}, {"v3", lord.bossvip}, {"v4", lord.bossnext}}),
         .onRight = buyRefresh,
         .right = Locales::Get(lord.bossleft == 0 ? "确定" : "购买")});
}

bool levelReached(const BossChainVo& chain) { return UserData::gi().level >= chain.playerLevel; }

}  // namespace

// room_ follows the extra height up to a full 1: 150 more gives 0.5, 450 more gives 1. It has to
// be set before the tower is placed, and each card gets it later.
BossScene::BossScene(ChapterStrip& strip, double longer)
    : View("boss_mc"), channelContainer_(strip), room_(std::min(longer / mostRoom, 1.0)) {
    name = "BossScene";
    drawOut(*this, "mask_mc", 0, longer);
    shift(*this, "info", 0, longer);
    // Measured after the stretching and shifting above, so the extra height is already in these
    // bounds.
    const rt::Rect row = child("mask_mc").boundsIn(art());
    // The tower goes where the front of a vertically centred card ends: in a row 400 high with a
    // front of 300, that is 350 below the row's top.
    child("tower").setY(row.y + (row.height + BossItem::frontHeight(room_)) / 2);
    const rt::Rect info = child("info").boundsIn(art());
    // The mask starts at the sky's own top, so the sky's y is taken off: with info ending at 900
    // and the sky at 100 it is 800 high.
    child("sky").setMask(rt::Rect{0, 0, info.width, info.bottom() - child("sky").y()});

    ScrollContainer& cards = list("mask_mc");
    cards.setScrollDirect(true, false);
    cards.sayWhenEmpty(Locales::Get("此处的名将尚未现身"));
    cards.usePageCenter([](int page) { BossListData::gi().pageUpdate(page); });

    text("info.reward.tip_1", Locales::Get("胜利奖励："));
    button("info.rank_btn", Locales::Get("排行榜"), [] { WebManager::gi().callSceBossRankLoad(); });
    button("info.battle_btn", Locales::Get("挑战"), [this] { fight(); });
    button("info.sao_btn", [this] { sweep(); });

    BossListData& ladder = BossListData::gi();
    on(ladder, TaskEvent::CHANGE_BOSSCHAIN, [this] { changeChain(); });
    on(ladder, TaskEvent::SELECT_BOSS,
       [&cards](const rt::ParamEvent& tapped) { cards.gotoCenterPage(*tapped.get<int>(), 0.3); });
    on(ladder, TaskEvent::PAGE_DATA, [this](const rt::ParamEvent& page) { select(*page.get<int>()); });
    // Off the stage nothing is rebuilt, as shown calls open anyway.
    on(ladder, TaskEvent::BOSS_UPDATE, [this] {
        if (onStage()) open();
    });
    on(ladder, BossListData::COUNTERS_CHANGED, [this] { update(); });
}

void BossScene::shown() {
    // The lord has come of age for the ladder since he logged in.
    if (!BossListData::gi().hasOpenBoss()) WebManager::gi().callSceBossLoad();
    // Opens with what is known now, even if a load was just asked for; BOSS_UPDATE runs open
    // again.
    open();
}

void BossScene::hidden() {
    channelContainer_.clear();
    removeCards();
}

// The list, cards_ and boss_ go together, so that select and showInfo don't work on a boss whose
// card has left the row.
void BossScene::removeCards() {
    list("mask_mc").clear();
    cards_.clear();
    boss_.reset();
}

/// Comes back to an older boss that was fought again; else shows the one to beat next.
void BossScene::open() {
    BossListData& ladder = BossListData::gi();
    channelContainer_.setData(ladder.bossChainData());
    removeCards();
    // boss_ is null here, so this blanks the panel, and it stays blank if there are no chains.
    update();
    if (ladder.bossChainData().empty()) return;

    const BossChainPtr& last = ladder.selectBossChain();
    // Settled before the strip turns, because changeChain overwrites chain_ and the selected chain
    // may be another one afterwards.
    const bool stay =
        !DataUtil::isFirst && last && ladder.checkBossChainComplete(*last) && ladder.checkDoNextLock();
    channelContainer_.turnTo(stay ? chain_ : ladder.getCurrentChainIndex());
    // The condition groups as (stay || checkDoNextLock()). Cards are made in changeChain alone, so
    // bringUp finds one only after the turn has led to CHANGE_BOSSCHAIN.
    bringUp(stay || ladder.checkDoNextLock() ? ladder.doCurrentBossIndex : ladder.getCurrentBossIndex());
}

void BossScene::changeChain() {
    const BossListData& ladder = BossListData::gi();
    chain_ = ladder.getSelectChainIndex();
    channelContainer_.mark(chain_);
    removeCards();

    ScrollContainer& content = list("mask_mc");
    const rt::Rect& view = content.view();
    for (const BossPtr& boss : ladder.currentBossData()) {
        if (!boss->isShown()) continue;
        // A card's place counts only the bosses shown, so it can be lower than the boss's index in
        // the chain. It is also the card's page, and its left edge lies that many card widths into
        // the view.
        const int place = int(cards_.size());
        const auto& card = cards_.emplace_back(std::make_shared<BossItem>(boss, place, room_));
        content.addItem(card, view.x + card->width() * place, view.y + (view.height - card->height()) / 2);
    }
    // Without cards there is no page to select, so the panel is emptied here.
    if (cards_.empty()) return update();
    content.gotoCenterPage(0);
}

/// Puts a boss in the middle, by his place in the chain; one who is not shown yet leaves it to the last one.
void BossScene::bringUp(int boss) {
    // Turns an index in the chain into a page. If the middle one of three bosses is not shown,
    // boss 2 is page 1; boss 1 has no card and also ends at page 1, the last. An index out of
    // range is treated the same way, and with no cards nothing moves.
    const auto& bosses = BossListData::gi().currentBossData();
    const auto found = std::ranges::find_if(cards_, [&](auto& card) {
        return boss >= 0 && boss < int(bosses.size()) && card->boss() == bosses[size_t(boss)];
    });
    const auto page = found == cards_.end() ? int(cards_.size()) - 1 : int(found - cards_.begin());
    if (page >= 0) list("mask_mc").gotoCenterPage(page);
}

void BossScene::select(int page) {
    if (cards_.empty()) return;
    // Pages past the end give the last card: page 5 of three cards becomes 2. A negative page
    // turns into a huge size_t and ends there too.
    const size_t chosen = std::min(size_t(page), cards_.size() - 1);
    for (size_t i = 0; i < cards_.size(); i++) cards_[i]->setState(i == chosen);
    boss_ = cards_[chosen]->boss();
    showInfo();
}

void BossScene::showInfo() {
    for (const auto part : {"info.name_txt", "info.reward"}) show(part, boss_ != nullptr);
    show("info.left", boss_ && boss_->isUnLock());
    // Only the first drop counts. With two items in it, slots 1 and 2 are filled from indexes 0
    // and 1, and slots 3 and 4 are hidden.
    const size_t things = !boss_ || boss_->dropArr.empty() ? 0 : boss_->dropArr.front().itemArr.size();
    for (int n = 1; n <= rewards; n++) {
        show(slot(n), size_t(n) <= things);
        if (size_t(n) <= things) item(slot(n), boss_->dropArr.front().itemArr[size_t(n) - 1].item->cid);
    }
    // The tests for boss_ come first, so the selected chain is dereferenced only when there is a
    // boss.
    const bool ready = boss_ && boss_->isUnLock() && boss_->counter > 0 &&
                       levelReached(*BossListData::gi().selectBossChain());
    button("info.battle_btn").setIsDisable(!ready);
    if (!boss_) return;

    text("info.name_txt", boss_->name());
    text("info.reward.tip_2", std::to_string(boss_->moneyReward) + Locales::Get(", 并可获得以下奖励之一"));
    showFightsLeft(text("info.left.tf_count"), boss_->counter);
}

/// After the fights left have changed.
void BossScene::update() {
    const bool canSweep = BossListData::gi().checkIsBossBatch();
    button("info.sao_btn").setText(Locales::Get(canSweep ? "扫荡" : "刷新"));
    for (const auto& card : cards_) card->update();
    showInfo();
}

// Checks one condition after another and answers with the first that fails: lock, fights left,
// level, then stars. A locked boss without fights therefore gives the lock tip, not the offer to
// buy.
void BossScene::fight() {
    if (!boss_) return;
    const BossChainVo& chain = *BossListData::gi().selectBossChain();
    if (!boss_->isUnLock()) return showTip("请先通关上一关卡!");
    if (boss_->counter <= 0) return offerRefresh();
    if (!levelReached(chain)) return showTip("quick_buy_battle_level", {{"v1", chain.playerLevel}});
    if (roomForStars(0)) WebManager::gi().callSceBossDo(boss_->id);
}

void BossScene::sweep() {
    // The number of fights is also the number of stars to make room for; with none to sweep, the
    // button sells a refresh.
    const int fights = BossListData::gi().getSaoLevelNum();
    if (fights == 0) return offerRefresh();
    if (roomForStars(fights)) WebManager::gi().callSceBossBatchDo();
}
