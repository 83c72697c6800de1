#pragma once

#include <set>

#include "net/items.h"
#include "runtime/Dispatcher.h"

/// The activities, and the item shop's list that several screens share.
class EventData : public rt::Dispatcher {
public:
    /// The meals taken today have changed.
    static constexpr std::string_view EATFOOD = "eatFood";
    /// Another page of the activities has come up.
    static constexpr std::string_view PAGE_UPDATE = "pageUpdate";
    /// The automatic fights against the world bosses have been switched on or off.
    static constexpr std::string_view CHANGEWORLDBOSSAUTO = "changeWorldBossAuto";

    using ShopItems = std::vector<protocol::ShopItemData>;
    using ShopCallback = std::function<void(const ShopItems&)>;

    static EventData& gi();

    /// The activities screen loads its pages anew when it is shown.
    bool needUpdate = false;

    void pageUpdate(int page);
    int getCurPage() const { return page_; }
    void changeWorldBossAutoHandler() { tell(CHANGEWORLDBOSSAUTO); }

    /// Every item that any shop list has named.
    std::set<int> allShopItems;
    /// Receives the list now or when it arrives, and again after each purchase, until another asks.
    ShopCallback shopCallBack;
    void getShopItems(ShopCallback callback);
    void setShopItems(ShopItems items);
    void buyItemSuccess();
    /// How many may be bought now; 0 for an item that is not on the list.
    int getShopItemBuyLimit(int cid) const;

    void reset();

private:
    EventData() = default;
    void passOn() const;

    std::optional<ShopItems> shop_;
    int page_ = 0;
};
