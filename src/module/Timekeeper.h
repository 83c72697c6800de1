#pragma once

#include "runtime/Dispatcher.h"

/// What a change of a `Timekeeper` carries.
struct TimekeeperEvent {
    static constexpr std::string_view CHANGE = "change";
    /// Milliseconds, after the change.
    double time;
};

/// A clock that is set once and then follows the time that really passes, one tick a second.
///
/// It looks five times a second and ticks at most once a look: after a stall it catches up quickly, and
/// nothing is lost. What lies more than a minute back, as after a night's sleep, it makes up at once.
class Timekeeper : public rt::Dispatcher, public rt::Owner {
public:
    Timekeeper();

    /// Milliseconds; no event when nothing changes.
    void setValue(double ms);
    double getValue() const { return time_; }

    void setRealTimeTick() { tickDuration_ = tickFrequency_ = 1000; }

    void startTicking() { ticking_ = true; }
    /// Forgets the time that has passed since the last tick.
    void reset();

    // Not called by the game.
    /// To the clock of the device.
    void setRealTimeValue();
    double getTickDuration() const { return tickDuration_; }
    void setTickDuration(double ms) { tickDuration_ = ms; }
    int getTickFrequency() const { return tickFrequency_; }
    void setTickFrequency(int ms) { tickFrequency_ = ms; }
    void stopTicking() { ticking_ = false; }
    /// Stops it for good.
    void destroy() { endAll(); }

private:
    void look();
    void tick();

    double time_ = 0, tickDuration_ = 1000;
    int tickFrequency_ = 1000;
    bool ticking_ = false;
    std::int64_t waiting_ = 0, lastLook_ = 0;
};
