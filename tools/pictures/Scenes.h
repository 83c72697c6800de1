#pragma once

#include "Pictures.h"

/// The texture atlases that play over the screens.
void addEffects(std::vector<Picture>& pictures);
void addActivities(std::vector<Picture>& pictures, const std::filesystem::path& figures);
/// What fills a whole screen: loading, home, the grounds of pages.
void addScenes(std::vector<Picture>& pictures);
/// The story of the beginning, and those of whom it tells.
void addOpening(std::vector<Picture>& pictures, const std::filesystem::path& figures);
