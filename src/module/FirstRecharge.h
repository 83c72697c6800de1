#pragma once

/// One of the things that a first recharge brings.
struct RechargeReward {
    std::string name;
    /// Names its picture.
    int value;
};

/// Four, in the order in which they are shown.
const std::vector<RechargeReward>& firstRechargeRewards();
