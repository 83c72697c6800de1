#pragma once

#include "module/vo/HeroVo.h"
#include "uiComponent/View.h"

/// Spends the souls `HeroData::selectHero` to raise their hero by a level of breakthrough.
class HeroBreak : public Scene {
public:
    HeroBreak();

    /// What the next breakthrough takes, and what there is.
    void showBaseInfo();

protected:
    void shown() override;
    void hidden() override;

private:
    void grow(double longer);
    void showPortrait();
    void breakThrough();
    void celebrate();

    HeroPtr soul_, hero_;
    /// Souls on their way to the server.
    int spent_ = 0;
};
