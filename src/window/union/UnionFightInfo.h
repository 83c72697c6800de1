#pragma once

#include "net/league_war.h"

/// How the war stands: leagues, the player's own league, what has happened, and its rules.
void openUnionFightInfo();
/// An answer of the server; the window comes up for it if it is not on top.
void showWarScores(const protocol::SseLeagueWarScoreList& reply);
void showWarLog(const std::vector<std::string>& lines);
