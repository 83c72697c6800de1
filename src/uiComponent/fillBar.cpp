/*
 * Turns a part of a whole into a width and sets or tweens the bar to it: 30 of 120 with a `full`
 * of 200 gives 50, unless the bar is higher than that.
 */
#include "uiComponent/fillBar.h"

#include "runtime/Tween.h"

void fillBar(rt::Node& bar, double full, double part, double whole, double seconds) {
    const double filled = whole > 0 ? std::clamp(part / whole, 0.0, 1.0) : 1;
    // Its round ends need so much room.
    const double width = std::max(bar.height(), full * filled);
    bar.setVisible(filled > 0);
    if (seconds > 0)
        tween(bar, seconds).width(width).ease(rt::ease::quadOut);
    else
        bar.setWidth(width);
}
