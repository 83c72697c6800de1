#include "commonUI/shop/ShopItem.h"

#include "manager/UIManager.h"
#include "module/ItemData.h"
#include "module/UserData.h"
#include "runtime/Device.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/showTip.h"
#include "window/DropWindows.h"

namespace {

constexpr int giftPack = 2;
constexpr rt::Color tooLittle = rt::Color::rgb(0xFF7A66), enough = rt::Color::rgb(0x5CE63C);

std::string endOfSale(int time) {
    if (!time) return {};
    const std::tm day = rt::Device::gi().localTime(std::int64_t{time} * 1000);
    return Locales::Get("endTime", {{"v1", day.tm_year + 1900}, {"v2", day.tm_mon + 1}, {"v3", day.tm_mday}});
}

/// How many may be bought; 0 is no limit.
int limitOf(const protocol::ShopItemData& entry) {
    const int daily = entry.countDailyp, total = entry.countTotalp;
    return total ? std::min(total, daily) : daily;
}

}  // namespace

ShopItem::ShopItem() : View("board_shop_item_ui_bar") {
    name = "ShopItem";
    button("btn_action", Locales::Get("购买"), [this] { buy(); });
}

void ShopItem::setData(const protocol::ShopItemData& entry, Offer::Shop shop) {
    const ObjectPtr object = DataUtil::getItemDataById(entry.id);
    // The prestige shop sells a soul under the number of its hero.
    const int id = shop == Offer::PRESTIGE_SHOP ? object->cid : int{entry.id};
    offer_ = {.name = object->name(), .id = id, .limit = limitOf(entry), .shop = shop};
    text("tf_item_name", Locales::Get(std::string(entry.itemname))).setColor(qualityColor(object->quality));
    text("tf_item_dec", object->dec());
    text("tf_endTime", endOfSale(entry.offTime));
    item("pic_img_item_ico", entry.id, entry.sellType != giftPack);
    if (entry.sellType == giftPack)
        tap("pic_img_item_ico", [name = object->name(), cid = object->cid] {
            if (!UIManager::gi().dragMode)
                openGiftBagInfoWindow(ItemData::getPackItems(cid), name, Locales::Get("礼包预览"));
        });
    const int owned = ItemData::gi().getItemNumByCid(entry.id);
    show("numMc", owned > 0);
    text("numMc.tf", owned);
    shop == Offer::NORMAL_SHOP ? showCash(entry) : showPrestige(entry);
}

void ShopItem::showCash(const protocol::ShopItemData& entry) {
    hide("prestige_price");
    offer_.price = entry.sale;
    text("tf_value", Locales::Get("现价"));
    text("cashMc.tf", int{entry.sale});
    const bool reduced = entry.sale != entry.costCount;
    for (const auto part : {"tf_oldValue", "cashMcOld"}) show(part, reduced);
    text("tf_oldValue", Locales::Get("原价"));
    child("cashMcOld.strike").setWidth(text("cashMcOld.tf", int{entry.costCount}).textWidth());
    text("tf_vip", Locales::Get("shopVipOnly", {{"v1", int{entry.requestvip}}}));
    const auto lock = [this, needed = int{entry.requestvip}] {
        const bool open = UserData::gi().vip >= needed;
        show("btn_action", open);
        show("tf_vip", !open);
    };
    lock();
    // A recharge may open it while it is seen.
    on(UserData::gi(), UserData::USERDATACHANGE, lock);
}

void ShopItem::showPrestige(const protocol::ShopItemData& entry) {
    for (const auto part : {"cashMc", "cashMcOld", "tf_vip"}) hide(part);
    // Room for large numbers.
    for (const auto part : {"tf_value", "tf_oldValue", "prestige_price"}) shift(*this, part, -20, 0);
    offer_.price = entry.costCount;
    prestige_ = entry.costType;
    const rt::Color color = UserData::gi().prestige < prestige_ ? tooLittle : enough;
    text("tf_oldValue", Locales::Get("现价："));
    text("tf_value", Locales::Get("购买条件：")).setColor(color);
    text("prestige_price.tf_price", Locales::Get("prestigeShop_price", {{"v1", offer_.price}}));
    text("prestige_price.tf_request",
         prestige_ ? Locales::Get("prestigeShop_request", {{"v1", prestige_}}) : Locales::Get("无"))
        .setColor(color);
}

void ShopItem::buy() const {
    const UserData& user = UserData::gi();
    const bool forPrestige = offer_.shop == Offer::PRESTIGE_SHOP;
    if (forPrestige && user.prestige < prestige_) return showTip("prestigeShop_alert1");
    if (forPrestige && user.prestigeGold < offer_.price) return showTip("prestigeShop_alert2");
    if (!forPrestige && user.cash < offer_.price) return DataUtil::buyAlert();
    openShopBuyItem(offer_);
}
