#pragma once

#include "uiComponent/ScrollContainer.h"

/// Puts a row below the last one of a list, however high that is; the first one at the top of the view.
inline void appendRow(ScrollContainer& list, std::shared_ptr<rt::Node> row, double gap) {
    const auto& rows = list.getNode().children();
    const double y = rows.empty() ? list.view().y : rows.back()->y() + rows.back()->height() + gap;
    list.addItem(std::move(row), list.view().x, y);
}
