#pragma once

#include "halcyxlib/struct/BitmapFrameInfo.h"
#include "halcyxlib/struct/GridBitmapDataInfo.h"
#include "runtime/Clip.h"

/// Draws nodes once into bitmaps that are cheap to show again.
///
/// They are drawn on `fillColor` (0xAARRGGBB), whose opacity counts only for `transparent` ones.
struct BitmapCacher {
    /// Trimmed to the pixels that are not fully transparent.
    static BitmapFrameInfo cacheBitmap(rt::Node& node, bool transparent = true, uint32_t fillColor = 0,
                                       double scale = 1);
    /// One frame for each of the clip's, whose nested clips step along.
    static BitmapFrameInfo::List cacheBitmapMovie(rt::Node& node, bool transparent = true,
                                                  uint32_t fillColor = 0, double scale = 1);

    // Not called by the game.
    /// One for every whole degree.
    static BitmapFrameInfo::List cacheBitmapRotation(rt::Node& node, bool transparent = true,
                                                     uint32_t fillColor = 0);
    /// From the node's origin; what lies left of it or above is in no tile.
    static GridBitmapDataInfo cacheGridBitmap(rt::Node& node, int tileWidth, int tileHeight,
                                              bool transparent = true, uint32_t fillColor = 0,
                                              double scale = 1);
};
