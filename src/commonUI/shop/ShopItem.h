#pragma once

#include "net/items.h"
#include "uiComponent/View.h"
#include "window/shop/ShopItemBuyWindow.h"

/// What a shop sells, for ingots or for prestige.
class ShopItem : public View {
public:
    ShopItem();
    void setData(const protocol::ShopItemData& entry, Offer::Shop shop = Offer::NORMAL_SHOP);

private:
    void showCash(const protocol::ShopItemData& entry);
    void showPrestige(const protocol::ShopItemData& entry);
    void buy() const;

    Offer offer_;
    int prestige_ = 0;
};
