/*
 * Keeps the loading picture fitted to the stage while the size settles, then hands over to
 * GameMain.
 */
#include "app/Document.h"

#include "app/GameMain.h"
#include "app/LoadingPicture.h"
#include "runtime/Stage.h"

void Document::arrived() {
    stage()->on(rt::Stage::RESIZE, *this, [this] { resized(); });
    resized();
}

void Document::resized() {
    LoadingPicture::gi().showIn(*this, stage()->size());
    // `settled_` is 0 until the first `ready`, so an earlier resize only fits the picture.
    if (settled_) ready();
}

void Document::ready() {
    rt::Clock& clock = rt::Clock::gi();
    // A timer left from before would start the game too early.
    clock.cancel(settled_), clock.cancel(reading_);
    settled_ = rt::after(*this, 2, [this] { start(); });
    // The wait is the time to read the drawings, a little in each frame.
    reading_ = clock.eachFrame(*this, [this, &clock](double) {
        if (!rt::Clip::readAhead()) clock.cancel(reading_);
    });
}

void Document::start() {
    stage()->off(rt::Stage::RESIZE, *this);
    add(GameMain::gi().shared_from_this());
}
