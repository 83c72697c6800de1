#pragma once

#include "runtime/Geometry.h"

/// Plain writing on paper, as in the drawings.
constexpr rt::Color ink = rt::Color::rgb(0x4a2a14);
