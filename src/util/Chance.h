#pragma once

/// A number from 0 up to, but not including, this one.
double randomBelow(double limit);

/// A place from 0 to `count` - 1, each as likely as any other.
inline size_t oneOf(size_t count) { return size_t(randomBelow(double(count))); }

/// One record of a list that is not empty.
const auto& anyOf(const auto& list) { return list[oneOf(list.size())]; }
