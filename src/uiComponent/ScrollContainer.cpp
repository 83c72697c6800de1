/*
 * Scrolls by moving one content node behind a mask; in a plain list its position is 0 at the
 * beginning and negative further on. A press stops the running tween, moves shift the content once
 * they pass a threshold, and the release settles it: back into its bounds, onto a page, onto a
 * centred item, or gliding on. Long lists are built in portions, with more added when settling or
 * gliding passes the far end. Limits, page count and scroll mark all rest on `contentSize_`, so
 * `measure` has to follow when items are added, moved or removed.
 */
#include "uiComponent/ScrollContainer.h"

#include "manager/ScenesManager.h"
#include "manager/TutorialManager.h"
#include "manager/UIManager.h"
#include "manager/ViewManager.h"
#include "runtime/Looks.h"
#include "runtime/Stage.h"
#include "runtime/Tween.h"
#include "uiComponent/ScrollMark.h"

namespace {

/// A finger that moves further than this drags.
constexpr int MoveOffset = 15;
/// A last step longer than this turns the page, however short the drag was.
constexpr int flick = 5;
constexpr double settleTime = 0.4, pageTime = 0.3;

// Halves go up: 2.5 gives 3, and -2.5 gives -2.
int nearest(double value) { return int(std::floor(value + 0.5)); }

}  // namespace

ScrollContainer::ScrollContainer() : content_(std::make_shared<rt::Node>()) {
    add(content_);
    onTouch(rt::Touch::PRESS, *this, [this](rt::Touch& touch) { press(inOwnUnits(touch.position)); });
}

void ScrollContainer::setViewRect(const rt::Rect& view) {
    view_ = view;
    setHitArea(view);
    setMask(view);
    showSigns();
}

void ScrollContainer::setViewRectByAsset(rt::Node& drawn) {
    setViewRect(drawn.boundsIn(*this));
    drawn.setVisible(false);
}

void ScrollContainer::setScrollDirect(bool horizontal, bool vertical) {
    x_.scrolls = horizontal, y_.scrolls = vertical;
}

void ScrollContainer::setTween(bool horizontal, bool vertical) {
    x_.glides = horizontal, y_.glides = vertical;
}

void ScrollContainer::usePageCenter(std::function<void(int)> settled) { centered_ = std::move(settled); }

// ---- Content ----

void ScrollContainer::addItem(std::shared_ptr<rt::Node> item, double x, double y) {
    item->setPosition({x, y});
    // Centring uses one size for all items, that of the last one added, so `usePageCenter` must be
    // called before the items come.
    if (centered_) itemSize_ = {item->width(), item->height()};
    content_->add(std::move(item));
    measure();
}

void ScrollContainer::dynamicBuild(size_t count, std::function<std::shared_ptr<rt::Node>(size_t)> make,
                                   const Grid& grid) {
    count_ = count, make_ = std::move(make), grid_ = grid;
    // A tall view holds more than the usual first rows.
    const bool lined = y_.scrolls && !grid_.stacked && grid_.offset.y > 0;
    const int seen = lined ? (int(view_.height / grid_.offset.y) + 1) * grid_.perLine : 0;
    build(std::max(grid_.first, seen));
}

void ScrollContainer::buildItems() { build(grid_.more); }

void ScrollContainer::build(int atMost) {
    // The number of children is also the next index, so a later call goes on where the last one
    // stopped. Items added by hand count too.
    for (int built = 0; built < atMost && make_ && size_t(content_->childCount()) < count_; ++built) {
        const int index = content_->childCount();
        const int column = index % grid_.perLine, line = index / grid_.perLine;
        double y = grid_.start.y + grid_.offset.y * line;
        if (grid_.stacked && index) {
            const rt::Rect above = content_->children().back()->boundsIn(*content_);
            y = above.y + above.height + grid_.offset.y;
        }
        addItem(make_(size_t(index)), grid_.start.x + grid_.offset.x * column, y);
    }
}

void ScrollContainer::moveItems(int first, double dx, double dy) {
    for (int i = std::max(0, first); i < content_->childCount(); ++i) {
        rt::Node& item = *content_->children()[size_t(i)];
        item.setPosition(item.position() + rt::Point{dx, dy});
    }
    measure();
}

void ScrollContainer::killItems() {
    // A copy, so that `kill` may take items out of the content during the loop.
    const auto items = content_->children();
    for (const auto& item : items)
        if (auto* view = dynamic_cast<View*>(item.get())) view->kill();
}

void ScrollContainer::clear(bool keepPosition) {
    make_ = {};
    // No page has this number, so the next settled page is told even if it is the same as before.
    toldPage_ = -1;
    bound_.reset();
    rt::stopTweens(*content_);
    content_->removeAll();
    if (!keepPosition) content_->setPosition({});
    measure();
}

