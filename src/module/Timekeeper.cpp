#include "module/Timekeeper.h"

#include "runtime/Clock.h"
#include "runtime/Device.h"

namespace {
constexpr double lookEvery = 0.2;
constexpr int longestStall = 60'000;  // milliseconds
std::int64_t runTime() { return std::llround(rt::Clock::gi().runTime() * 1000); }
}  // namespace

Timekeeper::Timekeeper() : lastLook_(runTime()) {
    rt::every(*this, lookEvery, [this] { look(); });
}

void Timekeeper::setValue(double ms) {
    if (ms == time_) return;
    time_ = ms;
    tell(TimekeeperEvent::CHANGE, TimekeeperEvent{time_});
}

void Timekeeper::setRealTimeValue() { time_ = static_cast<double>(rt::Device::gi().time()); }

void Timekeeper::reset() {
    waiting_ = 0;
    lastLook_ = runTime();
}

void Timekeeper::look() {
    const std::int64_t now = runTime();
    // After a stall the clock makes up for missed looks in one frame; only one of them counts.
    if (now == lastLook_) return;
    waiting_ += now - std::exchange(lastLook_, now);
    if (waiting_ > tickFrequency_) tick();
    // At that pace a night's sleep would take hours to make up for.
    while (waiting_ > longestStall) tick();
}

void Timekeeper::tick() {
    waiting_ -= tickFrequency_;
    if (ticking_) setValue(time_ + tickDuration_);
}
