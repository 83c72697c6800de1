#pragma once

#include "runtime/Dispatcher.h"

/// Lets the web server send notifications to this device: after each login it passes on the device's token.
class PushNotification : public rt::Dispatcher, public rt::Owner {
public:
    static PushNotification& gi();

    /// Asks the device for its token and uploads it, once.
    void push();
    void kill();

private:
    void tokenHandler(const std::string& token);
};
