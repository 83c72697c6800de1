#pragma once

#include "module/GrainData.h"
#include "uiComponent/View.h"

/// A cart that climbs the road with the time; its place is that of its lower left corner.
class GrainCar : public View {
public:
    /// The way from `start` up to where an escort ends.
    struct Way {
        double start = 0, length = 0;
    };

    GrainCar(const GrainData::Car& car, Way way);

    const std::string& uid() const { return car_.uid; }
    /// Moves it to where it is now; false when it has arrived.
    bool go();

private:
    GrainData::Car car_;
    Way way_;
};
