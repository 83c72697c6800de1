#pragma once

#include "Canvas.h"

/// What a painted scene is made of. Heights and places are parts of the picture, from 0 at the top left to 1.
struct Landscape {
    Inks sky = {{0x1d1430}, {0x5a2a3c}, {0xb85c3c}, {0xf2a65a}, {0xffdca0}};
    Ink far = {0xc98a6a}, near = {0x2a1216};  // the mountains, from the farthest to the nearest
    Ink mist = {0xffd9a8};
    double sunX = 0.68, sunY = 0.36, sunSize = 0.09;
    Ink sun = {0xfff0c8};
    double horizon = 0.66;  // where the mountains stand
    int ranges = 5;
    bool river = true, pavilion = true, boat = true, branch = true, birds = true;
    bool army = false, gate = false, fire = false;
};

void drawLandscape(Canvas& canvas, const Landscape& scene, Dice& dice);

/// A country seen as on a painted scroll, range above range, for lists that scroll over it.
void drawCountry(Canvas& canvas, const Landscape& scene, Dice& dice);

/// A tower of several roofs whose foot stands at the point.
void drawPavilion(Canvas& canvas, double x, double y, double width, int storeys, Ink dark, Ink light);
