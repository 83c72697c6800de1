#pragma once

#include "runtime/Baked.h"
#include "runtime/Painter.h"
#include "runtime/TextField.h"

namespace rt {

struct Symbol;

/// A child of a drawing, or something painted, and the frames that show it.
struct SymbolItem {
    enum Kind { picture, text, clip } kind = picture;
    /// First and last frame that show it.
    int from = 1, to = 1;
    std::string name;

    Point position;
    double scaleX = 1, scaleY = 1, rotation = 0, alpha = 1;
    bool visible = true;

    /// Of a picture: what is painted, and where it shows.
    std::shared_ptr<const Baked> baked;
    Rect target;

    /// Of a text: its box. Of a shared symbol: the size it is drawn out to, 0 for its own.
    Size size;
    TextFormat format;
    std::string words;
    bool wrap = false;

    /// A group of the same drawing, or the name of a shared symbol.
    std::shared_ptr<const Symbol> group;
    std::string shared;
    std::shared_ptr<const Symbol> symbol() const;
    /// The frame shown at first.
    int frame = 1;
    /// What the drawing says about the "tf" of a shared symbol: t(ext), s(ize), c(olour), a(lignment).
    std::string says;
};

/// A drawing as baked: what is in it, where, and on which frames.
struct Symbol {
    using Item = SymbolItem;

    std::string name;
    int frames = 1;
    bool play = false;
    std::vector<std::pair<int, std::string>> labels;
    std::optional<Size> size;
    /// How far its edges reach in that keep their shape when it is drawn out.
    Slice slice;
    /// A rectangle that counts for size and taps, and its colour, which may be fully transparent.
    std::optional<Rect> area;
    bool areaTakesTaps = false;
    Color areaColor{0, 0, 0, 0};
    std::vector<Item> items;

    /// None when no drawing has it.
    static std::shared_ptr<const Symbol> named(std::string_view name);
    static bool exists(std::string_view name);
    static std::vector<std::string> all();
    static void openLibrary(std::string_view folder);
    static bool readAhead();
};

}  // namespace rt
