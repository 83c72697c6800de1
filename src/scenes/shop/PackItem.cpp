/*
 * Builds the row of one thing, for the bag or for the quick buy, and decides what its button does.
 * For the bag, useOf() turns the item's type into a label, an action and a sound, which setData()
 * puts on the main button; chests and keys also get a button for ten at once. The quick buy hands
 * a held item on by an event, or offers a missing one for sale. Both share showEntry() for the
 * common fields.
 */
#include "scenes/shop/PackItem.h"

#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/ItemData.h"
#include "module/UserData.h"
#include "runtime/Stage.h"
#include "scenes/heroes/Dizi.h"
#include "scenes/shop/Backpacker.h"
#include "uiComponent/ItemSlot.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/showTip.h"
#include "window/InfoWindow.h"
#include "window/home/LordWindows.h"
#include "window/shop/ShopItemBuyWindow.h"

namespace {

void tellLimit() { showTip("limit_alert"); }

// Two items are stopped here when their counter in UserData is at 0; otherwise the entry's id is
// sent.
void use(const ItemVo& item) {
    const UserData& user = UserData::gi();
    const bool usedUp = (item.cid == DataUtil::BAO_ZI_ID && user.tiliCount == 0) ||
                        (item.cid == DataUtil::TIAN_ZI_LING_ID && user.yuanqiCount == 0);
    usedUp ? tellLimit() : WebManager::gi().callRceInventoryUse(item.id);
}

void chooseHero(const ItemVo& pill) {
    if (auto* bag = ScenesManager::gi().current<Backpacker>()) bag->chooseHeroFor(pill.id);
}

// With uses left the player chooses a hero. At 0, `vip` equal to `qianlivip` gives the bare tip,
// and a different one gives the window with `qianlivip` and `qianlinext`.
void usePotentialPill(const ItemVo& pill) {
    const UserData& user = UserData::gi();
    if (user.qianlileft != 0) return chooseHero(pill);
    if (user.vip == user.qianlivip) return tellLimit();
    WindowManager::gi().openAlertWindow(
        {.title = Locales::Get("使用次数达到上限"),
         .text = Locales::Get("qianli_limit_alert", {{"v1", user.qianlivip}, {"v2", user.qianlinext}})});
}

void useExperiencePill(const ItemVo& pill) {
    UserData::gi().expDanLeft <= 0 ? tellLimit() : chooseHero(pill);
}

struct Use {
    std::string_view label;
    void (*act)(const ItemVo&);
    std::string_view sound = "click";
};

/// None for what other screens use.
std::optional<Use> useOf(const ItemVo& item) {
    // Decides the sound alone; chests and keys of either sort open the same way.
    const bool wooden = item.cid == DataUtil::MU_BOX_ID || item.cid == DataUtil::MU_YAO;
    switch (item.type) {
        case ItemVo::PLAIN:
        case ItemVo::ENERGY_GIFT:
        case ItemVo::GOOD_CARD:
            return Use{"使用", use};
        case ItemVo::CHEST:
        case ItemVo::KEY:
            return Use{"开启", PackItem::open, wooden ? "openbox2" : "openbox1"};
        case ItemVo::GIFT_PACK:
            return Use{"开启", PackItem::open, "opengift"};
        case ItemVo::NAME_CARD:
            return Use{"使用", [](const ItemVo&) { openRename(); }};
        case ItemVo::TRAINING_PILL:
            return Use{"培养", [](const ItemVo&) { ScenesManager::gi().addScene<Dizi>(); }};
        case ItemVo::POTENTIAL_PILL:
            return Use{"使用", usePotentialPill};
        case ItemVo::EXPERIENCE_PILL:
            return Use{"使用", useExperiencePill};
        default:
            return {};
    }
}

/// A row that stays hears each of several quick taps. What one of them brings up, such as the row that slides
/// into the place of the last one of a thing, must hear nothing of the next.
void countAsFirstTap() { rt::Stage::gi().countLastTapAsFirst(); }

/// The chest that ten keys would open ten times; 0 while there are too few of either.
int chestForTen(const ItemVo& item) {
    constexpr int ten = 10;
    const int partner = DataUtil::boxPartner(item.cid);
    const ItemData& bag = ItemData::gi();
    // Works from either half of the pair: 12 chests with 10 keys give the chest's cid for both
    // rows, 12 with 9 give 0, and so does an item without a partner.
    if (!partner || bag.getItemNumByCid(item.cid) < ten || bag.getItemNumByCid(partner) < ten) return 0;
    return item.type == ItemVo::CHEST ? item.cid : partner;
}

}  // namespace

