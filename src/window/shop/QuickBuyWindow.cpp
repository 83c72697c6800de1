/*
 * Puts up the two windows for an item that runs short: one offers to use or buy a single item, the
 * other lists several to pick from. `open` refills one kept instance of each through `setData`, so
 * the fields of an earlier filling are overwritten. The first window remembers entry, kind and
 * need, because a change of the user data redraws it from them and the right button decides by
 * them. The purchase itself is passed on to `buyWithIngots`.
 */
#include "window/shop/QuickBuyWindow.h"

#include "manager/FunctionLaunchManager.h"
#include "manager/ScenesManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/EventData.h"
#include "module/ItemData.h"
#include "module/UserData.h"
#include "module/newDay.h"
#include "scenes/campaign/CampaignScene.h"
#include "scenes/heroes/ChuanGong.h"
#include "scenes/shop/PackItem.h"
#include "uiComponent/ItemSlot.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "window/payment/RechargeWindow.h"
#include "window/shop/ShopItemBuyWindow.h"

namespace {

// Callers pass these as plain numbers in `kind`, so the order here is part of the interface.
enum Kind { ITEM, ENERGY, TOKENS };

/// Items that are only held ready: what needs them takes them itself.
bool usedElsewhere(int cid) {
    return cid == DataUtil::LA_BA_ID || cid == DataUtil::ZHENGTAOLING || cid == DataUtil::TIAOZHANLING;
}

/// What the item is good for; the language file does not know every item.
std::string hintFor(int cid) {
    // For an unknown key `Locales::Get` gives back the key itself, so equality means that there is
    // no hint and the line stays empty.
    const std::string key = numbered("quick_buy_", cid), hint = Locales::Get(key);
    return hint == key ? "" : hint;
}

class QuickBuyWindow : public Window {
public:
    QuickBuyWindow() : Window("ui_quick_buy") {
        name = "QuickBuyWindow";
        closeButton();
        // A recharge may allow more of them today.
        on(UserData::gi(), UserData::USERDATACHANGE, [this] {
            // Off the stage nothing is redrawn, as the next opening fills the window anyway.
            // `entry_` is passed to the method that assigns it, so `setData` must not clear the
            // field before it has read its argument.
            if (onStage()) setData(entry_, kind_, need_);
        });
        // Whoever opened it is told of the new list, and fills it again.
        onNewOffers(*this, [this] {
            if (onStage()) WebManager::gi().getShopItemList();
        });
    }

    void setData(const protocol::ShopItemData& entry, int kind, int need) {
        entry_ = entry;
        kind_ = kind;
        need_ = need;
        // The bag is asked first. If nothing is held, an item made from the cid supplies name,
        // quality and description for something the player does not own.
        const ItemPtr held = ItemData::gi().getPackItemByIndex(entry.id);
        const ItemPtr item = held ? held : ItemData::getItemDataByCid(entry.id);
        this->item("item_pic", entry.id);
        lightByQuality(text("tf_name", item->name()), item->quality);
        text("tf", hintFor(entry.id));
        showHeld(held ? held->count : 0);
        text("tf_desc", item->dec());
        // With a need of 3, holding 2 gives the label for buying and holding 3 the one for using.
        // `useOrBuy` compares again at the tap, since the count may have changed by then.
        const bool enough = held && held->count >= need;
        button("btn_right", Locales::Get(enough ? "使用道具" : "购买道具"), [this] { useOrBuy(); });
        if (kind == ITEM) {
            text("tf_title", Locales::Get("购买道具"));
            button("btn_left", Locales::Get("关闭"), [this] { close(); });
            return;
        }
        // Has to come last, because both methods overwrite parts of what was set above: title,
        // description and the right button. A kind that is neither `ITEM` nor `ENERGY` is treated
        // as tokens.
        kind == ENERGY ? offerEnergy(held != nullptr) : offerTokens(held != nullptr);
    }

private:
    void showHeld(int count) {
        // One line serves two ends: with a count above 0 it shows the number held, with 0 the
        // price.
        text("tf_price", Locales::Get(count ? "数量：" : "价格"));
        show("price", !count);
        show("tf_num", count);
        text("tf_num", count);
        text("price.tf_price_num", int{entry_.sale});
    }

