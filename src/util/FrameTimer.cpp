/*
 * Runs named entries on ticks: `add` stores an entry and starts the clock, and `onHandler` counts
 * the entries down to their actions. A timer by time stops its clock on a tick that finds no
 * entries, until the next `add`; one that counts frames subscribes in its constructor and stays
 * subscribed. The manager keeps the two kinds in separate maps, so one name can stand for a timer
 * of each.
 */
#include "util/FrameTimer.h"

namespace {

using Timers = std::map<std::string, std::shared_ptr<FrameTimer>, std::less<>>;
Timers byTime, byFrame;

std::shared_ptr<FrameTimer> timerOf(Timers& timers, std::string_view name, bool byFrames, int milliseconds) {
    auto& timer = timers[std::string(name)];
    if (!timer) timer = std::make_shared<FrameTimer>(byFrames, milliseconds);
    return timer;
}

}  // namespace

FrameTimer::FrameTimer(bool byFrames, int milliseconds)
    : byFrames_(byFrames), interval_(milliseconds / 1000.0) {
    if (!byFrames) return;
    ticking_ = rt::Clock::gi().eachFrame(*this, [this](double) {
        if (FrameTimerManager::isActivate) onHandler();
    });
}

void FrameTimer::start() {
    if (!ticking_) ticking_ = rt::every(*this, interval_, [this] { onHandler(); });
}

void FrameTimer::add(std::string_view name, int delay, int repeat, Action action, Action over) {
    entries_[std::string(name)] =
        std::make_shared<Entry>(Entry{delay, delay, repeat, std::move(action), std::move(over)});
    // Null for a timer that no shared_ptr holds; such a timer lives only as long as its holder.
    self_ = weak_from_this().lock();
    start();
}

void FrameTimer::remove(std::string_view name) {
    if (const auto found = entries_.find(name); found != entries_.end()) entries_.erase(found);
}

void FrameTimer::resetDelay(int milliseconds) {
    if (byFrames_) return;
    interval_ = milliseconds / 1000.0;
    if (!ticking_) return;
    rt::Clock::gi().cancel(std::exchange(ticking_, 0));
    start();
}

void FrameTimer::onHandler() {
    // `self_.reset()` may drop the last reference; this one keeps the object alive until the
    // method returns.
    const auto kept = weak_from_this().lock();
    if (entries_.empty()) {
        self_.reset();
        if (!byFrames_) rt::Clock::gi().cancel(std::exchange(ticking_, 0));
        return;
    }
    const auto stands = [this](const std::string& name, const std::shared_ptr<Entry>& entry) {
        const auto found = entries_.find(name);
        return found != entries_.end() && found->second == entry;
    };
    // What the actions add counts from the next tick on.
    const auto now = entries_;
    for (const auto& [name, entry] : now) {
        // With a delay of 3 the counter goes 2, 1, 0 and the action runs on the third tick.
        if (!stands(name, entry) || --entry->counter > 0) continue;
        entry->counter = entry->delay;
        if (entry->action) entry->action();
        // A repeat of 0 leaves here each time; a repeat of 2 goes to 1, then to 0, and reaches
        // `over`.
        if (entry->left <= 0 || --entry->left > 0) continue;
        if (entry->over) entry->over();
        // `over` may have added the same name anew, and that entry must stay.
        if (stands(name, entry)) entries_.erase(name);
    }
}

std::shared_ptr<FrameTimer> FrameTimerManager::getTimer(std::string_view name, int milliseconds) {
    return timerOf(byTime, name, false, milliseconds);
}

std::shared_ptr<FrameTimer> FrameTimerManager::getFramerTimer(std::string_view name) {
    return timerOf(byFrame, name, true, 0);
}

void FrameTimerManager::freeTimer(std::string_view name) { byTime.erase(std::string(name)); }
void FrameTimerManager::freeInstance(std::string_view name) { byFrame.erase(std::string(name)); }
