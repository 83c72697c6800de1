/*
 * Sets the height of a scene's art: at scale 2, free 100 moves it by 100, free 200 by 400.
 */
#include "scenes/more/standBeforeCamp.h"

void standBeforeCamp(View& scene, double top, double free) {
    constexpr double campHeight = 180, moonHeight = 420;
    const bool seen = free >= campHeight;
    scene.show("night.camp", seen);
    scene.show("night.heaven", free >= moonHeight);
    scene.art().setY(top + (seen ? free : free / 2) * scene.art().scaleY());
}
