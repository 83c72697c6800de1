#include "manager/TutorialManager.h"
#include "manager/WindowManager.h"
#include "module/BattleData.h"
#include "module/HeroData.h"
#include "module/UserData.h"
#include "uiComponent/shine.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "window/home/LordWindows.h"

namespace {

class LevelUpWindow : public Window {
public:
    LevelUpWindow() : Window("levelup_ui") {
        name = "LevelUpWindow";
        MoviClipUtil::goToPlatFormFrame(clip("title"));
        text("const_lv", Locales::Get("恭喜主公等级升到："));
        text("const_arrange", Locales::Get("可上阵武将数量："));
        text("const_tili", Locales::Get("体力最大值达到："));
        text("const_lingpai", Locales::Get("令牌最大值达到："));
        text("const_reward", Locales::Get("获得升级奖励："));
        button("btn_high", Locales::Get("关闭"), [this] { close(); });
        // Before the window is centred: until they are framed, the rays reach far above it.
        shine(clip("light"), 0);

        const UserData& user = UserData::gi();
        text("tf_lv", user.level);
        text("tf_number", HeroData::gi().maxArrange);
        text("tf_tili", user.maxTili);
        text("tf_yuanqi", user.maxYuanqi);
        // What the level brought came in the same update; more may have been spent on another device.
        yuanbao_ = std::max(user.cash - user.oldYuanbao(), 0);
        yinliang_ = std::max<std::int64_t>(user.gold - user.oldYinliang(), 0);
    }

protected:
    void shown() override {
        // By then the tip with the won ingots has passed over its place.
        land(child("tf_lv"), 0.7);
        countUp(text("tf_yuanbao"), yuanbao_, 0.4);
        countUp(text("tf_yinliang"), yinliang_, 0.4);
    }

private:
    std::int64_t yuanbao_ = 0, yinliang_ = 0;
};

/// The window of what a fight has won. On another window it is safe from the bars, and doesn't count.
std::shared_ptr<rt::Node> lowestLoot() {
    rt::Node* lowest = WindowManager::gi().getLowestWindow();
    const bool loot = lowest && (lowest->name == "RewardInfoWindow" || lowest->name == "MultiDropWindow");
    return loot ? lowest->shared_from_this() : nullptr;
}

void open(const std::shared_ptr<LevelUpWindow>& window) {
    WindowManager& windows = WindowManager::gi();
    const std::shared_ptr<rt::Node> loot = lowestLoot();
    windows.addWindow(window);
    windows.markNews(window);
    // Below the new level a bar would take it away unseen.
    if (loot) windows.postpone(loot);
}

}  // namespace

void openLevelUpWindow() {
    if (TutorialManager::gi().tutorialMode) return;
    // Made now, while the lord's old values can still be read.
    const auto window = std::make_shared<LevelUpWindow>();
    BattleData::gi().afterFight([window] { open(window); });
}
