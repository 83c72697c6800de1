#pragma once

#include "window/login/AccountForm.h"

/// Turns the guest who plays into the holder of an account.
class BindUserWindow : public AccountForm {
public:
    BindUserWindow();

protected:
    void submit() override;
    void accepted(const AccountReply& reply) override;
    void refused() override { clear(); }
};

/// Logs another account in, for the next start of the program.
class ChangeAccoutWindow : public AccountForm {
public:
    ChangeAccoutWindow();

protected:
    void shown() override { focus(account); }
    void submit() override;
    void accepted(const AccountReply& reply) override;
    void refused() override { close(); }
};

void openBindAccount();
void changeAccout();
