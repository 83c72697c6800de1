#pragma once

#include "manager/net/LoginReply.h"
#include "runtime/Http.h"
#include "uiComponent/View.h"

/// Asks for an account and a password: the one form behind logging in, registering, binding and switching.
class AccountForm : public Window {
public:
    /// A new account is checked by the rules, and its password typed twice.
    enum Type { login, regist };
    enum Field { account, password, confirmation };
    struct Fault {
        Field field;
        std::string_view message;
    };

    /// The first rule that a new account breaks.
    static std::optional<Fault> check(std::string_view account, std::string_view password,
                                      std::string_view confirmation);

protected:
    /// What differs between the forms.
    struct Manner {
        std::string title, ok, account = "输入账号", password = "输入密码";
        /// Beside the account's label; may be empty.
        std::string hint = {};
        /// What can be typed into the account field.
        std::string allowed = "a-zA-Z0-9@._-";
        /// The account field is not emptied when it gains the focus.
        bool keepsAccount = false;
        /// The reason for a refusal is looked up in the language file.
        bool translates = false;
    };

    AccountForm();
    void ask(Type type, Manner manner);
    Type type() const { return type_; }
    void focus(Field field);
    void clear();
    std::string typed(Field field) const;
    /// Says in the field what is wrong with it.
    void complain(const Fault& fault);
    /// The player wants it, and no rule speaks against it: ends in `send`.
    virtual void submit() = 0;
    /// Sends account and password, with `extra`, to this address.
    void send(const std::string& url, rt::Http::Variables extra);
    /// The web server has taken it; the overlay is gone, and maybe the form too.
    virtual void accepted(const AccountReply&) {}
    /// The reason has been shown.
    virtual void refused() {}

private:
    rt::TextField* field(Field which) const;
    void attach(Field which);
    void empty(Field which);
    void enter(Field which);
    void confirm();
    void answered(const std::string& reply);

    Type type_ = login;
    Manner manner_;
    rt::Color ink_;
};
