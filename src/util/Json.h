#pragma once

#include <nlohmann/json.hpp>

/// For all JSON from outside. What is broken, or nested more deeply than any honest text, comes back
/// discarded: no object, no array, no value.
nlohmann::json parseJson(std::string_view text);

/// Never throws: bytes that are no UTF-8 are replaced.
std::string jsonText(const nlohmann::json& value, int indent = -1);

/// The text or number under this key, as a text: servers send numbers both ways. None for anything else.
std::optional<std::string> wordAt(const nlohmann::json& object, const char* key);
