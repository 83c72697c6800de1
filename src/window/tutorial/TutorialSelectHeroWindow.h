#pragma once

struct StarterHeroes;

/// Lets a newcomer choose his first hero.
void openTutorialSelectHeroWindow(const StarterHeroes& heroes);
