/*
 * Puts an alert before a guest in two cases: `window` reminds him to bind an account, and
 * `changeAccountWindow` stands between him and an action that would replace his login. Both look
 * at the stored login at the moment of the call.
 */
#include "window/login/RemindBind.h"

#include "manager/ConfigManager.h"
#include "manager/WindowManager.h"
#include "module/UserData.h"
#include "util/Locales.h"
#include "window/login/BindUserWindow.h"

namespace {

constexpr int fromLevel = 6;

bool isGuest() { return ConfigManager::getUserLoginInfo().way == "quickStart"; }

}  // namespace

RemindBind& RemindBind::gi() {
    static RemindBind reminder;
    return reminder;
}

void RemindBind::window() {
    if (UserData::gi().level < fromLevel || !isGuest()) return;
    WindowManager::gi().openAlertWindow(
        {.title = Locales::Get("绑定注册帐号"),
         .text =
             Locales::Get("主公您现在是游客身份，还未绑定账号，卸载游戏、登陆其他账号等操作会造成此角色丢失！"
                          "为了避免意外造成当前角色丢失，请您务必绑定账号，现在绑定账号即可获得100元宝奖励哦"
                          "^_^"),
         .onRight = openBindAccount,
         .right = Locales::Get("绑定"),
         .left = Locales::Get("关闭")});
}

void RemindBind::changeAccountWindow(std::function<void()> action) {
    // A guest without a stored user name has no id to lose, so the action runs at once. Otherwise
    // it is handed to the right button alone.
    if (!isGuest() || ConfigManager::getUserLoginInfo().username.value_or("").empty()) return action();
    WindowManager::gi().openAlertWindow(
        {.title = Locales::Get("警告"),
         .text =
             Locales::Get("当前为游客身份，登陆其他账号会造成游客身份账号角色丢失，您确定登陆其他账号吗？"),
         .onRight = std::move(action),
         .right = Locales::Get("确定"),
         .left = Locales::Get("关闭")});
}
