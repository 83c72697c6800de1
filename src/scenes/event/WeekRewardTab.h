#pragma once

#include "scenes/event/IEventTab.h"

/// What today brings, and tomorrow, and every other day of the week.
class WeekRewardTab : public IEventTab {
public:
    WeekRewardTab();

private:
    void load();
    void update();
    void showDay(const std::string& part, std::string_view heading, int weekday);
};
