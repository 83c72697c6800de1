/*
 * Lets the player choose a quantity, shows the total and sends the purchase to one of two shops.
 * The number lives in the input field alone: buttons, typing and `buy` read it through `quantity`,
 * and the code changes it through `setQuantity`, which also refreshes total and buttons. The upper
 * bound is worked out once, when the window is made. `buyWithIngots` opens the window just when
 * there is money for at least one.
 */
#include "window/shop/ShopItemBuyWindow.h"

#include "Tool/ZavarerLog.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "runtime/Numbers.h"
#include "util/DataUtil.h"
#include "util/Locales.h"

namespace {

// These belong together: `highest` is the largest number that fits into a field of `digits`
// characters.
constexpr int digits = 5, highest = 99999;

int mostOf(const Offer& offer) {
    const UserData& user = UserData::gi();
    const int money = offer.shop == ShopItem::NORMAL_SHOP ? user.cash : user.prestigeGold;
    // A price of 0 must not reach the division, so the field's largest number takes its place.
    // With 1000 in money and a price of 300 the result is 3, which a limit of 2 lowers to 2.
    const int affordable = offer.price > 0 ? money / offer.price : highest;
    return offer.limit ? std::min(affordable, offer.limit) : affordable;
}

}  // namespace

// `most_` is worked out from `offer_`, not from the parameter, which has been moved from by then.
// This needs `offer_` to be declared before `most_`.
ShopItemBuyWindow::ShopItemBuyWindow(Offer offer)
    : Window("shop_item_buy_bar"), offer_(std::move(offer)), most_(mostOf(offer_)) {
    name = "ShopItemBuyWindow";
    text("tf_title", Locales::Get("购买道具"));
    text("tf_info", Locales::Get("buyItemTip", {{"v1", offer_.name}}));
    text("const_total", Locales::Get("价格:"));
    text("tf_money", Locales::Get(offer_.shop == ShopItem::NORMAL_SHOP ? "元宝" : "声望币"));
    closeButton();
    button("btn_left", Locales::Get("关闭"), [this] { close(); });
    button("btn_right", Locales::Get("确定"), [this] { buy(); });
    tap("btn_reduce", [this] { setQuantity(std::max(1, quantity() - 1)); });
    tap("btn_add", [this] { setQuantity(std::min(quantity() + 1, most_)); });

    rt::TextField& field = text("input_num");
    field.setEditable(offer_.limit != 1);
    field.setTouchable(offer_.limit != 1);
    field.setAllowed("0-9");
    field.setMaxLength(digits);
    field.on(rt::TextField::CHANGE, *this, [this] { typed(); });
    field.onTouch(rt::Touch::TAP, *this, [&field] { field.selectAll(); });
    setQuantity(offer_.start);
    // The price may be another one now.
    on(TimerData::gi(), TimerData::NEW_DAY, [this] { close(); });
}

int ShopItemBuyWindow::quantity() const { return rt::leadingNumber(text("input_num").text()); }

void ShopItemBuyWindow::setQuantity(int count) {
    text("input_num").setText(std::to_string(count));
    showQuantity();
}

void ShopItemBuyWindow::typed() {
    const int count = quantity();
    // `most_` can be 0, and `std::clamp` needs an upper bound that is not below the lower one; the
    // inner `std::max` sees to that.
    setQuantity(std::clamp(count, 1, std::max(1, most_)));
    // The 1 in an emptied field is not the player's.
    if (count < 1) text("input_num").selectAll();
}

void ShopItemBuyWindow::showQuantity() {
    const int count = quantity();
    show("btn_add", count != most_);
    show("btn_reduce", count != 1);
    // Widened before the multiplication, since 99999 pieces at a price of 30000 exceed 32 bits.
    text("tf_total", std::int64_t{count} * offer_.price);
}

void ShopItemBuyWindow::buy() {
    const int count = quantity();
    close();
    if (offer_.shop == ShopItem::PRESTIGE_SHOP) return WebManager::gi().callSceBuyPrestige(offer_.id, count);
    WebManager::gi().shopBuyItem(offer_.id, count);
    ZavarerLog::logPay("shopBuy", offer_.price * count);
}

void openShopBuyItem(Offer offer) {
    WindowManager::gi().addWindow(std::make_shared<ShopItemBuyWindow>(std::move(offer)), true);
}

void buyWithIngots(Offer offer) {
    if (offer.price > UserData::gi().cash) return DataUtil::buyAlert();
    openShopBuyItem(std::move(offer));
}
