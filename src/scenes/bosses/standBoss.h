#pragma once

#include "runtime/Node.h"

/// Stands a boss, drawn from the middle of his lower edge, on `floor`: as large as goes below `ceiling`.
inline void standBoss(rt::Node& boss, double ceiling, double floor) {
    // His lower edge fades out, and may lie behind what stands below.
    constexpr double fading = 24, largest = 1.2;
    boss.setScale(std::min(largest, (floor + fading - ceiling) / boss.height()));
    boss.setY(floor + fading);
}
