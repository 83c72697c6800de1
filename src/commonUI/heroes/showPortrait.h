#pragma once

#include "module/vo/HeroVo.h"
#include "uiComponent/View.h"

/// Shows a hero's icon in the frame of his quality, with its seal where the portrait has one.
void showPortrait(View& view, std::string_view path, const HeroVo& hero);
/// Shows him on a `hero_stage`: large portrait, name, breakthroughs, quality and level.
void showOnStage(View& view, std::string_view path, const HeroVo& hero);
/// For his name on lacquer; a god general's is golden.
void colorName(rt::TextField& name, const HeroVo& hero);
/// Lights one of five stars for each breakthrough; beyond five, one with their number.
void showStars(View& view, std::string_view path, int breaks);
/// Names his destinies as they stand now, in a block with a frame for two, four and six rows.
void showDestinies(View& view, std::string_view path, HeroVo& hero);
