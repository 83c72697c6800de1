#pragma once

#include "runtime/Dispatcher.h"

/// The device's service for notifications from afar.
class RemoteNotifier : public rt::Dispatcher, public rt::Owner {
public:
    /// Carries the token under which this device can be reached.
    static constexpr std::string_view TOKEN = "token";

    static RemoteNotifier& gi();
    /// A token follows, where there is such a service.
    void subscribe(const std::vector<std::string>& styles);
};
