#pragma once

/// How the war stands: leagues, the player's own league, what has happened, and its rules. Nothing while
/// this window is on top.
void openUnionFightInfo();
