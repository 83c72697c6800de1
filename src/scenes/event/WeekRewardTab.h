#pragma once

#include "scenes/event/IEventTab.h"

/// What today brings, and tomorrow, and every other day of the week.
class WeekRewardTab : public IEventTab {
public:
    WeekRewardTab();

private:
    void layOut(double taller);
    /// Returns the height that the day's bonuses then have.
    double heightenPaper(const std::string& part, double taller);
    void load();
    void update();
    void showDay(const std::string& part, std::string_view heading, int weekday, double room);

    double todayRoom_ = 0, nextRoom_ = 0;
};
