#pragma once

#include "runtime/Clip.h"

struct MoviClipUtil {
    /// Shows the frame that was drawn for this edition, or the first one.
    static void goToPlatFormFrame(rt::Clip& clip);
};
