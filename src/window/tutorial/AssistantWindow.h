#pragma once

#include "uiComponent/View.h"

/// Lists what the lord could usefully do now; each line leads there.
class AssistantWindow : public Window {
public:
    AssistantWindow();

    /// Makes it a part of a page, of this height and without ground or close button.
    void embed(double height);
    /// Asks for the reminders again.
    void update();
};

void showAssistantWindow();
