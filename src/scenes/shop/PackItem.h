#pragma once

#include "module/vo/ItemVo.h"
#include "net/items.h"
#include "uiComponent/View.h"

/// An entry of the bag, with the action that fits it.
class PackItem : public View {
public:
    PackItem();
    void setData(const ItemPtr& item);
    /// In the quick buy: an item that is held can be chosen, a missing one bought.
    void setData(const protocol::ShopItemData& entry);

    /// Opens a chest or a gift pack.
    static void open(const ItemVo& item);

private:
    void showEntry(const ItemPtr& item);
    void offerTen(const ItemPtr& item);
};
