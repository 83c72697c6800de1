#pragma once

#include "uiComponent/View.h"

/// What a shop sells, and how many of it may be bought.
struct Offer {
    enum Shop { NORMAL_SHOP, PRESTIGE_SHOP };

    std::string name;
    int price = 0;
    int id = 0;
    /// 0 is no limit.
    int limit = 0;
    Shop shop = NORMAL_SHOP;
    int start = 1;
};

/// Asks how many to buy, and buys them.
class ShopItemBuyWindow : public Window {
public:
    explicit ShopItemBuyWindow(Offer offer);

private:
    int quantity() const;
    void setQuantity(int count);
    void typed();
    void showQuantity();
    void buy();

    const Offer offer_;
    int most_;
};

void openShopBuyItem(Offer offer);
