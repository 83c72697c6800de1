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

    /// The tab on show, from 0, where the page has any.
    virtual size_t chosen() const { return 0; }
    virtual void choose(size_t) {}

    /// Whether it is the page that the player has turned to.
    bool isCurrent() const;

protected:
    /// Each time it becomes that page.
    void onCurrent(Action action);

    /// Dresses the page: clips it to its area, lays a picture under it as the child `ground`, and puts its
    /// drawing, 640 by 636, into it as large as it goes. Returns how much higher the page is, in the
    /// drawing's own measure.
    double dress(std::string_view picture, std::string_view ground = "bg");
    /// Turns a part to its second frame, which is drawn `extra` higher, where the page has that `spare`.
    /// Returns how much of it the part has taken.
    double heighten(std::string_view part, double extra, double spare);
    /// Lets a picture grow around a point of its own: by so much on the tallest screens, less on the others.
    void enlarge(std::string_view part, rt::Point around, double most, double spare);
    /// Fits a picture that stands on its origin into the room above it; in too little room it is left out.
    void raise(std::string_view part, double room);
};
