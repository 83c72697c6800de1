/*
 * Runs the game's clock from the server's time at login and drives what depends on it: the change
 * of day, the regrowth of energy and qi, and the waits for hero calls. `setServerTime` has to come
 * before `setup`, which connects the `Timekeeper` to `tick`. From then on each change of the clock
 * passes through `tick`, which checks the date, informs listeners and moves the counters on.
 */
#include "module/TimerData.h"

#include "module/GameConstData.h"
#include "module/UserData.h"
#include "module/newDay.h"
#include "runtime/Clock.h"
#include "runtime/Device.h"
#include "util/Dates.h"
#include "util/LocalNotificationHelper.h"

// Describes one regrowing value through pointers to members of `UserData`, so that the same code
// serves energy and qi. `every` is the wait for a point in seconds, `notice` the key of its
// notification.
struct TimerData::Kind {
    int UserData::* now;
    int UserData::* most;
    void (UserData::*store)(int);
    int every;
    std::string_view notice;

    // Can be negative when the value stands above its maximum; callers therefore test for 0 or
    // less.
    int missing() const { return UserData::gi().*most - UserData::gi().*now; }
};

const TimerData::Kind TimerData::energyKind{&UserData::curTili, &UserData::maxTili, &UserData::setCurTili,
                                            GameConstData::energyCD, "energy"};
const TimerData::Kind TimerData::qiKind{&UserData::curYuanqi, &UserData::maxYuanqi, &UserData::setCurYuanqi,
                                        GameConstData::qiCD, "qi"};

namespace {

constexpr int day = 86400;
/// The clock goes on from a login, and what is to come is counted from it.
constexpr int latestLogin = std::numeric_limits<int>::max() - 366 * day;

}  // namespace

TimerData& TimerData::gi() {
    static TimerData data;
    return data;
}

void TimerData::setServerTime(int seconds) {
    seconds = std::min(seconds, latestLogin);
    loginTime_ = seconds;
    LocalNotificationHelper::scheduleDay(seconds);
    if (!keeper_) keeper_ = std::make_unique<Timekeeper>();
    keeper_->setValue(seconds * 1000.0);
    // Drops the time gathered before this login, which would otherwise be added to the new server
    // time.
    keeper_->reset();
    // Called directly because before `setup` nothing listens to the clock's changes.
    noteDate();
}

void TimerData::noteDate() {
    const rt::Device& device = rt::Device::gi();
    const std::int64_t now = std::int64_t{serverTime()} * 1000;
    const std::tm local = device.localTime(now);
    // Packs the local date into one number, as 20240305 for 5 March 2024; `tm_year` counts from
    // 1900 and `tm_mon` from 0.
    const int date = (local.tm_year + 1900) * 10000 + (local.tm_mon + 1) * 100 + local.tm_mday;
    if (date == today_) return;
    todayStart_ = static_cast<int>(device.startOfDay(now) / 1000);
    // `today_` is 0 until the first date is noted, and that one is not a new day.
    if (std::exchange(today_, date) == 0) return;
    // Once, however many midnights are made up for in one frame.
    newDay_.endAll();
    rt::after(newDay_, 0, [this] {
        beginDay();
        tell(NEW_DAY);
    });
}

void TimerData::setup() {
    // The order of the tests matters: without a clock `ready_` stays false, so a later call can
    // still succeed, while a second successful setup would connect `tick` twice.
    if (!keeper_ || std::exchange(ready_, true)) return;
    keeper_->setRealTimeTick();
    keeper_->on(TimekeeperEvent::CHANGE, *this, [this] { tick(); });
    keeper_->startTicking();
}

int TimerData::toFull(const Bar& bar, const Kind& kind) {
    if (!bar.running || kind.missing() <= 0) return 0;
    // The point under way needs `next`, the others a full wait each: 3 missing, 300 a point and
    // 120 left make 2 * 300 + 120 = 720. The product is taken in 64 bits so that it can't overflow
    // before the clamp.
    const std::int64_t seconds = std::int64_t{kind.missing() - 1} * kind.every + bar.next;
    return static_cast<int>(std::clamp<std::int64_t>(seconds, 0, std::numeric_limits<int>::max()));
}

