#pragma once

#include "Tool/platform/StoreItem.h"
#include "net/items.h"
#include "net/payment.h"
#include "runtime/Dispatcher.h"

/// Recharging and the gifts around it, and the prestige shop's list.
class PayData : public rt::Dispatcher {
public:
    using ShopItems = std::vector<protocol::ShopItemData>;
    using ShopCallback = std::function<void(const ShopItems&)>;

    /// The account's recharges, as told below, have changed.
    static constexpr std::string_view RECHARGED = "recharged";
    /// The channel's own tiers have come.
    static constexpr std::string_view PAYDATA = "payData";

    static PayData& gi();

    /// What the store sells, the largest tier last.
    StoreItems payData;
    /// Asks the channel for its own tiers; until they come, and when it has none, the built-in ones stay.
    /// Costs nothing once they have come.
    void setPayData();

    /// The account has never recharged.
    bool isFirstPay = true;
    /// What the next VIP level still takes.
    int needCount = 0;
    void setRecharge(const protocol::RechargeData& data);
    /// Only the carrier's store leaves the result of a purchase to the game server.
    void buyResultHandler(int result);

    /// One of the things that a first recharge brings; `value` names its picture.
    struct Reward {
        std::string name;
        int value;
    };
    /// Four, in the order in which they are shown.
    static const std::vector<Reward>& rewards();

    // The login gift: days in a row, cards turned over today and how many may be.
    int loginDay = 0, giftCount = 0, maxGiftCount = 0;
    /// What the cards may hide, and what was won today.
    std::vector<protocol::loginItem> items;
    std::vector<protocol::loginGift> gifts;
    /// Pushed at login, and the answer to each card.
    void setLoginGift(protocol::SseLoginGift state);

    /// Receives the list now or when it arrives, and again after each purchase.
    void getPrestigeShopItems(ShopCallback callback);
    void setPrestigeShop(ShopItems items);
    void buyItemSuccess();

    void reset();

    // Not called by the game.
    /// None when no tier has this id.
    const StoreItem* getItemById(std::string_view itemId) const;

private:
    PayData();
    void loginReward(int id, int count) const;
    void showLoginReward() const;
    void passOn() const;

    std::optional<ShopItems> prestigeShopData_;
    ShopCallback prestigeCallback_;
};
