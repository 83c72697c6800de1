#pragma once

#include "Pictures.h"

/// The banners of the limited events: a title, and the heroes or the gold that it promises.
void addAdverts(std::vector<Picture>& pictures, const std::filesystem::path& figures);
