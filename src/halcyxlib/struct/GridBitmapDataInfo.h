#pragma once

#include "runtime/Bitmap.h"

/// A drawing cut into tiles of one size, row by row from the top left.
struct GridBitmapDataInfo {
    int row = 0, column = 0;
    int validWidth = 0, validHeight = 0;
    int gridWidth = 0, gridHeight = 0;
    std::vector<std::vector<rt::BitmapPtr>> gridBitDataArray = {};
};
