/*
 * Spends souls on the breakthrough of the hero they belong to. `shown` turns the selected soul
 * into its hero, and `showBaseInfo` compares the souls held with the souls needed. `breakThrough`
 * only sends the request; the numbers and the animation follow when `HERO_BREAK` arrives.
 */
#include "scenes/heroes/HeroBreak.h"

#include "commonUI/heroes/showPortrait.h"
#include "manager/ScenesManager.h"
#include "manager/SoundManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/HeroData.h"
#include "module/UserData.h"
#include "scenes/heroes/Dizi.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/arrive.h"
#include "uiComponent/fillBar.h"
#include "uiComponent/grow.h"
#include "uiComponent/shine.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"

HeroBreak::HeroBreak() : Scene("herobreak_ui", Fit::none) {
    lengthen(*this, fillSpace());
    text("title.tf", Locales::Get("武将突破"));
    text("tf_info", Locales::Get("使用武将本人魂魄提升层次，每提升一层，获得30潜力。"));
    text("break.const", Locales::Get("层次:"));
    text("qianli.const", Locales::Get("潜力:"));
    text("souls.const_need", Locales::Get("突破需魂魄:"));
    text("souls.const_have", Locales::Get("拥有魂魄:"));
    button("btn_close", Locales::Get("关闭"), [] { ScenesManager::gi().addScene<Dizi>(); });
    button("btn_break", Locales::Get("突破"), [this] { breakThrough(); });

    on(HeroData::gi(), HeroData::HERO_BREAK, [this] {
        if (!onStage()) return;
        showBaseInfo();
        celebrate();
    });
    // After a lost connection.
    on(UserData::gi(), UserData::STATE_FILLED, [this] {
        if (onStage()) shown();
    });
}

// `hidden` sets `selectHero` to 0, so a return finds no soul there and goes on with the last
// `soulId_`. A new selection replaces it only if a hero belongs to it.
void HeroBreak::shown() {
    UIManager::gi().showSimpleUserInfo();
    const HeroData& heroes = HeroData::gi();
    // Who comes back from elsewhere has chosen no souls.
    if (HeroData::getHidByGhostId(heroes.selectHero)) soulId_ = heroes.selectHero;
    hero_ = heroes.getHeroById(HeroData::getHidByGhostId(soulId_));
    if (!hero_) return;
    item("souls.soul", soulId_);
    showOnStage(*this, "stage", *hero_);
    showBaseInfo();
}

void HeroBreak::hidden() {
    removePic("stage.pic_mc.pic");
    HeroData::gi().selectHero = 0;
}

// The stack is looked up on each call, and one that is gone counts as 0.
int HeroBreak::soulsHeld() const {
    const HeroPtr stack = HeroData::gi().getGhostById(soulId_);
    return stack ? stack->count : 0;
}

void HeroBreak::showBaseInfo() {
    if (!hero_) return;
    const int held = soulsHeld(), needed = hero_->breakNeedSoulNum;
    const bool ready = held >= needed;
    text("qianli.tf", hero_->qianli());
    text("break.tf", hero_->breakNum);
    showStars(*this, "stage.stars", hero_->breakNum);
    text("souls.tf_need", needed);
    text("souls.tf_have", held);
    show("souls.enough", ready);
    // The width of `enough` is the full length of the bar. Once the souls suffice, `enough` is
    // shown and the bar is hidden.
    fillBar(child("souls.bar"), child("souls.enough").width(), held, needed);
    if (ready) hide("souls.bar");
    button("btn_break").setIsDisable(!ready);
}

void HeroBreak::breakThrough() {
    // The count is tested here as well as for the button, so no request goes out with too few
    // souls.
    if (!hero_ || soulsHeld() < hero_->breakNeedSoulNum) return showTip("魂魄数量不足！");
    WebManager::gi().callSceRoleBreak(hero_->id);
}

void HeroBreak::celebrate() {
    SoundManager::getInstance().play("putskill");
    rt::Node& flash = child("stage.flash");
    flash.setAlpha(1);
    tween(flash, 1.2).alpha(0).ease(rt::ease::quadIn);
    // Only levels 1 to 5 have a star to land: level 3 moves the third one. Other levels get just
    // the flash and the moving numbers.
    if (const int star = hero_->breakNum; star >= 1 && star <= 5)
        land(child(numbered("stage.stars.star", star)), 0.1);
    arrive(child("break.tf"), 0.2);
    arrive(child("qianli.tf"), 0.35);
}
