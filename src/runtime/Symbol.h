#pragma once

#include "runtime/Painter.h"
#include "runtime/TextField.h"

namespace rt {

/// The painted pictures of one drawing, at once or twice the design size; read when first shown.
class Sheet {
public:
    explicit Sheet(std::string stem) : stem_(std::move(stem)) {}
    /// `density` 1 or 2. An empty bitmap when the file is missing.
    const BitmapPtr& page(int number, int density) const;

private:
    std::string stem_;
    mutable std::map<std::pair<int, int>, BitmapPtr> pages_;
};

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

    /// Of a picture: its sheet, its place there in units, and where it shows.
    std::shared_ptr<const Sheet> sheet;
    int page = 0;
    Rect source, target;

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
};

}  // namespace rt
