/*
 * Keeps calls in a map sorted by due time and then by number, and runs those that are due when
 * `tick` moves time on, with the frame listeners after them. `dueOf_` holds the time under which a
 * call is queued, so that `cancel` can find it; both maps must change together. A call whose owner
 * has gone is dropped instead of run.
 */
#include "runtime/Clock.h"

#include "runtime/SafetyNet.h"

namespace rt {

Clock& Clock::gi() {
    static Clock clock;
    return clock;
}

Clock::Call Clock::add(const Owner& owner, double seconds, std::function<void()> fn, double interval,
                       int times) {
    const Call id = ++last_;
    const double due = now_ + std::max(seconds, 0.0);
    queue_[{due, id}] =
        std::make_shared<Entry>(Entry{id, owner.life(), std::move(fn), due, interval, times, frame_});
    dueOf_[id] = due;
    return id;
}

Clock::Call Clock::after(const Owner& owner, double seconds, std::function<void()> fn) {
    return add(owner, seconds, std::move(fn), 0, 1);
}

Clock::Call Clock::every(const Owner& owner, double seconds, std::function<void()> fn, int times) {
    // An interval of 0 marks a call that runs once, so a repeated one gets at least a millisecond.
    return add(owner, seconds, std::move(fn), std::max(seconds, 0.001), times);
}

Clock::Call Clock::eachFrame(const Owner& owner, std::function<void(double)> fn) {
    listeners_.push_back(std::make_shared<Listener>(Listener{++last_, owner.life(), std::move(fn)}));
    return last_;
}

void Clock::cancel(Call call) {
    if (auto due = dueOf_.find(call); due != dueOf_.end()) {
        queue_.erase({due->second, call});
        dueOf_.erase(due);
        return;
    }
    // A listener without owner is passed over at once, even in the middle of a frame; `tick`
    // removes it at the end.
    for (auto& l : listeners_)
        if (l->id == call) l->owner.reset();
}

std::shared_ptr<Clock::Entry> Clock::nextDue() {
    for (auto it = queue_.begin(); it != queue_.end() && it->first.first <= now_ + 1e-9; ++it) {
        // What a handler of this frame asked for waits for the next one.
        if (it->second->born == frame_) continue;
        auto entry = it->second;
        queue_.erase(it);
        dueOf_.erase(entry->id);
        return entry;
    }
    return nullptr;
}

void Clock::tick(double seconds) {
    now_ += seconds;
    ++frame_;
    while (auto entry = nextDue()) {
        if (entry->owner.expired()) continue;
        // With `times` 3, `left` goes to 2, 1 and 0, and the third run is the last.
        const bool again = entry->interval > 0 && (entry->left == 0 || --entry->left > 0);
        if (again) {
            // Counted from the old due time: a call due every 0.1 s runs twice in a first frame of
            // 0.25 s. Queued before it runs, it can be cancelled by its own handler.
            entry->due += entry->interval;
            queue_[{entry->due, entry->id}] = entry;
            dueOf_[entry->id] = entry->due;
        }
        SafetyNet::run(entry->fn);
    }
    const auto hearing = listeners_;
    for (const auto& l : hearing)
        if (!l->owner.expired()) SafetyNet::run([&] { l->fn(seconds); });
    std::erase_if(listeners_, [](const auto& l) { return l->owner.expired(); });
}

double Clock::cut(double seconds) {
    const double frame = std::min(seconds, longestFrame);
    cutOff_ += seconds - frame;
    return frame;
}

void Clock::advance(double seconds) {
    const double end = now_ + seconds;
    while (now_ + 1 / frameRate_ <= end + 1e-9) tick(1 / frameRate_);
}

}  // namespace rt
