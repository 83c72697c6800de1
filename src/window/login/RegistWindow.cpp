/*
 * Gives the account form its words, sends it to the address for its type, and hands an accepted
 * account to `Login_NEW_Window`, which stores and names it.
 */
#include "window/login/RegistWindow.h"

#include "Tool/platform/PlatformManager.h"
#include "app/GameData.h"
#include "app/GameMain.h"
#include "window/login/Login_NEW_Window.h"

void RegistWindow::setType(Type type) {
    const std::string word = type == login ? "登录" : "注册";
    ask(type, {.title = word, .ok = word, .translates = true});
}

void RegistWindow::shown() {
    // High up, so that a soft keyboard has room below.
    constexpr double top = 50;
    setScale(GameData::scaleX);
    // Centres the drawn bounds, not the origin, and needs the scale set above. A game 640 wide, a
    // width of 400 and bounds from -200 at scale 1 give 120 + 200 = 320.
    setPosition({(GameData::gamesize.x - width()) / 2 - bounds().x * scaleX(), top});
    GameMain::upGameContent([this] {
        if (onStage()) focus(account);
    });
}

void RegistWindow::hidden() {
    GameMain::resetGameContent();
    Login_NEW_Window::gi().showAsset();
}

void RegistWindow::submit() {
    send(type() == login ? GameData::getLoginURL() : GameData::getRegistURL(),
         {{"qudao", PlatformManager::getInstance().getPlatName()}});
}

void RegistWindow::accepted(const AccountReply& reply) {
    Login_NEW_Window& screen = Login_NEW_Window::gi();
    screen.setUserInfo(reply.userName, reply.credential, "account");
    screen.setName(reply.userName);
    screen.setLogRegVisible(false);
    close();
}
