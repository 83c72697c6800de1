/*
 * Shows the hours of the day's meals and how each of the two stands, and offers the button while
 * one of them is open. The hours are written once; the states are read again after a meal and on
 * each tick while the page is on stage, as time alone can open or close a meal.
 */
#include "scenes/event/EnergyTab.h"

#include "manager/WebManager.h"
#include "module/TimerData.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/Words.h"

namespace {

struct Look {
    std::string_view words;
    std::uint32_t color;
};

/// In the order of `activity::Meal`.
constexpr Look mealLooks[] = {
    {"时间没到", 0x6a4a2a}, {"开吃啦", 0xc8281a}, {"吃过了", 0x2c7a4c}, {"时间过了", 0x6e6256}};

}  // namespace

EnergyTab::EnergyTab() : IEventTab("qiyu_huodong_meishi") {
    name = "EnergyTab";
    const double taller = dress("event/meals.jpg");
    enlarge("steamer", {320, 356}, 1.62, taller);
    for (const auto part : {"table", "steamer", "foot"}) shift(*this, part, 0, taller);
    MoviClipUtil::goToPlatFormFrame(clip("title_mc"));
    text("tf_info", Locales::Get("主公辛苦了! "
                                 "每日正午和黄昏奴家都会准备刚出笼的热包子犒劳您，包子可以让您恢复体力哦！"));
    button("foot.btn_eat", [this] { eat(); }).setSound("eatfood");

    // Runs on across the windows: the first fills fields 1 and 2, the second 3 and 4, and what is
    // left is blanked. Times are in seconds, so 43200 shows as hour 12.
    int field = 0;
    for (const activity::MealTime& window : EventData::gi().getFoodTime()) {
        text(numbered("foot.tf_time_", ++field), Locales::Get("timeBegin", {{"v1", window.start / 3600}}));
        text(numbered("foot.tf_time_", ++field), Locales::Get("timeEnd", {{"v1", window.end / 3600}}));
    }
    while (field < 4) text(numbered("foot.tf_time_", ++field), "");

    update();
    on(EventData::gi(), EventData::EATFOOD, [this] { update(); });
    on(TimerData::gi(), TimerData::GLOBALTICK, [this] {
        if (onStage()) update();
    });
}

void EnergyTab::update() {
    const EventData& events = EventData::gi();
    for (const int number : {1, 2}) {
        // The state is used as an index, so a new value of `activity::Meal` needs its own entry in
        // the table.
        const Look& look = mealLooks[size_t(events.meal(number))];
        text(numbered("foot.tf_timeTips", number), Locales::Get(look.words))
            .setColor(rt::Color::rgb(look.color));
    }
    show("foot.btn_eat", events.openMeal() != 0);
}

void EnergyTab::eat() {
    // Asks again at the tap, because the meal may have closed since the last update; 0 means none
    // is open.
    if (const int meal = EventData::gi().openMeal()) WebManager::gi().eatFood(meal);
}
