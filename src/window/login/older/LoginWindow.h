#pragma once

#include "window/login/LoginScreen.h"
#include "window/login/older/RegistWindow.h"

/// The login screen of the older web login: the device plays, or an account.
class LoginWindow : public LoginScreen {
public:
    /// With accounts, the player can log in and register here.
    explicit LoginWindow(bool isUserOpen = false) : LoginWindow(LoginRoad::OLDER, isUserOpen) {}

protected:
    LoginWindow(const LoginRoad& road, bool isUserOpen);

    void begin() override;
    void askForServers() override;
    void ready() override;

    virtual std::string versionText() const;
    /// An account has been logged in or made.
    virtual void loggedIn() { askForServers(); }

    static inline older::LoginWay loginWay = older::LoginWay::local;
    /// The play button offers a quick start, until a server or an account has been chosen.
    bool quickStart_ = true;

private:
    static bool asAccount() { return loginWay == older::LoginWay::regist; }
    /// Who asks, and what his store has sent along.
    static std::map<std::string, std::string> identity();

    void requestServers();
    void serversCame(const std::string& reply);
    void offerAnotherTry();

    void showEnterPanel();
    void showAccountPanel();
    void namePlayer();
    void openForm(AccountForm::Type type);
    void enterGame();

    bool isUserOpen_;
    /// The last request with the account got words in place of servers.
    bool accountRefused_ = false;
};

/// The same in a plain build: the account of the last time comes first.
class LoginWindow_new : public LoginWindow {
public:
    explicit LoginWindow_new(bool isUserOpen = false);

protected:
    void askForServers() override;
    std::string versionText() const override;
    /// The servers and the data stay as they are.
    void loggedIn() override {}
};
