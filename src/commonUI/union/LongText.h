#pragma once

#include "uiComponent/View.h"

/// Shows markup in a list's place, as long as it may be, from its beginning or, with `toEnd`, at its end.
void showLongText(View& view, std::string_view path, std::string_view markup, bool toEnd = false);
