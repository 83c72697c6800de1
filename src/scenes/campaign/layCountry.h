#pragma once

#include "uiComponent/ScrollContainer.h"

/// Lays the painted country of this name below what a list holds; it scrolls along, and ends with the list or
/// fills its view.
void layCountry(ScrollContainer& list, std::string_view name);
