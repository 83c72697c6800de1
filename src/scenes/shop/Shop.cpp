/*
 * Swaps the content under three tabs. gotoTab() empties `content_` and puts in one of two views,
 * which are built at the first visit and kept until kill(); items and gifts share one view that
 * setType() switches. The constructor opens the heroes, while shown() leaves the tab as it was and
 * brings the mark of the first recharge up to date.
 */
#include "scenes/shop/Shop.h"

#include "commonUI/UIBottom.h"
#include "commonUI/shop/HeroTab.h"
#include "commonUI/shop/ItemTab.h"
#include "manager/UIManager.h"
#include "module/PayData.h"
#include "uiComponent/chooseTab.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "window/payment/RechargeWindow.h"

// fillSpace() runs here once, and its result is kept for the tabs that are built later.
Shop::Shop() : Scene("shop", Fit::none), longer_(fillSpace()), content_(std::make_shared<rt::Node>()) {
    child("ground").setHeight(child("ground").height() + longer_);
    content_->setPosition(child("bg").position());
    art().add(content_);
    MoviClipUtil::goToPlatFormFrame(clip("firstChargeMc"));

    tab("tab_hero", Locales::Get("招募"), [this] { gotoTab(HERO); });
    tab("tab_item", Locales::Get("道具"), [this] { gotoTab(ITEM); });
    tab("tab_gift", Locales::Get("礼包"), [this] { gotoTab(GIFT); });
    button("btn_chongzhi", Locales::Get("充值"), openRechargeWindow);
    on(PayData::gi(), PayData::RECHARGED, [this] { showFirstCharge(); });
    gotoTab(HERO);
}

void Shop::shown() {
    UIManager::gi().showSimpleUserInfo();
    UIManager::gi().uiBottom->choose(UIBottom::SHOP);
    showFirstCharge();
}

void Shop::showFirstCharge() { show("firstChargeMc", PayData::gi().isFirstPay); }

void Shop::gotoTab(Tab tab) {
    constexpr std::string_view tabs[] = {"tab_hero", "tab_item", "tab_gift"};
    // The tab's value is the index, so `tabs` must keep the order of the enum.
    chooseTab(*this, tabs, tab);

    content_->removeAll();
    if (tab == HERO) {
        if (!heroes_) heroes_ = std::make_shared<HeroTab>(longer_);
        return content_->add(heroes_);
    }
    if (!items_) items_ = std::make_shared<ItemTab>(longer_);
    items_->setType(tab == GIFT ? ItemTab::GIFT : ItemTab::ITEM);
    content_->add(items_);
}

void Shop::kill() {
    for (const auto tab : {"tab_hero", "tab_item", "tab_gift"}) button(tab).kill();
    content_->removeAll();
    heroes_ = nullptr;
    items_ = nullptr;
}