PackItem::PackItem() : View("beibao_item_ui_bar") {
    name = "PackItem";
    hide("btn_pic_ten");
}

void PackItem::open(const ItemVo& item) { DataUtil::openBox(item); }

void PackItem::showEntry(const ItemPtr& item) {
    for (const auto part : {"yuanbao_mc", "tf_item_price"}) hide(part);
    text("tf_item_dec", item->dec());
    text("const_num", Locales::Get("数量:"));
    text("tf_item_num", item->count);
    lightByQuality(text("tf_item_name", item->name()), item->quality);
    this->item("pic_img_item_ico", item->cid);
    tap("pic_img_item_ico", [item] {
        if (!UIManager::gi().dragMode) openInfoWindow(item);
    });
}

void PackItem::setData(const ItemPtr& item) {
    // Comes first, so that the description already has its narrower width when showEntry() writes
    // it.
    if (item->type == ItemVo::CHEST || item->type == ItemVo::KEY) offerTen(item);
    showEntry(item);
    // Needed because the bag keeps its rows while its entries stay the same; the number is read
    // from the item at each update.
    on(ItemData::gi(), ItemEvent::UPDATE_ITEM_LIST, [this, item] { text("tf_item_num", item->count); });
    const std::optional<Use> use = useOf(*item);
    show("btn_pic_anniu", use.has_value());
    if (use) {
        // An action may change the bag, and with it this row.
        BaseButton& main = button("btn_pic_anniu", Locales::Get(use->label), [item, act = use->act] {
            // Dropping the row destroys this handler and the pointer it holds; the local one keeps
            // the item alive until the action returns.
            const ItemPtr used = item;
            countAsFirstTap();
            act(*used);
        });
        main.setSound(use->sound);
    }
}

void PackItem::offerTen(const ItemPtr& item) {
    show("btn_pic_ten");
    rt::TextField& description = text("tf_item_dec");
    // Ends 6 short of the button: with the button at 400 and the text at 110, the width becomes
    // 284.
    description.setWidth(child("btn_pic_ten").x() - description.x() - 6);
    button("btn_pic_ten", Locales::Get("开启十个"), [item] {
        // Counted anew at the tap, as the numbers may have fallen since the row was built.
        const int chest = chestForTen(*item);
        if (!chest) return;
        countAsFirstTap();
        WebManager::gi().callOpenBox(chest);
    });
    // Run once now and again at each update of the bag, so the button is disabled while ten pairs
    // are not there.
    const auto allow = [this, item] { button("btn_pic_ten").setIsDisable(!chestForTen(*item)); };
    allow();
    on(ItemData::gi(), ItemEvent::UPDATE_ITEM_LIST, allow);
}

void PackItem::setData(const protocol::ShopItemData& entry) {
    if (const ItemPtr held = ItemData::gi().getPackItemByIndex(entry.id)) {
        showEntry(held);
        // Nothing is used here; the listeners of the event get the chosen entry.
        button("btn_pic_anniu", Locales::Get("使用"),
               [held] { ItemData::gi().tell(ItemEvent::CLOSE_QUICK_BUY, held); });
        return;
    }
    const ItemPtr item = ItemData::getItemDataByCid(entry.id);
    showEntry(item);
    // showEntry() has hidden the price and written a count, so these changes must follow it.
    hide("tf_item_num");
    for (const auto part : {"yuanbao_mc", "tf_item_price"}) show(part);
    text("const_num", Locales::Get("价格:"));
    text("tf_item_price", int{entry.sale});
    const Offer offer{.name = item->name(), .price = entry.sale, .id = entry.id, .limit = entry.countTotal};
    button("btn_pic_anniu", Locales::Get("购买"), [offer] { buyWithIngots(offer); });
}
