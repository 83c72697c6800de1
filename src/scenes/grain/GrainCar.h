#pragma once

#include "module/GrainData.h"
#include "uiComponent/View.h"

/// A cart that climbs the road with the time; its place is that of its lower left corner.
class GrainCar : public View {
public:
    /// The way from `startY` up to where an escort ends.
    struct Way {
        double startY = 0, roadHeight = 0;
    };

    GrainCar(const GrainData::Car& car, Way way);

    /// On the screen.
    static rt::Size size();
    /// Moves it to where it is now; false when it has arrived.
    bool go();

private:
    GrainData::Car car_;
    Way way_;
};
