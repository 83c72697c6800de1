#include "window/login/Login_QQ_Window.h"

#include "Tool/platform/PlatformManager.h"
#include "app/GameData.h"
#include "manager/WindowManager.h"
#include "util/Locales.h"

Login_QQ_Window::Login_QQ_Window() : LoginScreen("newLoginMc") { name = "Login_QQ_Window"; }

void Login_QQ_Window::begin() {
    showVersion(GameData::dc->version());
    offerStoreLogin(Locales::Get("QQ登录"));
}

void Login_QQ_Window::ready() {
    panel().art().gotoFrame("enter");
    panel().button("btn_selectServer", [this] { openServers(); });
    panel().button("enter", Locales::Get("进入游戏"), [this] {
        if (!mayEnter()) return;
        HttpRequest::Variables args = enterGameArgs();
        std::erase_if(args, [](const auto& arg) { return arg.first == "qudao"; });
        enter(GameData::getEnterGameURL(), args);
    });
    raise();
}

void Login_QQ_Window::entered(const EnterReply& reply) { GameData::isBindAccount = reply.bound(); }
