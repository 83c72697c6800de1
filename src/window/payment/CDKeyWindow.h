#pragma once

#include "uiComponent/View.h"

/// Takes a code that brings a gift.
class CDKeyWindow : public Window {
public:
    CDKeyWindow();
};

void openCdkeyWindow();
