#pragma once

#include "uiComponent/View.h"

/// The bag: all that the lord owns apart from cards and souls, and his general stars.
class Backpacker : public Scene {
public:
    Backpacker();

    void openItemTab() { open(false); }
    void openStarTab() { open(true); }
    void kill() override;

protected:
    void shown() override;
    void hidden() override;

private:
    void open(bool stars);
    void build();
    void rebuild();

    bool stars_ = false;
    /// Where the list was scrolled to when a hero was to be chosen for a pill.
    double place_ = 0;
};
