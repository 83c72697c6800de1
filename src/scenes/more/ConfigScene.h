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
};
