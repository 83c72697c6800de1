/*
 * Fetches the device's push token and passes it to the web server together with the player's id
 * and server. Both are read when the token arrives, so the login has to be over by then.
 */
#include "Tool/push/PushNotification.h"

#include "app/GameData.h"
#include "extensions/RemoteNotifier.h"
#include "util/HttpRequest.h"
#include "util/showTip.h"

PushNotification& PushNotification::gi() {
    static PushNotification notification;
    return notification;
}

void PushNotification::push() {
    if (!GameData::dc->isPushNotification()) return;
    RemoteNotifier& device = RemoteNotifier::gi();
    // Removes the listener of an earlier call that still waits; with two of them one token would
    // be uploaded twice.
    kill();
    // Listens before subscribing, so that a quick answer is not missed.
    device.once(RemoteNotifier::TOKEN, *this, [this](const rt::ParamEvent& event) {
        if (const auto* token = event.get<std::string>()) tokenHandler(*token);
    });
    device.subscribe({"alert", "badge", "sound"});
}

void PushNotification::kill() { RemoteNotifier::gi().off(RemoteNotifier::TOKEN, *this); }

void PushNotification::tokenHandler(const std::string& token) {
    // Captures nothing, so the copy in the request's callback stays valid after this method has
    // returned.
    const auto debugTip = [](std::string_view text) {
        if (GameData::debug) showTip(text);
    };
    debugTip("获得了苹果服务器的Token！");
    HttpRequest::getInstance().requestWeb_Get(
        *this, GameData::dc->serverHost() + "pushToken.card",
        {{"pushToken", token}, {"uid", GameData::uid}, {"serverid", GameData::serverId}},
        [debugTip](const std::string&) { debugTip("向后台发送了PushToken！"); });
}
