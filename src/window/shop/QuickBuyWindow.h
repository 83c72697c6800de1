#pragma once

#include "net/items.h"

/// Offers one item that runs short: to use it when there is enough, or to buy it.
///
/// `kind` says what it is needed for: 0 itself, 1 energy, 2 tokens.
void openQuickBuyWindow(const protocol::ShopItemData& entry, int kind = 0, int need = 1);
/// Offers several items of which one will do.
void openQuickBuyItemWindow(const std::vector<protocol::ShopItemData>& entries);