// Keeps the items but drops their builder: the list grows no further until `dynamicBuild` is
// called again.
void ScrollContainer::reset() {
    make_ = {};
    bound_.reset();
    rt::stopTweens(*content_);
    content_->setPosition({});
}

rt::Node* ScrollContainer::getItemByPage(int page) const {
    for (const auto& item : content_->children())
        if (const auto* view = dynamic_cast<View*>(item.get()); view && view->page == page) return item.get();
    return nullptr;
}

void ScrollContainer::measure() {
    const rt::Rect& all = content_->bounds();
    contentSize_ = {all.width, all.height};
    showSigns();
}

void ScrollContainer::sayWhenEmpty(std::string_view words, std::string_view drawing) {
    if (emptyNote_) std::exchange(emptyNote_, {})->detach();
    if (words.empty()) return;
    emptyNote_ = std::make_shared<rt::Clip>(drawing);
    rt::TextField& field = emptyNote_->child<rt::TextField>("tf");
    field.setText(words);
    // A long note takes a second line.
    const double more = std::max(0.0, field.textHeight() - field.height());
    field.setHeight(field.height() + more);
    if (rt::Node* band = emptyNote_->find("band")) band->setHeight(band->height() + more);
    add(emptyNote_);
    showSigns();
}

void ScrollContainer::showSigns() {
    const int built = content_->childCount();
    if (emptyNote_) {
        const rt::Rect note = emptyNote_->bounds();
        emptyNote_->setVisible(built == 0);
        // The note is only ever made smaller, to fit the view both ways. It then stands a little
        // above the middle, with 0.4 of the spare height over it.
        emptyNote_->setScale(std::min({1.0, view_.width / note.width, view_.height / note.height}));
        emptyNote_->setPosition({view_.x + (view_.width - emptyNote_->width()) / 2,
                                 view_.y + (view_.height - emptyNote_->height()) * 0.4});
    }
    // Only a plain list with exactly one scrolling axis gets a mark, and not before its first
    // item. Once made, the mark stays when the list is emptied.
    if (paged_ || centered_ || x_.scrolls == y_.scrolls || (!mark_ && !built)) return;
    if (!mark_) add(mark_ = std::make_shared<ScrollMark>(*this, x_.scrolls));
    // Guesses the full length from what is built: 20 of 60 items with a length of 1000 count as
    // 3000. Thus the mark does not jump with each new portion.
    const double toCome = make_ && built ? double(count_) / built : 1;
    mark_->setLength((x_.scrolls ? contentSize_.width : contentSize_.height) * std::max(1.0, toCome));
}

// ---- The finger ----

/// By the scale alone: a list on a page moves with the page while the finger is down.
rt::Point ScrollContainer::inOwnUnits(rt::Point onStage) const {
    // The offset may be left out because only differences between these points are used. At a
    // scale of 2, stage x 200 becomes 100.
    const rt::Matrix toScreen = toStage();
    return rt::Matrix::scaling(toScreen.a, toScreen.d).inverted() * onStage;
}

void ScrollContainer::press(rt::Point p) {
    // A second finger changes nothing while the first is down.
    if (TutorialManager::gi().tutorialMode || pressed_) return;
    pressed_ = true;
    // What the finger has met stays below it.
    rt::stopTweens(*content_);
    x_.last = x_.start = int(p.x), y_.last = y_.start = int(p.y);
    x_.step = y_.step = 0;
    onTouch(rt::Touch::MOVE, *this, [this](rt::Touch& touch) { move(inOwnUnits(touch.position)); });
    onTouch(rt::Touch::LEAVE, *this, [this] { release(); });
    rt::Stage::gi().onTouch(rt::Touch::RELEASE, *this, [this] { release(); }, rt::Touch::capture);
}

void ScrollContainer::move(rt::Point p) {
    x_.step = int(p.x) - x_.last, y_.step = int(p.y) - y_.last;
    x_.last = int(p.x), y_.last = int(p.y);
    // If both axes scroll, the finger drags along x only.
    const Axis& along = x_.scrolls ? x_ : y_;
    if (!along.scrolls) return;
    if (!dragging_) {
        travel_ = along.last - along.start;
        // A travel of 15 may still be a tap; 16 starts the drag.
        if (std::abs(travel_) <= MoveOffset) return;
        dragging_ = true;
        rt::stopTweens(*content_);
        bound_.reset();
        UIManager::gi().beginDrag();
        content_->setTouchable(true, false);
    }
    // Moves by the last step, not by the whole travel, so the content does not jump when the
    // threshold is passed.
    setAlong(x_.scrolls, position(x_.scrolls) + along.step);
    travel_ += along.step;
}

