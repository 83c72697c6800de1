/*
 * Builds a menu of settings rows and the button that opens it. The rows are gathered when the
 * window is constructed, so `hasKuaisu` must be set before that; a later change shows only in the
 * next menu. `openGameMenuWindow` and `closeWindow` both ask `WindowManager` for the open menu,
 * which keeps this opener to one at a time.
 */
#include "window/login/older/GameMenuWindow.h"

#include "Tool/platform/PlatformManager.h"
#include "app/Edition.h"
#include "app/GameData.h"
#include "commonUI/more/ListItem.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/WindowManager.h"
#include "module/UserData.h"
#include "runtime/Device.h"
#include "util/Locales.h"
#include "window/home/NoticeInfoWindow.h"
#include "window/login/LoginScreen.h"
#include "window/shorten.h"

namespace {

/// Between two rows.
constexpr double gap = 10;

std::vector<Setting> entries() {
    using Launch = FunctionLaunchManager;
    std::vector<Setting> list = soundSettings();
    list.push_back({Locales::Get("游戏帮助"), [] { Launch::getFunctionByType(Launch::SHOW_HELP)(); }});
    list.push_back(
        {Locales::Get("关于游戏"),
         [] { openNoticeInfoWindow({{.title = {}, .content = Locales::Get("about")}}, NoticeKind::about); }});
    list.push_back({Locales::Get("更多游戏"), [] { rt::Device::gi().open(GameMenuWindow::url()); }});
    if (GameMenuWindow::hasKuaisu)
        list.push_back({Locales::Get("快速开始"), [] { UserData::gi().tell(CmccGameEvent::ENTER_GAME); }});
    list.push_back({Locales::Get("退出游戏"), [] { PlatformManager::getInstance().exitGame(); }});
    return list;
}

}  // namespace

const std::string& GameMenuWindow::url() { return Edition::gi().moreGames; }

GameMenuWindow::GameMenuWindow() : Window("meinv_list") {
    text("tf_title", Locales::Get("游戏菜单"));
    button("btn_close", closeWindow);
    const std::vector<Setting> rows = entries();
    // An item is made only to be measured. At a height of 50 the pitch is 60, and seven rows ask
    // `shorten` for 420; the grid must step by the same pitch, or rows and window height would not
    // agree.
    const double pitch = ListItem().height() + gap;
    shorten(*this, double(rows.size()) * pitch);
    grid("_mask").offset.y = pitch;
    list<ListItem>("_mask", rows);
}

void GameMenuWindow::closeWindow() {
    if (auto* menu = WindowManager::gi().find<GameMenuWindow>()) menu->close();
}

void openGameMenuWindow() {
    WindowManager& windows = WindowManager::gi();
    if (windows.find<GameMenuWindow>()) return;
    const auto menu = std::make_shared<GameMenuWindow>();
    windows.addWindow(menu);
    // Clear of the game's title.
    LoginScreen::standAtFoot(*menu);
}

GameMenu::GameMenu(double y) : View("cmcc_menu_btn") {
    name = "GameMenu";
    setY(y);
}

void GameMenu::create() {
    // Centred by the design width, whatever the panel measures: 640 and a button 200 wide give
    // 220.
    setX((GameData::design.width - width()) / 2);
    button_.setData(child("btn"), Locales::Get("游戏菜单"), openGameMenuWindow);
}
