#pragma once

#include "uiComponent/View.h"

struct HeroVo;
struct TrainResult;

/// Trains the hero `HeroData::selectHero`: pills buy a change of his stats, which the player takes or leaves.
class PeiYang : public Scene {
public:
    /// 1 once, 2 ten times, 3 and 4 the same with more care; kept from hero to hero.
    static inline int seleType = 1;

    PeiYang();

    void showSelectTab();
    /// Nothing changes while the hero has no result.
    void showResultTab();

protected:
    void shown() override;

private:
    /// Shows the tab that the hero's state asks for.
    void refresh();
    void showHero(const HeroVo& hero, const TrainResult* result);
    void showPotential(int held, int left);
    void put(View& tab);

    std::shared_ptr<View> selectTab_, resultTab_;
};
