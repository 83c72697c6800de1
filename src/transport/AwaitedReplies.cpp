/*
 * Keeps one timed entry for each awaited reply type, oldest first; an arrival removes it, and a
 * timer that runs out reports it through late_.
 */
#include "transport/AwaitedReplies.h"

void AwaitedReplies::expect(int reply) {
    if (const auto wait = find(reply); wait != waits_.end()) {
        if (!wait->overtaken) return;
        rt::Clock::gi().cancel(wait->timer);
        waits_.erase(wait);
    }
    waits_.push_back({reply, timerFor(reply)});
}

void AwaitedReplies::arriving(int reply) {
    const auto wait = find(reply);
    if (wait == waits_.end()) return;
    rt::Clock::gi().cancel(wait->timer);
    wait->timer = timerFor(reply);
}

void AwaitedReplies::arrived(int reply) {
    const auto wait = find(reply);
    if (wait == waits_.end()) return;
    // With 5, 7 and 9 awaited, the arrival of 7 marks 5 as overtaken and leaves 9 alone.
    for (Wait& older : std::span(waits_.begin(), wait)) older.overtaken = true;
    rt::Clock::gi().cancel(wait->timer);
    waits_.erase(wait);
}

void AwaitedReplies::clear() {
    endAll();
    waits_.clear();
}

rt::Clock::Call AwaitedReplies::timerFor(int reply) {
    return rt::after(*this, limit_, [this, reply] { expired(reply); });
}

void AwaitedReplies::expired(int reply) {
    const auto wait = find(reply);
    const bool overtaken = wait->overtaken;
    // Erased before the call, because late_ may itself clear or extend waits_.
    waits_.erase(wait);
    late_(reply, overtaken);
}
