#include "commonUI/union/RowPanel.h"

#include "uiComponent/arrive.h"

namespace {

constexpr double gap = 3;

/// The look of a chosen row.
void mark(rt::Node& row, bool chosen) { static_cast<View&>(row).frame("body", chosen ? 2 : 1); }

}  // namespace

void RowPanel::open(ScrollContainer& rows, rt::Node& row) {
    const int chosen = rows.getNode().indexOf(row);
    if (chosen == row_) return;
    close(rows);
    row_ = chosen;
    mark(row, true);
    rows.moveItems(row_ + 1, 0, panel_->height() + gap);
    rows.addItem(panel_, row.x(), row.y() + row.height() + gap);
    rows.showItem(*panel_, 0.2);
    arrive(*panel_);
}

void RowPanel::close(ScrollContainer& rows) {
    if (row_ < 0) return;
    panel_->detach();
    mark(*rows.getNode().children()[size_t(row_)], false);
    rows.moveItems(row_ + 1, 0, -panel_->height() - gap);
    row_ = -1;
}

void RowPanel::forget() {
    panel_->detach();
    row_ = -1;
}
