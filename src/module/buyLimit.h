#pragma once

#include "net/items.h"

/// How many of a shop's entry may be bought; 0 is no limit.
inline int buyLimit(const protocol::ShopItemData& entry) {
    const int daily = entry.countDailyp, total = entry.countTotalp;
    return total ? std::min(total, daily) : daily;
}
