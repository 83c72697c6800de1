#pragma once

#include <span>

#include "uiComponent/View.h"

/// Presses one of a row of tabs and raises the others.
inline void chooseTab(View& view, std::span<const std::string_view> tabs, size_t chosen) {
    for (const std::string_view tab : tabs) view.button(tab).changeButtonMode(BaseButton::BTNMODE_UP);
    view.button(tabs[chosen]).changeButtonMode(BaseButton::BTNMODE_DOWN);
}
