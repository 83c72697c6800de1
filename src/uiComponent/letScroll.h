#pragma once

#include "runtime/TextField.h"

/// Gives a wrapping field this height, and lets a finger drag a text that needs more. Called again after
/// every new text; the field keeps its path.
void letScroll(rt::TextField& field, double height);
