#pragma once

#include "uiComponent/View.h"

/// Makes a window with a `view` of its content and a `ground` no higher than the content needs; what
/// stands below the view moves up. To be called before the list is made.
void shorten(View& window, double content, std::initializer_list<std::string_view> below = {},
             std::string_view view = "_mask");

/// As `shorten`, but on a tall screen it may also grow.
void fitToContent(View& window, double content, std::initializer_list<std::string_view> below = {},
                  std::string_view view = "_mask");
