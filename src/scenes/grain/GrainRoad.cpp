/*
 * Runs the window of the grain road from GrainData and the server's clock. New data goes through
 * setData, which writes the counts and times and builds the carts anew; between two such updates
 * tick only moves the carts that are there, and refreshes the countdowns and the buff. Both paths
 * share escorting_, which showTimes sets and tick reads to notice the end of one's own escort. The
 * way_ worked out by layOut must be ready before carts are laid.
 */
#include "scenes/grain/GrainRoad.h"

#include "app/GameData.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "manager/payIngots.h"
#include "module/TimerData.h"
#include "module/newDay.h"
#include "scenes/grain/spreadCarts.h"
#include "scenes/grain/writeCounts.h"
#include "uiComponent/arrive.h"
#include "util/DataUtil.h"
#include "window/askToConfirm.h"
#include "window/grain/GrainSelectCar.h"

namespace {

int now() { return TimerData::gi().serverTime(); }

/// Asks before ingots are spent, and sends nothing when they are short.
void offer(std::string text, int price, std::string_view what, std::function<void()> buy) {
    // The price is held from the moment of asking, so payIngots gets the sum that the text named,
    // even if GrainData changes while the question is open.
    askToConfirm(std::move(text), [price, what, buy = std::move(buy)] { payIngots(price, what, buy); });
}

}  // namespace

GrainRoad::GrainRoad() : Window("grain_mainUI"), cars_(std::make_shared<rt::Node>()) {
    name = "GrainRoad";
    cars_->name = "cars";
    art().addAt(cars_, art().indexOf(child("cloud2")) + 1);
    layOut();
    // Multiplies the drawn height in place, so it belongs here and not in shown, where each
    // opening would push the clouds further.
    for (const auto cloud : {"cloud1", "cloud2"}) child(cloud).setY(child(cloud).y() * GameData::scaleY);

    button("btn_exit", Locales::Get("返回"), [] { WindowManager::gi().closeAll(); });
    button("groupBtn.btn_start", Locales::Get("开始押运"), openGrainSelectCar);
    button("groupBtn.btn_refresh", Locales::Get("刷新"), [] { WebManager::gi().getGrainData(); });
    button("speedMc.btn_speed", [this] { askForSpeed(); });
    tap("btn_buff", [this] { askForBuff(); });
    text("speedMc.const_snatchCD", Locales::Get("下次打劫时间"));
    text("groupBtn.transMc.const_transTime", Locales::Get("押运中"));

    on(TimerData::gi(), TimerData::GLOBALTICK, [this] { tick(); });
    on(GrainData::gi(), GrainData::CARSDATAUPDATE, [this] { setData(); });
    on(GrainData::gi(), GrainData::BUFFERTIMEUPDATE, [this] { showBuff(); });
    onNewOffers(*this, [this] {
        if (onStage()) WebManager::gi().getGrainData();
    });
}

void GrainRoad::layOut() {
    const rt::Point screen = GameData::gamesize;
    const double scale = GameData::scaleX;
    // The mountains at its sides reach beyond the drawing.
    constexpr rt::Size drawn{640, 1280};
    // The larger ratio fills the screen in both directions, and the rest hangs over evenly. On 750
    // x 1624 the ratios are 1.17 and 1.27; at 1.26875 the ground is 812 wide and starts at x =
    // -31.
    const double cover = std::max(screen.x / drawn.width, screen.y / drawn.height);
    rt::Node& ground = child("bg");
    ground.setScale(cover);
    ground.setPosition({(screen.x - drawn.width * cover) / 2, (screen.y - drawn.height * cover) / 2});

    const double margin = 8 * scale, footMargin = 10 * scale, topMargin = 150 * scale;
    rt::Node &buff = child("btn_buff"), &counts = child("numMc"), &speed = child("speedMc"),
             &exit = child("btn_exit"), &foot = child("groupBtn");
    for (rt::Node* part : {&buff, &counts, &speed, &exit, &foot}) part->setScale(scale);
    const double below = buff.height() + margin;
    buff.setPosition({(screen.x - buff.width()) / 2, 0});
    counts.setPosition({margin, below});
    speed.setPosition({screen.x - speed.width() - margin, below});
    exit.setPosition({screen.x - exit.width() - margin, footMargin});
    foot.setPosition({(screen.x - foot.width()) / 2, screen.y - foot.height() - footMargin});

    // The road lies between the foot and the counts, less a margin at the top. With the foot at
    // 1100, the counts ending at 140 and a scale of 1, it is 1100 - 140 - 150 = 810 high. Both
    // must have their places by now.
    way_.startY = foot.y();
    way_.roadHeight = foot.y() - counts.y() - counts.height() - topMargin;
}

