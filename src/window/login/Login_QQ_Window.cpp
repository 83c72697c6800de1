/*
 * Shows the version and a store login button first, and swaps in the panel with the enter button
 * when `ready` runs.
 */
#include "window/login/Login_QQ_Window.h"

#include "app/GameData.h"
#include "util/Locales.h"

Login_QQ_Window::Login_QQ_Window() : LoginScreen(LoginRoad::QQ, "newLoginMc") {}

void Login_QQ_Window::begin() {
    showVersion(GameData::dc->version());
    offerStoreLogin("qqenter", Locales::Get("QQ登录"));
}

void Login_QQ_Window::ready() {
    usePanel("newLoginMc");
    panel().button("enter", Locales::Get("进入游戏"), [this] {
        if (mayEnter()) enter(GameData::getEnterGameURL(), enterGameArgs(road()));
    });
    showPanel(road().fadeIn);
}
