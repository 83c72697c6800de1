/*
 * Shows a boss as a card that grows when selected. The constructor sets what stays, such as
 * picture, stars and lock, at the small size; `update` and `setState` change the rest later. A tap
 * does not select by itself: it tells `BossListData` the card's place.
 */
#include "commonUI/boss/BossItem.h"

#include "manager/UIManager.h"
#include "module/BossListData.h"

namespace {

// Half the room gives 0.9, and so a front height of 322.2.
double frontScale(double room) { return std::lerp(0.66, 1.14, room); }

}  // namespace

double BossItem::frontHeight(double room) { return 358 * frontScale(room); }

BossItem::BossItem(const BossPtr& boss, int place, double room)
    : View("boss_hero_img"), boss_(boss), front_(frontScale(room)), aside_(std::lerp(0.55, 0.48, room)) {
    name = "BossItem";
    // The neighbours make way for a large card, and stay whole.
    const double pitch = std::lerp(200, 232, room);
    child("click_mc").setWidth(pitch);
    child("card").setX(pitch / 2);
    child("card").setScale(aside_);
    onTouch(rt::Touch::TAP, *this, [place] {
        if (!UIManager::gi().dragMode) BossListData::gi().tell(TaskEvent::SELECT_BOSS, place);
    });

    frame("card.pic_mc", boss->borderFrame());
    picture("card.pic_mc.pic", boss->picture());
    // Stars count from 0 and frames from 1.
    frame("card.star_mc", boss->star + 1);
    show("card.star_mc", boss->isUnLock());
    show("card.lock_mc", !boss->isUnLock());
    update();
}

void BossItem::update() { show("card.tong_sign", boss_->isUnLock() && boss_->star > 0 && !boss_->counter); }

void BossItem::setState(bool selected) {
    // Only the selected card of an unlocked boss goes without this background.
    show("card.boss_bg", !selected || !boss_->isUnLock());
    const double scale = selected ? front_ : aside_;
    tween(child("card"), 0.2).scale(scale).ease(rt::ease::quadOut);
}
