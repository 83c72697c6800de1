#pragma once

#include "net/items.h"
#include "uiComponent/View.h"

/// The shop's items, or its gift packs.
class ItemTab : public View {
public:
    enum Type { ITEM, GIFT };

    /// So much more room than drawn.
    explicit ItemTab(double longer);
    void setType(Type type);

protected:
    void shown() override;

private:
    bool sells(const protocol::ShopItemData& entry) const;

    Type type_ = ITEM;
};
