#include "extensions/RemoteNotifier.h"

#include "runtime/Clock.h"

RemoteNotifier& RemoteNotifier::gi() {
    static RemoteNotifier notifier;
    return notifier;
}

void RemoteNotifier::subscribe(const std::vector<std::string>&) {
    // Desktops have no such service; the token says whose it is.
    rt::after(*this, 0.5, [this] { tell(TOKEN, std::string("practice-device-token")); });
}
