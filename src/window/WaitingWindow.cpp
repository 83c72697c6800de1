/*
 * Covers the screen with a see-through shape that swallows touches and centres a spinner on it.
 * Entering and leaving the stage switch overlay and animation on and off, so one instance can be
 * shown repeatedly.
 */
#include "window/WaitingWindow.h"

#include "app/GameData.h"
#include "runtime/Shape.h"
#include "runtime/Stage.h"
#include "runtime/Tween.h"

WaitingWindow::WaitingWindow() : spinner_(std::make_shared<rt::Clip>("loadingMc")) {
    name = "WaitingWindow";
    const rt::Point screen = GameData::gamesize;
    make<rt::Shape>(rt::Rect{0, 0, screen.x, screen.y}, rt::Color::rgb(0, 0));
    for (const auto kind : {rt::Touch::PRESS, rt::Touch::RELEASE, rt::Touch::TAP})
        onTouch(kind, *this, [](rt::Touch& touch) { touch.stop(); });
    add(spinner_);
    spinner_->setScale(GameData::scaleX);
    // Measured after scaling, because the drawing need not start at its origin: on a screen 640
    // wide, bounds from -50 with width 100 need a shift of 270 + 50 = 320.
    const rt::Rect drawn = spinner_->boundsIn(*this);
    spinner_->setPosition(spinner_->position() + rt::Point{(screen.x - drawn.width) / 2 - drawn.x,
                                                           (screen.y - drawn.height) / 2 - drawn.y});
}

void WaitingWindow::arrived() {
    rt::Stage::gi().setOverlay(*this, true);
    spinner_->play();
    // A quick answer leaves no flicker behind.
    spinner_->setAlpha(0);
    tween(*spinner_, 0.2).delay(0.15).alpha(1);
}

void WaitingWindow::left() {
    rt::Stage::gi().setOverlay(*this, false);
    // Ends a fade that may still be waiting out its delay.
    rt::stopTweens(*spinner_);
    spinner_->stop();
}
