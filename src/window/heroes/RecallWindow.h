#pragma once

#include "module/vo/HeroVo.h"
#include "uiComponent/View.h"

/// Presents a hero who has come, or the souls of one whom the player has already: a film, a burst of light,
/// the hero and the seal of his quality; after some calls a wheel of souls as well.
class RecallWindow : public Window {
public:
    /// `count`: the souls gained, for a hero whom the player has.
    RecallWindow(const HeroPtr& hero, bool isHero, int count);

protected:
    void shown() override;
    void hidden() override;

private:
    void fit();
    void showHero(HeroVo& hero);
    void showDestinies(const std::vector<HeroVo::Destiny>& destinies);
    void burst();
    void reveal();
    void offer();
    void startBonus();
    void turnWheel();
    void showPrize();
    void finish();

    const bool isHero_;
    /// Another call follows: what repeats it must last.
    bool again_ = false;
    std::shared_ptr<rt::Node> film_;
    std::shared_ptr<rt::Clip> light_, wheelMark_;
};

void openRecallWindow(const HeroPtr& hero, bool isHero, int count);
