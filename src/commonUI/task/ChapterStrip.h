#pragma once

#include "uiComponent/View.h"

/// One chapter in the strip: open, chosen or still closed.
class TaskChainItem : public View {
public:
    TaskChainItem();
    void setData(std::string_view title, bool unlocked);
    void choose(bool on);

private:
    bool unlocked_ = false;
};

/// The chapters along the top of the campaign screen; the channel that is shown fills it.
class ChapterStrip {
public:
    struct Chapter {
        std::string title;
        bool unlocked = true;
    };
    /// Hears which chapter the player has chosen.
    using Chosen = std::function<void(int)>;

    ChapterStrip(ScrollContainer& list, const ScrollContainer::Grid& grid);

    void setData(const std::vector<Chapter>& chapters, Chosen chosen);
    void clear() { setData({}, {}); }
    /// As if the player had tapped it; a closed one only says so.
    void select(int index);
    /// Shows it chosen.
    void mark(int index);
    /// Brings it in view, with the one before it.
    void scrollTo(int index);

private:
    TaskChainItem& tab(size_t index) const;

    ScrollContainer& list_;
    ScrollContainer::Grid grid_;
    std::vector<Chapter> chapters_;
    Chosen chosen_;
};
