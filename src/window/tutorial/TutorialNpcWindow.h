#pragma once

#include "uiComponent/View.h"

/// The guide of the tutorial with what she says; taps go through her.
class TutorialNpcWindow : public View {
public:
    TutorialNpcWindow();

    /// She stands on the left …
    void setInfo(std::string_view text) { say("mid", text); }
    /// … or on the right.
    void setTopInfo(std::string_view text) { say("top", text); }

private:
    void say(std::string_view panel, std::string_view words);
};
