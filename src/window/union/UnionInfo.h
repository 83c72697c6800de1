#pragma once

#include "net/league.h"

/// Shows a league and its members.
void openUnionInfoWindow(const protocol::LeagueDetailInfo& league);
