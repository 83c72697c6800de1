/*
 * Shows the lord's figures and the times until his energy and tokens are restored. The labels are
 * written once, in the constructor. The figures follow USERDATACHANGE through update(), and the
 * times follow GLOBALTICK through count(), so that a tick of the clock rewrites only the four
 * times.
 */
#include "manager/WindowManager.h"
#include "module/HeroData.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "util/Locales.h"
#include "window/home/LordWindows.h"

namespace {

struct Label {
    std::string_view field, words;
};

// The name of a text in the art, and the key of its words in Locales; the constructor adds the
// colon.
constexpr Label labels[] = {
    {"const_name", "主公名"},
    {"const_lv", "等级"},
    {"const_xp", "主公经验"},
    {"const_cash", "元宝"},
    {"const_gold", "银两"},
    {"const_prestige", "声望"},
    {"const_prestigeGold", "声望币"},
    {"const_arrangeNum", "上阵武将"},
    {"const_tili", "体力"},
    {"const_time_tili", "下点体力恢复"},
    {"const_time_totalTili", "全部体力恢复"},
    {"const_yuanqi", "令牌"},
    {"const_time_yuanqi", "下点令牌恢复"},
    {"const_time_total_yuanqi", "全部令牌恢复"},
};

// The part isn't held below the whole: 120 of 100 gives "120/100".
std::string ratio(int part, int whole) { return std::to_string(part) + "/" + std::to_string(whole); }

class UserInfoWindow : public Window {
public:
    UserInfoWindow() : Window("user_info_ui") {
        name = "UserInfoWindow";
        text("tf_title", Locales::Get("基础信息"));
        for (const Label& label : labels) text(label.field, Locales::Get(label.words) + ":");
        closeButton();
        button("btn_ok", Locales::Get("确定"), [this] { close(); });
        on(UserData::gi(), UserData::USERDATACHANGE, [this] { update(); });
        on(TimerData::gi(), TimerData::GLOBALTICK, [this] { count(); });
        // The events tell only of later changes. Without these two calls the texts would stay as
        // they are drawn until the next event.
        update();
        count();
    }

private:
    void update() {
        const UserData& user = UserData::gi();
        const HeroData& heroes = HeroData::gi();
        text("tf_name", user.userName);
        text("tf_lv", user.level);
        text("tf_exp", user.exp);
        text("tf_cash", user.cash);
        text("tf_gold", user.gold);
        text("tf_prestige", user.prestige);
        text("tf_prestigeGold", user.prestigeGold);
        text("tf_arrangeNum", ratio(int(heroes.getTeam().size()), heroes.maxArrange));
        text("tf_tili", ratio(user.curTili, user.maxTili));
        text("tf_yuanqi", ratio(user.curYuanqi, user.maxYuanqi));
    }

    void count() {
        // The times are asked of TimerData at each tick and not counted down here, so the window
        // can't drift away from it.
        const TimerData& timer = TimerData::gi();
        text("tf_time_tili", TimerData::translateTime(timer.energyTime()));
        text("tf_time_tili_all", TimerData::translateTime(timer.energyTotalTime()));
        text("tf_time_yuanqi", TimerData::translateTime(timer.qiTime()));
        text("tf_time_yuanqi_all", TimerData::translateTime(timer.qiTotalTime()));
    }
};

}  // namespace

void openUserInfo() {
    // A second request while the window is the current one opens nothing.
    if (!WindowManager::gi().current<UserInfoWindow>())
        WindowManager::gi().addWindow(std::make_shared<UserInfoWindow>());
}
