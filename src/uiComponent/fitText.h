#pragma once

#include "runtime/TextField.h"

/// Writes into a wrapping field on a plate that cannot grow, once: the letters become smaller until the drawn
/// box holds them all, and stand halfway down it.
void fitText(rt::TextField& field, std::string_view words);
/// The same for a field that is written again and again, with the size and height to start from.
void fitText(rt::TextField& field, std::string_view words, double size, double height);
