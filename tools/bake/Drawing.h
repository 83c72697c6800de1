#pragma once

#include <pugixml.hpp>

#include "runtime/Geometry.h"

namespace bake {

/// What is wrong with a drawing, where a person can find it.
struct Mistake {
    std::string file;
    int line = 0;
    std::string what;
};

struct Text {
    std::string font, align = "left", text;
    double size = 24, leading = 0, outlineWidth = 0;
    uint32_t color = 0xffffff, outline = 0;
    bool bold = false, wrap = false;
};

/// How a named child stands in its parent.
struct Place {
    rt::Point position;
    double scaleX = 1, scaleY = 1, rotation = 0, alpha = 1;
    bool visible = true;
};

struct Item {
    enum Kind { picture, text, clip } kind = picture;
    std::string name;
    int from = 1, to = 0;  // frames; 0: to the last one
    Place place;
    rt::Rect box;           // of a text; the size of an instance
    Text words;             // of a text, or for the "tf" of an instance
    std::string wordStyle;  // which of them an instance sets
    int symbol = -1;        // of the same drawing
    std::string shared;     // or of any drawing
    int frame = 1;
    std::vector<int> strokes;  // of a picture: elements to paint, in order
    int image = -1;
    rt::Rect target;
};

struct Area {
    rt::Rect rect;
    bool takesTaps = true;
    double alpha = 0;
    uint32_t color = 0;
};

struct Symbol {
    std::string name;        // empty for a named group within another
    std::string otherNames;  // parted by blanks
    int frames = 1, counted = 0;
    std::vector<std::pair<int, std::string>> labels;
    std::optional<rt::Size> size;
    std::array<double, 4> slice{};
    bool play = false;
    std::optional<Area> area;
    rt::Point origin;   // in the coordinates of what is painted
    int originOf = -1;  // or: the element whose top-left corner is the origin
    std::vector<Item> items;
};

struct Need {
    std::string symbol;
    int line;
};

/// One SVG file read: its symbols, and the elements that must be painted.
struct Drawing {
    std::vector<Symbol> symbols;
    std::vector<Need> needs;
    /// Each a piece of SVG that paints one unnamed element in the coordinates of its named parent.
    std::vector<std::string> strokes;
    std::vector<bool> soft;  // has a filter, which may reach beyond its outline
    std::string definitions;
};

/// Throws a `Mistake`.
Drawing readDrawing(const std::string& file);

}  // namespace bake