    void offerEnergy(bool held) {
        const UserData& user = UserData::gi();
        text("tf_title", Locales::Get("体力不足"));
        showDaily("quick_buy_tili", user.tiliCount, user.taddmax, user.taddnext);
        button("btn_left", Locales::Get("去讨伐"), [this] {
            close();
            FunctionLaunchManager::getFunctionByType(FunctionLaunchManager::SHOW_ZHENG_TAO)();
        });
        // While some are left for today, this just relabels the button from `setData`, which keeps
        // `useOrBuy` as its action. With none left the action is replaced as well, even if the
        // item is held.
        user.tiliCount ? button("btn_right").setText(Locales::Get(held ? "使用道具" : "恢复体力"))
                       : offerRecharge();
    }

    void offerTokens(bool held) {
        const UserData& user = UserData::gi();
        text("tf_title", Locales::Get("天子令不足"));
        showDaily("quick_buy_yuanqi", user.yuanqiCount, user.yaddmax, user.yaddnext);
        button("btn_left", Locales::Get("打战役"), [this] {
            close();
            CampaignScene::openOn(CampaignScene::TASK);
        });
        user.yuanqiCount ? button("btn_right").setText(Locales::Get(held ? "使用令牌" : "恢复令牌"))
                         : offerRecharge();
    }

    // `left` counts down, while the text tells how many are used: with 2 left of 5, `v1` is 3.
    // `v3` is the VIP level after the player's own.
    void showDaily(std::string_view key, int left, int most, int next) {
        text("tf_desc",
             Locales::Get(key,
                          {{"v1", most - left}, {"v2", most}, {"v3", UserData::gi().vip + 1}, {"v4", next}}));
    }

    /// A higher VIP level allows more of them today.
    void offerRecharge() {
        // Nothing hidden here outlasts the next filling, since `showHeld` sets these parts again
        // before this method can run.
        hide("price"), hide("tf_num");
        text("tf_price", "");
        button("btn_right", Locales::Get("充值"), openRechargeWindow);
    }

    void useOrBuy() {
        const ItemPtr held = ItemData::gi().getPackItemByIndex(entry_.id);
        const int count = held ? held->count : 0;
        if (held && count >= need_) {
            close();
            // The request names the held item by its own `id`, not by the cid in the shop entry.
            // Items that are used elsewhere just stay in the bag, and closing the window is
            // enough.
            if (!usedElsewhere(entry_.id)) WebManager::gi().callRceInventoryUse(held->id);
            return;
        }
        // The quantity starts at what is still missing: a need of 5 with 2 held starts at 3. As
        // the branch above takes the case of enough, a need of 1 or more gives a start of at least
        // 1.
        buyWithIngots({.name = Locales::Get(std::string(entry_.itemname)),
                       .price = entry_.sale,
                       .id = entry_.id,
                       .limit = EventData::gi().getShopItemBuyLimit(entry_.id),
                       .start = need_ - count});
    }

    protocol::ShopItemData entry_;
    int kind_ = ITEM, need_ = 1;
};

class QuickBuyItemWindow : public Window {
public:
    QuickBuyItemWindow() : Window("ui_quick_buy_small") {
        name = "QuickBuyItemWindow";
        text("tf_title", Locales::Get("购买道具"));
        closeButton();
        // The event carries an item, which goes to the `ChuanGong` scene if that is the current
        // one. In other scenes the window just closes.
        on(ItemData::gi(), ItemEvent::CLOSE_QUICK_BUY, [this](const rt::ParamEvent& event) {
            close();
            if (auto* transfer = ScenesManager::gi().current<ChuanGong>())
                transfer->chuangongTab().setItem(*event.get<ItemPtr>());
        });
    }

    void setData(const std::vector<protocol::ShopItemData>& entries) { list<PackItem>("_mask", entries); }
};

/// Filled anew after each purchase, on top again if it was closed meanwhile.
template <class T, class... Args>
void open(const Args&... args) {
    // The window is filled before it is added, so it does not appear with the data of its last
    // opening. One that is still open is refilled where it stands and not added twice.
    const std::shared_ptr<T>& window = WindowManager::single<T>();
    window->setData(args...);
    if (!WindowManager::gi().isOpen(*window)) WindowManager::gi().addWindow(window);
}

}  // namespace

void openQuickBuyWindow(const protocol::ShopItemData& entry, int kind, int need) {
    open<QuickBuyWindow>(entry, kind, need);
}

void openQuickBuyItemWindow(const std::vector<protocol::ShopItemData>& entries) {
    open<QuickBuyItemWindow>(entries);
}
