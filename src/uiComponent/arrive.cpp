/*
 * Runs short tweens that bring nodes in or light them up; the progress of an arrival lives in a
 * shared value, which the tween both reads and writes.
 */
#include "uiComponent/arrive.h"

#include "runtime/Tween.h"

void arrive(rt::Node& node, double delay) {
    const auto part = std::make_shared<double>(0);
    const auto show = [&node, part](double now) {
        *part = now;
        // backOut overshoots, so `now` may pass 1 for a moment: the first value follows it, the
        // second is clamped.
        node.setArrival(0.9 + 0.1 * now, std::clamp(now * 1.6, 0.0, 1.0));
    };
    show(0);
    tween(node, 0.2).value("arrival", [part] { return *part; }, show, 1).ease(rt::ease::backOut).delay(delay);
}

void arriveInTurn(rt::Node& rows) {
    constexpr double pause = 0.05, last = 0.3;
    double delay = 0;
    // Delays run 0, 0.05, 0.1 and so on, and stay at 0.3 from the seventh row, so a long list is
    // not kept waiting.
    for (const auto& row : rows.children()) arrive(*row, std::exchange(delay, std::min(delay + pause, last)));
}

void flash(rt::Node& node) {
    node.setTint(rt::Color{}, 0.85);
    tween(node, 0.5).tint(rt::Color{}, 0).ease(rt::ease::quadOut);
}