void GrainRoad::shown() {
    drift("cloud1", 46);
    drift("cloud2", 34);
    setData();
}

void GrainRoad::hidden() {
    for (const auto cloud : {"cloud1", "cloud2"}) rt::stopTweens(child(cloud));
    // shown builds them again through setData, for the time of the next opening.
    cars_->removeAll();
}

/// Lets a cloud pass over the road, again and again.
void GrainRoad::drift(std::string_view path, double seconds) {
    rt::Node& cloud = child(path);
    cloud.setTouchable(false);
    cloud.setScale(GameData::scaleX);
    if (DataUtil::needLowEffect()) return;
    cloud.setX(-cloud.width());
    tween(cloud, seconds).x(GameData::gamesize.x).repeat(0).ease(rt::ease::linear);
}

// ---- With the time ----

void GrainRoad::tick() {
    // A copy of the list, since detach takes carts out of the node while the loop still runs.
    const auto cars = cars_->children();
    for (const auto& car : cars)
        if (!static_cast<GrainCar&>(*car).go()) car->detach();
    // Has to be read before showTimes, which sets escorting_ afresh from the same end time and
    // would leave nothing to notice. On the next tick escorting_ is already false, so the car type
    // isn't reset again and again.
    const bool arrived = escorting_ && GrainData::gi().transEndTime <= now();
    showBuff();
    showTimes();
    if (arrived) GrainData::gi().setCarType(0);
}

void GrainRoad::showTimes() {
    const GrainData& grain = GrainData::gi();
    const int escort = grain.transEndTime - now(), wait = grain.snatchEndCD - now();
    escorting_ = escort > 0;
    show("groupBtn.btn_start", !escorting_);
    show("groupBtn.transMc", escorting_);
    show("groupBtn.tf_transTime", escorting_);
    if (escorting_) text("groupBtn.tf_transTime", TimerData::translateTime(escort));
    show("speedMc", wait > 0);
    if (wait > 0) text("speedMc.tf_snatchCD", TimerData::translateTime(wait));
}

void GrainRoad::setData() {
    const GrainData& grain = GrainData::gi();
    writeCounts(*this, "numMc.tf_snatchCount", "numMc.tf_transCount", grain.snatchCount, grain.transCount);
    showTimes();
    showBuff();
    // Off stage only the texts are renewed; the carts wait for shown, which comes through here
    // too.
    if (onStage()) layCars();
}

// ---- The harvest buff ----

/// The field is reaped from above as the time passes.
void GrainRoad::showBuff() {
    const GrainData& grain = GrainData::gi();
    const int left = grain.bufferLeft();
    text("btn_buff.tf_buffTime",
         left > 0 ? Locales::Get("开启者：") + grain.buffUser() : Locales::Get("点击开启五谷丰登"));
    constexpr rt::Size field{246, 70};
    // The share of the buff's time that is left, with a total of 0 counted as 1 against division
    // by zero. With 30 of 100 left the mask starts at y = 49 and is 21 high, so the lowest part of
    // the field still stands.
    const double part = std::clamp(double(left) / std::max(1, grain.bufferTotal()), 0.0, 1.0);
    child("btn_buff.buffMc")
        .setMask(rt::Rect{0, field.height * (1 - part), field.width, field.height * part});
}

void GrainRoad::askForBuff() {
    const GrainData& grain = GrainData::gi();
    if (const int left = grain.bufferLeft())
        return WindowManager::gi().simpleAlert(
            "", Locales::Get("grainBuffTime", {{"v1", TimerData::translateTime(left)}}));
    offer(
        Locales::Get("grainBuyBuff", {{"v1", grain.buffCost}, {"v2", grain.buffGift}, {"v3", grain.buffAdd}}),
        grain.buffCost, "grain_buyBuff", [] { WebManager::gi().buyGrainBuff(); });
}

void GrainRoad::askForSpeed() {
    const int price = GrainData::gi().coolDownCost;
    offer(Locales::Get("grainSpeedUp", {{"v1", price}}), price, "grain_cooldown",
          [] { WebManager::gi().coolDownGrain(); });
}

// ---- The carts ----

void GrainRoad::layCars() {
    const double screen = GameData::gamesize.x;
    const rt::Size cart = GrainCar::size();
    // Carts stand within the middle 80 percent of the screen. Their length is given as a share of
    // the road's height, since spreadCarts compares it with differences in process: 118 on a road
    // of 810 is about 0.15.
    const Roadway road{screen * 0.1, screen * 0.8, cart.width, cart.height / way_.roadHeight};
    cars_->removeAll();
    for (const PlacedCart& one : spreadCarts(GrainData::gi(), road, now()))
        cars_->make<GrainCar>(one.car, way_).setX(one.x);
}
