#include "scenes/event/WeekRewardTab.h"

#include "manager/WebManager.h"
#include "module/TimerData.h"
#include "runtime/Device.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Lists.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "window/home/NoticeInfoWindow.h"

namespace {

/// Sunday comes last.
constexpr int week[] = {1, 2, 3, 4, 5, 6, 0};

EventData::WeekReward rewardOf(int weekday) {
    const auto* found = firstWith(EventData::gi().getWeekReward(), &EventData::WeekReward::weekday, weekday);
    return found ? *found : EventData::WeekReward{.weekday = weekday};
}

std::string titleOf(const EventData::WeekReward& day) {
    return Locales::Get("dayRewardTitle",
                        {{"v1", DataUtil::translateDay(day.weekday)}, {"v2", Locales::Get(day.title)}});
}

/// Makes room for a day with many bonuses.
void shrink(rt::TextField& lines) {
    rt::TextFormat format = lines.format();
    format.size = 25, format.leading = 6;
    lines.setFormat(format);
    while (lines.textHeight() > lines.box().height && format.size > 12) {
        format.size--, format.leading = 0;
        lines.setFormat(format);
    }
}

void showWeek() {
    std::vector<NoticeItem::Entry> entries;
    for (const int weekday : week) {
        const EventData::WeekReward day = rewardOf(weekday);
        entries.push_back({.title = titleOf(day), .content = day.des});
    }
    openNoticeInfoWindow(entries, NoticeKind::help);
}

}  // namespace

WeekRewardTab::WeekRewardTab() : IEventTab("qiyu_weekReward") {
    name = "WeekRewardTab";
    const double taller = dress("event/days.jpg");
    shift(*this, "main.todayMc", 0, taller * 0.2);
    shift(*this, "main.nextMc", 0, taller * 0.5);
    shift(*this, "main.weekInfo", 0, taller * 0.8);
    hide("main");
    update();
    tap("main.weekInfo", [] { showWeek(); });
    on(EventData::gi(), EventData::WEEKREWARD, [this] { update(); });
    on(EventData::gi(), EventData::PAGE_UPDATE, [this] { load(); });
}

void WeekRewardTab::load() {
    if (!isCurrent()) return;
    if (EventData::gi().getWeekReward().empty()) return WebManager::gi().getWeekRewardInfo();
    update();
}

void WeekRewardTab::update() {
    if (EventData::gi().getWeekReward().empty()) return;
    show("main");
    const int today = rt::Device::gi().localTime(std::int64_t{TimerData::gi().serverTime()} * 1000).tm_wday;
    showDay("today", "todayReward", today);
    showDay("next", "nextdayReward", (today + 1) % 7);
    int line = 0;
    for (const int weekday : week)
        if (weekday != today) markup(numbered("main.weekInfo.tf", ++line), titleOf(rewardOf(weekday)));
}

void WeekRewardTab::showDay(const std::string& part, std::string_view heading, int weekday) {
    const EventData::WeekReward day = rewardOf(weekday);
    const std::string field = "main." + part + "Mc.tf_" + part;
    text(field, Locales::Get(heading, {{"v1", DataUtil::translateDay(weekday)}}));
    text(field + "_title", Locales::Get(day.title));
    shrink(markup(field + "_info", day.des));
}
