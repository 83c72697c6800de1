/*
 * Fills the callbacks of the shared Face, so that code which knows only Face can open scenes,
 * windows and tips. connectFace hands the same object to four helpers, grouped by subject: the
 * shell, the player's own affairs, goods and fights. Some entries take a function as it is, others
 * wrap a call in a lambda. The managers are looked up inside those lambdas, thus when a wish is
 * made and not while connecting.
 */
#include "app/connectFace.h"

#include "commonUI/UITopNotice.h"
#include "manager/AssetManager.h"
#include "manager/EvaluationManager.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/MovieManager.h"
#include "manager/ScenesManager.h"
#include "manager/TextTipManager.h"
#include "manager/UIManager.h"
#include "manager/ViewManager.h"
#include "manager/WindowManager.h"
#include "module/Face.h"
#include "scenes/battle/BattleScene.h"
#include "scenes/home/Shouye.h"
#include "scenes/ladder/BossBatchScene.h"
#include "scenes/ladder/BossRankScene.h"
#include "scenes/shop/Shop.h"
#include "scenes/tutorial/TutorialScript.h"
#include "scenes/union/UnionInitPage.h"
#include "util/Locales.h"
#include "window/DropWindows.h"
#include "window/InfoWindow.h"
#include "window/RewardInfoWindow.h"
#include "window/battle/BattleBatResultWindow.h"
#include "window/bosses/BossRankWindow.h"
#include "window/cards/RefinResultWindow.h"
#include "window/formation/LookUserInfoWindow.h"
#include "window/gates/BloodFinishWindow.h"
#include "window/gates/RankWindow.h"
#include "window/grain/CarInfoWindow.h"
#include "window/heroes/RecallWindow.h"
#include "window/home/LordWindows.h"
#include "window/home/NoticeInfoWindow.h"
#include "window/horses/ExchangeHorseWindow.h"
#include "window/login/RemindBind.h"
#include "window/payment/LoginGiftWindow.h"
#include "window/payment/LoginGiftWindowNew.h"
#include "window/shop/QuickBuyWindow.h"
#include "window/union/UnionInfo.h"

namespace {

/// For a scene that comes with an answer: whatever opened meanwhile is still there.
template <class T>
void bring() {
    // The scene type is fixed by the template argument and nothing is captured, so each instance
    // of bring can be assigned to a Face entry like a plain function.
    WindowManager::gi().keepNews([] { ScenesManager::gi().addScene<T>(); });
}

void connectShell(Face& face) {
    face.tip = [](const std::string& text) { TextTipManager::gi().addTip(text); };
    face.cashAlert = [](bool firstPay) {
        // The texts are looked up each time the alert opens, so they follow the language data of
        // that moment rather than of the time of connecting. firstPay is handed on as the window's
        // type.
        WindowManager::gi().openAlertWindow(
            {.title = Locales::Get("元宝不足"),
             .text = Locales::Get("主公，您的元宝不足，通过充值可以获得元宝。"),
             .type = firstPay});
    };
    face.notice = [] {
        // Without a notice bar the wish is dropped silently; nothing is kept for a bar that
        // appears later.
        if (const auto& bar = UIManager::gi().uiTopNotice) bar->showInfo();
    };
    face.home = [] { ScenesManager::gi().addScene<Shouye>(); };
    face.dropScenes = [] { ScenesManager::gi().reset(); };
    face.afterWindows = [](std::function<void()> action) {
        // The action is moved on, not run here; WindowManager holds it from then on.
        WindowManager::gi().afterWindows(std::move(action));
    };
    // Assigned without a wrapper, so the signature of openNotices has to stay compatible with the
    // Face entry. The same holds for the other functions named directly below.
    face.notices = openNotices;
}

void connectLord(Face& face) {
    face.rename = openRename;
    face.levelUp = openLevelUpWindow;
    face.bindReminder = [] { RemindBind::gi().window(); };
    face.askForRating = [] { EvaluationManager::gi().start(); };
    face.loginGift = openLoginGiftWindow;
    face.loginGiftWon = [](int id, int count) {
        // Speaks only to a LoginGiftWindow that is found; if there is none, the prize is not shown
        // and no window is opened for it.
        if (auto* window = WindowManager::gi().find<LoginGiftWindow>()) window->showSelectItem(id, count);
    };
    face.loginCalendar = showLoginGiftWindow;
    face.checkFunctionGuide = [] { FunctionLaunchManager::checkFunctionGuide(); };
    // The result of run goes back to whoever asked for the step, unlike the two tutorial wishes
    // after it, which return nothing.
    face.tutorialStep = [](int step) { return TutorialScript::gi().run(step); };
    face.tutorialClear = [] { TutorialScript::gi().clear(); };
    face.tutorialEnd = [] { TutorialScript::gi().end(); };
}

void connectGoods(Face& face) {
    face.itemInfo = openItemInfo;
    face.reward = openRewardInfoWindow;
    face.gain = showDropItem;
    face.exchanged = showExchange;
    face.gifts = openGiftBagInfoWindow;
    face.drops = showMultiDropWindow;
    face.refined = openRefinResultWindow;
    face.newHero = openRecallWindow;
    face.forgetHeroCall = [] { Shop::callHeroFn.end(); };
    face.newHorse = showExchangeHorseWindow;
    face.quickBuy = openQuickBuyWindow;
    face.quickBuyOneOf = openQuickBuyItemWindow;
}

void connectFights(Face& face) {
    face.formationPage = [](int page) { ViewManager::gi().setArrangePage(page, true); };
    face.lineUp = openLookUserInfoWindow;
    face.fight = BattleScene::open;
    // Ends a fight in three managers: movies and tips are cleared first, the assets last.
    face.clearFight = [] {
        MovieManager::clearAll();
        TextTipManager::gi().kill();
        AssetManager::getInstance().clear();
    };
    face.sweep = showBattleBatResultWindow;
    // The two ladder scenes go through bring and so through keepNews, whereas home calls addScene
    // directly.
    face.ladderSweep = bring<BossBatchScene>;
    face.ladderRanking = bring<BossRankScene>;
    face.bossRanking = openWorldBossRankWindow;
    face.bloodRanking = openRankWindow;
    face.bloodFinish = showBloodFinish;
    face.grainCar = openCarInfoWindow;
    face.grainLoot = [] { WindowManager::single<CarInfoWindow>()->tellLoot(); };
    // `member` is copied into the inner lambda, so it stays valid even if that runs after this
    // call has returned.
    face.league = [](bool member) { WindowManager::gi().keepNews([=] { openUnion(member); }); };
    face.leagueDetails = openUnionInfoWindow;
}

}  // namespace

void connectFace() {
    // Taken by reference, so the helpers write to the one shared Face. Connecting again merely
    // replaces the entries.
    Face& face = Face::gi();
    connectShell(face);
    connectLord(face);
    connectGoods(face);
    connectFights(face);
}
