#pragma once

#include "runtime/Bitmap.h"

typedef struct _cairo cairo_t;

namespace rt {

/// Draws this area (in units) at so many pixels a unit; the context's coordinates are units.
std::shared_ptr<Bitmap> drawVector(const Rect& area, double scale, const std::function<void(cairo_t*)>& draw);

}  // namespace rt
