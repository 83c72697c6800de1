#pragma once

#include "uiComponent/View.h"

/// A window without a mask: while one is open, the scene below takes no taps, but the bars do.
class QuietWindow : public Window {
public:
    using Window::Window;

protected:
    void shown() override;
    void hidden() override;
};
