#pragma once

#include "uiComponent/View.h"

/// The carrier's game menu: sound, help, more games, and the way out.
class GameMenuWindow : public Window {
public:
    /// Told on `UserData` when the player wants to begin at once.
    static constexpr std::string_view ENTER_GAME = "enter_game";
    /// Whether the menu offers that; for a login screen that listens.
    static inline bool hasKuaisu = false;

    GameMenuWindow();
};

/// Nothing while it is open.
void openGameMenuWindow();
