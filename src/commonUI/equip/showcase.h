#pragma once

#include "uiComponent/View.h"

/// Shows so much of a tall picture, from its lower edge up, with its top at the origin.
void cropScenery(rt::Node& scenery, double height);

/// The same with the `scenery` of a showcase, as far as its `rim` goes.
void cropToRim(View& view, std::string_view showcase);

/// Makes a showcase so much taller: more of its `scenery` is seen, and the card in front of it
/// grows up to the height `largest`.
void growShowcase(View& view, std::string_view showcase, std::string_view card, double taller,
                  double largest);
