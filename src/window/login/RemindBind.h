#pragma once

#include "runtime/Dispatcher.h"

/// Keeps guests from losing their game: their only key is what this device remembers.
class RemindBind : public rt::Dispatcher {
public:
    /// The guest has got an account.
    static constexpr std::string_view BOUND = "accountBound";

    static RemindBind& gi();

    /// Reminds a guest of level 6 or more to bind an account.
    void window();
    /// Runs the action, after a warning when a guest would lose his game by it.
    void changeAccountWindow(std::function<void()> action);
};
