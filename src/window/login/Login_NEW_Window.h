#pragma once

#include "window/login/AccountForm.h"
#include "window/login/LoginScreen.h"

/// The login screen with accounts and guests. Its panel appears when the servers are known and the data
/// loaded.
class Login_NEW_Window : public LoginScreen {
public:
    static Login_NEW_Window& gi();
    Login_NEW_Window();

    /// The login with which the player will enter; it is kept on the device.
    void setUserInfo(const std::string& name, const std::string& credential, const std::string& way);
    void setName(std::string_view name);
    /// Offers to log in and to register, or neither.
    void setLogRegVisible(bool visible);

protected:
    void begin() override;
    void ready() override;
    void entered(const EnterReply& reply) override;
    void refused() override { offerLoginAgain(); }

private:
    void openForm(AccountForm::Type type);
    void showStoredLogin();
    /// The stored account stays, though the player can't enter with it as it is.
    void offerLoginAgain();
    void loginWithFacebook();
};
