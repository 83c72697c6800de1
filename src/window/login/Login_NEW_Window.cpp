/*
 * Runs a login panel on which the stored login decides what is offered. `begin` puts that login on
 * the panel and asks for the servers; `ready` draws it again before it reveals the panel. The
 * login kept by `ConfigManager` is the state that all this shares: forms, the Facebook login and
 * the reply on entering write it through `setUserInfo`, and name and buttons are drawn from it.
 */
#include "window/login/Login_NEW_Window.h"

#include "Tool/facebook/FacebookToolManager.h"
#include "Tool/platform/PlatformManager.h"
#include "app/GameData.h"
#include "manager/ConfigManager.h"
#include "manager/WindowManager.h"
#include "util/Locales.h"
#include "util/showTip.h"
#include "window/login/RegistWindow.h"
#include "window/login/RemindBind.h"

Login_NEW_Window& Login_NEW_Window::gi() { return *WindowManager::single<Login_NEW_Window>(); }

Login_NEW_Window::Login_NEW_Window() : LoginScreen(LoginRoad::ACCOUNTS, "login_ui") {
    View& panel = this->panel();
    // Logging in would replace a stored guest id, so the form opens only by way of `RemindBind`;
    // registering opens it directly.
    panel.button("account.btn_login", Locales::Get("登录"),
                 [this] { RemindBind::gi().changeAccountWindow([this] { openForm(AccountForm::login); }); });
    panel.button("account.btn_regist", Locales::Get("注册"), [this] { openForm(AccountForm::regist); });
    panel.button("enter", Locales::Get("进入游戏"), [this] {
        if (mayEnter()) enter(GameData::getEnterGameURL(), enterGameArgs(road()));
    });

    const bool social = PlatformManager::getInstance().getFlagByAttr(PlatExtrFlag::SUPORTFB);
    for (const char* part : {"fbBtn", "fbLogoBtn", "mailLogoBtn"}) panel.show(part, social);
    panel.button("fbBtn", [this] { RemindBind::gi().changeAccountWindow([this] { loginWithFacebook(); }); });
    offerContact();
}

// ---- From the first request to a screen that takes taps ----

void Login_NEW_Window::begin() {
    WindowManager::gi().showWaiting();
    showStoredLogin();
    askForServers();
}

// With nothing stored, a guest login under the device's id is written and the method starts over.
// The second turn is the last only because `saved()` must hold for what was just written, although
// its credential is empty.
void Login_NEW_Window::showStoredLogin() {
    const ConfigManager::LoginInfo login = ConfigManager::getUserLoginInfo();
    if (!login.saved()) {
        setUserInfo(deviceId(), "", "quickStart");
        return showStoredLogin();
    }
    const std::string& way = *login.way;
    if (way == "quickStart") setName(Locales::Get("游客"));
    if (way == "account") setName(login.username.value_or(""));
    // Such a login keeps the player's name where others keep their credential.
    if (way == "facebook") setName(login.password.value_or(""));
    if (way == "wandoujia") setName(GameData::platUserName);
    setLogRegVisible(way == "quickStart");
    // Guests have an empty credential too, but `offerLoginAgain` acts only on the way "account".
    // So it is the account without a credential that gets the login frame here.
    if (login.password.value_or("").empty()) offerLoginAgain();
}

void Login_NEW_Window::ready() {
    // By now it is known whether there is an account.
    showStoredLogin();
    showPanel();
    showVersion(GameData::dc->version());
}

// ---- Who plays ----

void Login_NEW_Window::setUserInfo(const std::string& user, const std::string& credential,
                                   const std::string& way) {
    ConfigManager::setUserLoginInfo(user, credential, way);
}

void Login_NEW_Window::setName(std::string_view player) { panel().text("account.tf", player); }

void Login_NEW_Window::setLogRegVisible(bool visible) {
    panel().frame("account", !visible ? "name" : GameData::userIsExist ? "login" : "both");
}

void Login_NEW_Window::offerLoginAgain() {
    if (ConfigManager::getUserLoginInfo().way == "account") panel().frame("account", "login");
}

void Login_NEW_Window::openForm(AccountForm::Type type) {
    const auto form = std::make_shared<RegistWindow>();
    form->setType(type);
    panel().setVisible(false);
    WindowManager::gi().addWindow(form, false, true);
}

void Login_NEW_Window::loginWithFacebook() {
    FacebookToolManager::logInAfresh(*this, [this](const std::optional<FbObject>& user) {
        // The player has not waited for it.
        if (!onStage() || !mayEnter()) return;
        // The login is read afresh, as it may have changed while Facebook was answering. Without a
        // user the failure is told only if no Facebook login with a user name is stored; otherwise
        // that login simply stays.
        const ConfigManager::LoginInfo login = ConfigManager::getUserLoginInfo();
        if (user) {
            setUserInfo(user->id, user->name, "facebook");
            showStoredLogin();
        } else if (login.way != "facebook" || login.username.value_or("").empty()) {
            showTip("Facebook登录失败");
        }
    });
}

// ---- Into the game ----

void Login_NEW_Window::entered(const EnterReply& reply) {
    // A guest goes on under the id that the reply names. An empty `last` leaves the stored id
    // alone, and so does any other way of logging in.
    if (ConfigManager::getUserLoginInfo().way == "quickStart" && !reply.last.empty())
        setUserInfo(reply.last, "", "quickStart");
}
