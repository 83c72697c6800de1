#pragma once

#include "window/login/AccountForm.h"

/// Turns the guest who plays into the holder of an account.
class BindUserWindow : public AccountForm {
public:
    BindUserWindow();
    static void openBindAccount();

protected:
    void submit() override;
    void accepted(const AccountReply& reply) override;
    void refused() override { clear(); }
};

/// Logs another account in, for the next start of the program.
class ChangeAccoutWindow : public AccountForm {
public:
    ChangeAccoutWindow();
    static void changeAccout();

protected:
    void shown() override { focus(account); }
    void submit() override;
    void accepted(const AccountReply& reply) override;
    void refused() override { close(); }
};
