#pragma once

#include "runtime/Dispatcher.h"

/// The store's own screens for login, payment and exit, which a component of the store brings along.
class StoreKit : public rt::Dispatcher {
public:
    /// Answers to the calls below, and an account that the player changed within the store. Login and switch
    /// carry the `Account`, or nothing when they failed.
    static constexpr std::string_view INIT = "Qh360Init", LOGIN = "Qh360Login", PAY = "Qh360Pay",
                                      SWITCHED = "Qh360SwitchAccount";

    struct Account {
        std::string userId, userName, token;
    };
    struct Setup {
        std::string fixedPay, notFixed, rate, productId;
        /// Where the store reports payments, and where it gets its tokens.
        std::string paymentAddress, tokenAddress;
        std::string appName, itemName;
    };
    struct Payment {
        std::string userName, userId;
        /// In fen.
        std::string amount;
        std::string productId;
    };

    static StoreKit& gi();
    virtual ~StoreKit() = default;

    virtual void Qh360Init(const Setup& setup) = 0;
    virtual void Qh360LogIn(bool landscape, bool transparent) = 0;
    virtual void Qh360Pay(const Payment& payment) = 0;
    virtual void Qh360ExitGame() = 0;
};
