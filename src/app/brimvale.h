#pragma once

#include "runtime/Clock.h"
#include "runtime/Node.h"

/// The document: put on the stage, it waits until the screen has kept its size for 2 s, then starts the game.
/// Until the game shows something itself, its loading picture is there already.
class brimvale : public rt::Node {
protected:
    void arrived() override;

private:
    void await();
    void showPicture();

    rt::Clock::Call settled_ = 0;
    std::shared_ptr<rt::Node> picture_;
};
