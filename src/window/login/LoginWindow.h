#pragma once

#include "window/login/LoginScreen.h"

/// The login screen of the older web login: the device plays, or an account.
class LoginWindow : public LoginScreen {
public:
    /// With accounts, the player can log in and register here.
    explicit LoginWindow(bool isUserOpen = false);
    void showAsset() override;

protected:
    enum class Way { local, regist };

    void begin() override;
    void askForServers() override;
    void ready() override;
    void entered(const EnterReply& reply) override;

    virtual std::string versionText() const;
    /// An account has been logged in or made.
    virtual void loggedIn() { askForServers(); }
    /// What goes into the game with the player, beside who he is.
    virtual void addChannel();

    Way loginWay_ = Way::local;
    /// The panel names the account.
    bool named_ = false;

private:
    void identify();
    void serversCame(const std::string& reply);
    void showAccounts();
    void openAccountForm(bool fresh);
    void enterGame();

    bool isUserOpen_;
};

/// The same in a plain build: the account of the last time comes first.
class LoginWindow_new : public LoginWindow {
public:
    explicit LoginWindow_new(bool isUserOpen = false);

protected:
    void entered(const EnterReply& reply) override;
    std::string versionText() const override;
    void loggedIn() override { ready(); }
    void addChannel() override {}
};
