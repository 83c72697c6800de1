#pragma once

#include "uiComponent/View.h"

/// The activities.
class EventScene : public Scene {
protected:
    void shown() override;
};
