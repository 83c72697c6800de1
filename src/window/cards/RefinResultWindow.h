#pragma once

#include "net/core.h"

/// Shows the step that a card has just reached, and what it brings.
void openRefinResultWindow(const protocol::CardData& card);
