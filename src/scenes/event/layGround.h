#pragma once

#include "runtime/Node.h"

/// Fills an area of a page or scene with the picture of a battlefield, below all that is there. Returns it.
std::shared_ptr<rt::Node> layGround(rt::Node& home, std::string_view asset, const rt::Rect& area);
