#pragma once

#include <chrono>

#include "runtime/TextField.h"

/// Frames a second, milliseconds a frame and memory, for developers.
class DebugOverlay : public rt::TextField {
public:
    DebugOverlay();

private:
    void count();

    int frames_ = 0;
    std::chrono::steady_clock::time_point since_ = std::chrono::steady_clock::now();
};
