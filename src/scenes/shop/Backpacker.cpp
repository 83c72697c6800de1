/*
 * Fills one list, `_mask`, with the bag's entries or with the general stars, as `stars_` says.
 * open() clears the list and build() fills it; when the data change, rebuild() runs build() alone,
 * and does nothing off stage. For a pill, chooseHeroFor() keeps the scroll place in `pos`, and
 * shown() scrolls back to it.
 */
#include "scenes/shop/Backpacker.h"

#include "commonUI/UIBottom.h"
#include "commonUI/packer/StarInfoItem.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "module/GeneralStarData.h"
#include "module/ItemData.h"
#include "scenes/heroes/SelectHero.h"
#include "scenes/shop/PackItem.h"
#include "uiComponent/chooseTab.h"
#include "util/Locales.h"

Backpacker::Backpacker() : Scene("packer_ui", Fit::none) {
    const double longer = fillSpace();
    for (const auto part : {"ground", "_mask"}) child(part).setHeight(child(part).height() + longer);
    tab("tab_jineng", Locales::Get("道具"), [this] { openItemTab(); });
    tab("tab_star", Locales::Get("将星"), [this] { openStarTab(); });
    on(ItemData::gi(), ItemEvent::UPDATE_ITEM_LIST, [this] {
        // Rows write new numbers themselves: a button that stays hears one tap after the other.
        if (stars_ || listed_ != ItemData::gi().backPack()) rebuild();
    });
    on(GeneralStarData::gi(), GeneralStarData::STARUPDATE, [this] { rebuild(); });
}

void Backpacker::reopen() { ScenesManager::gi().addScene<Backpacker>(); }

void Backpacker::shown() {
    UIManager::gi().uiBottom->resetButtons();
    UIManager::gi().showSimpleUserInfo();
    open(stars_);
    // Back from the choice of a hero, unless that was the last pill.
    const double place = pos.get();
    if (!place || !ItemData::gi().getPackItemById(ItemData::gi().useItemId.get())) return;
    ScrollContainer& rows = list("_mask");
    // The place is negative, and rows come in portions, so they are built until the content
    // reaches far enough: in a view 600 high, a place of -900 needs 1500 of rows.
    while (place < rows.view().height - rows.getNode().height()) {
        const int built = rows.getNode().childCount();
        rows.buildItems();
        // A list that has become shorter adds nothing more; without the break the loop would never
        // end.
        if (rows.getNode().childCount() == built) break;
    }
    rows.setPosition(0, place);
    rows.checkPosition();
}

void Backpacker::hidden() { kill(); }

void Backpacker::chooseHeroFor(int pillEntry) {
    // Read before the choice opens, as hidden() empties the list.
    const double place = list("_mask").getNode().y();
    pos.set(SelectHero::open(pillEntry).visit(), place);
}

void Backpacker::kill() {
    list("_mask").killItems();
    list("_mask").clear();
}

void Backpacker::open(bool stars) {
    stars_ = stars;
    constexpr std::string_view tabs[] = {"tab_jineng", "tab_star"};
    chooseTab(*this, tabs, stars);
    text("tf_info", Locales::Get(stars ? "您所拥有的所有将星" : "您拥有的除卡牌和魂魄以外的所有物品"));
    list("_mask").sayWhenEmpty(Locales::Get(stars ? "还没有将星" : "包裹空空如也"));
    list("_mask").clear();
    build();
}

void Backpacker::build() {
    if (stars_) {
        refill<StarInfoItem>("_mask", GeneralStarData::gi().getStars());
        return;
    }
    // The copy kept here tells the next update whether the rows still match the bag.
    listed_ = ItemData::gi().backPack();
    refill<PackItem>("_mask", listed_);
}

void Backpacker::rebuild() {
    if (onStage()) build();
}
