#pragma once

struct TaskVo;

/// A task's fights of the day are used up: offers more of them, or the way to a VIP level that may buy them.
void offerFights(const TaskVo& task);
