#pragma once

#include "Pictures.h"

/// Among the sources: where the heads of the world bosses are drawn.
constexpr std::string_view BOSS_DRAWINGS = "clips/bosses.svg";

/// The icon and the card of every hero, as a bust of the parts that `looks.tsv` in the folder chooses.
void addHeroes(std::vector<Picture>& pictures, const std::filesystem::path& figures);

/// Draws the bust of the hero with this id, with his face at the point.
using DrawBust = std::function<void(Canvas&, int hero, double x, double y, double scale)>;
DrawBust bustsIn(const std::filesystem::path& figures);
