/*
 * Measures the pace and memory of the running game and draws them as a small graph. `count` runs
 * in each frame and, about once a second, turns the frames since the last time into a sample and a
 * line of text; `paint` then draws the stored samples, the newest at the right edge.
 */
#include "app/DebugOverlay.h"

#include <unistd.h>

#include <cstdio>
#include <fstream>

#include "app/GameData.h"
#include "runtime/Clock.h"
#include "runtime/Painter.h"

namespace {

constexpr rt::Rect panel{0, 0, 300, 64}, graph{0, 24, 300, 40};
// Width of one sample: the graph's 300 hold 60 of them, about a minute.
constexpr double pitch = 5;
constexpr rt::Color paceColor = rt::Color::rgb(0x00ff00), memoryColor = rt::Color::rgb(0x00c8ff);

double megabytes() {
    long all = 0, resident = 0;
    // The first two numbers are the total and resident size in pages: 256 pages of 4096 bytes make
    // 1 MB. Without this file the result is 0.
    std::ifstream("/proc/self/statm") >> all >> resident;
    return double(resident) * double(sysconf(_SC_PAGESIZE)) / (1 << 20);
}

}  // namespace

DebugOverlay::DebugOverlay()
    : figures_(make<rt::TextField>(rt::Rect{4, 2, panel.width - 8, 22},
                                   rt::TextFormat{.size = 16, .color = paceColor})) {
    name = "DebugOverlay";
    setTouchable(false);
    setScale(GameData::scaleX);
    figures_.setText("-- fps");
    rt::Clock::gi().eachFrame(*this, [this](double) { count(); });
}

rt::Rect DebugOverlay::ownBounds() const { return panel; }

void DebugOverlay::paint(rt::Painter& painter) {
    painter.fill(panel, rt::Color::rgb(0x101418));
    // The samples end at the right edge: ten of them start at 300 - 50 = 250.
    double x = graph.right() - double(samples_.size()) * pitch;
    const auto mark = [&](double part, rt::Color color) {
        // A part of 1 lies at y 24 and 0 at y 62, so a mark 2 high stays within the panel.
        painter.fill({x, graph.y + (graph.height - 2) * (1 - part), pitch, 2}, color);
    };
    for (const Sample& sample : samples_) {
        // In the lower half, so that the peak does not hide below a full pace.
        mark(sample.megabytes / std::max(peak_, 1.0) / 2, memoryColor);
        mark(sample.pace, paceColor);
        x += pitch;
    }
}

void DebugOverlay::count() {
    ++frames_;
    const std::chrono::duration<double> passed = std::chrono::steady_clock::now() - since_;
    if (passed.count() < 1) return;
    const double rate = frames_ / passed.count(), wanted = rt::Clock::gi().frameRate(), memory = megabytes();
    peak_ = std::max(peak_, memory);
    // Cut off at 1, or a pace above the wanted one would be drawn over the figures: 54 of 60
    // frames give 0.9.
    samples_.push_back({std::min(1.0, rate / wanted), memory});
    if (double(samples_.size()) * pitch > graph.width) samples_.pop_front();
    char line[80];
    std::snprintf(line, sizeof line, "%.0f/%.0f fps  %.1f ms  %.0f/%.0f MB", rate, wanted, 1000 / rate,
                  memory, peak_);
    figures_.setText(line);
    changed();
    frames_ = 0;
    since_ = std::chrono::steady_clock::now();
}
