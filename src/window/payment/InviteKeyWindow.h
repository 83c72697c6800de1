#pragma once

#include "uiComponent/View.h"

/// One's own invite code, and a friend's. It keeps what was typed between openings.
class InviteKeyWindow : public Window {
public:
    InviteKeyWindow();
    static InviteKeyWindow& gi();

    /// The gift has been claimed: only the own code is left to show.
    void canNotGot();
    void onClose() { close(); }

protected:
    void shown() override;

private:
    void claim();
};

void openInviteCodeWindow();
