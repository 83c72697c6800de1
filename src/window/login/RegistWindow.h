#pragma once

#include "window/login/AccountForm.h"

/// The form of `Login_NEW_Window`, for logging in and for a new account.
class RegistWindow : public AccountForm {
public:
    void setType(Type type);

protected:
    void shown() override;
    void hidden() override;
    void submit() override;
    void accepted(const AccountReply& reply) override;
};
