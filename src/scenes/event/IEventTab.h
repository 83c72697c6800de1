#pragma once

#include "module/EventData.h"
#include "uiComponent/View.h"

/// A page of the activities. Its origin is the middle of its upper edge, right below the row of icons.
///
/// `page` is its place in the row. It is built with no more than its class, then gets `setData` where its
/// entry says more; after `kill` it is dropped. It is built when it comes near the view, see `makePage`.
class IEventTab : public View {
public:
    using Params = EventData::Params;
    using View::View;

    virtual void setData(const Params&) {}

    /// Whether it is the page that the player has turned to.
    bool isCurrent() const;

protected:
    /// Each time it becomes that page.
    void onCurrent(Action action);

    /// Dresses the page: clips it to its area, lays this picture under it, and fits its drawing, which is
    /// made 636 high. Returns what `fit` does.
    double dress(std::string_view ground);
    /// Puts a drawing of this height, 640 wide, into the page as large as it goes, and returns how much
    /// higher the page is, in the drawing's own measure.
    static double fit(rt::Node& drawing, double height);
    /// Turns a part to its second frame, which is drawn `extra` higher, where the page has that `spare`.
    /// Returns how much of it the part has taken.
    double heighten(std::string_view part, double extra, double spare);
    /// Lets a picture grow around a point of its own: by so much on the tallest screens, less on the others.
    void enlarge(std::string_view part, rt::Point around, double most, double spare);
};
