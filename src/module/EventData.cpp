#include "module/EventData.h"

#include "manager/WebManager.h"
#include "module/Face.h"
#include "util/Lists.h"
#include "util/Locales.h"

EventData& EventData::gi() {
    static EventData data;
    return data;
}

void EventData::pageUpdate(int page) {
    page_ = page;
    tell(PAGE_UPDATE);
}

void EventData::getShopItems(ShopCallback callback) {
    shopCallBack = std::move(callback);
    if (shop_)
        passOn();
    else
        WebManager::gi().getShopItemList();
}

void EventData::setShopItems(ShopItems items) {
    for (const protocol::ShopItemData& item : items) allShopItems.insert(item.id);
    std::ranges::stable_sort(items, {}, &protocol::ShopItemData::ctlshow);
    shop_ = std::move(items);
    passOn();
}

void EventData::buyItemSuccess() {
    Face::gi().tip(Locales::Get("购买成功"));
    passOn();
}

void EventData::passOn() const {
    // The receiver may ask for the list again, or buy what changes it.
    const ShopCallback receiver = shopCallBack;
    const ShopItems items = shop_.value_or(ShopItems());
    if (receiver) receiver(items);
}

int EventData::getShopItemBuyLimit(int cid) const {
    if (!shop_) return 0;
    const protocol::ShopItemData* item = firstWith(*shop_, &protocol::ShopItemData::id, cid);
    if (!item) return 0;
    const int daily = item->countDailyp, total = item->countTotalp;
    return total ? std::min(total, daily) : daily;
}

void EventData::reset() {
    needUpdate = true;
    shop_.reset();
    allShopItems.clear();
}
