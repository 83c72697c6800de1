#pragma once

#include <nlohmann/json_fwd.hpp>

/// Tells the operators how far players get into the game; nobody waits for an answer.
struct Log {
    static void log(const nlohmann::json& event);
};
