#pragma once

#include "runtime/Clock.h"

struct FbObject;

/// Asks the players of the Facebook edition, once in a run, to bind their game to Facebook.
class RemindFbRegistManager : public rt::Owner {
public:
    static RemindFbRegistManager& gi();

    /// The question comes 45 s after the first call that finds a player to be asked.
    void start();
    /// Logs into Facebook and binds the game to that account.
    void facebookBinding();

private:
    void ask();
    void bind(const FbObject& user);
    void bound(const std::string& reply, const FbObject& user);

    bool armed_ = false;
};
