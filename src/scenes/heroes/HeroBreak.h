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
    int soulsHeld() const;
    void breakThrough();
    void celebrate();

    HeroPtr hero_;
    int soulId_ = 0;
};
