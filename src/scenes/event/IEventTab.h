#pragma once

#include "module/EventData.h"
#include "uiComponent/View.h"

/// A page of the activities. Its origin is the middle of its upper edge, right below the row of icons.
///
/// `page` is its place in the row. It is built with no more than its class, then gets `setData` where its
/// entry says more; after `kill` it is dropped.
class IEventTab : public View {
public:
    using Params = EventData::Params;
    using View::View;

    virtual void setData(const Params&) {}

    /// Whether it is the page that the player has turned to.
    bool isCurrent() const;

protected:
    /// Dresses the page: clips it to its area, lays this picture under it, and fits its drawing, which is
    /// made 636 high. Returns what `fit` does.
    double dress(std::string_view ground);
    /// Puts a drawing of this height, 640 wide, into the page as large as it goes, and returns how much
    /// higher the page is, in the drawing's own measure.
    static double fit(rt::Node& drawing, double height);
};
