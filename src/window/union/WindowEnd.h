#pragma once

#include "net/league_war.h"

/// The siege is over: how the leagues stand, and how many chests each has won.
void openWindowEnd(const std::vector<protocol::LeagueScoreInfo>& leagues);
