#pragma once

#include "util/HttpRequest.h"
#include "window/login/AccountForm.h"

namespace older {

/// Who plays: the device, or the stored account.
enum class LoginWay { local, regist };

/// The form of the older web login, which makes a new player for each new account.
class RegistWindow : public AccountForm {
public:
    /// What "loginInfoChange" carries when an account has been logged in or made.
    static constexpr std::string_view LOGIN_COMPLETE = "loginComplete";

    /// It writes into `loginWay` whether the account can play.
    RegistWindow(const LoginRoad& road, LoginWay& loginWay) : road_(road), loginWay_(loginWay) {}
    void setType(Type type);

protected:
    void shown() override;
    void hidden() override;
    void submit() override;

private:
    using Entered = std::function<void(const EnterReply&)>;

    void logIn();
    void makePlayer();
    void bind(const std::string& device);
    void finish();
    /// The overlay is gone when the answer is heard; where there is none, the player is told so.
    void request(const std::string& url, const HttpRequest::Variables& args, HttpRequest::Callback answered);
    /// A step of making the player; a refusal ends the registration.
    void enterAs(const HttpRequest::Variables& args, Entered next);

    const LoginRoad& road_;
    LoginWay& loginWay_;
};

}  // namespace older
