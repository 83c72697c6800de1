#include "window/login/FacebookLoginWindow.h"

#include "Tool/email/EmailToolManager.h"
#include "Tool/facebook/FacebookToolManager.h"
#include "app/GameData.h"
#include "manager/ConfigManager.h"
#include "manager/WindowManager.h"
#include "runtime/Device.h"
#include "util/Locales.h"
#include "util/showTip.h"

namespace {

HttpRequest::Variables loginArgs(const std::string& way, const std::string& openid) {
    HttpRequest::Variables args = wayArgs(way, openid);
    args.emplace_back("serverid", GameData::serverId);
    args.emplace_back("qudao", GameData::QUDAO);
    return args;
}

}  // namespace

FacebookLoginWindow::FacebookLoginWindow() : LoginScreen("denglu_ui") { name = "FacebookLoginWindow"; }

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
            if (!take(ServerInfo::read(reply, true)))
                offerRetry(Locales::Get("无法连接服务器"), Locales::Get("重试"));
        });
}

void FacebookLoginWindow::ready() {
    panel().art().gotoFrame("facebook");
    panel().button("btn_selectServer", [this] { openServers(); });
    panel().button("btn_play", Locales::Get("快速开始"), [this] {
        isFbLoginWay_ = false;
        enterAs("quick", deviceId());
    });
    panel().button("fbBtn", Locales::Get("使用Facebook账号登入"), [this] { facebookBinding(); });
    panel().button("fbLogoBtn", [] { rt::Device::gi().open(GameData::FACEBOOKHOMEPAGE); });
    panel().button("mailLogoBtn", [] { EmailToolManager::gi().readyToSend(Locales::Get("联系客服")); });
    raise();
}

void FacebookLoginWindow::facebookBinding() {
    IFacebookTool& tool = FacebookToolManager::gi();
    tool.logout();
    tool.login(rt::whileAlive(*this, [this, &tool] {
        tool.verify(rt::whileAlive(*this, [this](const std::optional<FbObject>& user) {
            const std::string id = user ? user->id : ConfigManager::getFbID();
            if (id.empty()) return showTip("Facebook登录失败");
            isFbLoginWay_ = true;
            enterAs("fblogin", id);
        }));
    }));
}

void FacebookLoginWindow::enterAs(const std::string& way, const std::string& openid) {
    if (!mayEnter()) return;
    openid_ = openid;
    const HttpRequest::Variables args = loginArgs(way, openid);
    // The connection logs in again with the same words.
    GameData::loginPostArg = "?" + rt::Http::encoded(args);
    enter(GameData::loginServer(), args);
}

void FacebookLoginWindow::entered(const EnterReply& reply) {
    GameData::isBindAccount = reply.bound();
    ConfigManager::saveOpenId(openid_);
    if (isFbLoginWay_) ConfigManager::setFbID(openid_);
}
