#pragma once

#include "uiComponent/View.h"

/// Three ways to recruit a hero, each free from time to time and paid for in between.
class HeroTab : public View {
public:
    /// So much more room than drawn.
    explicit HeroTab(double longer);

protected:
    void shown() override;

private:
    void update();
};
