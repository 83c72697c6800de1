#pragma once

/// Opens the window in which the player founds a league.
void openUnionCreate();
