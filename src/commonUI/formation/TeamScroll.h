#pragma once

#include "uiComponent/View.h"

/// A formation as a strip of cards: one's own with the places that are free and the next closed one, or
/// another player's.
///
/// The drawing it stands in gives its view (`_mask`) and the first two places (`item1`, `item2`).
class TeamScroll : public rt::Owner {
public:
    enum Mode { OWN, OTHER };

    explicit TeamScroll(rt::Clip& art, Mode mode = OWN, bool names = false);

    /// One's own formation, from its start.
    void update();
    /// The other player's, where it stands.
    void updateOther();
    void setVisible(bool visible) { cells_->setVisible(visible); }
    ScrollContainer& getContainer() { return *cells_; }
    /// Dims all cells but that of this page.
    void light(int page);
    void clear(bool keepPosition = false);
    void kill();

private:
    class HeroItem;
    HeroItem& addCell(int frame);
    void select(int page, int position) const;

    Mode mode_;
    bool names_;
    rt::Point start_;
    double pitch_;
    std::shared_ptr<ScrollContainer> cells_;
};
