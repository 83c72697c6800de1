#pragma once

#include "net/items.h"
#include "runtime/Dispatcher.h"

/// Recharging, and the prestige shop's list.
class PayData : public rt::Dispatcher {
public:
    using ShopItems = std::vector<protocol::ShopItemData>;
    using ShopCallback = std::function<void(const ShopItems&)>;

    static PayData& gi();

    /// The account has never recharged.
    bool isFirstPay = true;
    /// What the next VIP level still takes.
    int needCount = 0;
    void setRecharge(const protocol::RechargeData& data);

    /// Receives the list now or when it arrives, and again after each purchase.
    void getPrestigeShopItems(ShopCallback callback);
    void setPrestigeShop(ShopItems items);
    void buyItemSuccess();

    void reset();

private:
    PayData() = default;
    void passOn() const;

    std::optional<ShopItems> prestigeShop_;
    ShopCallback prestigeCallback_;
};
