#pragma once

#include "runtime/Clock.h"

/// Counts the ticks of a clock of its own, or the frames, and calls functions every so many of them.
class FrameTimer : public rt::Owner, public std::enable_shared_from_this<FrameTimer> {
public:
    using Action = std::function<void()>;

    explicit FrameTimer(bool byFrames = false, int milliseconds = 1000);

    /// Calls `action` every `delay` ticks, `repeat` times or, for 0, for good; then `over` once. A name that
    /// is there already starts anew.
    void add(std::string_view name, int delay, int repeat, Action action, Action over = {});
    void remove(std::string_view name);
    bool running() const { return ticking_ != 0; }

    // Not called by the game.
    /// Changes the length of a tick; frames keep theirs.
    void resetDelay(int milliseconds = 1000);
    /// One tick.
    void onHandler();
    /// The clock's call that makes it tick; none while it rests, or when it counts frames.
    rt::Clock::Call myTimer() const { return byFrames_ ? 0 : ticking_; }

private:
    struct Entry {
        int delay, counter, left;
        Action action, over;
    };
    void start();

    std::map<std::string, std::shared_ptr<Entry>, std::less<>> entries_;
    /// A shared one lives on while it has something to call.
    std::shared_ptr<FrameTimer> self_;
    bool byFrames_;
    double interval_;
    rt::Clock::Call ticking_ = 0;
};

/// Frame timers by name.
struct FrameTimerManager {
    /// Pauses all timers that count frames while false.
    static inline bool isActivate = true;

    // Not called by the game.
    /// A later request with another length gets the same timer.
    static std::shared_ptr<FrameTimer> getTimer(std::string_view name = "default", int milliseconds = 1000);
    static std::shared_ptr<FrameTimer> getFramerTimer(std::string_view name = "default");
    /// The next request makes a new one; the old one is not stopped.
    static void freeTimer(std::string_view name = "default");
    static void freeInstance(std::string_view name = "default");
};
