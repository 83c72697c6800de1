#include "Tool/facebook/FacebookToolManager.h"
#include "app/GameData.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/PayData.h"
#include "module/UserData.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "window/payment/GiftWindows.h"

namespace {

constexpr int days = 7;

/// The game's name, as each publisher writes it: in the invitation, and in what is posted.
std::string_view invitedTo() { return GameData::TW == "orvix" ? "澗石遊記" : "嵐汀奇譚"; }
std::string_view postedAs() { return GameData::TW == "orvix" ? "澗石遊記" : "翠嶺紀行"; }

bool isDesktop() { return GameData::getDeviceCode() == "pc"; }

bool canShare() { return !UserData::gi().hasShared && UserData::gi().sharedCount < days; }

void share() {
    const auto reward = [] {
        if (canShare()) WebManager::gi().shareGame();
    };
    if (isDesktop() && canShare()) return reward();
    const auto words = [](std::string_view key) { return Locales::Get(key, {{"v1", postedAs()}}); };
    FacebookToolManager::gi().feed(reward, words("fb_share_share"), words("fb_share_title"),
                                   words("fb_share_message"), Locales::Get("fb_share_description"));
}

class GameShareWindow : public Window {
public:
    GameShareWindow() : Window("game_share_ui") {
        name = "GameShareWindow";
        text("title_tf", Locales::Get("Facebook分享"));
        text("msg1_tf", Locales::Get("分享给好友一同加入"));
        text("msg2_tf",
             Locales::Get("一起加入《溟砚记》探索宇宙,更有机会获得超值虚宝哟！", {{"v1", invitedTo()}}));
        text("msg3_tf", Locales::Get("每天和朋友分享一次,领取分享大礼！"));
        closeButton();
        button("shareBtn", Locales::Get("分享"), share);
        on(PayData::gi(), PayData::SHARE_CHANGED, [this] { update(); });
        if (PayData::gi().shareRewards.empty()) WebManager::gi().getShareData();
        update();
    }

private:
    void update() {
        const auto& rewards = PayData::gi().shareRewards;
        for (int day = 1; day <= days; day++) {
            const std::string box = numbered("day", day);
            text(box + ".day_tf", Locales::Get("dayCount", {{"v1", day}}));
            text(box + ".num_tf",
                 day <= int(rewards.size()) ? std::to_string(rewards[size_t(day - 1)].count) : "");
            show(box + ".haveGot", day <= UserData::gi().sharedCount);
        }
        constexpr rt::Color warning = rt::Color::rgb(0xB3261A);
        const bool here = FacebookToolManager::gi().checkLoggedInFacebook();
        show("shareBtn", here || isDesktop());
        rt::TextField& state = text("isGot_tf", Locales::Get(!here ? "请在开始游戏时登录Facebook账号"
                                                             : UserData::gi().hasShared ? "今天已经领取"
                                                                                        : "今天尚未领取"));
        if (!here) state.setColor(warning);
    }
};

}  // namespace

void openGameShareWindow() { WindowManager::gi().addWindow(std::make_shared<GameShareWindow>(), true); }
