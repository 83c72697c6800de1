#pragma once

#include "scenes/event/IEventTab.h"

/// The page of the gifts for recharging: what has been reached, what comes next, and the best gift of all.
class RechargeTab : public IEventTab {
public:
    RechargeTab();

protected:
    void shown() override;

private:
    using Tier = protocol::ActiveRecharge;

    void update();
    void showStatus();
    void act();

    /// The gift that waits to be claimed, or 0.
    int claimable_ = 0;
    bool loaded_ = false;
};
