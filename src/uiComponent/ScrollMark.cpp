/*
 * Draws a track along one edge of a list's view and a thumb on it, sized and placed by how much of
 * the content is seen and how far the list's node has moved. ownBounds is empty while the content
 * fits, give or take `slack`; otherwise it is the track that paint starts from.
 */
#include "uiComponent/ScrollMark.h"

#include "runtime/Painter.h"
#include "uiComponent/ScrollContainer.h"

namespace {

constexpr double thickness = 4, inset = 6, shortest = 30;
/// What reaches less far beyond the view is a shadow or a margin.
constexpr double slack = 12;
constexpr rt::Color track = rt::Color::rgb(0x8a6a40, 0.2f), thumb = rt::Color::rgb(0xc8882c);

}  // namespace

void ScrollMark::setLength(double length) {
    length_ = length;
    changed();
}

rt::Rect ScrollMark::ownBounds() const {
    const rt::Rect& view = list_.view();
    if (length_ <= (horizontal_ ? view.width : view.height) + slack) return {};
    if (horizontal_) return {view.x + inset, view.bottom() - thickness, view.width - 2 * inset, thickness};
    return {view.right() - thickness, view.y + inset, thickness, view.height - 2 * inset};
}

void ScrollMark::paint(rt::Painter& painter) {
    rt::Rect area = ownBounds();
    painter.fill(area, track);
    const double seen = horizontal_ ? list_.view().width : list_.view().height;
    const double scrolled = -(horizontal_ ? list_.getNode().x() : list_.getNode().y());
    double &from = horizontal_ ? area.x : area.y, &size = horizontal_ ? area.width : area.height;
    // With 200 of 800 seen, a track of 188 gives a thumb of 47; at 300 scrolled it moves half of
    // the remaining 141. The min keeps the thumb inside a track shorter than `shortest`.
    const double whole = std::exchange(size, std::min(size, std::max(shortest, size * seen / length_)));
    from += (whole - size) * std::clamp(scrolled / (length_ - seen), 0.0, 1.0);
    painter.fill(area, thumb);
}
