/*
 * Lines up chapter tabs in a borrowed scroll list, which must outlive the strip, and brings a
 * chosen one into view. Selecting goes through the tab's selectHandler(); its chosen look is set
 * separately by mark().
 */
#include "commonUI/task/ChapterStrip.h"

ChapterStrip::ChapterStrip(ScrollContainer& list, const ScrollContainer::Grid& grid)
    : list_(list), grid_(grid) {
    list_.setScrollDirect(true, false);
    list_.setTween(true, false);
}

void ChapterStrip::add(TaskChainItem::Chain chain) {
    // The place follows from the tabs already present, so the first stands at the start.
    list_.addItem(std::make_shared<TaskChainItem>(std::move(chain)),
                  grid_.start.x + grid_.offset.x * list_.getNode().childCount(), grid_.start.y);
}

TaskChainItem& ChapterStrip::tab(int index) const {
    return static_cast<TaskChainItem&>(*list_.getNode().children()[size_t(index)]);
}

void ChapterStrip::turnTo(int index) {
    // The leftmost position allowed. A view of 400 over tabs of 1000 gives -600: with an offset of
    // 120, index 3 scrolls to -240 and index 9 stops at -600. Tabs narrower than the view give 0,
    // which keeps the bounds of the clamp in order.
    const double end = std::min(0.0, list_.view().width - list_.getNode().bounds().width);
    list_.setPosition(std::clamp(-grid_.offset.x * std::max(0, index - 1), end, 0.0), 0);
    tab(index).selectHandler();
}

void ChapterStrip::glideTo(int index) {
    list_.showItem(tab(index));
    tab(index).selectHandler();
}

void ChapterStrip::mark(int index) {
    for (int i = 0; i < list_.getNode().childCount(); i++) tab(i).buttonState(i == index);
}
