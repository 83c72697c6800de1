#pragma once

#include "uiComponent/View.h"

/// For a scene with the drawing `night` that leaves so much free of its space, which begins at `top` on the
/// screen: its panels move down to the thumb, and the camp is seen above them. With too little room for the
/// camp they stand in the middle.
void standBeforeCamp(View& scene, double top, double free);
