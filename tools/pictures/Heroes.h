#pragma once

#include "Pictures.h"

/// The icon and the card of every hero, as a bust of the parts that `looks.tsv` in the folder chooses.
void addHeroes(std::vector<Picture>& pictures, const std::filesystem::path& figures);
