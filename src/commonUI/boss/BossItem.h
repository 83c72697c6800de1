#pragma once

#include "module/vo/BossVo.h"
#include "uiComponent/View.h"

/// One boss of the ladder as a card.
class BossItem : public View {
public:
    /// `place`: among the cards. `room`, 0 to 1: how far the screen lets the one in the middle grow.
    BossItem(const BossPtr& boss, int place, double room);
    /// Of the card in the middle.
    static double frontHeight(double room);

    const BossPtr& boss() const { return boss_; }
    /// The one in the middle comes forward.
    void setState(bool selected);
    /// Marks him as done when no fight is left.
    void update();

private:
    BossPtr boss_;
    double front_, aside_;
};
