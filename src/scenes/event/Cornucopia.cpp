#include "scenes/event/Cornucopia.h"

#include "manager/ScenesManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "scenes/event/EventScene.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "window/RewardInfoWindow.h"
#include "window/home/NoticeInfoWindow.h"

namespace {

/// What the gifts for new levels can pay for.
constexpr int cheap = 500;

/// The lord has too few ingots.
class Tips : public Window {
public:
    explicit Tips(bool giftsHelp) : Window("jubaotip") {
        name = "Tips";
        art().gotoFrame(giftsHelp ? 2 : 1);
        button("exit", Locales::Get("退出"), [this] { close(); });
        button("recharge", Locales::Get("充值"), [this] {
            const auto self = shared_from_this();
            close();
            WindowManager::gi().openRechargeWindow();
        });
        if (!giftsHelp) return;
        button("receive", Locales::Get("领取元宝"), [this] {
            const auto self = shared_from_this();
            close();
            EventScene::open("LevelUpGiftTab");
        });
    }
};

}  // namespace

Cornucopia::Cornucopia() : IEventTab("jubaopen_ui") {
    name = "Cornucopia";
    const double taller = dress("event/bowl.jpg");
    for (const auto part : {"jubao", "move"}) shift(*this, part, 0, taller * 0.4);
    shift(*this, "foot", 0, taller * 0.5);

    text("foot.txt", Locales::Get("本次投入"));
    text("foot.txt1", Locales::Get("主公，聚宝虽好，可不要太贪心哦"));
    for (const auto field : {"foot.count", "timetxt"}) text(field, "");
    for (const auto part : {"foot.txt1", "move"}) hide(part);
    child("move").setTouchable(false);
    button("jubao", [this] { use(); });
    button("btn_help", [] { openHelp(Locales::Get("help_cornucopia")); });

    on(EventData::gi(), EventData::CORNUCOPIALOAD, [this] {
        const EventData::Bowl& bowl = EventData::gi().cornucopiaLoadData;
        ticking_ = true;
        bowl.lv == 0 ? close() : open(bowl.cost);
    });
    on(EventData::gi(), EventData::CORNUCOPIA, [this] { gained(); });
    on(TimerData::gi(), TimerData::GLOBALTICK, [this] {
        if (ticking_) tick();
    });
    WebManager::gi().onFailed<protocol::SseCornucopia>(*this, [this] { button("jubao").setEnabled(true); });
}

void Cornucopia::shown() { WebManager::gi().cornucopiaLoad(); }

// ---- Looks ----

void Cornucopia::open(int cost) {
    cost_ = cost;
    button("jubao").setIsDisable(false);
    button("jubao").setEnabled(true);
    for (const auto part : {"foot.txt", "foot.icon", "foot.count"}) show(part);
    hide("foot.txt1");
    text("foot.count", cost);
}

void Cornucopia::close() {
    button("jubao").setIsDisable(true);
    button("jubao").setEnabled(false);
    for (const auto part : {"foot.txt", "foot.icon", "foot.count"}) hide(part);
    show("foot.txt1");
}

void Cornucopia::tick() {
    int& left = EventData::gi().cornucopiaLoadData.time;
    text("timetxt", Locales::Get("距离结束还剩：") + TimerData::translateTime(left));
    if (left > 0) {
        left--;
        return;
    }
    ticking_ = false;
    WebManager::gi().getEvent();
}

// ---- A use ----

void Cornucopia::use() {
    if (UserData::gi().cash <= cost_)
        return WindowManager::gi().addWindow(std::make_shared<Tips>(cost_ < cheap), true);
    button("jubao").setEnabled(false);
    play();
}

/// Ingots fly into the bowl; then it is asked what it gives.
void Cornucopia::play() {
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
    const double end = delay + flight + fall;
    rt::Node& burst = child("move.burst");
    burst.setScale(0.3);
    burst.setAlpha(0);
    rt::tween(burst, 0.22).delay(end - 0.2).scale(1.5).alpha(1).ease(rt::ease::quadOut);
    rt::tween(burst, 0.3).delay(end + 0.02).alpha(0);
    after(end + 0.1, [] { WebManager::gi().cornucopia(); });
}

void Cornucopia::gained() {
    const EventData::BowlGain& gain = EventData::gi().cornucopiaData;
    gain.times == 0 ? close() : open(gain.costnext);
    openRewardInfoWindow(DataUtil::INGOTS, gain.cash, Locales::Get("聚宝成功"));
}
