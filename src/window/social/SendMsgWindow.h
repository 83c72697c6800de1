#pragma once

/// Another player, as letters and menus name him.
struct Addressee {
    std::string uid, name;
};

/// A letter to another player, a line on the chat's present channel, or a word to the makers of the game.
enum class Writing { mail, chat, feedback };

/// Opens the window in which the player writes. Only a letter has a `target`.
void openSendMsgWindow(const Addressee& target, Writing mode = Writing::mail);
