#pragma once

#include "uiComponent/View.h"

struct HeroVo;

/// Announces one reward of any kind, or what a pill did to a hero, and leads to where such things are kept.
class RewardInfoWindow : public Window {
public:
    RewardInfoWindow(int id, int count, std::string_view title);

private:
    void showPill(const HeroVo& hero, int experience);
    void showReward(int count);
    void offer(std::string_view label, Action action);
    void finish();

    int id_;
    /// The player was offered to wear the new card; closing does it.
    bool wears_ = false;
};

/// Without a title it has the usual one. A pill's result needs the hero who took it; without him there is no
/// window.
void openRewardInfoWindow(int id, int count = 1, std::string_view title = {});
