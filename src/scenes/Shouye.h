#pragma once

#include "uiComponent/View.h"

/// The home scene.
class Shouye : public Scene {
protected:
    void shown() override;
};
