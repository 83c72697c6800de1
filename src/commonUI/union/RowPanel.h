#pragma once

#include "uiComponent/View.h"

/// A panel that opens below the chosen row of a list and parts its rows. All rows must have been built.
class RowPanel {
public:
    explicit RowPanel(std::shared_ptr<View> panel) : panel_(std::move(panel)) {}

    void open(ScrollContainer& rows, rt::Node& row);
    /// The list is being filled anew.
    void forget();

private:
    void close(ScrollContainer& rows);

    std::shared_ptr<View> panel_;
    /// The row above it, or -1.
    int row_ = -1;
};
