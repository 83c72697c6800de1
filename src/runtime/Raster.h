#pragma once

#include "runtime/Bitmap.h"

namespace rt {

class Painter;

/// Something that is costly to paint, kept as a texture: letters, outlines, a node with effects.
///
/// It is painted again when it is outdated or has come to rest at another scale. While it grows or shrinks,
/// and in a frame that has no time left, the picture at hand serves.
class Raster {
public:
    struct Painted {
        BitmapPtr bitmap;
        /// Where its first pixel lies, in units.
        Point corner;
    };
    /// At so many pixels a unit.
    using Paint = std::function<Painted(double scale)>;

    void outdate() { outdated_ = true; }
    /// It is never painted with more pixels a unit.
    void limitScale(double most) { mostScale_ = most; }
    void draw(Painter& painter, const Paint& paint);

private:
    Texture texture_;
    Point corner_;
    double scale_ = 0, lastAsked_ = 0, mostScale_ = std::numeric_limits<double>::max();
    bool outdated_ = true, waiting_ = false;
};

}  // namespace rt
