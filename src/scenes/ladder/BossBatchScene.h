#pragma once

#include "uiComponent/View.h"

/// What the last sweep of the boss ladder gave.
class BossBatchScene : public Scene {
public:
    BossBatchScene();

protected:
    void shown() override;
    void hidden() override;
};
