#include "module/PayData.h"

#include "manager/WebManager.h"
#include "module/Face.h"
#include "util/Locales.h"

PayData& PayData::gi() {
    static PayData data;
    return data;
}

void PayData::setRecharge(const protocol::RechargeData& data) {
    isFirstPay = !data.first;
    needCount = data.need - data.total;
}

void PayData::getPrestigeShopItems(ShopCallback callback) {
    prestigeCallback_ = std::move(callback);
    if (prestigeShop_)
        passOn();
    else
        WebManager::gi().callSceShopPrestige();
}

void PayData::setPrestigeShop(ShopItems items) {
    std::erase_if(items, [](const protocol::ShopItemData& item) { return item.ctlshow == 0; });
    std::ranges::stable_sort(items, {}, &protocol::ShopItemData::ctlshow);
    prestigeShop_ = std::move(items);
    passOn();
}

void PayData::buyItemSuccess() {
    Face::gi().tip(Locales::Get("购买成功"));
    passOn();
}

void PayData::passOn() const {
    const ShopCallback receiver = prestigeCallback_;
    const ShopItems items = prestigeShop_.value_or(ShopItems());
    if (receiver) receiver(items);
}

void PayData::reset() {
    isFirstPay = true;
    prestigeShop_.reset();
}
