#pragma once

#include "Canvas.h"

/// Draws the thing that a name speaks of (a chest for "银宝箱", a key for "金钥匙"), some 100 units high
/// around the point, in the colours of its quality; false when the name tells of no known thing.
bool drawThing(Canvas& canvas, std::string_view name, int quality, double x, double y, double scale);

void drawIngots(Canvas& canvas, int count, const Inks& metal, double x, double y, double scale);
void drawSoul(Canvas& canvas, double x, double y, double scale);
void drawBanner(Canvas& canvas, std::string_view text, double x, double y, double scale);
void drawHorse(Canvas& canvas, Ink ink, double x, double y, double scale);
