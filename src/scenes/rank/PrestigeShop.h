#pragma once

#include "uiComponent/View.h"

/// Sells for prestige.
class PrestigeShop : public Scene {
public:
    PrestigeShop();

protected:
    void shown() override;
    void hidden() override;

private:
    void setPrestigeInfo();
};
