#pragma once

#include "scenes/event/IEventTab.h"

/// Ingots for reaching certain levels.
class LevelUpGiftTab : public IEventTab {
public:
    LevelUpGiftTab();

private:
    void update();

    /// What each row gets of a tall screen.
    double rowTaller_ = 0;
};
