#include "util/Json.h"

namespace {

/// Copying, comparing and writing a value all recurse.
constexpr int deepest = 32;

bool tooDeep(std::string_view text) {
    int depth = 0;
    bool quoted = false;
    for (size_t at = 0; at < text.size() && depth <= deepest; at++) {
        const char c = text[at];
        if (c == '"') quoted = !quoted;
        if (quoted && c == '\\') at++;
        if (!quoted) depth += (c == '[' || c == '{') - (c == ']' || c == '}');
    }
    return depth > deepest;
}

}  // namespace

nlohmann::json parseJson(std::string_view text) {
    if (tooDeep(text)) return nlohmann::json::value_t::discarded;
    return nlohmann::json::parse(text, nullptr, false);
}

std::string jsonText(const nlohmann::json& value, int indent) {
    return value.dump(indent, ' ', false, nlohmann::json::error_handler_t::replace);
}
