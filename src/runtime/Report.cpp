/*
 * Writes one line to standard error, headed by the clock's time.
 */
#include "runtime/Report.h"

#include <cstdio>

#include "runtime/Clock.h"

namespace rt {

void report(std::string_view what) {
    std::fprintf(stderr, "[%9.3f] %.*s\n", Clock::gi().now(), int(what.size()), what.data());
}

}  // namespace rt
