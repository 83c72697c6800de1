#include "app/DebugOverlay.h"

#include <unistd.h>

#include <cstdio>
#include <fstream>

#include "runtime/Clock.h"

namespace {

double megabytes() {
    long all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return double(resident) * double(sysconf(_SC_PAGESIZE)) / (1 << 20);
}

}  // namespace

DebugOverlay::DebugOverlay() : TextField({0, 0, 400, 24}, {.size = 16, .color = rt::Color::rgb(0x00ff00)}) {
    name = "DebugOverlay";
    setTouchable(false);
    rt::Clock::gi().eachFrame(*this, [this](double) { count(); });
}

void DebugOverlay::count() {
    ++frames_;
    const std::chrono::duration<double> passed = std::chrono::steady_clock::now() - since_;
    if (passed.count() < 1) return;
    char line[80];
    std::snprintf(line, sizeof line, "%.0f fps  %.1f ms  %.0f MB", frames_ / passed.count(),
                  1000 * passed.count() / frames_, megabytes());
    setText(line);
    frames_ = 0;
    since_ = std::chrono::steady_clock::now();
}
