/*
 * Picks the login screen that belongs to the edition's road and hands it to the window manager. A
 * road without a screen of its own, and openUserLogin() whatever the road, gets one of the older
 * windows, chosen by platform type.
 */
#include "Tool/platform/PlatAdapt.h"
#include "app/Edition.h"
#include "manager/WindowManager.h"
#include "window/login/FacebookLoginWindow.h"
#include "window/login/Login_NEW_Window.h"
#include "window/login/Login_QQ_Window.h"
#include "window/login/older/LoginWindow.h"

namespace {

std::shared_ptr<LoginScreen> olderScreen(bool isUserOpen) {
    if (PlatAdapt::plaType() == 0) return std::make_shared<LoginWindow_new>(isUserOpen);
    return std::make_shared<LoginWindow>(isUserOpen);
}

std::shared_ptr<LoginScreen> screenOf(const LoginRoad& road) {
    // Roads are told apart by address, so a copy of one would fall through to the older screen.
    if (&road == &LoginRoad::ACCOUNTS) return WindowManager::single<Login_NEW_Window>();
    if (&road == &LoginRoad::QQ) return std::make_shared<Login_QQ_Window>();
    if (&road == &LoginRoad::FACEBOOK) return std::make_shared<FacebookLoginWindow>();
    return olderScreen(Edition::gi().login == "accounts");
}

}  // namespace

void openLogin() { WindowManager::gi().addDirect(screenOf(LoginRoad::ofEdition())); }

void openUserLogin() { WindowManager::gi().addDirect(olderScreen(false)); }
