#include "manager/TutorialManager.h"
#include "manager/WindowManager.h"
#include "module/HeroData.h"
#include "module/UserData.h"
#include "uiComponent/shine.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "window/QuietWindow.h"
#include "window/home/LordWindows.h"

namespace {

class LevelUpWindow : public QuietWindow {
public:
    LevelUpWindow() : QuietWindow("levelup_ui") {
        name = "LevelUpWindow";
        MoviClipUtil::goToPlatFormFrame(clip("title"));
        text("const_lv", Locales::Get("恭喜主公等级升到："));
        text("const_arrange", Locales::Get("可上阵武将数量："));
        text("const_tili", Locales::Get("体力最大值达到："));
        text("const_lingpai", Locales::Get("令牌最大值达到："));
        text("const_reward", Locales::Get("获得升级奖励："));
        button("btn_high", Locales::Get("关闭"), [this] { close(); });

        const UserData& user = UserData::gi();
        text("tf_lv", user.level);
        land(child("tf_lv"), 0.15);
        shine(clip("light"), 0);
        text("tf_number", HeroData::gi().maxArrange);
        text("tf_tili", user.maxTili);
        text("tf_yuanqi", user.maxYuanqi);
        // What the level brought came in the same update.
        countUp(text("tf_yuanbao"), user.cash - user.oldYuanbao(), 0.4);
        countUp(text("tf_yinliang"), user.gold - user.oldYinliang(), 0.4);
    }
};

}  // namespace

void openLevelUpWindow() {
    if (!TutorialManager::gi().tutorialMode) WindowManager::gi().addWindow(std::make_shared<LevelUpWindow>());
}
