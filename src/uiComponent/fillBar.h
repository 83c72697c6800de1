#pragma once

#include "runtime/Node.h"

/// Fills a bar to its part of the whole, at once or within so many seconds; `full` is its width when it is
/// full. An empty one is hidden, and one of which nothing is asked is full.
void fillBar(rt::Node& bar, double full, double part, double whole, double seconds = 0);
