/*
 * Logs in through the PlatformManager and puts the result into `GameData::postArgs`. A refused
 * login is tried again after a pause, without limit, so `done` is heard only after a success.
 */
#include "Tool/platform/accountSys/AccountManager.h"

#include "Tool/platform/PlatformManager.h"
#include "app/GameData.h"
#include "runtime/Clock.h"

AccountManager& AccountManager::getInstance() {
    static auto& manager = *new AccountManager;
    return manager;
}

void AccountManager::startLogin(const rt::Owner& owner, std::function<void()> done) {
    // The owner's end silences only `done`; the attempts belong to this manager and go on.
    done_ = rt::whileAlive(owner, std::move(done));
    logIn();
}

void AccountManager::logIn() {
    constexpr double pause = 1;
    PlatformManager::getInstance().startLogin([this](const IPlatform::Login& login) { success(login); },
                                              [this] { rt::after(*this, pause, [this] { logIn(); }); });
}

void AccountManager::success(const IPlatform::Login& login) {
    auto& args = GameData::postArgs;
    args["openid"] = login.openId;
    args["token"] = login.token;
    // Other extra values of the channel are dropped.
    for (const auto& [name, value] : login.extra)
        if (name == "len" || name == "command") args[name] = value;
    args["source"] = PlatformManager::getInstance().getPlatCode();
    if (const auto done = done_) done();
}

void AccountManager::startGame(std::function<void()> done) {
    // The result is not stored, and `done` must not be empty, as it is called unchecked.
    PlatformManager::getInstance().startLogin([done = std::move(done)](const IPlatform::Login&) { done(); });
}

void AccountManager::update() { PlatformManager::getInstance().platformObj().update(); }
