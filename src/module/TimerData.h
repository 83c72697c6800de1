#pragma once

#include "module/Timekeeper.h"

/// The server's clock, and what grows back with time: energy, tokens and free hero calls.
class TimerData : public rt::Dispatcher, public rt::Owner {
public:
    /// Once a second, before that second's regeneration.
    static constexpr std::string_view GLOBALTICK = "globalTick";
    /// The server's date has changed: at midnight, or with a login state of another day. Told a frame later,
    /// when that state is whole; never for the first login state of a run.
    static constexpr std::string_view NEW_DAY = "newDay";

    static TimerData& gi();

    /// Seconds; 0 before the login.
    int serverTime() const { return keeper_ ? static_cast<int>(keeper_->getValue() / 1000) : 0; }
    void setServerTime(int seconds);
    /// The server's present date, by the device's time zone: 20140101; 0 before the login.
    int today() const { return today_; }
    /// The midnight with which it began, in seconds.
    int todayStart() const { return todayStart_; }
    /// Starts the ticks; once.
    void setup();

    /// Seconds to the next point and to a full bar.
    int energyTime() const { return energy_.next; }
    int energyTotalTime() const { return toFull(energy_, energyKind); }
    int qiTime() const { return qi_.next; }
    int qiTotalTime() const { return toFull(qi_, qiKind); }
    /// Count only while the bar is not full.
    void setEnergyTime(int seconds);
    void setQiTime(int seconds);

    /// Seconds to the next free call; 0 is now.
    int callHeroLowTime = 0, callHeroMediumTime = 0, callHeroHighTime = 0;
    /// `kind` is "low", "medium" or, for anything else, high.
    void setLastCallTime(std::string_view kind, int lastTime);

    /// "01:02:05"; the hours grow beyond two digits.
    static std::string translateTime(int seconds);
    /// "1分5秒", parts that are 0 left out; in any mode but 0 "02:05".
    static std::string changeTimeFormat(int seconds, int mode = 0);
    /// "今天", "昨天", "前天", "3天", as seen from the login.
    std::string getMailTime(int time) const;

    // Not called by the game.
    std::array<int, 3> getCallHeroTime() const {
        return {callHeroLowTime, callHeroMediumTime, callHeroHighTime};
    }

private:
    /// The way back to a full bar.
    struct Bar {
        int next = 0;
        bool running = false;
        /// How many points were missing when the device was last told to remind of a full bar.
        int reminded = 0;
    };
    /// What tells one bar from the other.
    struct Kind;

    TimerData() = default;
    void tick();
    void noteDate();
    static void regenerate(Bar& bar, const Kind& kind);
    static void setTime(Bar& bar, const Kind& kind, int seconds);
    static int toFull(const Bar& bar, const Kind& kind);

    static const Kind energyKind, qiKind;

    Bar energy_, qi_;
    int loginTime_ = 0, today_ = 0, todayStart_ = 0;
    bool ready_ = false;
    rt::Span newDay_;
    std::unique_ptr<Timekeeper> keeper_;
};
