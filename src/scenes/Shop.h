/*
 * Declares a scene that adds nothing to Scene but its own reaction to being shown.
 */
#pragma once

#include "uiComponent/View.h"

/// The shop.
class Shop : public Scene {
protected:
    void shown() override;
};
