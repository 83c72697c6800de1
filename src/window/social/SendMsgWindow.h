#pragma once

/// Another player, as letters and menus name him.
struct Addressee {
    std::string uid, name;
};

/// Opens the window in which the player writes: a letter to another player …
void openSendMsgWindow(const Addressee& to);
/// … a line on the chat's present channel …
void openChatInput();
/// … or to the makers of the game.
void openFeedback();
