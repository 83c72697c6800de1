#pragma once

#include "window/login/LoginScreen.h"

/// The login screen of a channel whose store login begins with a button here.
class Login_QQ_Window : public LoginScreen {
public:
    Login_QQ_Window();

protected:
    void begin() override;
    void ready() override;
};
