#pragma once

#include "manager/UIManager.h"
#include "uiComponent/View.h"

// What the rows of the leagues' lists have in common.

/// The player and his league stand out: on the dark rows of the hall, and on the paper of the war.
constexpr rt::Color ownOnDark = rt::Color::rgb(0xff0000), ownOnPaper = rt::Color::rgb(0xca0000);

/// Shows a place, and a medal behind the first three.
inline void showPlace(View& row, std::string_view field, int place) {
    row.text(field, place);
    row.hide("medal.tf_rank");
    row.frame("medal", place >= 1 && place <= 3 ? place : 4);
}

/// A tap on the row; the end of a drag is none.
inline void onRowTap(View& row, View::Action action) {
    row.tap("body", [action = std::move(action)] {
        if (!UIManager::gi().dragMode) action();
    });
}
