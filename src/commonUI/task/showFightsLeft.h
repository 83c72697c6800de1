#pragma once

#include "runtime/TextField.h"

/// Writes how many fights are left today: green, or red for none.
void showFightsLeft(rt::TextField& field, int count);
