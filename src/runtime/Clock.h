#pragma once

#include "runtime/Owner.h"

namespace rt {

/// The one source of time: drives frames, timers, delayed calls and tweens.
///
/// The program feeds it real time, tests feed it steps, so that ten seconds take a millisecond.
class Clock {
public:
    /// Names one delayed or repeated call; 0 is none.
    using Call = uint64_t;

    static Clock& gi();

    /// Seconds since the start, as frames, tweens and delayed calls know them: a stall counts as one long
    /// frame.
    double now() const { return now_; }
    /// Seconds since the start, with all stalls and the time that the machine has slept.
    double runTime() const { return now_ + cutOff_; }

    double frameRate() const { return frameRate_; }
    /// Frames a second, from the next frame on.
    void setFrameRate(double rate) { frameRate_ = rate; }

    /// Once, after so many seconds; 0 means on the next frame.
    Call after(const Owner& owner, double seconds, std::function<void()> fn);
    /// Again and again; `times` 0 means for good.
    Call every(const Owner& owner, double seconds, std::function<void()> fn, int times = 0);
    /// On every frame, with the seconds since the last one.
    Call eachFrame(const Owner& owner, std::function<void(double)> fn);
    void cancel(Call call);

    /// The length of the frame that follows so much real time, so that a stall doesn't make everything jump.
    /// What is cut off goes to `runTime` alone.
    double cut(double seconds);
    /// One frame: due calls in the order of their time, then the frame listeners.
    void tick(double seconds);
    /// As many whole frames as fit; for tests.
    void advance(double seconds);

private:
    static constexpr double longestFrame = 0.25;

    struct Entry {
        Call id;
        std::weak_ptr<const void> owner;
        std::function<void()> fn;
        double due, interval;
        int left;
        uint64_t born;
    };
    struct Listener {
        Call id;
        std::weak_ptr<const void> owner;
        std::function<void(double)> fn;
    };

    Call add(const Owner& owner, double seconds, std::function<void()> fn, double interval, int times);
    std::shared_ptr<Entry> nextDue();

    double now_ = 0, cutOff_ = 0, frameRate_ = 60;
    uint64_t frame_ = 0;
    Call last_ = 0;
    std::map<std::pair<double, Call>, std::shared_ptr<Entry>> queue_;
    std::unordered_map<Call, double> dueOf_;
    std::vector<std::shared_ptr<Listener>> listeners_;
};

inline Clock::Call after(const Owner& owner, double seconds, std::function<void()> fn) {
    return Clock::gi().after(owner, seconds, std::move(fn));
}
inline Clock::Call every(const Owner& owner, double seconds, std::function<void()> fn, int times = 0) {
    return Clock::gi().every(owner, seconds, std::move(fn), times);
}

}  // namespace rt
