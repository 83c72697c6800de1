#pragma once

#include "util/HttpRequest.h"
#include "window/login/RegistWindow.h"

/// The form of the older web login, which makes a new player for each new account.
class UserRegistWindow : public RegistWindow {
public:
    /// Told whether the account can play, before the form goes.
    std::function<void(bool success)> done;

protected:
    void submit() override;

private:
    void logIn();
    void makePlayer();
    void enterPlayer(HttpRequest::Variables args, const EnterReply& first);
    void bind();
    void bound(const std::string& reply);
    void ask(const std::string& url, const HttpRequest::Variables& args, HttpRequest::Callback answered);
    void finish();

    /// The device's id from now on, if all goes well.
    std::string freshId_;
};
