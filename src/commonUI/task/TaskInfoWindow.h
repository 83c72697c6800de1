#pragma once

#include "module/vo/TaskVo.h"
#include "window/QuietWindow.h"

/// All about one task, and its sweep: many fights at once, without watching them.
class TaskInfoWindow : public QuietWindow {
public:
    explicit TaskInfoWindow(const TaskPtr& task);

private:
    void showDrops();
    void update();
    void setGoStatus();
    void goTen();
    void offerSweep();

    TaskPtr task_;
};

void openTaskInfoWindow(const TaskPtr& task);
