/*
 * Login by device id or by Facebook id, built on LoginScreen's server list and entry. `begin` asks
 * for the servers, `ready` fills the panel once a reply was accepted, and both buttons end in
 * `enterAs`. That keeps the id and the way in members, and `entered` reads them to store the login
 * when the web server has let the player in.
 */
#include "window/login/FacebookLoginWindow.h"

#include "Tool/facebook/FacebookToolManager.h"
#include "app/GameData.h"
#include "app/GameMain.h"
#include "manager/ConfigManager.h"
#include "manager/WindowManager.h"
#include "util/Locales.h"
#include "util/showTip.h"
#include "window/login/SelectSvrWindow.h"

namespace {

// The server list and the entry share these variables; only the way differs: "start", "quick" or
// "fblogin".
HttpRequest::Variables loginArgs(const std::string& way, const std::string& openid) {
    HttpRequest::Variables args = wayArgs(way, openid);
    args.emplace_back("serverid", GameData::serverId);
    args.emplace_back("qudao", GameData::QUDAO);
    return args;
}

}  // namespace

FacebookLoginWindow::FacebookLoginWindow() : LoginScreen(LoginRoad::FACEBOOK, "denglu_ui") {}

void FacebookLoginWindow::begin() {
    showVersion(GameData::dc->version());
    askForServers();
}

void FacebookLoginWindow::askForServers() {
    WindowManager::gi().showWaiting();
    const std::string stored = ConfigManager::getDeviceOpenId();
    HttpRequest::getInstance().requestWeb_Get(
        *this, GameData::loginServer(), loginArgs("start", stored.empty() ? deviceId() : stored),
        [this](const std::string& reply) {
            // After true, `ready` shows the panel or the update is on screen, so only false needs
            // the retry button.
            if (take(reply)) return;
            const auto retry = std::make_shared<View>("btn_pic_light");
            offerRetry(retry, retry->child("btn"), Locales::Get("重试"));
            showTip("无法连接服务器");
        });
}

void FacebookLoginWindow::ready() {
    panel().art().gotoFrame("facebook");
    panel().button("btn_play", Locales::Get("快速开始"), [this] { enterAs("quick", deviceId()); });
    panel().button("fbBtn", Locales::Get("使用Facebook账号登入"), [this] { facebookBinding(); });
    offerContact();
    showPanel();
}

void FacebookLoginWindow::openServers() {
    const auto chooser = std::make_shared<SelectServerWindowFB>();
    chooser->setServerList(fuwuqiArray());
    standAtFoot(*chooser);
    panel().setVisible(false);
    WindowManager::gi().addWindow(chooser, false, true);
}

void FacebookLoginWindow::facebookBinding() {
    FacebookToolManager::logInAfresh(*this, [this](const std::optional<FbObject>& user) {
        // Without a user from Facebook the stored id is used, so the tip appears only when the
        // resulting id is empty.
        const std::string id = user ? user->id : ConfigManager::getFbID();
        id.empty() ? showTip("Facebook登录失败") : enterAs("fblogin", id);
    });
}

void FacebookLoginWindow::enterAs(const std::string& way, const std::string& openid) {
    // Also keeps `openid_` and the way from changing under a reply that is still due.
    if (!mayEnter()) return;
    GameMain::gi().addLoginEvent();
    openid_ = openid;
    isFbLoginWay_ = way == "fblogin";
    const HttpRequest::Variables args = loginArgs(way, openid);
    // The connection logs in again with the same words.
    GameData::loginPostArg = "?" + rt::Http::encoded(args);
    enter(GameData::loginServer(), args);
}

void FacebookLoginWindow::entered(const EnterReply&) {
    GameData::SERVERNAME = nowFuwuqi().name;
    GameData::USERID = openid_;
    // Saved only now, so that a refused id is not kept. The Facebook id is written for its own way
    // alone, or a quick start would replace it with the device id.
    ConfigManager::saveOpenId(openid_);
    if (isFbLoginWay_) ConfigManager::setFbID(openid_);
}
