#pragma once

#include "runtime/Dispatcher.h"

/// A component of the device, known by its id: takes calls and tells what happens there.
class ExtensionContext : public rt::Dispatcher {
public:
    struct Status {
        std::string code, level;
    };
    /// Carries a `Status`.
    static constexpr std::string_view STATUS = "status";

    virtual ~ExtensionContext() = default;
    virtual std::string call(std::string_view function, std::string_view argument = {}) = 0;

    /// None when the device has no such component. Desktops have none at all; a device's build puts its own
    /// maker here.
    static inline std::function<std::shared_ptr<ExtensionContext>(std::string_view id)> create =
        [](std::string_view) { return nullptr; };
};
