#pragma once

#include "uiComponent/View.h"

/// The bar at the bottom: five buttons to the main scenes, the one in use shown down.
class UIBottom : public View {
public:
    enum Place { HOME, CAMPAIGN, MORE, EVENTS, SHOP };

    UIBottom();

    BaseButton &_btnShouye, &_btnJianghu, &_btnLaunch, &_btnLunjian, &_btnJishi;

    /// All up: for a scene that belongs to none of them.
    void resetButtons();
    /// This one down and the others up.
    void choose(Place place);
    BaseButton& buttonOf(Place place);
    /// Whether its buttons take taps; the bar always keeps them from what lies below it.
    void setEnable(bool on);
};
