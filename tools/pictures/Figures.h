#pragma once

#include <filesystem>
#include <pugixml.hpp>

#include "Canvas.h"

/// The colours that a drawing asks for by class: "cloth", and its tones "cloth-light", "-dark" and "-line".
using Palette = std::map<std::string, Ink, std::less<>>;

/// A colour written as "#rrggbb" or "#rgb"; throws when it is neither.
Ink inkOf(std::string_view text);

/// An SVG file of parts that are laid over each other, coloured and lit (see assets/figures/README.md).
class Figures {
public:
    struct Part {
        std::string id;
        double tilt = 0;  // in degrees, around the chin
    };

    /// Throws when the file cannot be read.
    explicit Figures(const std::filesystem::path& file);

    bool has(const std::string& id) const { return !group(id).empty(); }
    /// The parts whose id begins so.
    std::vector<std::string> ids(std::string_view kind) const;
    /// The one of those that has the longest of its `data-words` within the name.
    std::optional<std::string> named(std::string_view kind, std::string_view name) const;
    /// Draws the parts with their origin at the point. Throws when a part or a colour is missing.
    void draw(Canvas& canvas, const std::vector<Part>& parts, const Palette& palette, double x, double y,
              double scale) const;

private:
    pugi::xml_node group(const std::string& id) const;

    pugi::xml_document file_;
};
