#pragma once

#include "runtime/Clock.h"
#include "runtime/Node.h"

/// The first thing on the stage: shows the loading picture, and starts the game once it is ready and the
/// screen has kept its size for 2 s.
class Document : public rt::Node {
protected:
    void arrived() override;
    /// The 2 s count from here, and anew with every change of size.
    void ready();

private:
    void resized();
    void start();

    rt::Clock::Call settled_ = 0, reading_ = 0;
};
