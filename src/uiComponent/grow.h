#pragma once

#include "uiComponent/View.h"

// For scenes that grow with the screen.

/// Draws a part out by so much.
void drawOut(View& view, std::string_view part, double wider, double taller);
void shift(View& view, std::string_view part, double right, double down);
