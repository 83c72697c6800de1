#include "scenes/more/standBeforeCamp.h"

void standBeforeCamp(View& scene, double top, double free) {
    constexpr double campHeight = 180;
    const bool seen = free >= campHeight;
    for (const auto part : {"night.camp", "night.heaven"}) scene.show(part, seen);
    scene.art().setY(top + (seen ? free : free / 2) * scene.art().scaleY());
}
