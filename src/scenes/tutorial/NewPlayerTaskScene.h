#pragma once

#include "module/NewPlayerTaskData.h"
#include "uiComponent/View.h"

/// The goals of the first seven days: a row for each day, and below the chosen one a row for each of its
/// goals.
class NewPlayerTaskScene : public Scene {
public:
    NewPlayerTaskScene();

    void kill() override;

protected:
    void shown() override;

private:
    void load();
    void update();
    void toggle(int day);
    void setList(const NewPlayerTaskData::Days& days);
    /// Returns where the next day begins.
    double showDay(int day, double y);
    void scrollTo(double y);

    /// The current day shows its goals.
    bool open_ = true;
};
