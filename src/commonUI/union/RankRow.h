#pragma once

#include "uiComponent/View.h"

/// The player and his league stand out in a ranking.
constexpr rt::Color ownRankColor = rt::Color::rgb(0xff5a48);

/// Shows a place, and a medal behind the first three.
inline void showPlace(View& row, std::string_view field, int place) {
    row.text(field, place);
    row.frame("medal", place >= 1 && place <= 3 ? place : 4);
}
