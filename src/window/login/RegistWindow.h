#pragma once

#include "window/login/AccountForm.h"

/// The login screen's form, for logging in and for a new account.
class RegistWindow : public AccountForm {
public:
    enum Type { login, regist };
    void setType(Type type);
    /// When it goes, for whatever reason.
    std::function<void()> left;

protected:
    void shown() override;
    void hidden() override;
    void submit() override;
    void accepted(const AccountReply& reply) override;

    Type type() const { return type_; }

private:
    Type type_ = login;
};
