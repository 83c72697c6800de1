/*
 * Describes a single cart and sends a raid on it. The one shared window is refilled by setData for
 * each cart, which also decides whether a raid is offered and adjusts the height of the ground.
 * The cart is kept as a member, because raid needs its owner and tellLoot later reports its gold
 * and prestige.
 */
#include "window/grain/CarInfoWindow.h"

#include "app/GameData.h"
#include "manager/ViewManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/TimerData.h"
#include "uiComponent/writeCaptions.h"
#include "util/Words.h"
#include "util/showTip.h"

// The full height of the ground is measured once, before offerRaid ever changes it.
CarInfoWindow::CarInfoWindow() : Window("grain_viewWindow"), height_(child("ground").height()) {
    name = "CarInfoWindow";
    writeCaptions(
        *this,
        {{"const_snatch", "可拦截次数："}, {"const_get", "拦截获得："}, {"fame.const_prestige", "声望"}});
    text("union", Locales::Get("所属联盟") + "：");
    closeButton();
    button("btn_snatch", Locales::Get("拦截"), [this] { raid(); });
}

void openCarInfoWindow(const GrainData::ViewedCar& car) {
    const auto& window = WindowManager::single<CarInfoWindow>();
    window->setData(car);
    // Without a veil: the road stays live, and another cart fills this window anew.
    ViewManager::changeScale(*window, 0, true);
    WindowManager::gi().addWindow(window, false, true);
}

void CarInfoWindow::setData(const GrainData::ViewedCar& car) {
    constexpr double gap = 20;
    car_ = car;
    // The level stands 20 behind the visible name, so the name must be set before it is measured.
    // A name 90 wide in a field of 120 puts the level at 110 from the field's start; one of 150 is
    // counted as 120 and gives 140.
    rt::TextField& owner = text("tf_name", car.name);
    text("tf_lv", numbered("LV.", car.level))
        .setX(owner.x() + std::min(owner.textWidth(), owner.width()) + gap);
    text("unionname", car.league);
    text("tf_snatchNum", car.snatched);
    text("tf_gold", car.gold);
    text("tf_prestige", car.prestige);
    picture("pic", "event/grain/car" + std::to_string(car.type) + ".png");
    const GrainData& grain = GrainData::gi();
    // A raid is offered only on another player's cart, with raids left and the cooldown over by
    // the server's time.
    offerRaid(car.uid != GameData::uid && grain.snatchCount > 0 &&
              grain.snatchEndCD <= TimerData::gi().serverTime());
}

/// Without it the window is as much lower.
void CarInfoWindow::offerRaid(bool on) {
    constexpr double room = 106;
    show("btn_snatch", on);
    // Both heights are derived from the stored one, so switching back and forth between carts does
    // not add up.
    child("ground").setHeight(on ? height_ : height_ - room);
}

void CarInfoWindow::raid() {
    // A cart with no raids left can still be tapped, but is answered here without a request.
    if (car_.snatched <= 0) return showTip("此粮车已所剩无几，无法拦截");
    WebManager::gi().snatchGrain(car_.uid);
}

// The amounts are those of the cart last passed to setData. Prestige is mentioned only if it is
// not 0.
void CarInfoWindow::tellLoot() {
    WindowManager::gi().simpleAlert(
        "", car_.prestige ? Locales::Get("snatchAll", {{"v1", car_.gold}, {"v2", car_.prestige}})
                          : Locales::Get("snatchGold", {{"v1", car_.gold}}));
}
