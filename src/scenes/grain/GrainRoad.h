#pragma once

#include "scenes/grain/GrainCar.h"

/// The road on which the grain carts of all players climb: from here one sets out, looks at others and raids
/// them, and opens the harvest buff.
class GrainRoad : public Window {
public:
    GrainRoad();

    /// Shows everything as it stands.
    void setData();

protected:
    void shown() override;
    void hidden() override;

private:
    void layOut();
    void drift(std::string_view cloud, double seconds);
    void tick();
    void showTimes();
    void showBuff();
    void askForBuff();
    void askForSpeed();
    void layCars();

    std::shared_ptr<rt::Node> cars_;
    GrainCar::Way way_;
    bool escorting_ = false;
};
