#pragma once

#include "module/vo/BuffVo.h"
#include "runtime/Clip.h"

/// Marks which stat a strategy raises.
void showMark(rt::Clip& mark, const BuffVo& strategy);
