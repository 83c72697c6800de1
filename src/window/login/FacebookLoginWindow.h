#pragma once

#include "window/login/LoginScreen.h"

/// The login screen of the Facebook edition: the device plays at once, or the player's Facebook account.
class FacebookLoginWindow : public LoginScreen {
public:
    FacebookLoginWindow();
    void facebookBinding();

protected:
    void begin() override;
    void askForServers() override;
    void ready() override;
    void openServers() override;
    void entered(const EnterReply& reply) override;

private:
    void enterAs(const std::string& way, const std::string& openid);

    std::string openid_;
    bool isFbLoginWay_ = false;
};
