#pragma once

#include "Pictures.h"

/// The grounds of the fights: one for each chapter, the world bosses' and the common one.
void addBattlefields(std::vector<Picture>& pictures, const std::filesystem::path& figures);
