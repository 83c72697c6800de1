#pragma once

#include "runtime/Dispatcher.h"

/// One account of a channel, for adapters that keep theirs apart.
class IPlatAccount : public rt::Dispatcher {
public:
    virtual ~IPlatAccount() = default;

    // Not called by the game.
    virtual void login() = 0;
    virtual void logout() = 0;
    virtual std::string openId() const = 0;
    virtual std::string userName() const = 0;
    virtual std::string loginToken() const = 0;
};
