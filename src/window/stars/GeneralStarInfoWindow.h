#pragma once

#include "module/vo/GeneralStarVo.h"
#include "window/InfoWindow.h"

/// All about a general star; worn ones can be changed and upgraded from here.
class GeneralStarInfoWindow : public InformationWindow {
public:
    GeneralStarInfoWindow(const StarPtr& star, bool showButtons);
};

/// With two buttons or none.
void openGeneralStarInfoWindow(const StarPtr& star, int buttons);
