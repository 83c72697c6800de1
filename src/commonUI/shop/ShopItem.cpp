/*
 * Draws one offer of a shop and wires its purchase button. setData() looks up the object behind
 * the entry, packs what a purchase needs into an Offer, and lets showCash() or showPrestige() lay
 * out the price, each hiding parts that belong to the other. Whether the player qualifies is shown
 * in the row, while buy() tests prestige again at the tap.
 */
#include "commonUI/shop/ShopItem.h"

#include "manager/UIManager.h"
#include "module/ItemData.h"
#include "module/UserData.h"
#include "module/buyLimit.h"
#include "runtime/Device.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/fitText.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/showTip.h"
#include "window/DropWindows.h"
#include "window/shop/ShopItemBuyWindow.h"

namespace {

constexpr int giftPack = 2;
constexpr rt::Color tooLittle = rt::Color::rgb(0xE02719), enough = rt::Color::rgb(0x5CE63C);

std::string endOfSale(int time) {
    // Zero means that the sale has no end and leaves the line empty.
    if (!time) return {};
    // Widened before the multiplication, because present-day seconds times 1000 do not fit in 32
    // bits.
    const std::tm day = rt::Device::gi().localTime(std::int64_t{time} * 1000);
    // tm_year counts from 1900 and tm_mon from 0, so 124 and 0 read as 2024 and 1.
    return Locales::Get("endTime", {{"v1", day.tm_year + 1900}, {"v2", day.tm_mon + 1}, {"v3", day.tm_mday}});
}

// Ingot offers skip the prestige tests. For the others the required prestige is tested before the
// price, so a player who lacks both sees only prestigeShop_alert1.
void buy(const Offer& offer, int prestigeNeeded) {
    const UserData& user = UserData::gi();
    if (offer.shop == ShopItem::NORMAL_SHOP) return buyWithIngots(offer);
    if (user.prestige < prestigeNeeded) return showTip("prestigeShop_alert1");
    if (user.prestigeGold < offer.price) return showTip("prestigeShop_alert2");
    openShopBuyItem(offer);
}

}  // namespace

ShopItem::ShopItem() : View("board_shop_item_ui_bar") { name = "ShopItem"; }

void ShopItem::setData(const protocol::ShopItemData& entry, Mode shop) {
    const ObjectPtr object = DataUtil::getItemDataById(entry.id);
    // The prestige shop sells a soul under the number of its hero.
    const int id = shop == PRESTIGE_SHOP ? object->cid : int{entry.id};
    // The shops read the fields differently: costCount is the price in prestige, but the old price
    // beside sale for ingots, and costType is the prestige a buyer needs.
    const int price = shop == PRESTIGE_SHOP ? entry.costCount : entry.sale;
    const Offer offer{
        .name = object->name(), .price = price, .id = id, .limit = buyLimit(entry), .shop = shop};
    // The handler keeps copies, since entry is only borrowed for this call.
    button("btn_action", Locales::Get("购买"), [offer, needed = int{entry.costType}] { buy(offer, needed); });
    shop == NORMAL_SHOP ? showCash(entry) : showPrestige(entry);
    lightByQuality(text("tf_item_name", Locales::Get(std::string(entry.itemname))), object->quality);
    text("tf_endTime", endOfSale(entry.offTime));
    // Runs after the shop's own layout, because showPrestige() changes the width of tf_item_dec
    // into which the words are fitted.
    describe(object->dec(), entry.offTime != 0);
    item("pic_img_item_ico", entry.id);
    if (entry.sellType == giftPack)
        tap("pic_img_item_ico", [name = object->name(), cid = object->cid] {
            if (!UIManager::gi().dragMode)
                openGiftBagInfoWindow(ItemData::getPackItems(cid), name, Locales::Get("礼包预览"));
        });
    // Counted under the entry's own id, not under the hero's number that a prestige offer carries.
    const int owned = ItemData::gi().getItemNumByCid(entry.id);
    show("numMc", owned > 0);
    text("numMc.tf", owned);
}

/// The description ends above the day on which the sale does.
void ShopItem::describe(const std::string& words, bool saleEnds) {
    rt::TextField& field = text("tf_item_dec");
    // The top is noted before the fitting and restored after it. With an end date the room is what
    // lies between: a top of 40 and a date at 100 leave 60.
    const double top = field.y();
    fitText(field, words, field.format().size, saleEnds ? text("tf_endTime").y() - top : field.height());
    field.setY(top);
}

void ShopItem::showCash(const protocol::ShopItemData& entry) {
    for (const auto part : {"prestige_price", "prestige_plate"}) hide(part);
    text("tf_value", Locales::Get("现价"));
    text("cashMc.tf", int{entry.sale});
    // A sale of 80 against a costCount of 100 shows the old price struck out; equal numbers hide
    // it.
    const bool reduced = entry.sale != entry.costCount;
    for (const auto part : {"tf_oldValue", "cashMcOld"}) show(part, reduced);
    text("tf_oldValue", Locales::Get("原价"));
    constexpr double beyond = 14;
    // Measured from the number just written, so the strike fits however many digits it has.
    child("cashMcOld.strike").setWidth(text("cashMcOld.tf", int{entry.costCount}).textWidth() + beyond);
    text("tf_vip", Locales::Get("shopVipOnly", {{"v1", int{entry.requestvip}}}));
    // Button and VIP note take turns: with requestvip 3, a player at 2 sees the note and one at 3
    // the button.
    const auto lock = [this, needed = int{entry.requestvip}] {
        const bool open = UserData::gi().vip >= needed;
        show("btn_action", open);
        show("tf_vip", !open);
    };
    // Called once by hand, as the event only reports later changes.
    lock();
    // A recharge may open it while it is seen.
    on(UserData::gi(), UserData::USERDATACHANGE, lock);
}

void ShopItem::showPrestige(const protocol::ShopItemData& entry) {
    for (const auto part : {"cashMc", "cashMcOld", "tf_vip"}) hide(part);
    // Both lines move onto a plate on which the warning can be read.
    for (const auto part : {"tf_value", "tf_oldValue"}) shift(*this, part, -66, 0);
    text("tf_item_name").setWidth(232);
    text("tf_item_dec").setWidth(232);
    const int needed = entry.costType;
    // Chosen once: unlike the VIP lock, this colour does not follow later changes of UserData.
    // Exactly the needed prestige counts as enough, as in buy().
    const rt::Color color = UserData::gi().prestige < needed ? tooLittle : enough;
    text("tf_oldValue", Locales::Get("现价："));
    text("tf_value", Locales::Get("购买条件：")).setColor(color);
    text("prestige_price.tf_price", Locales::Get("prestigeShop_price", {{"v1", int{entry.costCount}}}));
    text("prestige_price.tf_request",
         needed ? Locales::Get("prestigeShop_request", {{"v1", needed}}) : Locales::Get("无"))
        .setColor(color);
}
