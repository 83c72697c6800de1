/*
 * Moves a text field into a scroller of its own on the first call and finds that scroller again on
 * later ones. Each call takes the field out, sizes it to its text but to no less than the given
 * height, and puts it back, with dragging on only when the text is higher.
 */
#include "uiComponent/letScroll.h"

#include "uiComponent/ScrollContainer.h"

namespace {

/// Beside the text, for the mark.
constexpr double margin = 12;

// A type of its own, so that a text standing in an ordinary list is not taken for one that already
// has its scroller.
struct TextScroller : ScrollContainer {};

ScrollContainer& scrollerOf(rt::TextField& field) {
    rt::Node& home = *field.parent();
    if (auto* known = dynamic_cast<TextScroller*>(home.parent())) return *known;
    const auto scroller = std::make_shared<TextScroller>();
    home.addAt(scroller, home.indexOf(field));
    scroller->setTween(false, true);
    return *scroller;
}

}  // namespace

void letScroll(rt::TextField& field, double height) {
    // Keeps the field alive between leaving its old parent and being added again.
    const auto kept = field.shared_from_this();
    ScrollContainer& scroller = scrollerOf(field);
    scroller.clear();
    field.setHeight(std::max(height, field.textHeight()));
    scroller.setViewRect({field.x() - margin, field.y(), field.width() + 2 * margin, height});
    scroller.setScrollDirect(false, field.height() > height);
    scroller.addItem(kept, field.x(), field.y());
}
