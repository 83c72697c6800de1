#include "scenes/grain/GrainRoad.h"

#include "app/GameData.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "manager/payIngots.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "scenes/grain/writeCounts.h"
#include "uiComponent/arrive.h"
#include "util/DataUtil.h"
#include "window/grain/GrainSelectCar.h"

namespace {

constexpr size_t mostCars = 30;

int now() { return TimerData::gi().serverTime(); }

/// Asks before ingots are spent, and sends nothing when they are short.
void offer(std::string text, int price, std::string_view what, std::function<void()> buy) {
    WindowManager::gi().openAlertWindow(
        {.title = Locales::Get("提示"),
         .text = std::move(text),
         .onRight = [price, what, buy = std::move(buy)] { payIngots(price, what, buy); },
         .right = Locales::Get("确定")});
}

/// Whether one cart comes within a cart's height of the other on its way, `near` being that part of the road.
bool meet(const GrainData::Car& a, const GrainData::Car& b, double near) {
    const auto apart = [&](int time) { return a.process(time) - b.process(time); };
    const double first = apart(now()), last = apart(std::min(a.endTime, b.endTime));
    return first * last < 0 || std::min(std::abs(first), std::abs(last)) < near;
}

}  // namespace

GrainRoad::GrainRoad() : Window("grain_mainUI"), cars_(std::make_shared<rt::Node>()) {
    name = "GrainRoad";
    cars_->name = "cars";
    art().addAt(cars_, art().indexOf(child("bg")) + 1);
    layOut();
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
}

void GrainRoad::layOut() {
    const rt::Point screen = GameData::gamesize;
    const double scale = GameData::scaleX;
    // The mountains at its sides reach beyond the drawing.
    constexpr rt::Size drawn{640, 1280};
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

    roadStart_ = screen.x * 0.1;
    roadWidth_ = screen.x * 0.8;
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
    const auto cars = cars_->children();
    for (const auto& car : cars)
        if (!static_cast<GrainCar&>(*car).go()) car->detach();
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

/// Carts that are about equally far share the width of the road between them. The own one lies above all.
void GrainRoad::layCars() {
    constexpr int bands = 10;
    const GrainData& grain = GrainData::gi();
    const auto& all = grain.getCars();
    std::vector<GrainData::Car> shown(all.begin(), all.begin() + std::min(all.size(), mostCars));
    std::erase_if(shown, [](const GrainData::Car& car) { return car.uid == GameData::uid; });
    if (grain.myCarData()) shown.push_back(*grain.myCarData());
    const int time = now();
    const auto process = [time](const GrainData::Car& car) { return car.process(time); };
    const auto bandOf = [&](const GrainData::Car& car) { return int(process(car) * bands); };
    std::ranges::stable_sort(shown, {}, process);
    std::map<int, int> tally, placed;
    for (const GrainData::Car& car : shown) tally[bandOf(car)]++;

    cars_->removeAll();
    std::shared_ptr<GrainCar> own;
    for (const GrainData::Car& car : shown) {
        const auto cart = std::make_shared<GrainCar>(car, way_);
        const int band = bandOf(car);
        const double slice = roadWidth_ / tally[band];
        cart->setX(freestPlace(*cart, roadStart_ + slice * placed[band]++, slice));
        cars_->add(cart);
        if (car.uid == GameData::uid) own = cart;
    }
    if (own) cars_->add(own);
}

/// The place within a slice of the road at which the cart hides the least of those that it will meet.
double GrainRoad::freestPlace(const GrainCar& cart, double from, double width) const {
    constexpr int places = 12;
    const double size = cart.width(), last = roadStart_ + roadWidth_ - size;
    const size_t first = std::hash<std::string>()(cart.car().uid);
    double best = from, least = INFINITY;
    for (size_t i = 0; i < places; i++) {
        const double x = std::min(last, from + width * double((first + i) % places) / places);
        double hidden = 0;
        for (const auto& node : cars_->children()) {
            const auto& other = static_cast<const GrainCar&>(*node);
            if (meet(cart.car(), other.car(), cart.height() / way_.roadHeight))
                hidden += std::pow(std::max(0.0, size - std::abs(other.x() - x)), 2);
        }
        if (hidden < least) least = hidden, best = x;
    }
    return best;
}
