/*
 * Fits a window's height to its content by applying one difference to the view, the ground and the
 * parts below. `fitToContent` first stretches them by a share of the spare height, then `shorten`
 * takes back what the content leaves unused.
 */
#include "window/shorten.h"

#include "uiComponent/grow.h"

void shorten(View& window, double content, std::initializer_list<std::string_view> below,
             std::string_view view) {
    constexpr double least = 100;
    rt::Node &seen = window.child(view), &ground = window.child("ground");
    // A view of 500 loses 200 for a content of 300, but 400 for a content of 40, because 100 is
    // kept. Higher content changes nothing.
    const double less = std::max(0.0, seen.height() - std::max(least, content));
    seen.setHeight(seen.height() - less);
    ground.setHeight(ground.height() - less);
    for (const auto part : below) window.child(part).setY(window.child(part).y() - less);
}

void fitToContent(View& window, double content, std::initializer_list<std::string_view> below,
                  std::string_view view) {
    constexpr double share = 0.6;
    const double more = share * spareHeight();
    drawOut(window, view, 0, more);
    drawOut(window, "ground", 0, more);
    for (const auto part : below) shift(window, part, 0, more);
    shorten(window, content, below, view);
}
