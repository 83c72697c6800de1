#pragma once

#include "uiComponent/View.h"

/// The run through the gates is over: how far it went, and why to come back tomorrow.
class BloodFinishWindow : public Window {
public:
    BloodFinishWindow();
};

void showBloodFinish();
