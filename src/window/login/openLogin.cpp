#include "Tool/platform/PlatformManager.h"
#include "app/Edition.h"
#include "app/GameData.h"
#include "manager/WindowManager.h"
#include "window/login/FacebookLoginWindow.h"
#include "window/login/LoginWindow.h"
#include "window/login/Login_NEW_Window.h"
#include "window/login/Login_QQ_Window.h"

namespace {

std::shared_ptr<LoginScreen> screenOfEdition() {
    const Edition& edition = Edition::gi();
    const std::string channel = PlatformManager::getInstance().getPlatName();
    const bool accounts = edition.login == "accounts";
    if (edition.platformName == PlatformManager::FBTW) return std::make_shared<FacebookLoginWindow>();
    if (edition.plaType == 0 && !edition.login.empty()) return std::make_shared<LoginWindow_new>(accounts);
    if (edition.plaType == 0 || channel == "360") return WindowManager::single<Login_NEW_Window>();
    if (channel == PlatformManager::YingYongBao) return std::make_shared<Login_QQ_Window>();
    return std::make_shared<LoginWindow>(accounts);
}

}  // namespace

void openLogin() { WindowManager::gi().addDirect(screenOfEdition()); }
