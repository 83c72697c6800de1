#pragma once

#include "runtime/Clip.h"

/// Takes every tap while the game waits for an answer; its spinner turns.
class WaitingWindow : public rt::Node {
public:
    WaitingWindow();

protected:
    void arrived() override;
    void left() override;

private:
    std::shared_ptr<rt::Clip> spinner_;
};
