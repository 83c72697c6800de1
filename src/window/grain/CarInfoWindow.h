#pragma once

#include "module/GrainData.h"
#include "uiComponent/View.h"

/// Shows a cart on the road and lets the player raid it; after a won fight it tells what that brought.
class CarInfoWindow : public Window {
public:
    CarInfoWindow();

    void setData(const GrainData::ViewedCar& car);
    void tellLoot();

private:
    void offerRaid(bool on);
    void raid();

    GrainData::ViewedCar car_;
    const double height_;
};

void openCarInfoWindow(const GrainData::ViewedCar& car);
