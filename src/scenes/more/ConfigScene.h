#pragma once

#include "uiComponent/View.h"

/// The settings, and the ways to the makers of the game and of its edition.
class ConfigScene : public Scene {
public:
    ConfigScene();

    /// As edition, channel and account stand now.
    void makeList();

protected:
    void shown() override;

private:
    /// Where its space begins on the screen, and how high the list may be.
    double top_ = 0, room_ = 0;
};
