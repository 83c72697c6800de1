#pragma once

#include "uiComponent/ScrollContainer.h"

// What the lists of a chapter and of a chain of dungeons have in common.

/// Puts its story at the top, on a plate as high as the words need. Returns where the plate ends.
double layStory(ScrollContainer& list, std::string_view words);

/// Lays the painted country of this name below what a list holds; it scrolls along, and ends with the list or
/// fills its view.
void layCountry(ScrollContainer& list, std::string_view name);
