#pragma once

#include "extensions/ExtensionContext.h"

/// Tells when the device's screen goes on or off, and when its user has unlocked it. Not called by the game.
class callJavaScreen : public rt::Owner {
public:
    static constexpr std::string_view SCREEN_ON = "CallBackEvent_ScreenOn",
                                      SCREEN_OFF = "CallBackEvent_ScreenOff",
                                      USER_PRESENT = "ACTION_USER_PRESENT";
    using Callback = std::function<void(const std::string& code)>;

    explicit callJavaScreen(Callback callback);
    void RegisterScreenLockLisitener();

private:
    std::shared_ptr<ExtensionContext> context_;
    Callback callback_;
};
