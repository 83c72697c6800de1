#include "window/login/RegistWindow.h"

#include "app/Edition.h"
#include "app/GameData.h"
#include "app/GameMain.h"
#include "window/login/Login_NEW_Window.h"

void RegistWindow::setType(Type type) {
    type_ = type;
    type == login ? ask({.title = "登录", .ok = "登录"}, false) : ask({.title = "注册", .ok = "注册"}, true);
}

void RegistWindow::shown() {
    // High up, so that a soft keyboard has room below.
    constexpr double top = 50;
    setScale(GameData::scaleX);
    setPosition({(GameData::gamesize.x - width()) / 2 - bounds().x * scaleX(), top});
    GameMain::upGameContent([this] {
        if (onStage()) focus(account);
    });
}

void RegistWindow::hidden() {
    GameMain::resetGameContent();
    if (left) left();
}

void RegistWindow::submit() {
    send(type_ == login ? GameData::getLoginURL() : GameData::getRegistURL(),
         {{"qudao", Edition::gi().adapter}});
}

void RegistWindow::accepted(const AccountReply& reply) {
    Login_NEW_Window& screen = Login_NEW_Window::gi();
    screen.setUserInfo(reply.userName, reply.credential, "account");
    screen.setName(reply.userName);
    screen.setLogRegVisible(false);
    close();
}
