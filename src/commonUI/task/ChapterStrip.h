#pragma once

#include "commonUI/task/TaskChainItem.h"

/// The tabs along the top of the campaign screen; the channel that is shown fills it.
class ChapterStrip {
public:
    ChapterStrip(ScrollContainer& list, const ScrollContainer::Grid& grid);

    template <class Chains>
    void setData(const Chains& chains) {
        clear();
        for (const auto& chain : chains) add(chain);
    }
    void clear() { list_.clear(); }
    /// Brings a tab in view, with the one before it, and selects it as if the player had tapped it.
    void turnTo(int index);
    /// The same, but glides just so far that it can be seen.
    void glideTo(int index);
    /// Shows it chosen.
    void mark(int index);

private:
    void add(TaskChainItem::Chain chain);
    TaskChainItem& tab(int index) const;

    ScrollContainer& list_;
    ScrollContainer::Grid grid_;
};
