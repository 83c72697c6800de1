#pragma once

#include "uiComponent/View.h"

/// Every beauty with her host; from here the lord challenges him for her.
class MeinvGiftWindow : public Window {
public:
    MeinvGiftWindow();

private:
    void update();
    void tick();

    int patience_ = 0;
};

void openMeinvGiftWindow();
