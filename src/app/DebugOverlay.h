#pragma once

#include <deque>

#include "runtime/TextField.h"

/// For developers: frames a second, time a frame and memory, above a graph of the last seconds.
class DebugOverlay : public rt::Node {
public:
    DebugOverlay();

protected:
    void paint(rt::Painter& painter) override;
    rt::Rect ownBounds() const override;
    bool ownHit(rt::Point) const override { return false; }

private:
    /// One second: the part of the wanted frames that came, and the memory in use.
    struct Sample {
        double pace, megabytes;
    };

    void count();

    rt::TextField& figures_;
    std::deque<Sample> samples_;
    double peak_ = 0;
    int frames_ = 0;
    std::chrono::steady_clock::time_point since_ = std::chrono::steady_clock::now();
};
