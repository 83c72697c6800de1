/*
 * Hands reminders to the device's notification service, which sits behind one replaceable pointer
 * and ignores everything until `setInstance` provides another. Each reminder is known by its code:
 * scheduling first asks whether a code is still pending, and cancelling names the same codes. On a
 * desktop the helper neither schedules nor cancels.
 */
#include "util/LocalNotificationHelper.h"

#include "app/GameData.h"
#include "runtime/Device.h"
#include "util/Locales.h"

namespace {

struct DayNotice {
    std::string_view code, title, body;
    int hour, minute;
};

constexpr std::string_view bunsAreReady = "主公，热腾腾的包子已经出炉了，可以大补体力哟，快来食用吧！";
constexpr std::string_view battleHasBegun = "主公，战斗已经开始，快来参战吧！";
constexpr DayNotice dayNotices[] = {{"lunch", "午餐时间到", bunsAreReady, 12, 1},
                                    {"supper", "晚餐时间到", bunsAreReady, 18, 1},
                                    {"fightOne", "南蛮入侵", battleHasBegun, 12, 30},
                                    {"fightTwo", "北伐乌桓", battleHasBegun, 21, 30}};

constexpr std::string_view energyIsFull = "主公，您的体力已经恢复满了，快回来继续闯关吧！";
constexpr std::string_view tokensAreFull = "主公，您的令牌已经补充满了，可以继续征讨之路了！";

constexpr int soonest = 3600, day = 86400;

std::unique_ptr<ILocalNotification>& service() {
    static std::unique_ptr<ILocalNotification> device = std::make_unique<PctestLocalNotification>();
    return device;
}

bool onDesktop() { return GameData::getDeviceCode() == "pc"; }

void schedule(std::string_view title, std::string_view body, double date, std::string code) {
    service()->addLocalNotification(
        {Locales::Get(title), Locales::Get(body), Locales::Get("确定"), date, std::move(code)});
}

/// "energy3", "energy2", "energy1": the same reminder again, days later.
std::string again(std::string_view code, int days) { return std::string(code) + std::to_string(days); }

}  // namespace

ILocalNotification& LocalNotificationHelper::getInstance() { return *service(); }

// Must not be null, since the other methods call straight through it. A reference from
// `getInstance` to the old device is invalid afterwards.
void LocalNotificationHelper::setInstance(std::unique_ptr<ILocalNotification> device) {
    service() = std::move(device);
}

void LocalNotificationHelper::scheduleDay(int serverTime) {
    if (onDesktop()) return;
    if (service()->hasNotificationCode("lunch") || service()->hasNotificationCode("supper")) return;
    // Milliseconds exceed an int, hence the 64 bits; the result is in seconds again. Lunch then
    // falls at midnight + 12 * 3600 + 1 * 60, which is 43260 seconds into the day.
    const auto midnight =
        static_cast<int>(rt::Device::gi().startOfDay(std::int64_t{serverTime} * 1000) / 1000);
    for (const DayNotice& notice : dayNotices) {
        const int date = midnight + notice.hour * 3600 + notice.minute * 60;
        if (serverTime < date) schedule(notice.title, notice.body, date, std::string(notice.code));
    }
}

void LocalNotificationHelper::scheduleFull(std::string_view code, int seconds) {
    if (onDesktop() || service()->hasNotificationCode(code)) return;
    const std::string_view body = code == "energy" ? energyIsFull : tokensAreFull;
    const double now = static_cast<double>(rt::Device::gi().time()) / 1000;
    // With 600 seconds left, the first reminder still waits 3600; the repeats come 86400, 172800
    // and 259200 seconds from now.
    schedule("", body, now + std::max(seconds, soonest), std::string(code));
    for (int days = 1; days <= 3; days++) schedule("", body, now + days * day, again(code, days));
}

void LocalNotificationHelper::cancelFull(std::string_view code) {
    if (onDesktop()) return;
    service()->clearNotification(code);
    // These codes must match the ones that `scheduleFull` gave out, "energy1" to "energy3".
    for (int days = 3; days >= 1; days--) service()->clearNotification(again(code, days));
}
