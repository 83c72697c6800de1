#pragma once

#include "scenes/event/IEventTab.h"

/// The page of the gate challenge: shows one of five views, as the run goes.
class BattleTab : public IEventTab {
public:
    BattleTab();

private:
    template <class T, class... Args>
    T& turnTo(std::shared_ptr<T>& kept, Args... args);
    void showRound();
    void showReward();

    std::shared_ptr<class HomePage> home_;
    std::shared_ptr<class BuffSelect> preBuffTab_;
    std::shared_ptr<class RoundTab> roundTab_;
    std::shared_ptr<class BuffSelectTab> buffTab_;
    std::shared_ptr<class RewardTab> rewardTab_;
    std::shared_ptr<rt::Node> shown_;
    /// How much higher the page is than its drawing.
    double spare_ = 0;
};
