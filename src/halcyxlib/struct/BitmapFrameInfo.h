#pragma once

#include "runtime/Bitmap.h"

/// One frame of a cached animation: its pixels, and where they stand around the origin.
struct BitmapFrameInfo {
    double x = 0, y = 0;
    /// None for an empty frame.
    rt::BitmapPtr bitmapData = nullptr;

    using List = std::vector<BitmapFrameInfo>;
    /// Shared by all movies that play it.
    using ListPtr = std::shared_ptr<const List>;

    // Not called by the game.
    static void storeBitmapFrameInfo(std::string_view name, ListPtr frames);
    static ListPtr getBitmapFrameInfo(std::string_view name);
};
