#pragma once

namespace rt {

/// The number with which a text begins; 0 when it begins with none.
template <class T = int>
T leadingNumber(std::string_view text) {
    T value{};
    std::from_chars(text.data(), text.data() + text.size(), value);
    return value;
}

/// The number that the whole text is; none when anything else stands in it.
template <class T = int>
std::optional<T> onlyNumber(std::string_view text, std::same_as<int> auto... base) {
    T value{};
    const char* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, value, base...);
    if (error != std::errc() || stop != end) return {};
    return value;
}

}  // namespace rt
