#pragma once

#include <nlohmann/json_fwd.hpp>

/// Where an outside analytics service would listen; this edition has none, so every hook does nothing.
struct ZavarerLog {
    static void setup() {}
    static void logUserData() {}
    static void logCustom(std::string_view) {}
    static void logCustom(std::string_view, const nlohmann::json&) {}
    /// Ingots spent on something.
    static void logPay(std::string_view, int) {}
};
