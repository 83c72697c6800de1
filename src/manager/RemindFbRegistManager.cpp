/*
 * Offers to bind the game account to Facebook and carries the binding through. start arms a single
 * timer, ask shows the question, facebookBinding logs in, bind sends the Facebook id and the
 * game's own id to the login server, and bound judges the reply. facebookBinding can also be
 * entered directly, without the timer.
 */
#include "manager/RemindFbRegistManager.h"

#include "Tool/facebook/FacebookToolManager.h"
#include "Tool/platform/PlatformManager.h"
#include "app/GameData.h"
#include "extensions/NativeAlert.h"
#include "manager/ConfigManager.h"
#include "manager/TutorialManager.h"
#include "manager/net/LoginReply.h"
#include "util/HttpRequest.h"
#include "util/Locales.h"
#include "util/showTip.h"

RemindFbRegistManager& RemindFbRegistManager::gi() {
    static auto& reminder = *new RemindFbRegistManager;
    return reminder;
}

void RemindFbRegistManager::start() {
    constexpr double REMINDTIME = 45;
    if (armed_ || GameData::dc->platformName() != PlatAdapt::FBTW || GameData::isBindAccount != 0 ||
        TutorialManager::gi().tutorialMode)
        return;
    if (FacebookToolManager::gi().checkLoggedInFacebook() || GameData::getDeviceCode() == "pc") return;
    // Set only after the conditions hold, so a call made too early, as in the tutorial, does not
    // use up the one question.
    armed_ = true;
    rt::after(*this, REMINDTIME, [this] { ask(); });
}

void RemindFbRegistManager::ask() {
    // The second button has no action and armed_ stays set, so a refusal ends the asking for this
    // run.
    NativeAlert::gi().show({.title = Locales::Get("bindFacebook_title"),
                            .message = Locales::Get("bindFacebook_info"),
                            .first = {Locales::Get("bindFacebook_btnOk"), [this] { facebookBinding(); }},
                            .second = {{Locales::Get("bindFacebook_btnHold")}}});
}

void RemindFbRegistManager::facebookBinding() {
    FacebookToolManager::logInAfresh(*this, [this](const std::optional<FbObject>& user) {
        user ? bind(*user) : showTip("Facebook登录失败");
    });
}

void RemindFbRegistManager::bind(const FbObject& user) {
    HttpRequest::Variables args = wayArgs("fbreg", user.id);
    args.emplace_back("serverid", "");
    args.emplace_back("u", GameData::onlyId);
    // The user is copied into the callback, since the reference may have ended when the reply
    // comes.
    HttpRequest::getInstance().requestWeb_Get(*this, GameData::loginServer(), args,
                                              [this, user](const std::string& reply) { bound(reply, user); });
}

void RemindFbRegistManager::bound(const std::string& reply, const FbObject& user) {
    const auto tell = [&user](std::string_view title, std::string_view words) {
        NativeAlert::gi().show({.title = Locales::Get(title),
                                .message = Locales::Get(words, {{"v1", user.name}}),
                                .first = {Locales::Get("确定")}});
    };
    if (reply == "exist") return tell("绑定失败", "绑定Facebook账号失败：#v1#已经绑定过账号");
    // Anything but the exact word is a failure, an empty reply included, and nothing is saved
    // then.
    if (reply != "success") return tell("绑定失败", "绑定Facebook账号失败");
    GameData::isBindAccount = 1;
    // The login screen will know him by these.
    ConfigManager::saveOpenId(user.id);
    ConfigManager::setFbID(user.id);
    tell("绑定成功", "恭喜您！成功绑定Facebook账号:#v1#");
}
