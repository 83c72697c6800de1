#pragma once

#include "uiComponent/View.h"

/// The mailbox: all letters, and those of battles, of friends and of the game.
class MessageScene : public Scene {
public:
    MessageScene();

    /// Builds the open tab anew, from its top.
    void current();

protected:
    void shown() override;
    void hidden() override;

private:
    void open(size_t tab);

    size_t tab_ = 0;
};
