/*
 * Wraps the JSON library so that broken text comes back as a value and not as an exception; the
 * nesting is measured before the recursive parser starts.
 */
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
        // Steps over the escaped character, so that an escaped quote does not end the string.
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

// A fraction below 1e9 is cut, so 3.7 gives "3"; larger ones might not fit an int and are written
// by the library.
std::optional<std::string> wordAt(const nlohmann::json& object, const char* key) {
    const auto found = object.find(key);
    if (found == object.end() || !(found->is_string() || found->is_number())) return {};
    if (found->is_string()) return found->get<std::string>();
    // 3.0 is 3.
    if (found->is_number_float() && std::abs(found->get<double>()) < 1e9)
        return std::to_string(int(found->get<double>()));
    return found->dump();
}
