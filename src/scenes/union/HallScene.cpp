/*
 * Fits a league screen to the width and height at hand, and rocks four banners for as long as the
 * scene is shown: the timer starts in shown() and is cancelled in hidden().
 */
#include "scenes/union/HallScene.h"

#include <numbers>

#include "app/GameData.h"
#include "manager/ViewManager.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/Words.h"

namespace {

constexpr rt::Size hall{640, 1000};
constexpr double shortest = 760, stepsPerSecond = 20;

}  // namespace

HallScene::HallScene(std::string_view symbol) : Scene(symbol, Fit::none) {
    constexpr int belowNotice = 0;
    const double longer = ViewManager::fillSpace(art(), shortest, belowNotice);
    shift(*this, "main", 0, longer);
    const double wide = GameData::gamesize.x / art().scaleX();
    // The larger of the two ratios covers the screen both ways. At wide 768 and longer 240 it is
    // 1.2, and x = (640 - 768) / 2 = -64 centres the picture.
    const double scale = std::max(wide / hall.width, (shortest + longer) / hall.height);
    rt::Node& view = child("bg");
    view.setScale(scale);
    view.setX((hall.width - hall.width * scale) / 2);
    // A tall screen would cut the outer banners.
    const bool room = child("bg.banner1").boundsIn(art()).x >= (hall.width - wide) / 2;
    for (const auto outer : {"bg.banner1", "bg.banner4"}) show(outer, room);
}

void HallScene::shown() {
    arrive(child("main"));
    swaying_ = every(1 / stepsPerSecond, [this] { sway(); });
}

void HallScene::hidden() { rt::Clock::gi().cancel(swaying_); }

void HallScene::sway() {
    const double time = rt::Clock::gi().now();
    // Periods from 4.7 to 6.2 seconds and different phases keep the banners out of step.
    for (int i = 1; i <= 4; i++)
        child(numbered("bg.banner", i))
            .setRotation(1.6 * std::sin(time * 2 * std::numbers::pi / (4.2 + i * 0.5) + i));
}
