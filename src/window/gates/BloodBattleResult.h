#pragma once

#include "module/Fight.h"
#include "window/battle/ResultPanel.h"

/// A won fight at a gate: its stars, and how the run stands. Closing it ends the fight.
class BloodBattleResult : public ResultPanel {
public:
    explicit BloodBattleResult(const Fight::Result& result);

private:
    void showRun();
};
