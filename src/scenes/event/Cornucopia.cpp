/*
 * Runs one use of the bowl at a time: a tap compares the price with the player's cash, plays the
 * flight of the ingots and then sends the request. The answer shows the gain and sets the price of
 * the next use. `use_` goes from none to playing to sent and back, and together with `price_` it
 * decides whether the button reacts. The state of the bowl lives in `EventData`, and the page
 * counts its remaining time down there until the list of activities has to be fetched again.
 */
#include "scenes/event/Cornucopia.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "scenes/event/EventScene.h"
#include "scenes/event/LevelUpGiftTab.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "window/RewardInfoWindow.h"
#include "window/home/NoticeInfoWindow.h"
#include "window/payment/RechargeWindow.h"

namespace {

/// What the gifts for new levels can pay for.
constexpr int cheap = 500;
/// A use goes out without the overlay, and so without its time-out.
constexpr double longestUse = 15;

/// The lord has too few ingots.
class Tips : public Window {
public:
    explicit Tips(bool giftsHelp) : Window("jubaotip") {
        name = "Tips";
        art().gotoFrame(giftsHelp ? 2 : 1);
        button("exit", Locales::Get("退出"), [this] { close(); });
        button("recharge", Locales::Get("充值"), [this] {
            // Keeps the window alive until the handler returns, because close() may let go of it
            // while its own button is still calling.
            const auto self = shared_from_this();
            close();
            openRechargeWindow();
        });
        if (!giftsHelp) return;
        button("receive", Locales::Get("领取元宝"), [this] {
            const auto self = shared_from_this();
            close();
            EventScene::open<LevelUpGiftTab>();
        });
    }
};

}  // namespace

Cornucopia::Cornucopia() : IEventTab("jubaopen_ui") {
    name = "Cornucopia";
    const double taller = dress("event/bowl.jpg");
    enlarge("jubao", {220, 390}, 1.4, taller);
    enlarge("move", {0, 250}, 1.4, taller);
    for (const auto part : {"jubao", "move", "foot"}) shift(*this, part, 0, taller);

    text("foot.txt", Locales::Get("本次投入"));
    text("foot.txt1", Locales::Get("主公，聚宝虽好，可不要太贪心哦"));
    text("timetxt", "");
    hide("move");
    child("move").setTouchable(false);
    button("jubao", [this] { onCornucopia(); });
    button("btn_help", [] { openHelp(Locales::Get("help_cornucopia")); });
    showPrice({});
    // Has to follow showPrice({}), which turns these words on. Before the first answer it is not
    // yet known whether the bowl is closed.
    hide("foot.txt1");

    on(EventData::gi(), EventData::CORNUCOPIALOAD, [this] { setData(); });
    on(EventData::gi(), EventData::CORNUCOPIA, [this] { callCornucopia(); });
    on(TimerData::gi(), TimerData::GLOBALTICK, [this] {
        if (ticking_) tick();
    });
    // A failure matters only while a request is out. During the animation `use_` stays as it is,
    // so send() still follows.
    WebManager::gi().onFailed<protocol::SseCornucopia>(*this, [this] {
        if (use_ == Use::sent) endUse();
    });
}

void Cornucopia::shown() { WebManager::gi().cornucopiaLoad(); }

// ---- Showing ----

void Cornucopia::setData() {
    const activity::TreasureBowl::State& state = EventData::gi().bowl.cornucopiaLoadData;
    ticking_ = true;
    // Level 0 stands for a closed bowl, which showPrice() expects as no price at all.
    showPrice(state.lv != 0 ? std::optional(state.cost) : std::nullopt);
}

void Cornucopia::showPrice(std::optional<int> price) {
    price_ = price;
    for (const auto part : {"foot.txt", "foot.icon", "foot.count"}) show(part, price.has_value());
    show("foot.txt1", !price);
    text("foot.count", price.value_or(0));
    button("jubao").setIsDisable(!price);
    arm();
}

void Cornucopia::arm() { button("jubao").setEnabled(price_ && use_ == Use::none); }

// Counts down in the shared state itself. With 2 left, three ticks show 2, 1 and 0, and the one
// that shows 0 goes on to ask for the list.
void Cornucopia::tick() {
    activity::TreasureBowl& bowl = EventData::gi().bowl;
    int& left = bowl.cornucopiaLoadData.time;
    text("timetxt", Locales::Get("距离结束还剩：") + TimerData::translateTime(std::max(0, left)));
    if (left > 0) {
        left--;
        return;
    }
    // Its end changes the list of activities, wherever the player is; only repeats wait for him.
    if (!bowl.pace.due(onStage() || bowl.pace.fresh())) return;
    // Stops the countdown until setData() starts it again; otherwise each further tick could ask
    // for the list once more.
    ticking_ = false;
    WebManager::gi().getEvent();
}

// ---- A use ----

void Cornucopia::onCornucopia() {
    if (!price_ || use_ != Use::none) return;
    if (UserData::gi().cash <= *price_)
        return WindowManager::gi().addWindow(std::make_shared<Tips>(*price_ < cheap), true);
    use_ = Use::playing;
    arm();
    // The price can change while the ingots fly. The use is then dropped, so that the player never
    // pays a price he did not see when he tapped.
    after(play(), [this, agreed = *price_] { price_ == agreed ? send() : endUse(); });
}

void Cornucopia::send() {
    use_ = Use::sent;
    // Without an answer the button would stay dead, so the use is given up after this time.
    patience_ = after(longestUse, [this] { endUse(); });
    WebManager::gi().cornucopia();
}

void Cornucopia::endUse() {
    rt::Clock::gi().cancel(patience_);
    use_ = Use::none;
    arm();
}

double Cornucopia::play() {
    constexpr double flight = 0.34, fall = 0.24, apart = 0.11;
    show("move");
    double delay = 0, side = -1;
    for (const std::string ingot : {"ingot1", "ingot2", "ingot3", "ingot4", "ingot5", "ingot6"}) {
        rt::Node& one = child("move." + ingot);
        one.setPosition({side * 230, 260});
        one.setScale(0.7);
        one.setAlpha(0);
        rt::tween(one, 0.06).delay(delay).alpha(1);
        rt::tween(one, flight)
            .delay(delay)
            .x(side * 90)
            .y(-200)
            .scale(1.2)
            .ease(rt::ease::quadOut)
            .then(fall)
            .x(0)
            .y(10)
            .ease(rt::ease::quadIn)
            .done([&one] { one.setAlpha(0); });
        delay += apart;
        side = -side;
    }
    // The sixth ingot starts at 0.55 s and lands at 1.13 s. `delay` has then reached 0.66, so
    // `end` is 1.24 and the caller waits 1.34 s, while the burst is already fading.
    const double end = delay + flight + fall;
    rt::Node& burst = child("move.burst");
    burst.setScale(0.3);
    burst.setAlpha(0);
    rt::tween(burst, 0.22).delay(end - 0.2).scale(1.5).alpha(1).ease(rt::ease::quadOut);
    rt::tween(burst, 0.3).delay(end + 0.02).alpha(0);
    return end + 0.1;
}

void Cornucopia::callCornucopia() {
    const activity::TreasureBowl::Gain& gain = EventData::gi().bowl.cornucopiaData;
    // An answer that comes after the time-out still shows its gain and price, but it must not end
    // a newer use that is playing.
    if (use_ == Use::sent) endUse();
    showPrice(gain.times != 0 ? std::optional(gain.costnext) : std::nullopt);
    openRewardInfoWindow(DataUtil::INGOTS, gain.cash, Locales::Get("聚宝成功"));
}
