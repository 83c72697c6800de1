#pragma once

#include "Tool/platform/StoreItem.h"
#include "net/items.h"
#include "runtime/Dispatcher.h"

/// Recharging, and the prestige shop's list.
class PayData : public rt::Dispatcher {
public:
    using ShopItems = std::vector<protocol::ShopItemData>;
    using ShopCallback = std::function<void(const ShopItems&)>;

    static PayData& gi();

    /// What the store sells, the largest tier last.
    StoreItems payData;
    /// Asks the channel for its own tiers; until they come, and when it has none, the built-in ones stay.
    void setPayData();
    /// None when no tier has this id.
    const StoreItem* getItemById(std::string_view itemId) const;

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
    PayData();
    void passOn() const;

    std::optional<ShopItems> prestigeShop_;
    ShopCallback prestigeCallback_;
};
