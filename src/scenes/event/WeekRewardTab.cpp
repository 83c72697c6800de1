/*
 * Draws today's bonuses and tomorrow's in two boxes and lists the titles of the six days other
 * than today. The constructor stretches the layout first, because update() fits the bonus texts
 * into the heights that layOut() stored. The page stays hidden until EventData holds the week's
 * rewards; load() asks the server for them when they are missing, and the WEEKREWARD listener then
 * draws them. A tap on the list opens all seven days in a notice window.
 */
#include "scenes/event/WeekRewardTab.h"

#include "manager/WebManager.h"
#include "module/TimerData.h"
#include "uiComponent/grow.h"
#include "uiComponent/letScroll.h"
#include "util/DataUtil.h"
#include "util/Dates.h"
#include "util/Lists.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "window/home/NoticeInfoWindow.h"

namespace {

/// Sunday comes last.
constexpr int week[] = {1, 2, 3, 4, 5, 6, 0};

// A day without an entry yields a blank reward that still carries its weekday, so callers need no
// null check.
activity::Weekday rewardOf(int weekday) {
    const auto* found = firstWith(EventData::gi().getWeekReward(), &activity::Weekday::weekday, weekday);
    return found ? *found : activity::Weekday{.weekday = weekday};
}

std::string titleOf(const activity::Weekday& day) {
    return Locales::Get("dayRewardTitle",
                        {{"v1", DataUtil::translateDay(day.weekday)}, {"v2", Locales::Get(day.title)}});
}

/// Whether the text has room in one of these sizes; it keeps the largest that does, or the smallest.
bool fits(rt::TextField& field, double room, int largest) {
    // The last format tried stays on the field, so after a failure the text stands at 22. The
    // leading is a whole-number fifth of the size: 36 gives 7.
    constexpr int smallest = 22;
    rt::TextFormat format = field.format();
    for (int size = largest; size >= smallest; size--) {
        format.size = size, format.leading = size / 5;
        field.setFormat(format);
        if (field.textHeight() <= room) return true;
    }
    return false;
}

/// Many bonuses stand two to a line.
std::string inPairs(std::string lines) {
    constexpr std::string_view lineBreak = "<br/>";
    bool first = true;
    for (size_t at = 0; (at = lines.find(lineBreak, at)) != lines.npos; at++, first = !first)
        if (first) lines.replace(at, lineBreak.size(), "　");
    return lines;
}

std::string boxOf(const std::string& part) { return "main." + part + "Mc."; }
std::string bonusesOf(const std::string& part) { return boxOf(part) + "lines.tf_" + part + "_info"; }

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
    layOut(dress("event/days.jpg"));
    hide("main");
    update();
    tap("main.weekInfo", [] { showWeek(); });
    on(EventData::gi(), EventData::WEEKREWARD, [this] { update(); });
    onCurrent([this] { load(); });
}

/// Each of the three boxes takes its share of the height; the rest is left to the almanac above them.
void WeekRewardTab::layOut(double taller) {
    constexpr double boxesMost = 180;
    // With 300 to spare a share is 18 and 120 goes above; with 100 a share is 10 and nothing is
    // left over.
    const double share = std::min(taller, boxesMost) / 10, above = taller - 10 * share;
    shift(*this, "main", 0, above);
    raise("main.almanac", above);
    todayRoom_ = heightenPaper("today", 4.5 * share);
    // The ten shares are split 4.5 for today, 3.5 for tomorrow and 2 for the list, so each part
    // moves down by what those above it took: 4.5, then 8.
    shift(*this, "main.nextMc", 0, 4.5 * share);
    nextRoom_ = heightenPaper("next", 3.5 * share);
    shift(*this, "main.weekInfo", 0, 8 * share);
    drawOut(*this, "main.weekInfo.ground", 0, 2 * share);
    for (int line = 0; line < 6; line++)
        shift(*this, numbered("main.weekInfo.tf", line + 1), 0, (0.3 + line % 3 * 0.7) * share);
    shift(*this, "main.weekInfo.hint", 0, 2 * share);
}

double WeekRewardTab::heightenPaper(const std::string& part, double taller) {
    drawOut(*this, boxOf(part) + "paper", 0, taller);
    shift(*this, boxOf(part) + "clouds", 0, taller);
    return text(bonusesOf(part)).box().height + taller;
}

void WeekRewardTab::load() {
    if (EventData::gi().getWeekReward().empty()) return WebManager::gi().getWeekRewardInfo();
    update();
}

void WeekRewardTab::update() {
    if (EventData::gi().getWeekReward().empty()) return;
    show("main");
    // The server's clock decides the day, not the device's. Sunday is 0, hence the remainder
    // below: Saturday, 6, is followed by (6 + 1) % 7 = 0.
    const int today = localTime(TimerData::gi().serverTime()).tm_wday;
    text("main.almanac.tf_day", DataUtil::translateDay(today));
    showDay("today", "todayReward", today, todayRoom_);
    showDay("next", "nextdayReward", (today + 1) % 7, nextRoom_);
    int line = 0;
    // Today is in the week exactly once, so skipping it fills exactly the six lines.
    for (const int weekday : week)
        if (weekday != today) markup(numbered("main.weekInfo.tf", ++line), titleOf(rewardOf(weekday)));
}

void WeekRewardTab::showDay(const std::string& part, std::string_view heading, int weekday, double room) {
    const activity::Weekday day = rewardOf(weekday);
    const std::string box = boxOf(part), info = bonusesOf(part);
    text(box + "tf_" + part, Locales::Get(heading, {{"v1", DataUtil::translateDay(weekday)}}));
    text(box + "tf_" + part + "_title", Locales::Get(day.title));
    rt::TextField& lines = markup(info, day.des);
    // If even size 22 is too tall, the bonuses are paired and tried again from 24 down. What still
    // does not fit is left to the scrolling.
    if (!fits(lines, room, part == "today" ? 36 : 30)) fits(markup(info, inPairs(day.des)), room, 24);
    letScroll(lines, room);
    // Short text is centred: 120 in a room of 200 starts at 40. Text taller than the room starts
    // at 0, so that its first line is not pushed out.
    child(box + "lines").setY(std::max(0.0, room - lines.textHeight()) / 2);
}
