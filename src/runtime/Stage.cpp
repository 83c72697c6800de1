/*
 * Brings pointer, keys and text to the nodes, and decides when a new picture may replace the
 * present one. A pointer call finds the node hit, collects it and its parents as a path, updates
 * who is hovered, and sends the event along that path. Quick taps on one spot form a series, whose
 * later taps reach only nodes that knew the first. For drawing, `ready` paints ahead within the
 * painter's limits, and `draw` then paints for show and notes the version shown.
 */
#include "runtime/Stage.h"

#include "runtime/Clock.h"
#include "runtime/Painter.h"
#include "runtime/SafetyNet.h"

namespace rt {
namespace {

/// In frames; even the slowest machine needs fewer. Without an end, one part that is never done would stop
/// the game.
constexpr int LONGEST_KEPT = 400;

}  // namespace

Stage::Stage() { stage_ = this, name = "stage"; }

Stage& Stage::gi() {
    // Never destroyed: whatever outlives the program's end may still ask for it.
    static auto* stage = new std::shared_ptr<Stage>(new Stage);
    return **stage;
}

void Stage::resize(Size size) {
    // An equal size causes neither a redraw nor a RESIZE.
    if (size == size_) return;
    size_ = size;
    changed();
    tell(RESIZE);
}

Node& Stage::nodeAt(Point p) {
    Node* found = area().contains(p) ? hit(p) : nullptr;
    return found ? *found : *this;
}

Stage::Path Stage::pathAt(Point p) {
    Path path;
    // From the innermost node up to the root. The shared pointers keep the nodes alive even if a
    // listener removes them.
    for (Node* node = &nodeAt(p); node; node = node->parent()) path.push_back(node->shared_from_this());
    if (series_.later)
        std::erase_if(path, [&](const auto& node) { return !std::ranges::count(series_.told, node.get()); });
    return path;
}

Stage::Path Stage::pathBelowOverlay(Point p) {
    if (!overlay_) return pathAt(p);
    // Hidden just for the search, so that the nodes beneath it can be found.
    overlay_->setVisible(false);
    Path path = pathAt(p);
    overlay_->setVisible(true);
    return path;
}

void Stage::send(std::string_view kind, const Path& path, Point p) {
    // Needs a path with at least one node.
    Touch touch{path.front().get(), p, series_.later};
    const std::string captured = Touch::typeOf(kind, Touch::capture);
    // Outermost first under the capture name, then innermost first under the plain one. For
    // button, panel, stage the order is stage, panel, button, button, panel, stage; a listener
    // that stops the touch ends both rounds.
    for (size_t i = path.size(); i-- > 0 && !touch.stopped;) path[i]->tell(captured, &touch);
    for (size_t i = 0; i < path.size() && !touch.stopped; ++i) path[i]->tell(kind, &touch);
}

void Stage::hover(const Path& path, Point p) {
    const auto before = std::move(hovered_);
    // Replaced before anyone is told, so that listeners already meet the new state. Going from a,
    // stage to b, stage tells a of LEAVE and b of ENTER, and the stage of neither.
    hovered_.assign(path.begin(), path.end());
    for (const auto& weak : before) {
        const auto node = weak.lock();
        if (!node || std::ranges::find(path, node) != path.end()) continue;
        Touch touch{node.get(), p};
        node->tell(Touch::LEAVE, &touch);
    }
    for (const auto& node : path) {
        if (std::ranges::any_of(before, [&](const auto& weak) { return weak.lock() == node; })) continue;
        Touch touch{node.get(), p};
        node->tell(Touch::ENTER, &touch);
    }
}

bool Stage::nearSeries(Point p) const {
    // As far as a finger strays, in parts of the screen's width.
    return std::hypot(p.x - series_.at.x, p.y - series_.at.y) < size_.width / 16;
}

double Stage::tapTime() const { return overlay_ ? overlaidAt_ : Clock::gi().now(); }

void Stage::setOverlay(Node& node, bool up) {
    // Another one may have taken its place.
    if (!up && overlay_ != &node) return;
    // Must be taken before the overlay changes, as `tapTime` depends on it. Up from 10 to 13
    // seconds, an overlay moves a first tap's end from 9.8 to 12.8, so a press at 13.1 still comes
    // 0.3 seconds after it.
    const double now = Clock::gi().now(), stoodStill = now - tapTime();
    series_.firstEnded += stoodStill;
    series_.lastEnded += stoodStill;
    overlay_ = up ? &node : nullptr;
    overlaidAt_ = now;
}

void Stage::press(Point p) {
    constexpr double quick = 0.5;
    // Measured from the end of the first tap, not the latest: if that was at 10.0, a press at 10.4
    // belongs to the series and one at 10.6 begins a new one. Set before the path is made, since
    // `pathAt` filters by it.
    series_.later = tapTime() - series_.firstEnded < quick && nearSeries(p);
    const Path path = pathAt(p);
    if (!series_.later) {
        series_ = {p};
        // Includes what lies under an overlay, so that those nodes still hear later taps once it
        // is gone.
        for (const auto& node : pathBelowOverlay(p)) series_.told.push_back(node.get());
    }
    series_.pressed = overlay_ ? std::nullopt : std::optional(p);
    // A press outside the focused node takes the focus away. Later taps are exempt, because their
    // filtered path may lack that node even when it was hit.
    if (Node* field = focus(); field && !series_.later &&
                               std::ranges::none_of(path, [&](const auto& n) { return n.get() == field; }))
        setFocus(nullptr);
    hover(path, p);
    pressed_.assign(path.begin(), path.end());
    send(Touch::PRESS, path, p);
}

void Stage::move(Point p) {
    // No tap any more: what the first one opened can be dragged at once, from where the finger went down.
    if (series_.later && !nearSeries(p)) {
        // With the first tap put far back, the repeated press counts as a new first one and its
        // path is not filtered.
        series_.firstEnded = Series::longAgo;
        series_.later = false;
        if (series_.pressed) press(*series_.pressed);
    }
    const Path path = pathAt(p);
    hover(path, p);
    send(Touch::MOVE, path, p);
}

void Stage::release(Point p) {
    const Path path = pathAt(p);
    const auto pressed = std::move(pressed_);
    // Emptied before the listeners run, so that the press is used up by this release.
    pressed_.clear();
    send(Touch::RELEASE, path, p);
    const auto wasPressed = [&](const auto& node) {
        return std::ranges::any_of(pressed, [&](const auto& weak) { return weak.lock() == node; });
    };
    // A tap starts at the innermost node that was both pressed and released on. Down on a label
    // and up on an icon of the same button, it goes to the button and its parents.
    const auto common = std::ranges::find_if(path, wasPressed);
    if (common != path.end()) send(Touch::TAP, Path(common, path.end()), p);
    // A drag begins no series.
    if (nearSeries(p)) {
        series_.lastEnded = tapTime();
        // Later taps leave this alone, or steady tapping would stretch the series without end.
        if (!series_.later) series_.firstEnded = series_.lastEnded;
    }
    series_.later = false;
    // The finger has left the glass.
    hover({}, p);
}

Node* Stage::focus() const {
    const auto node = focus_.lock();
    // A node taken off the stage may live on elsewhere, but no longer counts as focused.
    return node && node->onStage() ? node.get() : nullptr;
}

void Stage::setFocus(Node* node) {
    const auto before = focus_.lock();
    if (before.get() == node) return;
    // Changed before anyone is told; then the old node hears of its loss, the new one of its gain,
    // and the stage's listeners come last.
    focus_ = node ? node->weak_from_this() : std::weak_ptr<Node>{};
    if (auto* taker = dynamic_cast<TextTaker*>(before.get())) taker->focused(false);
    if (auto* taker = dynamic_cast<TextTaker*>(node)) taker->focused(true);
    tell(FOCUS);
}

void Stage::key(Key key) {
    auto* taker = dynamic_cast<TextTaker*>(focus());
    // A focused text field has the first say, and a key it uses goes no further.
    if (taker && taker->keyPressed(key)) return;
    // What the key brings up hears the next tap, however soon that comes.
    series_.firstEnded = series_.lastEnded = Series::longAgo;
    tell(KEY, key);
}

void Stage::typed(std::string_view text) {
    if (auto* taker = dynamic_cast<TextTaker*>(focus())) taker->typed(text);
}

void Stage::stepFrame() {
    // A step may add or remove nodes, so the round goes over a copy. Each node is checked again
    // just before its turn, as an earlier one may have stopped it or taken it off.
    std::vector<std::shared_ptr<Node>> now;
    for (Node* node : stepping_) now.push_back(node->shared_from_this());
    for (const auto& node : now)
        if (node->stage_ && node->stepping_) SafetyNet::run([&] { node->step(); });
}

void Stage::prepare(const std::shared_ptr<Node>& node, const Node& parent) {
    // The parent's place is taken as it is now; later moves do not change it.
    ahead_.push_back({node, parent.toStage()});
}

void Stage::keepPicture() { framesKept_ = LONGEST_KEPT; }

bool Stage::ready(Painter& painter) {
    const Matrix toPixels = painter.matrix;
    painter.preparing = true;
    painter.setClip(toPixels * area());
    // The latest entry goes first. An unfinished one stays for the next frame, while a node that
    // has died in the meantime is simply dropped.
    while (!ahead_.empty()) {
        const auto node = ahead_.back().node.lock();
        painter.matrix = toPixels * ahead_.back().holder;
        if (node) node->render(painter);
        if (!painter.finished()) break;
        ahead_.pop_back();
    }
    // Nodes prepared ahead do not hold up drawing by themselves; only a kept picture does.
    if (framesKept_ == 0) return true;
    painter.matrix = toPixels;
    render(painter);
    // A picture that has just been asked for comes with the next frame.
    const bool first = framesKept_-- == LONGEST_KEPT;
    // The first pass never ends the wait, even if it finishes. Later passes end it once all is
    // there, or when the count that began at 400 has reached 0.
    if (painter.finished() && !first) framesKept_ = 0;
    return framesKept_ == 0;
}

void Stage::draw(Painter& painter) {
    painter.preparing = false;
    painter.setClip(painter.matrix * area());
    render(painter);
    // An unfinished picture notes 0 instead of the version, so `needsDrawing` stays true as long
    // as the version is not 0.
    drawn_ = painter.finished() ? version() : 0;
}

}  // namespace rt
