#pragma once

#include "module/Fight.h"
#include "window/battle/ResultPanel.h"

/// How a fight ended: stars, gains, and what each hero got out of it. Closing it ends the fight.
class BattleResult : public ResultPanel {
public:
    explicit BattleResult(const Fight::Result& result);

private:
    void showWin(const Fight::Result& result);
    void showLoss(const Fight::Result& result);
    void placeHeroes(size_t count);
    void showHeroes(const Fight::Result& result);
    void showGain(const std::string& cell, int heroId, const Fight::Result& result);
};
