/*
 * Grants a request when the page is seen and the pause is over.
 */
#include "util/Pace.h"

#include "runtime/Clock.h"

bool Pace::due(bool seen) {
    const double now = rt::Clock::gi().now();
    if (!seen || (askedAt_ && now - *askedAt_ < pause_)) return false;
    askedAt_ = now;
    return true;
}
