/*
 * Renders nodes off screen and returns the bitmaps together with the offset from the node's origin
 * at which they belong. `cacheBitmap` draws and trims a single picture; the movie and rotation
 * variants change the node between calls to it and collect the results. The grid variant draws its
 * tiles directly, untrimmed, so that they keep one size.
 */
#include "halcyxlib/utils/BitmapCacher.h"

#include "halcyxlib/utils/searchChild.h"
#include "runtime/Screen.h"

namespace {

// Halves go up, also below zero: -2.5 becomes -2, where `std::round` would give -3.
double nearest(double value) { return std::floor(value + 0.5); }

// At least 1, so that a node without any extent still gets a bitmap of one pixel.
int ceiled(double value) { return std::max(1, int(std::ceil(value))); }

rt::Color groundOf(bool transparent, uint32_t fillColor) {
    return rt::Color::rgb(fillColor, transparent ? float(fillColor >> 24) / 255 : 1);
}

// Frames count from 1, so the last one is followed by 1 and not by 0.
void stepOn(rt::Clip& clip) {
    clip.gotoFrame(clip.currentFrame() == clip.frameCount() ? 1 : clip.currentFrame() + 1);
}

}  // namespace

BitmapFrameInfo BitmapCacher::cacheBitmap(rt::Node& node, bool transparent, uint32_t fillColor,
                                          double scale) {
    const rt::Rect area = node.bounds();
    // The offset is a whole number of pixels, and the drawing is moved by the same amount. At
    // scale 2 a left edge of -10.4 becomes -21, and the node's origin lands 21 pixels into the
    // bitmap.
    BitmapFrameInfo frame{nearest(area.x * scale), nearest(area.y * scale)};
    const auto drawn =
        rt::Screen::gi().drawn(node, ceiled(area.width * scale), ceiled(area.height * scale),
                               rt::Matrix::moving(-frame.x, -frame.y) * rt::Matrix::scaling(scale, scale),
                               groundOf(transparent, fillColor));
    const rt::Rect seen = drawn->visibleArea();
    if (seen.empty() || (seen.width == drawn->width() && seen.height == drawn->height())) {
        frame.bitmapData = drawn;
        return frame;
    }
    // The margin cut off is added to the offset, so the picture stays in place: -21 with 3 empty
    // columns becomes -18.
    frame.x += seen.x, frame.y += seen.y;
    frame.bitmapData = drawn->copy(seen);
    return frame;
}

BitmapFrameInfo::List BitmapCacher::cacheBitmapMovie(rt::Node& node, bool transparent, uint32_t fillColor,
                                                     double scale) {
    auto* clip = dynamic_cast<rt::Clip*>(&node);
    if (!clip) return {cacheBitmap(node, transparent, fillColor, scale)};
    BitmapFrameInfo::List frames;
    clip->gotoFrame(1);
    for (int i = 0; i < clip->frameCount(); ++i) {
        frames.push_back(cacheBitmap(*clip, transparent, fillColor, scale));
        // Collected before the clip moves on, so that the clips to step are those in the picture
        // just drawn.
        const auto nested = searchChild<rt::Clip>(*clip);
        stepOn(*clip);
        for (const auto& inner : nested) stepOn(*inner);
    }
    return frames;
}

BitmapFrameInfo::List BitmapCacher::cacheBitmapRotation(rt::Node& node, bool transparent,
                                                        uint32_t fillColor) {
    // Holds the node while it changes parents, when nothing else may own it.
    const auto kept = node.shared_from_this();
    rt::Node* const parent = node.parent();
    const rt::Point position = node.position();
    const double rotation = node.rotation();

    const auto holder = std::make_shared<rt::Node>();
    // The holder is what gets drawn, so that the node's rotation is part of the picture.
    holder->add(kept);
    node.setPosition({});
    BitmapFrameInfo::List frames;
    for (int angle = 0; angle < 360; ++angle) {
        node.setRotation(angle);
        frames.push_back(cacheBitmap(*holder, transparent, fillColor));
    }
    node.setRotation(rotation);
    node.setPosition(position);
    if (parent)
        parent->add(kept);
    else
        node.detach();
    return frames;
}

GridBitmapDataInfo BitmapCacher::cacheGridBitmap(rt::Node& node, int tileWidth, int tileHeight,
                                                 bool transparent, uint32_t fillColor, double scale) {
    const rt::Rect area = node.bounds();
    GridBitmapDataInfo grid{.validWidth = int((area.width + nearest(area.x)) * scale),
                            .validHeight = int((area.height + nearest(area.y)) * scale),
                            .gridWidth = tileWidth,
                            .gridHeight = tileHeight};
    // Rounded up, so a partly filled last row counts: 250 pixels in tiles of 100 make (250 + 99) /
    // 100 = 3 rows.
    grid.row = (grid.validHeight + tileHeight - 1) / tileHeight;
    grid.column = (grid.validWidth + tileWidth - 1) / tileWidth;
    for (int r = 0; r < grid.row; ++r) {
        auto& tiles = grid.gridBitDataArray.emplace_back();
        for (int c = 0; c < grid.column; ++c)
            tiles.push_back(rt::Screen::gi().drawn(
                node, tileWidth, tileHeight,
                rt::Matrix::moving(-tileWidth * c, -tileHeight * r) * rt::Matrix::scaling(scale, scale),
                groundOf(transparent, fillColor)));
    }
    return grid;
}
