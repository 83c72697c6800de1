#pragma once

#include "net/items.h"
#include "uiComponent/View.h"

/// What a shop sells, for ingots or for prestige.
class ShopItem : public View {
public:
    enum Mode { NORMAL_SHOP, PRESTIGE_SHOP };

    ShopItem();
    void setData(const protocol::ShopItemData& entry, Mode shop = NORMAL_SHOP);

private:
    void describe(const std::string& words, bool saleEnds);
    void showCash(const protocol::ShopItemData& entry);
    void showPrestige(const protocol::ShopItemData& entry);
};
