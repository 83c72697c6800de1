#pragma once

#include "module/vo/TaskVo.h"
#include "uiComponent/View.h"

/// All about one task, and its sweep: many fights at once, without watching them.
class TaskInfoWindow : public Window {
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
