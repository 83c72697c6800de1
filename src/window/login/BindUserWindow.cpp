/*
 * Two dialogs on top of AccountForm: one registers an account for the present guest, the other
 * logs a different account in. Each constructor hands `ask` its type and texts, `submit` adds the
 * variables that its own address needs and calls `send`, and `accepted` stores the name and
 * credential from the reply. Binding ends with a tip, switching with a window whose one button
 * quits the program.
 */
#include "window/login/BindUserWindow.h"

#include "Tool/platform/PlatformManager.h"
#include "app/GameData.h"
#include "commonUI/UIBottom.h"
#include "manager/ConfigManager.h"
#include "manager/TextTipManager.h"
#include "manager/UIManager.h"
#include "manager/WindowManager.h"
#include "runtime/Screen.h"
#include "util/Locales.h"
#include "window/login/Login_NEW_Window.h"
#include "window/login/RemindBind.h"

namespace {

/// The login counts from the next start on: the player can only end the program.
void openTuichuWindow() {
    UIManager::gi().uiBottom->setEnable(false);
    const auto box = std::make_shared<Window>("tuichu_ui");
    box->name = "TuichuWindow";
    box->text("tf_title", Locales::Get("提示"));
    box->text("content_txt", Locales::Get("您的账号已注销，请退出游戏重新登录！"));
    box->button("btn_1", Locales::Get("退出"), [] { rt::Screen::gi().quit(); });
    WindowManager::gi().addWindow(box, true);
}

}  // namespace

BindUserWindow::BindUserWindow() {
    ask(regist, {.title = "绑定帐号", .ok = "绑定", .account = "输入账号:", .hint = "（电子邮箱）"});
}

void openBindAccount() {
    const auto window = std::make_shared<BindUserWindow>();
    // Added before it is moved, as the shift below starts from the y the window has after this
    // call. With height 400, y 200 becomes 100, while y 50 would give -50 and is held at 0.
    WindowManager::gi().addWindow(window);
    // A soft keyboard has room below.
    window->setY(std::max(0.0, window->y() - window->height() / 4));
}

void BindUserWindow::submit() {
    send(GameData::getBindURL(), {{"userIdentifier", ConfigManager::getUserLoginInfo().username.value_or("")},
                                  {"serverId", GameData::serverId}});
}

void BindUserWindow::accepted(const AccountReply& reply) {
    // Stores what the web server returned, not what was typed into the fields.
    ConfigManager::setUserLoginInfo(reply.userName, reply.credential, "account");
    TextTipManager::gi().addTip(Locales::Get("恭喜您成功绑定帐号：") + reply.userName);
    RemindBind::gi().tell(RemindBind::BOUND);
    close();
}

ChangeAccoutWindow::ChangeAccoutWindow() {
    ask(login, {.title = "切换账号",
                .ok = "登录",
                .account = "输入账号：",
                .password = "输入密码：",
                .hint = "（电子邮箱）",
                .keepsAccount = true});
}

void changeAccout() { WindowManager::gi().addWindow(std::make_shared<ChangeAccoutWindow>()); }

void ChangeAccoutWindow::submit() {
    send(GameData::getLoginURL(), {{"qudao", PlatformManager::getInstance().getPlatName()}});
}

void ChangeAccoutWindow::accepted(const AccountReply& reply) {
    Login_NEW_Window& screen = Login_NEW_Window::gi();
    screen.setUserInfo(reply.userName, reply.credential, "account");
    screen.setName(reply.userName);
    screen.setLogRegVisible(false);
    // The timer hangs on WindowManager and not on this form, because the form closes on the next
    // line.
    rt::after(WindowManager::gi(), 0.1, [] { openTuichuWindow(); });
    close();
}
