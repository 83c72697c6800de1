#pragma once

#include "module/Fight.h"
#include "uiComponent/View.h"

/// A won fight at a gate: its stars, and how the run stands. Closing it ends the fight.
class BloodBattleResult : public View {
public:
    explicit BloodBattleResult(const Fight::Result& result);

private:
    void showStars(int count);
    void showRun();
};