void ScrollContainer::release() {
    endPress();
    // A goal is still set here only if the finger did not drag, since `move` drops it; the
    // interrupted way is then finished.
    if (bound_)
        setPosition(bound_->x, bound_->y, settleTime);
    else
        settle();
    // Cleared only after settling, because `turn` reads it to choose the page.
    travel_ = 0;
}

void ScrollContainer::endPress() {
    pressed_ = dragging_ = false;
    content_->setTouchable(true);
    offTouch(rt::Touch::MOVE, *this);
    offTouch(rt::Touch::LEAVE, *this);
    rt::Stage::gi().offTouch(rt::Touch::RELEASE, *this, rt::Touch::capture);
}

// Ends a press without any tween: the content is put at once on its page, its centred item or the
// nearest place within bounds, and an unfinished goal is dropped.
void ScrollContainer::left() {
    if (!pressed_) return;
    endPress();
    travel_ = 0;
    bound_.reset();
    rt::Point rest = content_->position();
    if (x_.scrolls)
        rest.x = paged_      ? -page_ * view_.width
                 : centered_ ? centerOf(page_)
                             : std::clamp(rest.x, restingPlace(true), 0.0);
    if (y_.scrolls) rest.y = std::clamp(rest.y, restingPlace(false), 0.0);
    content_->setPosition(rest);
}

// ---- Settling ----

double ScrollContainer::position(bool horizontal) const { return horizontal ? content_->x() : content_->y(); }

void ScrollContainer::setAlong(bool horizontal, double to) {
    if (horizontal)
        content_->setX(to);
    else
        content_->setY(to);
}

// The position at which the content's end meets the view's end: a view of 300 over a content of
// 1000 gives -700. A content of 200 gives 100, which `restingPlace` turns into 0.
double ScrollContainer::farEnd(bool horizontal) const {
    return horizontal ? view_.width - contentSize_.width : view_.height - contentSize_.height;
}

double ScrollContainer::restingPlace(bool horizontal) const { return std::min(0.0, farEnd(horizontal)); }

void ScrollContainer::checkPosition() {
    // The finger's release will do it.
    if (pressed_) return;
    // Without a last step, `turn` sees no flick and `glide` has nothing to carry on.
    x_.step = y_.step = 0;
    settle();
}

void ScrollContainer::settle() {
    measure();
    if (x_.scrolls) settle(true);
    if (y_.scrolls) settle(false);
}

void ScrollContainer::settle(bool horizontal) {
    if (horizontal && paged_) return settlePage();
    if (horizontal && centered_) return settleCenter();
    const double now = position(horizontal);
    const auto goTo = [&](double to) {
        rt::Tween going = tween(*content_, settleTime);
        horizontal ? going.x(to) : going.y(to);
    };
    if (now > 0) return goTo(0);
    // A content shorter than the view has its far end above 0, so it counts as past the end even
    // at rest. At 0 a vertical one is left alone, while a horizontal one builds more items.
    if (now < farEnd(horizontal) && (horizontal || now != 0)) {
        buildItems();
        return goTo(restingPlace(horizontal));
    }
    // This tween has no target; it serves as a clock that calls `glide` for 0.4 s.
    if ((horizontal ? x_ : y_).glides)
        tween(*content_, settleTime).eachStep([this, horizontal] { glide(horizontal); });
}

void ScrollContainer::glide(bool horizontal) {
    int& step = (horizontal ? x_ : y_).step;
    const double now = position(horizontal);
    // Gliding ends at either edge, or when the step has worn down to 1.
    if (std::abs(step) <= 1 || now >= 0 || now <= farEnd(horizontal)) return;
    // A fast flick is cut down first: a step of 50 becomes 25, moves the content by 25 and leaves
    // 24 for the next call.
    if (std::abs(step) > 30) step /= 2;
    double to = std::min(0.0, now + step);
    if (to < farEnd(horizontal)) {
        buildItems();
        to = farEnd(horizontal);
    }
    setAlong(horizontal, to);
    step += step > 0 ? -1 : 1;
}

void ScrollContainer::setPosition(double x, double y, double seconds) {
    if (seconds <= 0) return content_->setPosition({x, y});
    const rt::Point to{x, y};
    bound_ = to;
    tween(*content_, seconds).x(x).y(y).done([this, to] {
        // A newer goal may have been set since; the end of this tween must not wipe it out.
        if (bound_ == to) bound_.reset();
    });
}

// ---- Pages ----

int ScrollContainer::lastPage(double pageWidth) const {
    // A content of 950 with pages of 300 gives 3 pages, so the last is 2. An empty content still
    // has page 0.
    return std::max(0, nearest(contentSize_.width / pageWidth) - 1);
}

