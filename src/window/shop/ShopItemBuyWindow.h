#pragma once

#include "commonUI/shop/ShopItem.h"
#include "uiComponent/View.h"

/// What a shop sells, and how many of it may be bought.
struct Offer {
    std::string name;
    int price = 0;
    int id = 0;
    /// 0 is no limit.
    int limit = 0;
    ShopItem::Mode shop = ShopItem::NORMAL_SHOP;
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
/// The same if the lord has ingots for one; else he is told.
void buyWithIngots(Offer offer);
