#pragma once

#include "Pictures.h"

// What the pictures of one family share: the icon in the frame of a slot, the large card, the sheet of
// frames.

constexpr int ICON = 144;
constexpr int CARD_WIDTH = 420, CARD_HEIGHT = 560;

using Motif = std::function<void(Canvas&, Dice&)>;

extern const Inks GOLD_LINE;

/// Light, middle and dark of a quality; 0 is for what has none.
const Inks& coloursOf(int quality);
/// Large characters in the light of a quality.
Lettering largeLettering(int quality);
std::string firstCharacter(std::string_view text);

/// The ground of every card: silk in the colour of the quality, lighter behind the thing shown.
void drawGround(Canvas& c, Dice& dice, int quality);
void drawRim(Canvas& c);
void drawRays(Canvas& c, double x, double y, double reach, int count, Ink ink);
void drawStamp(Canvas& c, std::string_view character, double x, double y, double size, Ink ink);

Picture icon(std::string path, int quality, Motif motif);
/// The large picture of a thing. The screen that shows it writes its name.
Picture card(std::string path, int quality, Motif motif);
/// A sheet of frames; `paint` gets each one as a canvas of its own, with the time from 0 to below 1.
Picture atlas(std::string path, int columns, int rows, int size,
              std::function<void(Canvas&, Dice&, double)> paint);