void TimerData::setTime(Bar& bar, const Kind& kind, int seconds) {
    // A full bar ignores the time. Otherwise the whole bar is replaced, which also clears
    // `reminded`.
    if (kind.missing() > 0) bar = {.next = seconds, .running = true};
}

void TimerData::setEnergyTime(int seconds) { setTime(energy_, energyKind, seconds); }

void TimerData::setQiTime(int seconds) { setTime(qi_, qiKind, seconds); }

// Turns the time of the last call into the seconds still to wait: 100 passed out of 600 leave 500,
// and an expired wait gives 0. Any kind other than "low" and "medium" is treated as high.
void TimerData::setLastCallTime(std::string_view kind, int lastTime) {
    const auto left = [passed = std::int64_t{serverTime()} - lastTime](int wait) {
        return static_cast<int>(std::max<std::int64_t>(wait - passed, 0));
    };
    // After the day's last free low call there is nothing to wait for.
    if (kind == "low")
        callHeroLowTime = UserData::gi().callHeroCount > 0 ? left(GameConstData::lowHeroCallCD) : 0;
    else if (kind == "medium")
        callHeroMediumTime = left(GameConstData::mediumHeroCallCD);
    else
        callHeroHighTime = left(GameConstData::highHeroCallCD);
}

void TimerData::tick() {
    // The date comes first, so listeners to the tick already find `today_` up to date.
    noteDate();
    tell(GLOBALTICK);
    regenerate(energy_, energyKind);
    regenerate(qi_, qiKind);
    for (int* left : {&callHeroLowTime, &callHeroMediumTime, &callHeroHighTime})
        if (*left > 0) --*left;
}

void TimerData::regenerate(Bar& bar, const Kind& kind) {
    UserData& user = UserData::gi();
    const int missing = kind.missing();
    if (missing <= 0) {
        if (LocalNotificationHelper::getInstance().hasNotificationCode(kind.notice))
            LocalNotificationHelper::cancelFull(kind.notice);
        // Stops the bar, so the next point spent starts a fresh wait.
        bar = {};
        return;
    }
    // The first point spent from a full bar takes its time like any other.
    if (!bar.running) return setTime(bar, kind, kind.every);
    if (bar.next > 0) {
        bar.next--;
        // `reminded` holds the number missing at the previous countdown step. The old notice is
        // cancelled only when that number differs, as after points were spent, not on every tick.
        if (std::exchange(bar.reminded, missing) != missing) LocalNotificationHelper::cancelFull(kind.notice);
        return LocalNotificationHelper::scheduleFull(kind.notice, toFull(bar, kind));
    }
    // Set before the value is stored, so that anything the setter calls already sees the new wait.
    bar.next = kind.every;
    (user.*kind.store)(user.*kind.now + 1);
}

// 3725 seconds give "01:02:05".
std::string TimerData::translateTime(int seconds) {
    return twoDigits(seconds / 3600) + ":" + twoDigits(seconds % 3600 / 60) + ":" + twoDigits(seconds % 60);
}

std::string TimerData::changeTimeFormat(int seconds, int mode) {
    const int hours = seconds / 3600, minutes = seconds % 3600 / 60, rest = seconds % 60;
    // A nonzero mode leaves the hours out: 3725 gives "02:05".
    if (mode) return twoDigits(minutes) + ":" + twoDigits(rest);
    std::string text;
    if (hours > 0) text += std::to_string(hours) + "时";
    if (minutes > 0) text += std::to_string(minutes) + "分";
    // Seconds appear only below one hour: 3725 gives "1时2分", 125 gives "2分5秒", and 0 gives an
    // empty text.
    if (hours == 0 && rest > 0) text += std::to_string(rest) + "秒";
    return text;
}

std::string TimerData::getMailTime(int time) const {
    static constexpr std::string_view names[] = {"今天", "昨天", "前天"};
    // Counts spans of 24 hours back from the login, not midnights: 90000 seconds make 1, "昨天". A
    // time after the login counts as today.
    const int days = std::max(loginTime_ - time, 0) / day;
    return days < static_cast<int>(std::size(names)) ? std::string(names[days]) : std::to_string(days) + "天";
}
