#pragma once

#include "uiComponent/View.h"

/// Every beauty with her host; from here the lord challenges him for her.
class MeinvGiftWindow : public Window {
public:
    MeinvGiftWindow();

private:
    void show();
    /// A challenge leaves the list.
    void lookInfo() { close(); }
};

void openMeinvGiftWindow();

/// When a stay is over, only the server knows where the beauty has gone. Page and list share one pace.
void askWhereSheIs(bool seen);
