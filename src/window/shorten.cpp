#include "window/shorten.h"

#include "app/GameData.h"
#include "uiComponent/grow.h"

void shorten(View& window, double content, std::initializer_list<std::string_view> below) {
    constexpr double least = 100;
    rt::Node &view = window.child("_mask"), &ground = window.child("ground");
    const double less = std::max(0.0, view.height() - std::max(least, content));
    view.setHeight(view.height() - less);
    ground.setHeight(ground.height() - less);
    for (const auto part : below) window.child(part).setY(window.child(part).y() - less);
}

double spareHeight() {
    return std::max(0.0, GameData::gamesize.y / GameData::scaleX - GameData::design.height);
}

void fitToContent(View& window, double content, std::initializer_list<std::string_view> below) {
    constexpr double share = 0.6;
    const double more = share * spareHeight();
    for (const auto part : {"_mask", "ground"}) drawOut(window, part, 0, more);
    for (const auto part : below) shift(window, part, 0, more);
    shorten(window, content, below);
}
