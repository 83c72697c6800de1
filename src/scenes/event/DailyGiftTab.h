#pragma once

#include "scenes/event/IEventTab.h"

/// The daily visit: several days in a row bring a gift.
class DailyGiftTab : public IEventTab {
public:
    DailyGiftTab();

private:
    void update();
    void showDays();
    void showNextGift();
};
