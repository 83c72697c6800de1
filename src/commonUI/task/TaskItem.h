#pragma once

#include "module/vo/TaskVo.h"
#include "uiComponent/View.h"

/// One task on the chapter's road: who waits there, the stars won, and the button to fight.
class TaskItem : public View {
public:
    /// Its leader stands left of the road or right.
    enum Side { left, right };

    TaskItem(const TaskPtr& task, Side side);

    int getId() const { return task_->id; }
    /// The fight button, to point at.
    rt::Node& getBattleMc() const { return child("btn"); }
    void setStar(int count) { frame("star_mc", count + 1); }
    /// Dull until `unlockMovie`; it can be pressed all the same.
    void lock();
    void unlockMovie();

private:
    void battleHandler();

    TaskPtr task_;
};
