#include "window/shorten.h"

void shorten(View& window, double content, std::initializer_list<std::string_view> below) {
    constexpr double least = 100;
    rt::Node &view = window.child("_mask"), &ground = window.child("ground");
    const double less = std::max(0.0, view.height() - std::max(least, content));
    view.setHeight(view.height() - less);
    ground.setHeight(ground.height() - less);
    for (const auto part : below) window.child(part).setY(window.child(part).y() - less);
}
