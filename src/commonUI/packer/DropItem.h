#pragma once

#include "uiComponent/View.h"

/// A cell that shows one thing won, and how many of it.
class DropItem : public View {
public:
    DropItem(int id, int count, double delay = 0);
};
