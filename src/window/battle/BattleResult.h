#pragma once

#include "module/Fight.h"
#include "uiComponent/View.h"

/// How a fight ended: stars, gains, and what each hero got out of it. Closing it ends the fight.
class BattleResult : public View {
public:
    explicit BattleResult(const Fight::Result& result);

private:
    void showWin(const Fight::Result& result);
    void showStars(int count, double delay);
    void showLoss(const Fight::Result& result);
    void placeHeroes(size_t count);
    void showHeroes(const Fight::Result& result);
    void showGain(const std::string& cell, int heroId, const Fight::Result& result);

    std::shared_ptr<rt::Clip> ground_;
};
