#pragma once

#include "module/vo/BuffVo.h"
#include "runtime/Clip.h"

/// Marks which stat a strategy raises.
void showMark(rt::Clip& mark, const BuffVo& strategy);
/// Lets a bar fill up to its part of the whole; `full` is its width when it is full.
void showPart(rt::Node& bar, double full, int part, int whole);
