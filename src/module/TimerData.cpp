#include "module/TimerData.h"

#include "module/GameConstData.h"
#include "module/UserData.h"
#include "runtime/Clock.h"
#include "runtime/Device.h"
#include "util/Dates.h"
#include "util/LocalNotificationHelper.h"

struct TimerData::Kind {
    int UserData::*now;
    int UserData::*most;
    void (UserData::*store)(int);
    int every;
    std::string_view notice;
};

const TimerData::Kind TimerData::energyKind{&UserData::curTili, &UserData::maxTili, &UserData::setCurTili,
                                            GameConstData::energyCD, "energy"};
const TimerData::Kind TimerData::qiKind{&UserData::curYuanqi, &UserData::maxYuanqi, &UserData::setCurYuanqi,
                                        GameConstData::qiCD, "qi"};

namespace {

constexpr int day = 86400;

}  // namespace

TimerData& TimerData::gi() {
    static TimerData data;
    return data;
}

void TimerData::setServerTime(int seconds) {
    loginTime_ = seconds;
    LocalNotificationHelper::scheduleDay(seconds);
    if (!keeper_) keeper_ = std::make_unique<Timekeeper>();
    keeper_->setValue(seconds * 1000.0);
    keeper_->reset();
    noteDate();
}

void TimerData::noteDate() {
    const rt::Device& device = rt::Device::gi();
    const std::int64_t now = std::int64_t{serverTime()} * 1000;
    const std::tm local = device.localTime(now);
    const int date = (local.tm_year + 1900) * 10000 + (local.tm_mon + 1) * 100 + local.tm_mday;
    if (date == today_) return;
    todayStart_ = static_cast<int>(device.startOfDay(now) / 1000);
    if (std::exchange(today_, date) != 0) rt::after(*this, 0, [this] { tell(NEW_DAY); });
}

void TimerData::setup() {
    if (!keeper_ || std::exchange(ready_, true)) return;
    keeper_->setRealTimeTick();
    keeper_->on(TimekeeperEvent::CHANGE, *this, [this] { tick(); });
    keeper_->startTicking();
}

void TimerData::Bar::start(int seconds, int missing, int every) {
    next = seconds;
    total = (missing - 1) * every + seconds;
    running = true;
}

void TimerData::setTime(Bar& bar, const Kind& kind, int seconds) {
    const UserData& user = UserData::gi();
    const int missing = user.*kind.most - user.*kind.now;
    if (missing > 0) bar.start(seconds, missing, kind.every);
}

void TimerData::setEnergyTime(int seconds) { setTime(energy_, energyKind, seconds); }

void TimerData::setQiTime(int seconds) { setTime(qi_, qiKind, seconds); }

void TimerData::setLastCallTime(std::string_view kind, int lastTime) {
    const auto left = [passed = std::int64_t{serverTime()} - lastTime](int wait) {
        return static_cast<int>(std::max<std::int64_t>(wait - passed, 0));
    };
    if (kind == "low")
        callHeroLowTime = left(GameConstData::lowHeroCallCD);
    else if (kind == "medium")
        callHeroMediumTime = left(GameConstData::mediumHeroCallCD);
    else
        callHeroHighTime = left(GameConstData::highHeroCallCD);
}

void TimerData::tick() {
    noteDate();
    tell(GLOBALTICK);
    regenerate(energy_, energyKind);
    regenerate(qi_, qiKind);
    for (int* left : {&callHeroLowTime, &callHeroMediumTime, &callHeroHighTime})
        if (*left > 0) --*left;
}

void TimerData::regenerate(Bar& bar, const Kind& kind) {
    UserData& user = UserData::gi();
    const int missing = user.*kind.most - user.*kind.now;
    if (missing <= 0) {
        if (LocalNotificationHelper::getInstance().hasNotificationCode(kind.notice))
            LocalNotificationHelper::cancelFull(kind.notice);
        bar = {};
        return;
    }
    // The first point spent from a full bar takes its time like any other.
    if (!bar.running) return bar.start(kind.every, missing, kind.every);
    if (bar.next > 0) {
        bar.next--;
        if (bar.total <= 0) return;
        bar.total--;
        LocalNotificationHelper::scheduleFull(kind.notice, bar.total);
        return;
    }
    (user.*kind.store)(user.*kind.now + 1);
    bar.start(kind.every, missing - 1, kind.every);
}

std::string TimerData::translateTime(int seconds) {
    return twoDigits(seconds / 3600) + ":" + twoDigits(seconds % 3600 / 60) + ":" + twoDigits(seconds % 60);
}

std::string TimerData::changeTimeFormat(int seconds, int mode) {
    const int hours = seconds / 3600, minutes = seconds % 3600 / 60, rest = seconds % 60;
    if (mode) return twoDigits(minutes) + ":" + twoDigits(rest);
    std::string text;
    if (hours > 0) text += std::to_string(hours) + "时";
    if (minutes > 0) text += std::to_string(minutes) + "分";
    if (hours == 0 && rest > 0) text += std::to_string(rest) + "秒";
    return text;
}

std::string TimerData::getMailTime(int time) const {
    static constexpr std::string_view names[] = {"今天", "昨天", "前天"};
    const int days = std::max(loginTime_ - time, 0) / day;
    return days < static_cast<int>(std::size(names)) ? std::string(names[days]) : std::to_string(days) + "天";
}
