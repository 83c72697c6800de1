/*
 * Listens to a component's status events and passes the three known screen codes to the callback.
 */
#include "extensions/callJavaScreen.h"

callJavaScreen::callJavaScreen(Callback callback)
    : context_(ExtensionContext::create("com.tadrel.aneScreen.Extension")), callback_(std::move(callback)) {}

void callJavaScreen::RegisterScreenLockLisitener() {
    if (!context_) return;
    // Drops the earlier listener, so registering twice does not call back twice.
    context_->off(ExtensionContext::STATUS, *this);
    context_->on(ExtensionContext::STATUS, *this, [this](const rt::ParamEvent& event) {
        const auto* status = event.get<ExtensionContext::Status>();
        if (!status) return;
        const std::string& code = status->code;
        if (code != SCREEN_ON && code != SCREEN_OFF && code != USER_PRESENT) return;
        if (callback_) callback_(code);
    });
    // Comes after the listener is in place, so a status sent during the call is heard.
    context_->call("RegisterScreenLockLisitener");
}
