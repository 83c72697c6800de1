#pragma once

#include "uiComponent/View.h"

/// Makes a window with a `view` of its content and a `ground` no higher than the content needs; what
/// stands below the view moves up. To be called before the list is made.
void shorten(View& window, double content, std::initializer_list<std::string_view> below = {},
             std::string_view view = "_mask");

/// How much taller the screen is than the one that windows are drawn for, in their measure.
double spareHeight();
/// What a row or a letter gains by that: nothing on the drawn screen, `most` on the tallest phones.
double growth(double most);

/// As `shorten`, but on a tall screen it may also grow.
void fitToContent(View& window, double content, std::initializer_list<std::string_view> below = {},
                  std::string_view view = "_mask");
