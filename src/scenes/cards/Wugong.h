#pragma once

#include "uiComponent/View.h"

/// All skill cards: where they are upgraded.
class Wugong : public Scene {
public:
    Wugong();
    void kill() override;

protected:
    void shown() override;

private:
    void build();
};
