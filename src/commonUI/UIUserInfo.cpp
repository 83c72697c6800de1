/*
 * Keeps the player's level, name, experience, money and energy in step with `UserData`. Every
 * change event runs `update`, which writes all fields anew; the two sums of money go through
 * `tweenNum`, which compares them with the amounts last seen and flashes the field when they
 * differ. `formation_` decides whether the energy field shows energy or the team's size, and it
 * outlasts updates.
 */
#include "commonUI/UIUserInfo.h"

#include "app/GameData.h"
#include "manager/MovieManager.h"
#include "manager/TutorialManager.h"
#include "module/HeroData.h"
#include "module/UserData.h"
#include "util/DataUtil.h"
#include "util/MoviClipUtil.h"
#include "window/home/LordWindows.h"

namespace {

constexpr rt::Color more = rt::Color::rgb(0x00FF00), less = rt::Color::rgb(0xFF0000);

std::string ratio(int part, int whole) { return std::to_string(part) + "/" + std::to_string(whole); }

// Goes from `a` at part 0 to `b` at part 1, channel by channel: from 0.2 to 1, a quarter of the
// way gives 0.4. The result is opaque whatever the alphas are.
rt::Color mixed(rt::Color a, rt::Color b, double part) {
    const float t = float(part);
    return {a.r + (b.r - a.r) * t, a.g + (b.g - a.g) * t, a.b + (b.b - a.b) * t, 1};
}

}  // namespace

UIUserInfo::UIUserInfo()
    : View("userInfo_mc"), fullBar_(child("bar").scaleX()), color_(text("tf_yuanbao").format().color) {
    name = "UIUserInfo";
    art().setScale(GameData::scaleX);
    for (const auto icon : {"tiIcon", "zhenIcon", "lingIcon"}) MoviClipUtil::goToPlatFormFrame(clip(icon));
    hide("tf_lv");
    hide("zhenIcon");
    tap("clickArea", [] {
        if (!TutorialManager::gi().tutorialMode) openUserInfo();
    });
    on(UserData::gi(), UserData::USERDATACHANGE, [this] { update(); });
    // The remembered amounts start at 0, so `tweenNum` writes nothing for a player who owns
    // nothing; these zeros are what he sees.
    text("tf_yuanbao", 0);
    text("tf_yinliang", 0);
    update();
}

void UIUserInfo::update() {
    const UserData& user = UserData::gi();
    text("tf_exp", ratio(user.exp, user.nextExp));
    // 150 of 200 gives 0.75 of the bar's drawn width. More than needed fills it and no further,
    // and without a next threshold it is full, which also avoids a division by zero.
    const double part = user.nextExp > 0 ? std::clamp(double(user.exp) / user.nextExp, 0.0, 1.0) : 1;
    child("bar").setScaleX(fullBar_ * part);
    showLevel(user.level);
    text("tf_name", user.userName);
    // `exchange` stores the new amount and hands over the old one, so the next update without a
    // change starts no flash.
    tweenNum("tf_yuanbao", std::exchange(oldCash_, user.cash), user.cash);
    tweenNum("tf_yinliang", std::exchange(oldGold_, user.gold), user.gold);
    showEnergy();
    text("tf_yuanqi", ratio(user.curYuanqi, user.maxYuanqi));
    // Rank 0 has no frame of its own; it takes the first one and is hidden below.
    frame("vip_bool", std::max(1, user.vip));
    show("vip_bool", user.vip != 0);
}

void UIUserInfo::showLevel(int level) {
    if (digits_) digits_->detach();
    digits_ = MovieManager::getNumMc("levelNum", level);
    // The text field is hidden but still gives the place: the digits are centred in its box.
    const rt::TextField& place = text("tf_lv");
    digits_->setPosition({place.x() + (place.width() - digits_->width()) / 2,
                          place.y() + (place.height() - digits_->height()) / 2});
    art().add(digits_);
}

void UIUserInfo::showEnergy() {
    const UserData& user = UserData::gi();
    const HeroData& heroes = HeroData::gi();
    text("tf_tili", formation_ ? ratio(int(heroes.getTeam().size()), heroes.maxArrange)
                               : ratio(user.curTili, user.maxTili));
}

void UIUserInfo::changeType(bool formation) {
    formation_ = formation;
    showEnergy();
    show("tiIcon", !formation);
    show("zhenIcon", formation);
}

void UIUserInfo::setEnable(bool on) { setTouchable(true, on); }

void UIUserInfo::tweenNum(std::string_view path, int64_t before, int64_t now) {
    if (before == now) return;
    rt::TextField& field = text(path);
    // Shared by both functions below, which run after this method has returned.
    const auto glow = std::make_shared<double>(0);
    tween(field, 0.1)
        .value(
            "flash", [glow] { return *glow; },
            [this, &field, glow, to = now > before ? more : less](double part) {
                *glow = part;
                field.setColor(mixed(color_, to, part));
            },
            1)
        .repeat(4, true)
        .done([this, path = std::string(path), now] {
            // The old number stays during the flash; only now the new one appears, in the field's
            // first colour. The path is copied because the caller's view may be gone by then.
            text(path, DataUtil::translateNum(now)).setColor(color_);
        });
}