// Turns one page at most, by a long drag or by a quick last step. With a threshold of 150, a
// travel of -160 goes to the next page, and so does a travel of -40 whose last step was -8.
// Positive values go back.
void ScrollContainer::turn(double pageWidth, double threshold) {
    const int last = lastPage(pageWidth);
    // The content may have become shorter since the page was chosen.
    page_ = std::clamp(page_, 0, last);
    if ((travel_ > 0 && travel_ >= threshold) || x_.step > flick)
        page_ = std::max(0, page_ - 1);
    else if ((travel_ <= 0 && travel_ <= -threshold) || x_.step < -flick)
        page_ = std::min(last, page_ + 1);
}

void ScrollContainer::settlePage() {
    if (view_.width <= 0) return;
    turn(view_.width, view_.width / 2);
    tween(*content_, pageTime).x(-page_ * view_.width).done([this] { pageSettled(); });
}

void ScrollContainer::gotoPage(int page) {
    // `pageSettled` divides by this width.
    if (view_.width <= 0) return;
    page_ = std::clamp(page, 0, lastPage(view_.width));
    // A tween still running would carry the content away from the page again.
    rt::stopTweens(*content_);
    content_->setX(-page_ * view_.width);
    pageSettled();
}

void ScrollContainer::pageSettled() {
    // Read back from where the content stands: x -600 with a view 300 wide is page 2.
    page_ = std::abs(nearest(content_->x() / view_.width));
    // A drag that springs back to the same page tells nobody.
    if (page_ == toldPage_) return;
    // Noted before anyone is told, so a listener that goes to this same page does not start the
    // round again.
    toldPage_ = page_;
    if (const auto strip = strip_.lock()) strip->mark(page_);
    if (turned_) return turned_(page_);
    Scene* scene = ScenesManager::gi().getCurrentScene();
    // The page goes to `ViewManager` if there is no scene or the scene answers false.
    if (!scene || !scene->pageTurned(page_)) ViewManager::gi().setPage(page_);
}

void ScrollContainer::mark(int page) {
    rt::Node* chosen = nullptr;
    for (const auto& item : content_->children()) {
        item->setColorMatrix({});
        item->setGlow({});
        item->setShadow({});
        if (const auto* view = dynamic_cast<View*>(item.get()); view && view->page == page)
            chosen = item.get();
    }
    // If no item has this page, the others have still lost their effects, but nothing scrolls.
    if (!chosen) return;
    showItem(*chosen);
    chosen->add(UIManager::gi().selectMc);
}

void ScrollContainer::settleCenter() {
    if (itemSize_.width <= 0) return;
    // A quarter of an item's width is enough here, where pages need half the view: 50 for items
    // 200 wide.
    turn(itemSize_.width, itemSize_.width / 4);
    tween(*content_, pageTime).x(centerOf(page_)).done([this] { centered_(page_); });
}

void ScrollContainer::gotoCenterPage(int index, double seconds) {
    if (itemSize_.width <= 0) return;
    page_ = std::clamp(index, 0, lastPage(itemSize_.width));
    setPosition(centerOf(page_), content_->y(), seconds);
    // Its page brings it there after a tap.
    bound_.reset();
    // Told at once, even if the content is still on its way.
    centered_(page_);
}

// Counts on items standing side by side from 0. For items 200 wide in a view of 600, index 2 gives
// -(400 + 100 - 300) = -200; index 0 gives 200, since the first item must move right to reach the
// middle.
int ScrollContainer::centerOf(int index) const {
    return int(-(index * itemSize_.width + itemSize_.width / 2 - view_.width / 2));
}

void ScrollContainer::showEnd() {
    if (x_.scrolls) content_->setX(restingPlace(true));
    if (y_.scrolls) content_->setY(restingPlace(false));
}

void ScrollContainer::showItem(const rt::Node& item, double seconds) {
    // The sums below hold only for a direct child, whose position is in the content's own units.
    if (item.parent() != content_.get()) return;
    // How far the item must move to lie between the view's edges; its beginning counts if it is too long.
    const auto way = [](double from, double length, double start, double end) {
        if (from < start || length >= end - start) return std::trunc(start - from);
        return std::trunc(std::min(0.0, end - length - from));
    };
    const rt::Point at = content_->position() + item.position();
    rt::Point to = content_->position();
    if (x_.scrolls) to.x += way(at.x, item.width(), view_.x, view_.right());
    if (y_.scrolls) to.y += way(at.y, item.height(), view_.y, view_.bottom());
    // An item already in sight starts no tween and sets no goal.
    if (to != content_->position()) setPosition(to.x, to.y, seconds);
}
