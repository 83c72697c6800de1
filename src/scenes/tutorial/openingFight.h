#pragma once

#include "module/Fight.h"

/// The first heroes that a newcomer may choose from: A, B and C, as the edition has them.
struct StarterHeroes {
    int a, b, c;
    static StarterHeroes ofEdition();
};

/// The fight at the gate with which the game begins: from its middle, with words, and won.
Fight openingFight(const StarterHeroes& heroes);
