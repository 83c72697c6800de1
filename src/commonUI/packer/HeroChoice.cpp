/*
 * Shows a hero and whether he is the chosen one. The row keeps no flag of its own: chosen_ reads
 * the chosen id from HeroData and choose_ writes it. A SELECTED_HERO event makes the row compare
 * again, so a row that lost the choice can go dark without knowing which one took it.
 */
#include "commonUI/packer/HeroChoice.h"

#include "commonUI/heroes/showPortrait.h"
#include "manager/UIManager.h"
#include "util/Locales.h"

HeroChoice::HeroChoice(Chosen chosen, Choose choose)
    : View("dizi_xianji_xuanze_lanwei"), chosen_(std::move(chosen)), choose_(std::move(choose)) {
    text("const_quality", Locales::Get("品质:"));
    text("const_lv", Locales::Get("级别:"));
    text("const_value", Locales::Get("身价:"));
    on(HeroData::gi(), HeroData::SELECTED_HERO, [this] { light(); });
    art().onTouch(rt::Touch::TAP, *this, [this] {
        if (!UIManager::gi().dragMode) tapped();
    });
}

void HeroChoice::setData(const HeroPtr& hero) {
    // light compares against this id, so it must be set before the call at the end.
    id_ = hero->id;
    colorName(text("tf_name", hero->name()), *hero);
    text("tf_lv", hero->level);
    text("tf_jinqian", hero->value);
    text("tf_atk", hero->attack);
    text("tf_def", hero->defence);
    text("tf_hp", hero->life);
    text("tf_neili", hero->intelligence);
    frame("typeMc", hero->group);
    frame("pinjiMc", hero->badgeFrame());
    frame("pic_hero", hero->borderFrame());
    picture("pic_hero.pic", hero->getIcon());
    light();
}

void HeroChoice::light() {
    const int look = chosen_(HeroData::gi()) == id_ ? 2 : 1;
    frame("bg", look);
    frame("tick", look);
}

void HeroChoice::tapped() {
    HeroData& heroes = HeroData::gi();
    // This is asked before choose_ changes the answer. An id of 0 stands for no choice, and taking
    // a choice back does not call picked.
    const bool back = chosen_(heroes) == id_;
    choose_(heroes, back ? 0 : id_);
    if (!back) picked();
}
