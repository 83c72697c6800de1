#pragma once

#include "Pictures.h"

/// The texture atlases that play over the screens.
void addEffects(std::vector<Picture>& pictures);
void addActivities(std::vector<Picture>& pictures);
/// What fills a whole screen: loading, home, the story of the beginning.
void addScenes(std::vector<Picture>& pictures);
