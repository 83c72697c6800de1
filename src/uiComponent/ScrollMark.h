#pragma once

#include "runtime/Node.h"

class ScrollContainer;

/// A thin line along the edge of a list that goes on beyond its view: how much is seen, and where.
class ScrollMark : public rt::Node {
public:
    ScrollMark(const ScrollContainer& list, bool horizontal) : list_(list), horizontal_(horizontal) {}

    /// Of the whole content along the list, built or not.
    void setLength(double length);

protected:
    void paint(rt::Painter& painter) override;
    rt::Rect ownBounds() const override;
    bool ownHit(rt::Point) const override { return false; }

private:
    const ScrollContainer& list_;
    bool horizontal_;
    double length_ = 0;
};
