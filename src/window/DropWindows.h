#pragma once

#include "net/core.h"

/// Shows what a visit brought; all but bag items and skill chips comes in the reward window.
void showDropItem(int id, int count = 1);
/// Shows the training pills that rank points were exchanged for, and offers the same exchange again.
void showExchange(int count);
/// Shows what a battle brought. Horses have a window of their own.
void showMultiDropWindow(const std::vector<int>& ids, const std::vector<int>& counts);
/// Lists what a gift holds, under a line of text and a title.
void openGiftBagInfoWindow(const std::vector<protocol::InventoryData>& entries, std::string_view words,
                           std::string_view title);
