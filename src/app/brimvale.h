#pragma once

#include "runtime/Clock.h"
#include "runtime/Node.h"

/// The document: put on the stage, it waits until the screen has kept its size for 2 s, then starts the game.
class brimvale : public rt::Node {
protected:
    void arrived() override;

private:
    void await();
    rt::Clock::Call settled_ = 0;
};
