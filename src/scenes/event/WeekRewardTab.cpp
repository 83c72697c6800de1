#include "scenes/event/WeekRewardTab.h"

#include "manager/WebManager.h"
#include "module/TimerData.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Dates.h"
#include "util/Lists.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "window/home/NoticeInfoWindow.h"

namespace {

/// Sunday comes last.
constexpr int week[] = {1, 2, 3, 4, 5, 6, 0};

activity::Weekday rewardOf(int weekday) {
    const auto* found = firstWith(EventData::gi().getWeekReward(), &activity::Weekday::weekday, weekday);
    return found ? *found : activity::Weekday{.weekday = weekday};
}

std::string titleOf(const activity::Weekday& day) {
    return Locales::Get("dayRewardTitle",
                        {{"v1", DataUtil::translateDay(day.weekday)}, {"v2", Locales::Get(day.title)}});
}

/// Whether the text fits its field in one of these sizes; it keeps the largest that does.
bool fits(rt::TextField& field, int largest, int smallest) {
    rt::TextFormat format = field.format();
    for (int size = largest; size >= smallest; size--) {
        format.size = size, format.leading = size / 5;
        field.setFormat(format);
        if (field.textHeight() <= field.box().height) return true;
    }
    return false;
}

/// Many bonuses follow each other within the lines.
std::string runOn(std::string lines) {
    constexpr std::string_view lineBreak = "<br/>";
    for (size_t at; (at = lines.find(lineBreak)) != lines.npos;) lines.replace(at, lineBreak.size(), "；");
    return lines;
}

void showWeek() {
    std::vector<NoticeItem::Entry> entries;
    for (const int weekday : week) {
        const activity::Weekday day = rewardOf(weekday);
        entries.push_back({.title = titleOf(day), .content = day.des});
    }
    openNoticeInfoWindow(entries, NoticeKind::help);
}

}  // namespace

WeekRewardTab::WeekRewardTab() : IEventTab("qiyu_weekReward") {
    name = "WeekRewardTab";
    // Each of the three boxes takes its share of the height; the rest is left to the view above them.
    const double share = dress("event/days.jpg") / 10;
    shift(*this, "main", 0, 2.5 * share);
    for (const auto part : {"main.todayMc.paper", "main.todayMc.lines.tf_today_info"})
        drawOut(*this, part, 0, 3 * share);
    shift(*this, "main.nextMc", 0, 3 * share);
    for (const auto part : {"main.nextMc.paper", "main.nextMc.lines.tf_next_info"})
        drawOut(*this, part, 0, 2.5 * share);
    shift(*this, "main.weekInfo", 0, 5.5 * share);
    drawOut(*this, "main.weekInfo.ground", 0, 2 * share);
    for (int line = 0; line < 6; line++)
        shift(*this, numbered("main.weekInfo.tf", line + 1), 0, (0.3 + line % 3 * 0.7) * share);
    shift(*this, "main.weekInfo.hint", 0, 2 * share);
    hide("main");
    update();
    tap("main.weekInfo", [] { showWeek(); });
    on(EventData::gi(), EventData::WEEKREWARD, [this] { update(); });
    onCurrent([this] { load(); });
}

void WeekRewardTab::load() {
    if (EventData::gi().getWeekReward().empty()) return WebManager::gi().getWeekRewardInfo();
    update();
}

void WeekRewardTab::update() {
    if (EventData::gi().getWeekReward().empty()) return;
    show("main");
    const int today = localTime(TimerData::gi().serverTime()).tm_wday;
    showDay("today", "todayReward", today);
    showDay("next", "nextdayReward", (today + 1) % 7);
    int line = 0;
    for (const int weekday : week)
        if (weekday != today) markup(numbered("main.weekInfo.tf", ++line), titleOf(rewardOf(weekday)));
}

void WeekRewardTab::showDay(const std::string& part, std::string_view heading, int weekday) {
    const activity::Weekday day = rewardOf(weekday);
    const std::string box = "main." + part + "Mc.", info = box + "lines.tf_" + part + "_info";
    text(box + "tf_" + part, Locales::Get(heading, {{"v1", DataUtil::translateDay(weekday)}}));
    text(box + "tf_" + part + "_title", Locales::Get(day.title));
    rt::TextField& lines = markup(info, day.des);
    if (!fits(lines, part == "today" ? 36 : 30, 22)) fits(markup(info, runOn(day.des)), 26, 12);
    child(box + "lines").setY(std::max(0.0, lines.box().height - lines.textHeight()) / 2);
}
