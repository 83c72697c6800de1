#pragma once

#include "module/vo/HeroVo.h"
#include "window/Presentation.h"

/// Presents a hero who has come, or the souls of one whom the player has already: a film, a burst of light,
/// the hero and the seal of his quality; after some calls a wheel of souls as well.
class RecallWindow : public Presentation {
public:
    /// `count`: the souls gained, for a hero whom the player has.
    RecallWindow(const HeroPtr& hero, bool isHero, int count);

protected:
    void shown() override;
    void hidden() override;

private:
    void takeBonus();
    void showHero(const HeroVo& hero);
    void endFilm();
    void burst();
    void reveal();
    void offer();
    void startBonus();
    void turnWheel();
    void fillPrize();
    void showPrize();

    const bool isHero_;
    /// The souls on the wheel, none without a bonus, and which of them it stops on.
    std::vector<protocol::ItemRewardBase> wheel_;
    int prize_ = 0;
    /// Another call follows: what repeats it must last.
    bool again_ = false;
    std::shared_ptr<rt::Node> film_;
    std::shared_ptr<rt::Clip> light_, wheelMark_;
};

/// Shows it after a moment of waiting.
void openRecallWindow(const HeroPtr& hero, bool isHero, int count);
