#include "commonUI/boss/BossItem.h"

namespace {

constexpr double aside = 0.84;

}  // namespace

BossItem::BossItem(const BossPtr& boss) : View("boss_hero_img"), boss_(boss) {
    name = "BossItem";
    child("card").setTouchable(false);
    child("card").setScale(aside);
    frame("card.pic_mc", std::clamp(5 - boss->difficulty, 2, 5));
    picture("card.pic_mc.pic", boss->picture());
    frame("card.star_mc", boss->star + 1);
    show("card.star_mc", boss->isUnLock());
    show("card.lock_mc", !boss->isUnLock());
    update();
}

void BossItem::update() { show("card.tong_sign", boss_->isUnLock() && boss_->star > 0 && !boss_->counter); }

void BossItem::setState(bool selected) {
    show("card.boss_bg", !selected || !boss_->isUnLock());
    const double scale = selected ? 1 : aside;
    tween(child("card"), 0.2).scale(scale).ease(rt::ease::quadOut);
}
