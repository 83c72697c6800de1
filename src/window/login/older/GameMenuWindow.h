#pragma once

#include "uiComponent/View.h"

/// Told on `UserData` by the carrier's menu.
struct CmccGameEvent {
    /// The player wants to begin at once.
    static constexpr std::string_view ENTER_GAME = "enter_game";
};

/// The carrier's game menu: sound, help, more games, and the way out.
class GameMenuWindow : public Window {
public:
    /// Whether the menu offers a quick start; for a login screen that listens.
    static inline bool hasKuaisu = false;
    /// The carrier's page of other games.
    static const std::string& url();

    GameMenuWindow();
    /// Nothing when none is open.
    static void closeWindow();
};

/// Nothing while it is open.
void openGameMenuWindow();

/// The button on a login panel that opens the menu.
class GameMenu : public View {
public:
    explicit GameMenu(double y);

    /// Stands in the middle of its panel and takes presses.
    void create();
    void setHasKuai(bool offered) { GameMenuWindow::hasKuaisu = offered; }

    // Not called by the game.
    void reset() { button_.kill(); }

private:
    BaseButton button_;
};
