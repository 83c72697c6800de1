#pragma once

#include "runtime/Looks.h"

namespace rt {

/// How far glow and shadow reach beyond the drawing, in units.
double effectMargin(const Looks& looks);
/// Keeps of `target` what the opacity of `mask` covers.
void maskPixels(Bitmap& target, const Bitmap& mask);
/// Colour matrix, tint, shadow and glow, in this order, on the finished drawing.
void applyEffects(Bitmap& target, const Looks& looks, double scale);

}  // namespace rt
