/*
 * Fills a shop tab with a row for each offer that passes its filter. Being shown asks EventData
 * for the entries and rebuilds the list from the answer; new offers take the same path while the
 * tab is on stage.
 */
#include "commonUI/shop/ItemTab.h"

#include "commonUI/shop/ShopItem.h"
#include "module/EventData.h"
#include "module/newDay.h"
#include "util/Locales.h"

ItemTab::ItemTab(double longer) : View("shop_daoju_ui") {
    name = "ItemTab";
    child("_mask").setHeight(child("_mask").height() + longer);
    onNewOffers(*this, [this] {
        if (onStage()) shown();
    });
}

void ItemTab::setType(Type type) {
    type_ = type;
    text("tf_title", Locales::Get(type == GIFT ? "购买礼包" : "购买道具"));
}

void ItemTab::shown() {
    EventData::gi().getShopItems([this, life = weak_from_this()](const EventData::ShopItems& shop) {
        // The answer may outlive the tab, so life is tested before onStage() touches this.
        if (life.expired() || !onStage()) return;
        std::vector<protocol::ShopItemData> entries;
        std::ranges::copy_if(shop, std::back_inserter(entries), [this](auto& entry) { return sells(entry); });
        refill<ShopItem>("_mask", std::move(entries)).sayWhenEmpty(Locales::Get("暂无商品"));
    });
}

// Only the other tab's sell type is shut out: a sellType of 3 would appear under both.
bool ItemTab::sells(const protocol::ShopItemData& entry) const {
    constexpr int item = 1, gift = 2;
    return entry.ctlshow > 0 && entry.sellType != (type_ == ITEM ? gift : item);
}
