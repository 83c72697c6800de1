/*
 * Its rows last for one showing: shown asks for the items and hidden clears them.
 */
#pragma once

#include "module/PayData.h"
#include "uiComponent/View.h"

/// Sells for prestige.
class PrestigeShop : public Scene {
public:
    PrestigeShop();

protected:
    void shown() override;
    void hidden() override;

private:
    void load();
    void showList(const PayData::ShopItems& items);
    void setPrestigeInfo();
};
