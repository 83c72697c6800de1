#pragma once

#include "util/DataUtil.h"

/// A place from 0 to `count` - 1, at random.
inline size_t oneOf(size_t count) { return size_t(DataUtil::randomBetweenInt(0, int(count) - 1)); }

/// One record of a list that is not empty.
const auto& anyOf(const auto& list) { return list[oneOf(list.size())]; }

/// A number from 0 up to, but not including, this one.
inline double randomBelow(double limit) { return limit * DataUtil::randomBetweenInt(0, 999) / 1000; }
