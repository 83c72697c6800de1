/*
 * Draws one grain cart and puts it at the place that belongs to the current server time. The
 * constructor dresses the art for its owner, starts the jolting and calls go once for a first
 * place. After that the owner has to keep calling go, as nothing here follows the clock by itself.
 */
#include "scenes/grain/GrainCar.h"

#include "app/GameData.h"
#include "manager/WebManager.h"
#include "module/TimerData.h"
#include "runtime/Looks.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

/// The cart jolts over the stones, and its dust comes and goes.
void roll(rt::Node& cart, rt::Node& dust, double pause) {
    constexpr double jolt = 2.5, beat = 0.28;
    if (DataUtil::needLowEffect()) return;
    tween(cart, beat).y(cart.y() - jolt).delay(pause).repeat(0, true).ease(rt::ease::quadInOut);
    tween(dust, beat * 2).alpha(0.25).delay(pause).repeat(0, true);
}

}  // namespace

GrainCar::GrainCar(const GrainData::Car& car, Way way) : View("grain_car"), car_(car), way_(way) {
    name = "GrainCar";
    constexpr double blur = 6, strength = 6;
    art().setScale(GameData::scaleX);
    art().setY(-art().height());
    picture("pic", "event/grain/car" + std::to_string(car.type) + ".png");
    text("tf_lv", car.uid == GameData::uid ? Locales::Get("我方") : numbered("LV.", car.level));
    if (car.uid == GameData::uid)
        child("pic").setGlow(rt::Glow{rt::Color::rgb(0x00ff00), blur, strength});
    else if (car.enemy)
        child("pic").setGlow(rt::Glow{rt::Color::rgb(0xff0000), blur, strength});
    // The pause is drawn from the uid, so that the carts don't all jolt in step. A hash ending in
    // 7 gives 7 / 20 = 0.35 seconds, and the longest pause is 0.45.
    roll(child("pic"), child("dust"), double(std::hash<std::string>()(car.uid) % 10) / 20);
    onTouch(rt::Touch::TAP, *this, [this] { WebManager::gi().getCarInfo(car_.uid); });
    go();
}

rt::Size GrainCar::size() { return {100 * GameData::scaleX, 118 * GameData::scaleX}; }

bool GrainCar::go() {
    const int now = TimerData::gi().serverTime();
    setY(way_.startY - way_.roadHeight * (1 - car_.process(now)));
    return car_.endTime > now;
}
