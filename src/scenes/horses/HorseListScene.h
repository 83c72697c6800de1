#pragma once

#include "uiComponent/View.h"

/// All horses: where they are upgraded and sold, and the road to more of them.
class HorseListScene : public Scene {
public:
    HorseListScene();
    void kill() override;

protected:
    void shown() override;

private:
    void build();
};
