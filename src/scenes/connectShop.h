#pragma once

/// Ties market, bag, recharging and gifts to what leads there.
void connectShop();
