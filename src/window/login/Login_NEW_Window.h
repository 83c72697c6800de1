#pragma once

#include "manager/DataLoader.h"
#include "module/LoginReply.h"
#include "uiComponent/View.h"

/// The login screen over the loading picture. It appears when the servers are known and the data loaded.
class Login_NEW_Window : public Window {
public:
    static Login_NEW_Window& gi();
    Login_NEW_Window();

    /// The login with which the player will enter; it is kept on the device.
    void setUserInfo(const std::string& name, const std::string& credential, const std::string& way);
    void setName(std::string_view name);
    /// Offers to log in and to register, or neither.
    void setLogRegVisible(bool visible);
    /// Comes back after a form or the server list lay over it.
    void showAsset();

protected:
    void shown() override;
    void hidden() override;

private:
    void takePicture();
    void wire();
    void showStoredLogin();

    void askForServers();
    void serversCame(const std::string& reply);
    void showServer(int id);
    void ready();

    void openForm(bool fresh);
    void openServers();
    void loginWithFacebook();
    void enter();
    void entered(const std::string& reply);

    std::shared_ptr<View> panel_;
    DataLoader loader_;
    ServerInfo info_;
    bool started_ = false;
    /// The player has pressed the button, and nothing has failed since.
    bool entering_ = false;
};

/// Opens the login window of this edition's channel.
void openLogin();
