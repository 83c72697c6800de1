/*
 * Draws the river view and moves the clips in it. Each mover works out its place from the clock
 * alone and not from its last place, so a pause or a lost step leaves no error behind. The timer
 * runs from `arrived` to `left`.
 */
#include "scenes/home/HomeScenery.h"

#include <numbers>

#include "app/GameData.h"
#include "manager/AssetManager.h"
#include "manager/UIManager.h"

namespace {

/// The painted view, in units of the design.
constexpr rt::Size land{640, 1000};
constexpr double stepsPerSecond = 20;

// Swings between -1 and 1. `start` is a share of the period: 0.25 begins at the top.
double wave(double time, double period, double start = 0) {
    return std::sin((time / period + start) * 2 * std::numbers::pi);
}

/// The part of a way that is done, from 0 to 1, again and again.
double lap(double time, double period, double start = 0) {
    // With a period of 52, a time of 130 makes 2.5 laps and returns 0.5.
    const double laps = time / period + start;
    return laps - std::floor(laps);
}

}  // namespace

HomeScenery::HomeScenery() : land_(std::make_shared<rt::Node>()) {
    setTouchable(false);
    rt::Node::add(land_);
    const rt::Point screen = GameData::gamesize;
    const double bottom = screen.y - UIManager::gi().getBottomHeight();
    // The larger ratio covers the whole space: a width of 640 and a bottom of 1100 give 1.1, and
    // 32 are cut off at either side.
    const double scale = std::max(screen.x / land.width, bottom / land.height);
    // A short screen gives up the near shore, so that the tower stands clear of the icons.
    const double sunk = std::clamp((1.1 * land.height - screen.y / scale) * 0.4, 0.0, 100.0);
    land_->setScale(scale);
    // A screen 1000 land units high sinks the view by (1100 - 1000) * 0.4 = 40 units below the
    // bottom bar's upper edge.
    land_->setPosition({(screen.x - land.width * scale) / 2, bottom - (land.height - sunk) * scale});

    rt::Node& view = land_->make<rt::Node>();
    AssetManager::getInstance().getAsset("home/bg.jpg", view,
                                         [&view] { view.setScale(land.width / view.bounds().width); },
                                         {.noResize = true});

    for (int i = 0; i < 6; i++)
        add("home_lantern", [i](rt::Clip& lantern, double time) {
            const double way = lap(time, 52 + i * 7, i * 0.37), far = 0.45 + i % 3 * 0.2;
            lantern.setScale(far);
            lantern.setPosition({90 + i * 83 + 16 * wave(time, 11 + i, i * 0.3) + way * 30, 730 - way * 520});
            // A lantern fades in over the first eighth of its way and out over the last quarter.
            lantern.setAlpha(std::min({1.0, way * 8, (1 - way) * 4}));
        });
    for (int i = 0; i < 5; i++)
        add("home_bird", [i](rt::Clip& bird, double time) {
            // The way runs from -0.2 to 1.3, so the leading bird starts at -128 and ends at 832,
            // outside the view.
            const double way = lap(time, 46) * 1.5 - 0.2;
            bird.setScale(0.62 - i % 2 * 0.12);
            bird.setPosition({way * land.width - std::abs(i - 2) * 27, 545 - way * 60 + (i - 2) * 15});
            // Four equal steps give the frames 1, 2, 3 and 1.
            bird.gotoFrame(1 + int(lap(time, 0.9, i * 0.23) * 4) % 4 % 3);
        });
    add("home_mist",
        [](rt::Clip& mist, double time) { mist.setPosition({lap(time, 120, 0.4) * 1300 - 600, 690}); });
    add("home_boat", [](rt::Clip& boat, double time) {
        boat.setScale(0.7);
        boat.setPosition({262 + 26 * wave(time, 90), 748 + 1.2 * wave(time, 3.4)});
    });
    add("home_mist", [](rt::Clip& mist, double time) {
        mist.setScale(1.2, 1);
        mist.setPosition({640 - lap(time, 95) * 1400, 760});
    });
    // Puts the clips in place before the timer's first step.
    move();
}

void HomeScenery::add(std::string_view symbol, std::function<void(rt::Clip&, double)> at) {
    movers_.push_back({&land_->make<rt::Clip>(symbol), std::move(at)});
}

void HomeScenery::move() {
    const double time = rt::Clock::gi().now();
    for (const Mover& mover : movers_) mover.at(*mover.clip, time);
}

void HomeScenery::arrived() {
    moving_ = rt::every(*this, 1 / stepsPerSecond, [this] { move(); });
}

void HomeScenery::left() { rt::Clock::gi().cancel(moving_); }
