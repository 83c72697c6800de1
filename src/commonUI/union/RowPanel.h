#pragma once

#include "uiComponent/View.h"

/// Buttons that open below the chosen row of a list and part its rows. All rows must have been built.
class RowPanel : public View {
public:
    using View::View;

    /// Nothing for the row that is open already.
    void openBelow(ScrollContainer& rows, View& row);

private:
    void close(ScrollContainer& rows);

    std::weak_ptr<View> row_;
};
