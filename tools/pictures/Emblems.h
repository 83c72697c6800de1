#pragma once

#include "Pictures.h"

/// The icons of skills, strategies and activity pages, from `emblems.svg` in the folder.
void addEmblems(std::vector<Picture>& pictures, const std::filesystem::path& figures);
