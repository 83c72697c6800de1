/*
 * Moves one shared panel between rows, shifting the rows that follow to make and close its gap.
 */
#include "commonUI/union/RowPanel.h"

#include "uiComponent/arrive.h"

namespace {

constexpr double gap = 3;
enum Look { PLAIN = 1, CHOSEN };

}  // namespace

void RowPanel::openBelow(ScrollContainer& rows, View& row) {
    if (row_.lock().get() == &row) return;
    // The old gap must be closed before row.y() is read below, or the panel would land too low.
    close(rows);
    row_ = std::static_pointer_cast<View>(row.shared_from_this());
    row.frame("body", CHOSEN);
    rows.moveItems(rows.getNode().indexOf(row) + 1, 0, height() + gap);
    rows.addItem(shared_from_this(), row.x(), row.y() + row.height() + gap);
    rows.showItem(*this, 0.2);
    arrive(*this);
}

void RowPanel::close(ScrollContainer& rows) {
    // A list that is filled anew drops the panel with its rows.
    if (!parent()) return;
    // Detached first, so the panel is not among the items moved back.
    detach();
    const auto row = row_.lock();
    row->frame("body", PLAIN);
    rows.moveItems(rows.getNode().indexOf(*row) + 1, 0, -height() - gap);
}
