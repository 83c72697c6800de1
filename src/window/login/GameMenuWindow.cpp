/*
 * Builds a menu window from pairs of a label and an action. `entries` puts the rows together, the
 * constructor fits the window to their number, and `openGameMenuWindow` lets one menu be open at a
 * time. `hasKuaisu` is read while the window is built, so a login screen has to set it before
 * that.
 */
#include "window/login/GameMenuWindow.h"

#include "Tool/platform/PlatformManager.h"
#include "app/Edition.h"
#include "commonUI/more/SettingRow.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/WindowManager.h"
#include "module/UserData.h"
#include "runtime/Device.h"
#include "runtime/Screen.h"
#include "util/Locales.h"
#include "window/home/NoticeInfoWindow.h"
#include "window/shorten.h"

namespace {

// The platform's own exit comes first, because `quit` ends the program.
void leave() {
    PlatformManager::getInstance().exitGame();
    rt::Screen::gi().quit();
}

std::vector<Setting> entries() {
    using Launch = FunctionLaunchManager;
    std::vector<Setting> list = soundSettings();
    list.push_back({Locales::Get("游戏帮助"), [] { Launch::getFunctionByType(Launch::SHOW_HELP)(); }});
    list.push_back(
        {Locales::Get("关于游戏"),
         [] { openNoticeInfoWindow({{.title = {}, .content = Locales::Get("about")}}, NoticeKind::about); }});
    list.push_back({Locales::Get("更多游戏"), [] { rt::Device::gi().open(Edition::gi().moreGames); }});
    if (GameMenuWindow::hasKuaisu)
        list.push_back({Locales::Get("快速开始"), [] { UserData::gi().tell(GameMenuWindow::ENTER_GAME); }});
    list.push_back({Locales::Get("退出游戏"), leave});
    return list;
}

}  // namespace

GameMenuWindow::GameMenuWindow() : Window("game_menu") {
    constexpr double pitch = 98;
    name = "GameMenuWindow";
    text("tf_title", Locales::Get("游戏菜单"));
    closeButton();
    const std::vector<Setting> rows = entries();
    // The height that all rows need together: six rows at 98 make 588.
    shorten(*this, double(rows.size()) * pitch);
    list<SettingRow>("_mask", rows);
}

void openGameMenuWindow() {
    // Weak, so that this variable does not keep a closed menu alive. `isOpen` is asked too, since
    // another reference may outlast the closing.
    static std::weak_ptr<GameMenuWindow> open;
    if (const auto menu = open.lock(); menu && WindowManager::gi().isOpen(*menu)) return;
    const auto menu = std::make_shared<GameMenuWindow>();
    open = menu;
    WindowManager::gi().addWindow(menu, true);
}
