/*
 * Lists the goods sold for prestige, with the lord's prestige and coins above them. The figures
 * follow each change of the user data, while the goods are asked for at each showing and arrive
 * through a callback. Hiding the scene empties the list, and an empty list on stage is what makes
 * a refilled state load again.
 */
#include "scenes/rank/PrestigeShop.h"

#include "commonUI/shop/ShopItem.h"
#include "manager/UIManager.h"
#include "module/UserData.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "window/home/NoticeInfoWindow.h"

PrestigeShop::PrestigeShop() : Scene("prestige_shop_ui", Fit::none) {
    lengthen(*this, fillSpace());
    tab("label1", Locales::Get("声望商店"), {}).changeButtonMode(BaseButton::BTNMODE_DOWN);
    button("btn_help", Locales::Get("帮助"), [] { openHelp(Locales::Get("prestigeShop_help")); });
    text("head.const_prestige", Locales::Get("主公声望："));
    text("head.const_gold", Locales::Get("主公声望币："));
    on(UserData::gi(), UserData::USERDATACHANGE, [this] { setPrestigeInfo(); });
    // Opened while the line was down, it is still empty.
    on(UserData::gi(), UserData::STATE_FILLED, [this] {
        if (onStage() && list("_mask").getNode().childCount() == 0) load();
    });
}

void PrestigeShop::shown() {
    UIManager::gi().showSimpleUserInfo();
    setPrestigeInfo();
    load();
}

void PrestigeShop::load() {
    PayData::gi().getPrestigeShopItems([this, life = weak_from_this()](const PayData::ShopItems& items) {
        // The answer may come after the scene is gone or hidden. `life` is tested first, because
        // onStage already needs a living `this`.
        if (!life.expired() && onStage()) showList(items);
    });
}

void PrestigeShop::hidden() { list("_mask").clear(); }

void PrestigeShop::showList(const PayData::ShopItems& items) {
    list<ShopItem>("_mask", items, ShopItem::PRESTIGE_SHOP).sayWhenEmpty(Locales::Get("暂无商品出售"));
}

void PrestigeShop::setPrestigeInfo() {
    text("head.tf_prestige", UserData::gi().prestige);
    text("head.tf_gold", UserData::gi().prestigeGold);
}
