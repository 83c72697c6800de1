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
    /// For a layer of this size in units, whose every pixel costs several: a large one is painted coarser,
    /// down to one pixel a unit, and only early in a frame.
    void expectLayer(Size size) { layerArea_ = size.width * size.height; }
    void draw(Painter& painter, const Paint& paint);

private:
    Texture texture_;
    Point corner_;
    double scale_ = 0, lastAsked_ = 0, layerArea_ = 0;
    bool outdated_ = true;
    int waited_ = 0;
};

}  // namespace rt
