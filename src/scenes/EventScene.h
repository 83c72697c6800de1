#pragma once

#include "uiComponent/View.h"

/// The activities.
class EventScene : public Scene {
public:
    /// Below an open window the pages are not those of the activities.
    bool pageTurned(int page) override;

protected:
    void shown() override;
};
