/*
 * Drives the older account form: one request logs in, three in a row make a new account with a
 * player of its own. `request` raises the waiting overlay and keeps network failures to itself, so
 * the handlers behind it see only answers from the server. The new device id travels through the
 * lambdas from `makePlayer` to `bind` and is stored at the very end. Both ways finish in `finish`.
 */
#include "window/login/older/RegistWindow.h"

#include "app/GameData.h"
#include "app/GameMain.h"
#include "manager/ConfigManager.h"
#include "manager/TextTipManager.h"
#include "manager/WindowManager.h"
#include "util/showTip.h"
#include "window/login/LoginScreen.h"
#include "window/login/SelectSvrWindow.h"

namespace older {

void RegistWindow::setType(Type type) {
    const std::string word = type == login ? "登录" : "注册";
    // A range of characters: "!" is 0x21, one past the blank at 0x20, and U+10FFFF is the last
    // code point of Unicode.
    constexpr const char* allButBlanks = "!-\U0010FFFF";
    ask(type, {.title = word, .ok = word, .account = "输入账号:", .allowed = allButBlanks});
}

void RegistWindow::shown() {
    LoginScreen::standAtFoot(*this);
    focus(account);
    GameMain::upGameContent();
}

void RegistWindow::hidden() { GameMain::resetGameContent(); }

void RegistWindow::submit() { type() == login ? logIn() : makePlayer(); }

void RegistWindow::request(const std::string& url, const HttpRequest::Variables& args,
                           HttpRequest::Callback answered) {
    WindowManager::gi().showWaiting();
    HttpRequest::getInstance().requestWeb_Get(*this, url, args, [answered](const std::string& reply) {
        WindowManager::gi().hideWaiting();
        isNetworkFailure(reply) ? showTip("网络连接出现问题，请重试") : answered(reply);
    });
}

void RegistWindow::logIn() {
    // Only `finish` sets `regist`, so after a wrong password the way stays `local`.
    loginWay_ = LoginWay::local;
    request(GameData::loginServer(),
            {{"openid", typed(account)}, {"source", "regist"}, {"token", typed(password)}},
            [this](const std::string& reply) {
                const auto entry = EnterReply::read(reply);
                if (!entry) return complain({password, "密码错误"});
                entry->use();
                finish();
            });
}

void RegistWindow::enterAs(const HttpRequest::Variables& args, Entered next) {
    request(GameData::loginServer(), args, [this, next](const std::string& reply) {
        const auto entry = EnterReply::read(reply);
        // A fault ends the chain here: `next` does not run, and neither the new id nor the login
        // has been stored.
        entry ? next(*entry) : TextTipManager::gi().addTip(EnterReply::fault(reply, road_));
    });
}

void RegistWindow::makePlayer() {
    const std::string device = ConfigManager::madeId();
    const HttpRequest::Variables identity{
        {"openid", device}, {"source", "local"}, {"token", deviceToken(device)}};
    enterAs(identity, [this, device, identity](const EnterReply& first) {
        HttpRequest::Variables args = identity;
        // The second request repeats the identity and adds the first reply's `onlyId` as the
        // server id. The account is bound to the `onlyId` of the second reply.
        args.emplace_back("serverid", first.onlyId);
        enterAs(args, [this, device](const EnterReply& second) {
            GameData::onlyId = second.onlyId;
            bind(device);
        });
    });
}

// `kept` holds the form as long as the callback exists, so `this` stays valid even if the form is
// closed before the answer comes.
void RegistWindow::bind(const std::string& device) {
    request(GameData::registServer(),
            {{"name", typed(account)}, {"pass", typed(password)}, {"bind", GameData::onlyId}},
            [this, device, kept = shared_from_this()](const std::string& reply) {
                if (reply != "ok") return complain({account, "用户名重复"});
                // Until now the device has kept the player that it knew.
                ConfigManager::setUid(device);
                finish();
            });
}

void RegistWindow::finish() {
    // Stored before the word is told, because the listener in `LoginWindow` names the player from
    // the stored login.
    ConfigManager::setUserLoginInfo(typed(account), typed(password));
    loginWay_ = LoginWay::regist;
    close();
    WindowManager::gi().tell(SelectSvrWindow::CHOSEN, LOGIN_COMPLETE);
}

}  // namespace older
