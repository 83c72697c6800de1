#pragma once

#include "runtime/Geometry.h"

namespace rt {

/// What the header of a PNG or JPEG file says; none for all other bytes.
std::optional<Size> pictureSize(std::string_view bytes);

}  // namespace rt
