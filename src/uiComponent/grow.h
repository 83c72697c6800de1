#pragma once

#include "uiComponent/View.h"

// For what grows with the screen.

/// How much taller the screen is than the drawn one, in the drawing's measure.
double spareHeight();
/// What a row or a letter gains by that: nothing on the drawn screen, `most` on the tallest phones.
double growth(double most);

/// Draws a part out by so much.
void drawOut(View& view, std::string_view part, double wider, double taller);
/// Draws a whole scene out by what `fillSpace` has found; its `data-slice` says which parts grow.
void lengthen(View& view, double longer);
/// Draws the frame of a card's picture out as large as `room` allows, and puts it in the middle.
void placeCard(View& view, std::string_view frame, std::string_view room);
/// Larger letters, and more room between their lines.
void enlargeText(rt::TextField& field, double size, double leading);
void shift(View& view, std::string_view part, double right, double down);
/// Makes a row higher: its `ground` is drawn out, and all else keeps to the middle.
void heightenRow(View& row, double taller);
