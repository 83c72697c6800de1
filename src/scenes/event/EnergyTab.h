#pragma once

#include "scenes/event/IEventTab.h"

/// The two meals of the day, which give energy.
class EnergyTab : public IEventTab {
public:
    EnergyTab();

private:
    void update();
    void eat();
};
