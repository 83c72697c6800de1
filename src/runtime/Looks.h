#pragma once

#include "runtime/Node.h"
#include "runtime/Raster.h"

namespace rt {

struct Glow {
    Color color;
    double blur = 6;
    double strength = 1;
    bool operator==(const Glow&) const = default;
};

struct Shadow {
    Color color = Color::rgb(0, 0.6f);
    Point shift{0, 2};
    double blur = 3;
    bool operator==(const Shadow&) const = default;
};

/// What few nodes have: colour changes, glows and masks, and the picture kept for the costly ones.
struct Looks {
    Color multiply;
    Color tint;
    double tintAmount = 0;
    std::optional<ColorMatrix> matrix;
    double arrivalScale = 1, arrivalOpacity = 1;
    std::optional<Glow> glow;
    std::optional<Shadow> shadow;
    std::optional<Rect> maskRect;
    std::shared_ptr<Node> mask;

    /// The content with all effects, as last drawn.
    struct Layer {
        Raster raster;
        uint64_t version = 0, maskVersion = 0;
        Matrix maskMatrix;
    } layer;

    bool colorful() const { return tintAmount > 0 || matrix || glow || shadow; }
};

}  // namespace rt
