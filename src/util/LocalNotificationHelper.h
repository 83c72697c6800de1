#pragma once

#include "runtime/Clock.h"

/// A reminder that the device shows while the game is away.
struct LocalNotice {
    std::string title, body, actionLabel;
    /// Unix seconds.
    double date;
    /// Names it for a later cancellation.
    std::string code;
    // For a device that can use them; the game leaves them as they are.
    int repeat = 1;
    std::any data = {};
    std::function<void()> callback = {};
};

/// The device's own reminders.
class ILocalNotification {
public:
    virtual ~ILocalNotification() = default;
    virtual void addLocalNotification(const LocalNotice& notice) = 0;
    /// Whether it is scheduled and has neither fired nor been cancelled.
    virtual bool hasNotificationCode(std::string_view code) const = 0;
    virtual void clearNotification(std::string_view code) = 0;
    virtual void clearAllNotifications() = 0;
};

/// For devices without reminders.
class PctestLocalNotification : public ILocalNotification {
public:
    void addLocalNotification(const LocalNotice&) override {}
    bool hasNotificationCode(std::string_view) const override { return false; }
    void clearNotification(std::string_view) override {}
    void clearAllNotifications() override {}
};

/// Schedules the game's reminders: meals and battles of the day, and full bars.
class LocalNotificationHelper {
public:
    static ILocalNotification& getInstance();
    /// Another device, or a test's.
    static void setInstance(std::unique_ptr<ILocalNotification> service);

    /// Those of the day on which `serverTime` falls here that are still to come.
    static void scheduleDay(int serverTime);
    /// "energy" or "qi" will be full in so many seconds.
    static void scheduleFull(std::string_view code, int seconds);
    /// Also the later ones, of which some stay when the first has fired.
    static void cancelFull(std::string_view code);
};
