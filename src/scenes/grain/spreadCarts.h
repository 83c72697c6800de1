#pragma once

#include "module/GrainData.h"

/// The road from side to side, and the room that a cart takes on it.
struct Roadway {
    double startX = 0, width = 0, cartWidth = 0;
    /// As a part of the whole way.
    double cartLength = 0;
};

struct PlacedCart {
    GrainData::Car car;
    double x = 0;
};

/// Which carts are shown, the lowest first, and where across the road.
///
/// Those that are about equally far share its width between them. The own one lies above all, anywhere.
std::vector<PlacedCart> spreadCarts(const GrainData& grain, const Roadway& road, int now);
