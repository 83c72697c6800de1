#pragma once

/// Registers the screens behind the boss ladder, the rank fight and the prestige shop.
void connectLadder();
