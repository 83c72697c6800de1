#include "scenes/heroes/SelectHero.h"

#include "commonUI/packer/HeroChoice.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/ItemData.h"
#include "uiComponent/arrive.h"
#include "util/Locales.h"

namespace {

class SelectHeroItem : public HeroChoice {
public:
    SelectHeroItem() : HeroChoice(&HeroData::putUpHero, &HeroData::setPutUpHero) { name = "SelectHeroItem"; }

    void setData(const HeroPtr& hero) {
        HeroChoice::setData(hero);
        frame("pinjiMc", hero->quality);
    }
};

}  // namespace

SelectHero::SelectHero() : Scene("xuanze_dizi", Fit::none) {
    const double longer = fillSpace();
    for (const auto part : {"ground", "_mask"}) child(part).setHeight(child(part).height() + longer);
    child("btn_ok").setY(child("btn_ok").y() + longer);
    for (const auto part : {"_mask1", "goTravel"}) hide(part);
    text("label.tf", "选择武将");
    button("btn_ok", Locales::Get("确定"), confirm);
}

void SelectHero::shown() {
    UIManager::gi().showSimpleUserInfo();
    arriveInTurn(list<SelectHeroItem>("_mask", HeroData::gi().heros()).getNode());
}

void SelectHero::kill() {
    list("_mask").killItems();
    list("_mask").clear();
}

void SelectHero::confirm() {
    ScenesManager::gi().goBack();
    if (const int hero = HeroData::gi().putUpHero())
        WebManager::gi().callRceInventoryUse(ItemData::gi().useItemId, 1, hero);
}
