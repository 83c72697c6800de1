#pragma once

/// A card or an icon may come in two more sizes, for frames in which its own would turn grainy or soft.
struct OtherSize {
    /// Of its width and height.
    double factor;
    std::string_view suffix;

    /// "heros/1.jpg" becomes "heros/1@2x.jpg".
    std::string of(std::string_view path) const {
        return std::string(path).insert(std::min(path.rfind('.'), path.size()), suffix);
    }
};

constexpr OtherSize HALF_SIZE{0.5, "@half"}, DOUBLE_SIZE{2, "@2x"};
