#pragma once

#include "manager/FunctionLaunchManager.h"

// Screens that hero screens lead to; each puts itself here.

/// Experience for `HeroData::selectHero`, a hero.
inline std::function<void()> openChuanGong = FunctionLaunchManager::opensLater;
/// The breakthrough with the souls of `HeroData::selectHero`, a soul.
inline std::function<void()> openHeroBreak = FunctionLaunchManager::opensLater;
/// Chooses the hero who takes the pill `ItemData::useItemId`.
inline std::function<void()> openPillHero = FunctionLaunchManager::opensLater;
