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
#include "uiComponent/shine.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"

HeroBreak::HeroBreak() : Scene("herobreak_ui", Fit::none) {
    grow(fillSpace());
    text("title.tf", Locales::Get("武将突破"));
    text("tf_info", Locales::Get("使用武将本人魂魄提升层次，每提升一层，获得30潜力。"));
    text("hero.const_quality", Locales::Get("品质:"));
    text("hero.lv.const", Locales::Get("等级:"));
    text("hero.break.const", Locales::Get("层次:"));
    text("hero.qianli.const", Locales::Get("潜力:"));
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

/// A larger portrait, then more room between the parts.
void HeroBreak::grow(double longer) {
    const auto move = [this](std::string_view part, double right, double down) {
        child(part).setPosition(child(part).position() + rt::Point{right, down});
    };
    const auto drawOut = [this](std::string_view part, double wider, double taller) {
        child(part).setWidth(child(part).width() + wider);
        child(part).setHeight(child(part).height() + taller);
    };
    const double taller = std::min(longer * 0.6, 96.0), wider = taller * 0.75, gap = (longer - taller) / 3;
    drawOut("ground", 0, longer);
    drawOut("hero.alcove", 0, taller);
    drawOut("hero.pic_mc", wider, taller);
    move("hero.flash", wider / 2, taller / 2);
    move("hero.stars", wider / 2, taller);
    move("hero.tf_name", wider, 0);
    drawOut("hero.paper", -wider, taller);
    move("hero.paper", wider, 0);
    double part = 1;
    for (const std::string row : {"hero.lv", "hero.break", "hero.qianli"}) {
        move(row, wider, taller * part / 6);
        move(row + ".tf", -wider, 0);
        part += 2;
    }
    move("tf_info", 0, gap / 2);
    move("hero", 0, gap);
    move("souls", 0, taller + gap * 2);
    for (const auto button : {"btn_close", "btn_break"}) move(button, 0, longer);
}

void HeroBreak::shown() {
    UIManager::gi().showSimpleUserInfo();
    const HeroData& heroes = HeroData::gi();
    // Who comes back from elsewhere has chosen no souls.
    if (HeroData::getHidByGhostId(heroes.selectHero)) soulId_ = heroes.selectHero;
    hero_ = heroes.getHeroById(HeroData::getHidByGhostId(soulId_));
    if (!hero_) return;
    text("hero.tf_name", hero_->name()).setColor(qualityColor(hero_->quality));
    text("hero.lv.tf", hero_->level);
    item("souls.soul", soulId_);
    showPortrait();
    showBaseInfo();
}

void HeroBreak::hidden() {
    removePicture("hero.pic_mc.pic");
    HeroData::gi().selectHero = 0;
}

void HeroBreak::showPortrait() {
    frame("hero.pic_mc", hero_->borderFrame());
    frame("hero.quality", hero_->badgeFrame());
    picture("hero.pic_mc.pic", hero_->getImg());
}

int HeroBreak::soulsHeld() const {
    const HeroPtr stack = HeroData::gi().getGhostById(soulId_);
    return stack ? stack->count : 0;
}

void HeroBreak::showBaseInfo() {
    if (!hero_) return;
    const int held = soulsHeld(), needed = hero_->breakNeedSoulNum;
    const bool ready = held >= needed;
    text("hero.qianli.tf", hero_->qianli());
    text("hero.break.tf", hero_->breakNum);
    showStars(*this, "hero.stars", hero_->breakNum);
    text("souls.tf_need", needed);
    text("souls.tf_have", held);
    text("souls.tf_bar", std::to_string(held) + "/" + std::to_string(needed));
    show("souls.enough", ready);
    show("souls.bar", !ready && held > 0);
    if (!ready) {
        constexpr double full = 420;
        rt::Node& bar = child("souls.bar");
        bar.setWidth(std::max(bar.height(), full * held / needed));
    }
    button("btn_break").setIsDisable(!ready);
}

void HeroBreak::breakThrough() {
    if (!hero_ || soulsHeld() < hero_->breakNeedSoulNum) return showTip("魂魄数量不足！");
    WebManager::gi().callSceRoleBreak(hero_->id);
}

void HeroBreak::celebrate() {
    SoundManager::getInstance().play("putskill");
    rt::Node& flash = child("hero.flash");
    flash.setAlpha(1);
    tween(flash, 1.2).alpha(0).ease(rt::ease::quadIn);
    if (const int star = hero_->breakNum; star >= 1 && star <= 5)
        land(child(numbered("hero.stars.star", star)), 0.1);
    arrive(child("hero.break.tf"), 0.2);
    arrive(child("hero.qianli.tf"), 0.35);
}
