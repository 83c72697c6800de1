#pragma once

// Taking texts apart and putting them together.

/// Hands over each piece between the separators, also the empty ones.
template <class Each>
void split(std::string_view text, char separator, Each each) {
    for (;;) {
        const size_t end = text.find(separator);
        each(text.substr(0, end));
        if (end == text.npos) return;
        text.remove_prefix(end + 1);
    }
}

inline std::vector<std::string> split(std::string_view text, char separator) {
    std::vector<std::string> pieces;
    split(text, separator, [&pieces](std::string_view piece) { pieces.emplace_back(piece); });
    return pieces;
}

/// `numbered("item", 3)` is "item3": one of a row of children, columns or keys.
inline std::string numbered(std::string_view name, std::int64_t number) {
    return std::string(name) + std::to_string(number);
}

/// Markup in a colour such as "#ffce49". What players wrote must be escaped first.
inline std::string colored(std::string_view color, std::string_view markup) {
    return "<font color='" + std::string(color) + "'>" + std::string(markup) + "</font>";
}

/// The same on a plate of its own, for a colour that can't be read on the ground around it.
inline std::string plated(std::string_view color, std::string_view plate, std::string_view markup) {
    return "<font bgcolor='" + std::string(plate) + "'>" + colored(color, markup) + "</font>";
}
