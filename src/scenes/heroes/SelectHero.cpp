/*
 * Lets the player choose the hero who takes a pill and sends the use of it. The choice and the
 * pill are first tied to this visit of the scene, and `confirm` hands both over to the request.
 */
#include "scenes/heroes/SelectHero.h"

#include "commonUI/packer/HeroChoice.h"
#include "commonUI/packer/fitPicker.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/ItemData.h"
#include "uiComponent/arrive.h"
#include "util/Asking.h"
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
    fitPicker(*this, fillSpace());
    text("label.tf", "选择武将");
    button("btn_ok", Locales::Get("确定"), confirm);
}

void SelectHero::shown() {
    HeroData::gi().holdPutUpHero(visit());
    UIManager::gi().showSimpleUserInfo();
    arriveInTurn(list<SelectHeroItem>("_mask", HeroData::gi().heros()).getNode());
}

void SelectHero::kill() {
    list("_mask").killItems();
    list("_mask").clear();
}

SelectHero& SelectHero::open(int pillEntry) {
    SelectHero& picker = ScenesManager::gi().addScene<SelectHero>();
    // The pill is tied to the visit of the picker, so the scene has to be added before it can be
    // set.
    ItemData::gi().useItemId.set(picker.visit(), pillEntry);
    return picker;
}

void SelectHero::confirm() {
    // Both values are read before `goBack`, because they belong to the visit that it ends. Without
    // a hero or a pill the scene still closes, but nothing is sent.
    const int hero = HeroData::gi().putUpHero(), pill = ItemData::gi().useItemId.get();
    ScenesManager::gi().goBack();
    if (!hero || !pill) return;
    // The result tells who took it.
    const rt::Owner& request = Asking<protocol::SseInventoryUse>::begin();
    HeroData::gi().holdPutUpHero(request, hero);
    ItemData::gi().useItemId.set(request, pill);
    WebManager::gi().callRceInventoryUse(pill, 1, hero);
}
