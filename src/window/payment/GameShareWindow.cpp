/*
 * Offers a daily post on Facebook and shows the rewards of seven days of sharing.
 * openGameShareWindow() copies the state of the day from UserData into the one window before
 * placing it, and the amounts come in through setRewardArr(). Sharing tells the server only while
 * canShare_ and currentDay_ leave a reward to be earned; otherwise it is just a post.
 */
#include "window/payment/GameShareWindow.h"

#include "Tool/facebook/FacebookToolManager.h"
#include "app/GameData.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

constexpr int days = 7;

/// The game's name, as each publisher writes it: in the invitation, and in what is posted.
std::string_view invitedTo() { return GameData::TW == "orvix" ? "澗石遊記" : "嵐汀奇譚"; }
std::string_view postedAs() { return GameData::TW == "orvix" ? "澗石遊記" : "翠嶺紀行"; }

bool isDesktop() { return GameData::getDeviceCode() == "pc"; }

}  // namespace

void openGameShareWindow() {
    const auto& window = WindowManager::single<GameShareWindow>();
    // Before it is placed: its height depends on what it offers.
    window->setCanShare(UserData::gi().hasShared);
    window->setCurrentDay(UserData::gi().sharedCount);
    WindowManager::gi().addWindow(window);
}

GameShareWindow& GameShareWindow::gi() { return *WindowManager::single<GameShareWindow>(); }

GameShareWindow::GameShareWindow() : Window("game_share_ui"), height_(child("ground").height()) {
    name = "GameShareWindow";
    text("title_tf", Locales::Get("Facebook分享"));
    text("msg1_tf", Locales::Get("分享给好友一同加入"));
    text("msg2_tf",
         Locales::Get("一起加入《溟砚记》探索宇宙,更有机会获得超值虚宝哟！", {{"v1", invitedTo()}}));
    text("msg3_tf", Locales::Get("每天和朋友分享一次,领取分享大礼！"));
    closeButton();
    button("shareBtn", Locales::Get("分享"), [this] { share(); });
    for (int day = 1; day <= days; day++)
        text(numbered("day", day) + ".day_tf", Locales::Get("dayCount", {{"v1", day}}));
    // The empty list blanks all seven amounts and leaves listed_ false, so that the first showing
    // asks for them.
    setRewardArr({});
    on(TimerData::gi(), TimerData::NEW_DAY, [this] { setCanShare(UserData::gi().hasShared); });
}

void GameShareWindow::shown() {
    // Asked again at each showing until a list that is not empty has come.
    if (!listed_) WebManager::gi().getShareData();
}

void GameShareWindow::setRewardArr(const std::vector<protocol::ShareItem>& rewards) {
    listed_ = !rewards.empty();
    for (size_t day = 0; day < days; day++)
        text(numbered("day", day + 1) + ".num_tf",
             day < rewards.size() ? std::to_string(rewards[day].count) : "");
}

void GameShareWindow::setCurrentDay(int shared) {
    currentDay_ = shared;
    // With 3 shared, days 1 to 3 are marked and 4 to 7 are not.
    for (int day = 1; day <= days; day++) show(numbered("day", day) + ".haveGot", day <= shared);
}

void GameShareWindow::setCanShare(bool done) {
    constexpr rt::Color usual = rt::Color::rgb(0x1F6B40), warning = rt::Color::rgb(0xB3261A);
    canShare_ = !done;
    // A desktop player gets the button without a Facebook login, though the line above it still
    // asks for one in the warning colour.
    const bool here = FacebookToolManager::gi().checkLoggedInFacebook(), offered = here || isDesktop();
    const std::string_view state = !here  ? "请在开始游戏时登录Facebook账号"
                                   : done ? "今天已经领取"
                                          : "今天尚未领取";
    text("isGot_tf", Locales::Get(state)).setColor(here ? usual : warning);
    show("shareBtn", offered);
    // Reckoned from the height taken in the constructor, not from the present one, so that
    // repeated calls don't shrink the ground further.
    child("ground").setHeight(offered ? height_ : height_ - child("shareBtn").height());
}

void GameShareWindow::share() {
    // A function rather than a value: the callback of the post asks again when it runs, and the
    // state may have changed by then.
    const auto rewarded = [this] { return canShare_ && currentDay_ < days; };
    // On a desktop a share that earns something is reported without a post; once nothing is left
    // to earn, the post is opened as elsewhere.
    if (isDesktop() && rewarded()) return WebManager::gi().shareGame();
    const auto posted = [rewarded] {
        if (rewarded()) WebManager::gi().shareGame();
    };
    const auto words = [](std::string_view key) { return Locales::Get(key, {{"v1", postedAs()}}); };
    FacebookToolManager::gi().feed(posted, words("fb_share_share"), words("fb_share_title"),
                                   words("fb_share_message"), Locales::Get("fb_share_description"));
}
