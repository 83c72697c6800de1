#pragma once

#include "Tool/platform/IPlatform.h"

/// Runs the channel's login until it succeeds.
class AccountManager : public rt::Owner {
public:
    static AccountManager& getInstance();

    /// Then the login arguments stand in `GameData`. Nothing is heard after the owner's end.
    void startLogin(const rt::Owner& owner, std::function<void()> done);
    /// Once, whatever comes of it is left to the channel.
    void startGame(std::function<void()> done);

    // Not called by the game.
    void update();

private:
    void logIn();
    void success(const IPlatform::Login& login);

    std::function<void()> done_;
};
