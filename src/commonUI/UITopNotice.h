#pragma once

#include "uiComponent/View.h"

/// The line at the top: news about players once each, then the tips in turn, from right to left.
class UITopNotice : public View {
public:
    UITopNotice();

    /// Starts the next text unless one is on its way.
    void showInfo();

private:
    void move();
    void finished();

    rt::TextField& field_;
    /// Where the window begins and ends.
    double start_, visibleWidth_;
    double at_ = 0;
    bool moving_ = false, complete_ = true;
    /// The queue whose first text is on its way; −1 for a tip.
    int queue_ = -1;
    size_t nextTip_ = 0;
};
