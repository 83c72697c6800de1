/*
 * Keeps the display tree and draws it, finds the node under a pointer, and tells nodes when they
 * come onto the stage or leave it. Changes are tracked by version numbers that grow from the
 * changed node up to the root; bounds and kept layers are made anew when their number no longer
 * fits. What a node looks like inside its own coordinates counts as its own change, whereas place,
 * opacity and visibility count as the parent's. Drawing goes down the tree with one painter, whose
 * matrix, colour and clip each node adjusts for its content and then puts back.
 */
#include "runtime/Node.h"

#include <stdexcept>

#include "runtime/Effects.h"
#include "runtime/Looks.h"
#include "runtime/Painter.h"
#include "runtime/Stage.h"

namespace rt {
namespace {

/// But for what rounding leaves when a node and its mask move together.
bool alike(const Matrix& m, const Matrix& n) {
    return std::ranges::all_of(
        std::array{m.a - n.a, m.b - n.b, m.c - n.c, m.d - n.d, m.tx - n.tx, m.ty - n.ty},
        [](double difference) { return std::abs(difference) < 1e-6; });
}

}  // namespace

Node::Node() = default;

Node::~Node() {
    // Children may be held elsewhere and live on, so they must not keep a pointer to this node.
    // The stage's stepping list holds a plain pointer too, and a mask counts its users.
    for (const auto& child : children_) child->parent_ = nullptr;
    clearMask();
    if (stepping_ && stage_) std::erase(stage_->stepping_, this);
}

// ---- Place ----

void Node::place() {
    matrix_ = Matrix::of(position_, scaleX_, scaleY_, rotation_);
    // The node's own version stays as it is: its bounds and its layer are in its own coordinates,
    // which moving it doesn't touch.
    if (parent_) parent_->changed();
}

void Node::setPosition(Point p) {
    if (p == position_) return;
    position_ = p;
    place();
}

void Node::setScale(double x, double y) {
    if (x == scaleX_ && y == scaleY_) return;
    scaleX_ = x, scaleY_ = y;
    place();
}

void Node::setRotation(double degrees) {
    if (degrees == rotation_) return;
    rotation_ = degrees;
    place();
}

// The scale's sign is dropped, so 50 wide at a scale of -2 gives 100. Rotation is not counted.
double Node::width() const { return bounds().width * std::abs(scaleX_); }
double Node::height() const { return bounds().height * std::abs(scaleY_); }

void Node::setWidth(double width) {
    // Bounds without extent can't be stretched, and dividing by them would spoil the matrix, so
    // the scale stays.
    if (const double own = bounds().width; own > 0) setScaleX(width / own);
}

void Node::setHeight(double height) {
    if (const double own = bounds().height; own > 0) setScaleY(height / own);
}

// ---- Looks ----

Looks& Node::ownLooks() {
    // Made on first need, so that plain nodes carry no more than an empty pointer. The setters
    // below return early on neutral values for the same reason.
    if (!looks_) looks_ = std::make_unique<Looks>();
    return *looks_;
}

void Node::setAlpha(double alpha) {
    if (alpha == alpha_) return;
    alpha_ = alpha;
    if (parent_) parent_->changed();
}

void Node::setVisible(bool visible) {
    if (visible == visible_) return;
    visible_ = visible;
    if (parent_) parent_->changed();
}

void Node::setMultiply(Color color) {
    if (multiply() == color) return;
    ownLooks().multiply = color;
    changed();
}

Color Node::multiply() const { return looks_ ? looks_->multiply : Color{}; }

void Node::setTint(Color color, double amount) {
    if (!looks_ && amount == 0) return;
    Looks& looks = ownLooks();
    if (looks.tint == color && looks.tintAmount == amount) return;
    looks.tint = color, looks.tintAmount = amount;
    changed();
}

double Node::tintAmount() const { return looks_ ? looks_->tintAmount : 0; }

void Node::setColorMatrix(std::optional<ColorMatrix> matrix) {
    if (!looks_ && !matrix) return;
    if (ownLooks().matrix == matrix) return;
    looks_->matrix = matrix;
    changed();
}

void Node::setGlow(std::optional<Glow> glow) {
    if (!looks_ && !glow) return;
    if (ownLooks().glow == glow) return;
    looks_->glow = glow;
    changed();
}

const Glow* Node::glow() const { return looks_ && looks_->glow ? &*looks_->glow : nullptr; }

void Node::setShadow(std::optional<Shadow> shadow) {
    if (!looks_ && !shadow) return;
    if (ownLooks().shadow == shadow) return;
    looks_->shadow = shadow;
    changed();
}

void Node::setArrival(double scale, double opacity) {
    if (!looks_ && scale == 1 && opacity == 1) return;
    Looks& looks = ownLooks();
    looks.arrivalScale = scale, looks.arrivalOpacity = opacity;
    // The layer is kept, since scale and opacity are applied while it is drawn. An arrival can
    // thus run without painting the content again.
    if (parent_) parent_->changed();
}

void Node::setMask(const Rect& area) {
    // A node has either a rectangle or another node as its mask, so the old one goes first.
    clearMask();
    ownLooks().maskRect = area;
    changed();
}

void Node::setMask(const std::shared_ptr<Node>& mask) {
    clearMask();
    if (!mask) return;
    ownLooks().mask = mask;
    // A count rather than a flag, because several nodes may share one mask.
    ++mask->masks_;
    // From now on the mask is missing from its parent's bounds and drawing, so the versions above
    // it must grow as well.
    mask->changed();
    changed();
}

void Node::clearMask() {
    if (!looks_ || (!looks_->mask && !looks_->maskRect)) return;
    if (looks_->mask) --looks_->mask->masks_;
    looks_->mask.reset();
    looks_->maskRect.reset();
    changed();
}

void Node::changed() {
    // Versions start at 1 and the remembered ones at 0, so bounds and layers are made on first use
    // without a special case.
    for (Node* node = this; node; node = node->parent_) ++node->version_;
}

// ---- Family ----

void Node::addAt(std::shared_ptr<Node> child, int index) {
    // A node must not come to lie below itself: the walks up to the root would never end.
    if (!child || child->contains(*this)) return;
    if (child->parent_ == this) return setIndex(*child, index);
    // A node that moves between two parents on the same stage leaves it and arrives again, events
    // included.
    child->detach();
    child->parent_ = this;
    children_.insert(children_.begin() + std::clamp(index, 0, childCount()), child);
    changed();
    // Comes last, so that listeners find the child already in its place.
    if (stage_) child->enter(stage_);
}

void Node::remove(Node& child) {
    if (child.parent_ != this) return;
    // From the top, where `removeAll` takes them.
    const auto found =
        std::find_if(children_.rbegin(), children_.rend(), [&](const auto& c) { return c.get() == &child; });
    // The list may hold the last reference, and the child is still needed for its farewell.
    const std::shared_ptr<Node> kept = *found;
    // Turns the reverse iterator into a forward one to the same element; base() alone points one
    // further.
    children_.erase(std::next(found).base());
    child.parent_ = nullptr;
    changed();
    if (child.stage_) child.leave();
}

// Looks at the list anew each round, so children that a listener adds meanwhile are removed too.
void Node::removeAll() {
    while (!children_.empty()) remove(*children_.back());
}

void Node::detach() {
    if (parent_) parent_->remove(*this);
}

int Node::indexOf(const Node& child) const {
    const auto found = std::ranges::find_if(children_, [&](const auto& c) { return c.get() == &child; });
    return found == children_.end() ? -1 : int(found - children_.begin());
}

// Shifts the nodes in between by one and keeps their order. With a, b, c, d, moving a to 2 gives
// b, c, a, d; moving d to 1 gives a, d, b, c.
void Node::setIndex(Node& child, int index) {
    const int from = indexOf(child), to = std::clamp(index, 0, childCount() - 1);
    if (from < 0 || from == to) return;
    const auto begin = children_.begin();
    if (from < to)
        std::rotate(begin + from, begin + from + 1, begin + to + 1);
    else
        std::rotate(begin + to, begin + from, begin + from + 1);
    changed();
}

bool Node::contains(const Node& node) const {
    // Goes up from the node rather than down through the children, so the cost is its depth. A
    // node contains itself.
    for (const Node* n = &node; n; n = n->parent_)
        if (n == this) return true;
    return false;
}

// For "pic_mc.pic", looks for "pic_mc" here and for "pic" inside it. The first child of that name
// decides, even if the rest of the path fails there. Nameless children are searched afterwards,
// with the whole path.
Node* Node::find(std::string_view path) const {
    const size_t point = path.find('.');
    const std::string_view first = path.substr(0, point);
    for (const auto& child : children_) {
        if (child->name != first) continue;
        return point == std::string_view::npos ? child.get() : child->find(path.substr(point + 1));
    }
    for (const auto& child : children_)
        if (child->name.empty())
            if (Node* found = child->find(path)) return found;
    return nullptr;
}

Node& Node::child(std::string_view path) const {
    if (Node* found = find(path)) return *found;
    throw std::logic_error("'" + name + "' has no child '" + std::string(path) + "'");
}

void Node::wrongKind(std::string_view path) const {
    throw std::logic_error("child '" + std::string(path) + "' of '" + name + "' is of another kind");
}

// ---- Stage ----

void Node::enter(Stage* stage) {
    // A listener may take this node out and drop the last reference to it. The node must already
    // be owned by a shared_ptr, or this throws.
    const std::shared_ptr<Node> kept = shared_from_this();
    stage_ = stage;
    std::erase(stage->series_.told, this);
    if (stepping_) stage->stepping_.push_back(this);
    arrived();
    tell(ARRIVED);
    // A copy, because listeners may change the list while it is walked.
    const auto below = children_;
    for (const auto& child : below)
        if (child->parent_ == this && stage_ == stage && child->stage_ != stage) child->enter(stage);
}

void Node::leave() {
    const std::shared_ptr<Node> kept = shared_from_this();
    // Needs the stage pointer, so it comes before the reset. In left() and for listeners, stage()
    // already gives null.
    if (stepping_) std::erase(stage_->stepping_, this);
    stage_ = nullptr;
    left();
    tell(LEFT);
    const auto below = children_;
    for (const auto& child : below)
        if (child->parent_ == this && !stage_ && child->stage_) child->leave();
}

// Off the stage only the wish is noted, and enter() puts the node on the list. The early return
// keeps it from being listed twice.
void Node::setStepping(bool stepping) {
    if (stepping == stepping_) return;
    stepping_ = stepping;
    if (!stage_) return;
    if (stepping)
        stage_->stepping_.push_back(this);
    else
        std::erase(stage_->stepping_, this);
}

// ---- Coordinates ----

Matrix Node::toStage() const {
    Matrix result = matrix_;
    // Each parent's matrix goes on the left, so a point passes through the node's own matrix first
    // and the root's last.
    for (const Node* node = parent_; node; node = node->parent_) result = node->matrix_ * result;
    return result;
}

const Node& Node::root() const {
    const Node* node = this;
    while (node->parent_) node = node->parent_;
    return *node;
}

Matrix Node::maskMatrix() const {
    const Node& mask = *looks_->mask;
    // A mask that hangs nowhere counts as lying on the masked node itself.
    if (&mask.root() != &root()) return mask.matrix_;
    // Goes from the mask up to the stage and down into this node. With the mask at x = 30 and this
    // node at x = 10 in the same parent, the mask's 0 lies at 20 here.
    return toStage().inverted() * mask.toStage();
}

// For a mask node this is the rectangle of its bounds, not its shape. Taps are tested against this
// rectangle.
std::optional<Rect> Node::maskArea() const {
    if (!looks_) return {};
    if (looks_->mask) return maskMatrix() * looks_->mask->bounds();
    return looks_->maskRect;
}

const Rect& Node::bounds() const {
    // Moving a mask doesn't raise this node's version, so with a mask node the area is worked out
    // on each call.
    const bool movingMask = looks_ && looks_->mask;
    if (boundsVersion_ == version_ && !movingMask) return bounds_;
    Rect area = ownBounds();
    for (const auto& child : children_)
        if (child->masks_ == 0) area = area.united(child->matrix_ * child->bounds());
    if (const auto mask = maskArea()) area = area.intersected(*mask);
    bounds_ = area;
    boundsVersion_ = version_;
    return bounds_;
}

Rect Node::boundsIn(const Node& other) const { return other.toStage().inverted() * toStage() * bounds(); }

// ---- Input ----

bool Node::covers(Point own) const {
    if (!visible_ || masks_ > 0) return false;
    if (const auto mask = maskArea(); mask && !mask->contains(own)) return false;
    if (ownHit(own)) return true;
    return std::ranges::any_of(children_,
                               [&](const auto& c) { return c->covers(c->matrix_.inverted() * own); });
}

Node* Node::hit(Point own) {
    if (!visible_ || masks_ > 0) return nullptr;
    if (const auto mask = maskArea(); mask && !mask->contains(own)) return nullptr;
    bool drawnHere = false;
    // From the last child to the first, since the last is drawn on top.
    for (size_t i = children_.size(); i-- > 0;) {
        Node& child = *children_[i];
        const Point p = child.matrix_.inverted() * own;
        if (touchableBelow_)
            if (Node* found = child.hit(p)) return found;
        // A drawing that takes no taps itself is part of what its parent shows.
        drawnHere = drawnHere || (touchable_ && child.covers(p));
    }
    if (!touchable_) return nullptr;
    // A label that takes no taps, lying on a button, makes the button the one hit. The hit area
    // counts only inside the mask, which was tested above.
    return drawnHere || (hitArea_ && hitArea_->contains(own)) || ownHit(own) ? this : nullptr;
}

// ---- Drawing ----

void Node::render(Painter& painter) {
    if (!visible_ || alpha_ <= 0 || masks_ > 0) return;
    const Matrix matrix = painter.matrix;
    const Color color = painter.color;
    const Rect clip = painter.clip();
    const double arrival = painter.arrival;

    painter.matrix = matrix * matrix_;
    if (looks_ && looks_->arrivalScale != 1) {
        const Point middle{bounds().x + bounds().width / 2, bounds().y + bounds().height / 2};
        const double k = looks_->arrivalScale;
        // Scales around the middle. With the middle at 50 and a factor of 0.8 the shift is 10, so
        // 50 stays at 50 and 0 goes to 10.
        painter.matrix = painter.matrix * Matrix{k, 0, 0, k, middle.x * (1 - k), middle.y * (1 - k)};
        painter.arrival *= k;
    }
    // Glow and shadow reach beyond the bounds. Without the margin, a node just outside the clip
    // would lose its glow inside it.
    const double margin = looks_ ? effectMargin(*looks_) : 0;
    Rect area = bounds();
    area = {area.x - margin, area.y - margin, area.width + 2 * margin, area.height + 2 * margin};
    if (!bounds().empty() && !(painter.matrix * area).intersected(clip).empty()) {
        // Stays set while the children are drawn, so colour and opacity multiply down the tree.
        if (looks_) painter.color = painter.color * looks_->multiply;
        painter.color.a *= float(alpha_ * (looks_ ? looks_->arrivalOpacity : 1));
        if (needsLayer()) {
            renderLayer(painter);
        } else if (const auto mask = maskArea()) {
            // Cut with the clip in force, so a mask inside another can only narrow it.
            painter.setClip((painter.matrix * *mask).intersected(clip));
            renderContent(painter);
            painter.setClip(clip);
        } else {
            renderContent(painter);
        }
    }
    painter.matrix = matrix;
    painter.color = color;
    painter.arrival = arrival;
}

// Applies neither the node's matrix nor its mask, opacity or effects; the caller has set up the
// painter. This is also how a mask gets drawn, as render() refuses it.
void Node::renderContent(Painter& painter) {
    paint(painter);
    // Drawing changes nothing, so the list holds still.
    for (const auto& child : children_) child->render(painter);
}

// A clip is enough for a mask that is a plain upright rectangle. Effects, turned rectangles and
// masks of other shapes need a picture of their own.
bool Node::needsLayer() const {
    if (!looks_) return false;
    if (looks_->colorful()) return true;
    if (!looks_->mask) return looks_->maskRect && !toStage().upright();
    return !looks_->mask->solidArea() || !looks_->mask->toStage().upright();
}

void Node::renderLayer(Painter& painter) {
    Looks& looks = *looks_;
    Looks::Layer& layer = looks.layer;
    const Matrix toMask = looks.mask ? maskMatrix() : Matrix{};
    const uint64_t maskVersion = looks.mask ? looks.mask->version() : 0;
    // The matrix is compared as well, because a mask that moves keeps its version.
    if (layer.version != version_ || layer.maskVersion != maskVersion || !alike(layer.maskMatrix, toMask)) {
        layer.raster.outdate();
        layer.version = version_, layer.maskVersion = maskVersion, layer.maskMatrix = toMask;
    }
    layer.raster.expectLayer({bounds().width, bounds().height});
    layer.raster.draw(painter, [&](double scale) {
        const double margin = effectMargin(looks);
        const Point corner{bounds().x - margin, bounds().y - margin};
        // Rounded up so that the edge isn't cut off, and at least one pixel. A width of 40 with a
        // margin of 5 at scale 2 gives 100.
        const int w = std::max(1, int(std::ceil((bounds().width + 2 * margin) * scale)));
        const int h = std::max(1, int(std::ceil((bounds().height + 2 * margin) * scale)));
        // Moves first and scales after: with the corner at 5 and scale 2, x = 10 lands on pixel
        // 10.
        const Matrix toLayer = Matrix::scaling(scale, scale) * Matrix::moving(-corner.x, -corner.y);
        const auto drawn = painter.onLayer(w, h, scale, [&](Painter& p) {
            p.matrix = toLayer;
            renderContent(p);
        });
        if (looks.mask) {
            const auto mask = painter.onLayer(w, h, scale, [&](Painter& p) {
                p.matrix = toLayer * toMask;
                looks.mask->renderContent(p);
            });
            maskPixels(*drawn, *mask);
        }
        // Comes after the mask, so that effects work on the shape that remains.
        applyEffects(*drawn, looks, scale);
        return Raster::Painted{drawn, corner};
    });
}

}  // namespace rt
