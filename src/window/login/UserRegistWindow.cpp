/*
 * Logs an account in, or makes a new player and binds a new account to him. Logging in takes one
 * request; `makePlayer`, `enterPlayer` and `bind` each send theirs from the answer to the one
 * before, with `freshId_` and `GameData::onlyId` carrying the new player along. Both ways end in
 * `finish`, which stores the login.
 */
#include "window/login/UserRegistWindow.h"

#include "app/GameData.h"
#include "manager/ConfigManager.h"
#include "manager/TextTipManager.h"
#include "manager/WindowManager.h"

void UserRegistWindow::submit() { type() == login ? logIn() : makePlayer(); }

/// The overlay is gone when the answer is heard.
void UserRegistWindow::ask(const std::string& url, const HttpRequest::Variables& args,
                           HttpRequest::Callback answered) {
    WindowManager::gi().showWaiting();
    HttpRequest::getInstance().requestWeb_Get(*this, url, args,
                                              [answered = std::move(answered)](const std::string& reply) {
                                                  WindowManager::gi().hideWaiting();
                                                  answered(reply);
                                              });
}

void UserRegistWindow::logIn() {
    ask(GameData::loginServer(),
        {{"openid", typed(account)}, {"source", "regist"}, {"token", typed(password)}},
        [this](const std::string& reply) {
            if (const auto entry = EnterReply::read(reply)) {
                entry->use();
                return finish();
            }
            // A network failure gets a tip; any other answer that can't be read is laid to the
            // password. The form stays open in both cases.
            isNetworkFailure(reply) ? TextTipManager::gi().addTip(EnterReply::fault(reply))
                                    : complain({password, "密码错误"});
            if (done) done(false);
        });
}

void UserRegistWindow::makePlayer() {
    // The device keeps the player that it knows until the account is there.
    const std::string known = ConfigManager::getUid();
    // `known` is read before the fresh id is asked for and put back right after, so a failure in a
    // later step leaves the device's id as it was.
    freshId_ = ConfigManager::getUid(true);
    ConfigManager::setUid(known);
    const HttpRequest::Variables args{
        {"openid", freshId_}, {"source", "local"}, {"token", deviceToken(freshId_)}};
    ask(GameData::loginServer(), args, [this, args](const std::string& reply) {
        const auto entry = EnterReply::read(reply);
        entry ? enterPlayer(args, *entry) : TextTipManager::gi().addTip(EnterReply::fault(reply));
    });
}

void UserRegistWindow::enterPlayer(HttpRequest::Variables args, const EnterReply& first) {
    args.emplace_back("serverid", first.onlyId);
    // The account must never be bound to someone who played here before.
    GameData::onlyId = first.onlyId;
    ask(GameData::loginServer(), args, [this](const std::string& reply) {
        // If this answer can't be read, the `onlyId` of the first reply stands and the binding
        // goes on with it.
        if (const auto entry = EnterReply::read(reply)) GameData::onlyId = entry->onlyId;
        bind();
    });
}

void UserRegistWindow::bind() {
    ask(GameData::registServer(),
        {{"name", typed(account)}, {"pass", typed(password)}, {"bind", GameData::onlyId}},
        [this](const std::string& reply) { bound(reply); });
}

void UserRegistWindow::bound(const std::string& reply) {
    if (isNetworkFailure(reply)) return TextTipManager::gi().addTip(EnterReply::fault(reply));
    // Any answer but "ok" counts as a name already taken. The device's id and the stored login are
    // still untouched then, so the player can try another name.
    if (reply != "ok") return complain({account, "用户名重复"});
    ConfigManager::setUid(freshId_);
    finish();
}

void UserRegistWindow::finish() {
    ConfigManager::setUserLoginInfo(typed(account), typed(password));
    close();
    if (done) done(true);
}
