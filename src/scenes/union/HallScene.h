#pragma once

#include "uiComponent/View.h"

/// A screen within the leagues' hall, whose banners sway; its "main" part stands at the lower edge.
class HallScene : public Scene {
protected:
    explicit HallScene(std::string_view symbol);

    void shown() override;
    void hidden() override;

private:
    void sway();

    rt::Clock::Call swaying_ = 0;
};
