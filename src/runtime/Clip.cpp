/*
 * Builds a node tree from a Symbol and keeps it in step with the current frame and size. Leading
 * unnamed pictures are flattened into ground_, which the clip paints itself; from the first item
 * that cannot be flattened on, each shown item has a node in parts_, under the item's index.
 * show() changes frames, reusing nodes where it can, and drawOut() changes the size of a symbol
 * with unbending edges. Both lay the ground anew and place children through put(), which always
 * starts from the drawing's values.
 */
#include "runtime/Clip.h"

#include <stdexcept>

#include "runtime/Report.h"
#include "runtime/Symbol.h"

namespace rt {

// One rectangle to paint, already in the units of the node that paints it.
struct Piece {
    // None for a plain area, which is painted in `fill`.
    std::shared_ptr<const Baked> baked;
    Rect target;
    /// In units of the design.
    Slice slice;
    Color fill;
    bool takesTaps = true;
};

/// How places move when a drawing with unbending edges is drawn out.
struct Stretch {
    // The size in the design and the one wanted now.
    Size from, to;
    Slice edges;

    bool none() const { return from == to; }

    Rect operator()(const Rect& r) const {
        if (none()) return r;
        // Both ends are mapped, not place and length. From 100 to 160 wide with edges of 10, a
        // rectangle from 5 to 95 comes to reach from 5 to 155.
        const double left = along(r.x, from.width, to.width, edges.left, edges.right);
        const double top = along(r.y, from.height, to.height, edges.top, edges.bottom);
        return {left, top, along(r.right(), from.width, to.width, edges.left, edges.right) - left,
                along(r.bottom(), from.height, to.height, edges.top, edges.bottom) - top};
    }
    /// Keeps its size and its place among the edges.
    Point moved(const Rect& r) const {
        // Only the middle is mapped. In the same example a rectangle from 30 to 70 has its middle
        // moved from 50 to 80 and then reaches from 60 to 100.
        const Rect middle = (*this)({r.x + r.width / 2, r.y + r.height / 2, 0, 0});
        return {middle.x - r.width / 2, middle.y - r.height / 2};
    }
    /// How far the edges reach into a picture of the drawing.
    Slice within(const Rect& r) const {
        if (edges.none()) return {};
        auto reach = [](double length, double size) { return std::clamp(length, 0.0, size); };
        // With a left edge of 10, a picture that begins at 4 has 6 units of it. An edge that ends
        // before the picture gives 0, one that covers it the picture's whole length.
        return {reach(edges.left - r.x, r.width), reach(edges.top - r.y, r.height),
                reach(r.right() - (from.width - edges.right), r.width),
                reach(r.bottom() - (from.height - edges.bottom), r.height)};
    }

private:
    // The near edge stays, the far one moves with the end, and what lies between is scaled. If the
    // new size is smaller than both edges together, the middle shrinks to nothing. The division is
    // only reached by a place between the edges, so the divisor is above zero.
    static double along(double at, double from, double to, double low, double high) {
        if (at <= low) return at;
        if (at >= from - high) return at + to - from;
        return low + (at - low) * std::max(0.0, to - low - high) / (from - low - high);
    }
};

namespace {

using Item = Symbol::Item;

/// Of a line of text, for one of its font size.
constexpr double LINE_HEIGHT = 1.25;

void draw(Painter& painter, const Piece& piece) {
    if (!piece.baked) return painter.fill(piece.target, piece.fill);
    // Checked before the texture is asked for, so that a picture out of sight is not unpacked.
    if ((painter.matrix * piece.target).intersected(painter.clip()).empty()) return;
    const Texture& texture = piece.baked->texture(painter);
    // Left out of this frame altogether rather than shown in part.
    if (!texture.complete()) return;
    const Size source = piece.baked->size();
    // Texture pixels for one unit: 400 across for a width of 200 gives 2.
    const double d = texture.area().width / source.width;
    const Matrix& m = painter.matrix;
    // At its own size, and with both axes scaled alike, nothing is drawn out and the picture can
    // go up in one piece. A matrix that scales by 2 and 1 differs by 3 here and keeps the edges.
    const bool asDrawn = source == Size{piece.target.width, piece.target.height} &&
                         std::abs(m.a * m.a + m.b * m.b - m.c * m.c - m.d * m.d) < 1e-6;
    const Slice& s = piece.slice;
    // The slice goes over in texture pixels, hence the factor.
    painter.image(texture, texture.area(), piece.target,
                  asDrawn || s.none() ? Slice{} : Slice{s.left * d, s.top * d, s.right * d, s.bottom * d, d});
}

/// From a place on the stretched picture to one on the baked one.
double unstretched(double at, double target, double source, double low, double high) {
    // Without edges the whole picture is scaled evenly.
    if (low + high <= 0) return at / target * source;
    if (at < low) return at;
    if (at >= target - high) return source - (target - at);
    // Undoes what the slice does to the middle: with edges of 10, place 80 of 160 comes from place
    // 50 of 100.
    return low + (at - low) / (target - low - high) * (source - low - high);
}

bool paintedAt(const Piece& piece, Point p) {
    if (!piece.takesTaps || !piece.target.contains(p)) return false;
    // A plain area is solid throughout.
    if (!piece.baked) return true;
    const Slice& s = piece.slice;
    const Size source = piece.baked->size();
    return piece.baked->solidAt(
        {unstretched(p.x - piece.target.x, piece.target.width, source.width, s.left, s.right),
         unstretched(p.y - piece.target.y, piece.target.height, source.height, s.top, s.bottom)});
}

Rect around(const std::vector<Piece>& pieces) {
    Rect all;
    for (const Piece& piece : pieces) all = all.united(piece.target);
    return all;
}

Stretch stretchTo(const Symbol& symbol, Size size) {
    // A symbol without a size of its own gets equal sizes on both sides, which is a stretch that
    // changes nothing.
    const Size own = symbol.size.value_or(size);
    return {own, size, symbol.slice};
}

// Both ends count: from 2 to 4 is shown on 2, 3 and 4.
bool shownOn(const Item& item, int frame) { return item.from <= frame && frame <= item.to; }

/// What the drawing says, or else the symbol's own.
Size wantedSize(const Item& item, Size own) {
    // Each side is chosen by itself: 120 by 0 for a symbol of 80 by 30 gives 120 by 30.
    return {item.size.width > 0 ? item.size.width : own.width,
            item.size.height > 0 ? item.size.height : own.height};
}

/// Adds what an unnamed item paints; false when it is more than pictures.
bool flatten(const Item& item, const Stretch& stretch, Point shift, std::vector<Piece>& pieces);

/// All that one frame of a symbol paints, at a place and size; false when it is more than pictures.
bool flatten(const Symbol& symbol, Size size, Point shift, int frame, std::vector<Piece>& pieces) {
    // A symbol that plays or has an area must stay a node, because pieces neither step nor report
    // an area.
    if (symbol.play || symbol.area) return false;
    const Stretch stretch = stretchTo(symbol, size);
    // Stops at the first item that cannot be flattened. The pieces added before it remain, and the
    // caller has to take them off again.
    return std::ranges::all_of(symbol.items, [&](const Item& item) {
        return !shownOn(item, frame) || (item.name.empty() && flatten(item, stretch, shift, pieces));
    });
}

// A picture becomes one piece; a symbol is flattened in turn, at the frame and size that the item
// gives it. When it returns false, `pieces` is as long as before.
bool flatten(const Item& item, const Stretch& stretch, Point shift, std::vector<Piece>& pieces) {
    if (item.kind == Item::text || !item.name.empty()) return false;
    if (item.kind == Item::picture) {
        Piece piece{item.baked, item.target, {}, {}};
        if (!stretch.none()) piece.target = stretch(item.target);
        // Edges are measured in the picture's own units, so they only apply where it is placed at
        // its own size. Others are scaled evenly.
        if (item.baked->size() == Size{item.target.width, item.target.height})
            piece.slice = stretch.within(item.target);
        piece.target.x += shift.x, piece.target.y += shift.y;
        pieces.push_back(std::move(piece));
        return true;
    }
    const auto symbol = item.symbol();
    // A piece has only a rectangle, with no room for scale, rotation or opacity.
    const bool plain =
        item.scaleX == 1 && item.scaleY == 1 && item.rotation == 0 && item.alpha == 1 && item.visible;
    if (!symbol || !plain || !item.says.empty()) return false;
    const Size own = symbol->size.value_or(Size{});
    const Size size = wantedSize(item, own);
    // Without edges another size would mean scaling the whole symbol, which needs a node.
    if (size != own && symbol->slice.none()) return false;
    Rect place{item.position.x, item.position.y, size.width, size.height};
    if (!symbol->slice.none()) {
        // A symbol with edges is drawn out along with its parent; one without keeps its size and
        // only moves.
        place = stretch(place);
    } else if (!stretch.none()) {
        const Point moved = stretch.moved(place);
        place.x = moved.x, place.y = moved.y;
    }
    const size_t before = pieces.size();
    const Point corner{place.x + shift.x, place.y + shift.y};
    if (flatten(*symbol, {place.width, place.height}, corner, item.frame, pieces)) return true;
    // Takes back what was added before the item that failed, or it would be painted twice: here
    // and by the symbol's node.
    pieces.resize(before);
    return false;
}

/// Painted pictures between named children.
class Art : public Node {
public:
    void show(std::vector<Piece> pieces) {
        pieces_ = std::move(pieces);
        changed();
    }

protected:
    void paint(Painter& painter) override {
        for (const Piece& piece : pieces_) draw(painter, piece);
    }
    Rect ownBounds() const override { return around(pieces_); }
    bool ownHit(Point p) const override {
        return std::ranges::any_of(pieces_, [&](const Piece& piece) { return paintedAt(piece, p); });
    }

private:
    // In the units of the parent clip, so this node needs no position or scale of its own.
    std::vector<Piece> pieces_;
};

void putText(const Item& item, const Stretch& stretch, TextField& field) {
    const Rect drawn{item.position.x, item.position.y, item.size.width * item.scaleX,
                     item.size.height * item.scaleY};
    Rect box = stretch(drawn);
    if (!item.wrap) {
        // One line stays in the middle, whatever its size.
        const double smaller = item.format.size - field.format().size;
        // Shifts by half the difference in line height: drawn at size 20 and now at 16, the text
        // goes down by 4 * 1.25 / 2 = 2.5.
        box.y = stretch.moved(drawn).y + smaller * LINE_HEIGHT / 2;
        box.height = drawn.height;
    }
    field.setPosition({box.x, box.y});
    // Divided by the scale that put() has given the field, which would otherwise count twice.
    field.setBox({0, 0, box.width / item.scaleX, box.height / item.scaleY});
}

/// What the drawing says about the words of a shared symbol.
void say(const Item& item, Clip& clip) {
    // Only a field of this name takes words; a symbol without it stays as drawn.
    auto* words = dynamic_cast<TextField*>(clip.find("tf"));
    if (!words) return;
    TextFormat format = words->format();
    // Each letter stands for one property that the item replaces: text, size, color or alignment.
    // The others stay the symbol's.
    for (char what : item.says) {
        if (what == 't') words->setText(item.words);
        if (what == 's') format.size = item.format.size;
        if (what == 'c') format.color = item.format.color;
        if (what == 'a') format.align = item.format.align;
    }
    // Keeps the line's middle in place, and must come before setFormat() because it needs the old
    // size.
    words->setY(words->y() + (words->format().size - format.size) * LINE_HEIGHT / 2);
    words->setFormat(format);
}

NodePtr created(const Item& item) {
    // Still empty; put() hands it its pieces.
    if (item.kind == Item::picture) return std::make_shared<Art>();
    if (item.kind == Item::text) {
        auto field = std::make_shared<TextField>(Rect{0, 0, item.size.width, item.size.height}, item.format);
        field->setWrapping(item.wrap);
        field->setText(item.words);
        field->setAlpha(item.alpha);
        field->setVisible(item.visible);
        return field;
    }
    auto symbol = item.symbol();
    // A plain node stands in for a symbol that is not found, so that the item still has a part to
    // be named and placed.
    if (!symbol) return std::make_shared<Node>();
    auto clip = std::make_shared<Clip>(std::move(symbol));
    // This also stops a clip that plays from its constructor on. For frame 1 it is left playing.
    if (item.frame > 1) clip->gotoFrame(item.frame);
    // After the change of frame, so that it finds the field which that frame shows.
    if (!item.says.empty()) say(item, *clip);
    // Opacity and visibility are given on creation. put() leaves both alone, so a change of size
    // does not undo what the program has set.
    clip->setAlpha(item.alpha);
    clip->setVisible(item.visible);
    return clip;
}

std::shared_ptr<const Symbol> required(std::string_view name) {
    if (auto symbol = Symbol::named(name)) return symbol;
    // For names that the program relies on; create() returns none instead.
    throw std::logic_error("no drawing has the symbol '" + std::string(name) + "'");
}

}  // namespace

void Clip::openLibrary(std::string_view folder) { Symbol::openLibrary(folder); }
bool Clip::readAhead() { return Symbol::readAhead(); }
bool Clip::exists(std::string_view symbol) { return Symbol::exists(symbol); }
std::vector<std::string> Clip::symbols() { return Symbol::all(); }

std::shared_ptr<Clip> Clip::create(std::string_view symbol) {
    auto found = Symbol::named(symbol);
    return found ? std::make_shared<Clip>(std::move(found)) : nullptr;
}

Clip::Clip(std::string_view symbol) : Clip(required(symbol)) {}

Clip::Clip(std::shared_ptr<const Symbol> symbol) : symbol_(std::move(symbol)) {
    name = symbol_->name;
    // One place for each item, empty until the item first needs a node.
    parts_.resize(symbol_->items.size());
    size_ = symbol_->size.value_or(Size{});
    // Frames count from 1, so 0 means that none has been shown yet and show(1) does its work. The
    // size must be set by then, as the layout uses it.
    frame_ = 0;
    show(1);
    if (symbol_->play) play();
}

Clip::~Clip() = default;

const std::string& Clip::symbolName() const { return symbol_->name; }
int Clip::frameCount() const { return symbol_->frames; }

int Clip::frameOf(std::string_view label) const {
    for (const auto& [frame, known] : symbol_->labels)
        if (known == label) return frame;
    // No frame has this number, and gotoFrame() by label does nothing on it.
    return 0;
}

void Clip::play() {
    playing_ = true;
    // A single frame needs no steps, though the clip still counts as playing.
    setStepping(symbol_->frames > 1);
}

void Clip::stop() {
    playing_ = false;
    setStepping(false);
}

void Clip::gotoFrame(int number) {
    stop();
    show(number);
}

void Clip::gotoFrame(std::string_view label) {
    if (const int number = frameOf(label)) gotoFrame(number);
}

void Clip::gotoAndPlay(int number) {
    show(number);
    play();
}

void Clip::step() {
    // Starts again after the last frame: with 5 of them, 5 is followed by 1.
    show(frame_ == symbol_->frames ? 1 : frame_ + 1);
    // Told once the last frame is in place, so a listener finds its children there.
    if (frame_ == symbol_->frames) tell(LAST_FRAME);
}

/// A name that goes on into another frame with the same kind of thing keeps its node, and all done to it.
NodePtr Clip::kept(size_t number) const {
    // The item's own node comes first, even if it was detached in the meantime.
    if (parts_[number]) return parts_[number];
    const Item& item = symbol_->items[number];
    // Unnamed parts are not carried over to another item, since nothing tells which belong
    // together.
    if (item.name.empty()) return nullptr;
    for (size_t i = 0; i < parts_.size(); ++i) {
        const Item& other = symbol_->items[i];
        // All four must agree. The equal kind is also what makes the casts in put() and show()
        // right.
        if (parts_[i] && other.name == item.name && other.kind == item.kind && other.group == item.group &&
            other.shared == item.shared)
            return parts_[i];
    }
    return nullptr;
}

/// Gives a child the place that the drawing gives it, in the present size.
void Clip::put(size_t number) {
    const Item& item = symbol_->items[number];
    Node& node = *parts_[number];
    // From the design size to the present one, so repeated changes of size do not add up.
    const Stretch stretch = stretchTo(*symbol_, size_);
    if (item.kind == Item::picture) {
        std::vector<Piece> pieces;
        flatten(item, stretch, {}, pieces);
        // The pieces already lie in this clip's units, so the node gets no position.
        return static_cast<Art&>(node).show(std::move(pieces));
    }
    node.name = item.name;
    // Back to the drawing's values first: putText() and putClip() work from these and may replace
    // them.
    node.setPosition(item.position);
    node.setScale(item.scaleX, item.scaleY);
    node.setRotation(item.rotation);
    if (item.kind == Item::text)
        putText(item, stretch, static_cast<TextField&>(node));
    else if (auto* clip = dynamic_cast<Clip*>(&node))
        putClip(item, stretch, *clip);
}

void Clip::putClip(const Item& item, const Stretch& stretch, Clip& clip) {
    const Size own = clip.symbol_->size.value_or(Size{});
    // A child with edges is given a new size and keeps its scale, so its edges do not bend.
    if (clip.bends()) {
        const Size wanted = wantedSize(item, own);
        const Rect place = stretch({item.position.x, item.position.y, wanted.width, wanted.height});
        clip.setPosition({place.x, place.y});
        return clip.drawOut({place.width, place.height});
    }
    if (item.size.width > 0 || item.size.height > 0) {
        // A symbol without a size is measured by what it contains at the moment.
        const Size natural = own.width > 0 ? own : Size{clip.bounds().width, clip.bounds().height};
        const Size wanted = wantedSize(item, natural);
        // Nothing to divide by otherwise. A natural width of 50 and a wanted one of 100 double the
        // item's scale.
        if (natural.width > 0 && natural.height > 0)
            clip.setScale(item.scaleX * wanted.width / natural.width,
                          item.scaleY * wanted.height / natural.height);
    }
    if (stretch.none()) return;
    if (const auto& area = clip.symbol_->area) {
        // A drawn rectangle is an area of its parent and grows with it.
        const Rect before = clip.matrix() * *area, place = stretch(before);
        clip.setPosition({place.x, place.y});
        // Multiplies the scale set just above, so the area's rectangle fills its stretched place.
        clip.setScale(clip.scaleX() * place.width / before.width,
                      clip.scaleY() * place.height / before.height);
        return;
    }
    const Rect bounds = clip.matrix() * clip.bounds();
    // The origin need not be the corner of the bounds, so the position is shifted by as much as
    // the corner moves.
    clip.setPosition(item.position + stretch.moved(bounds) - Point{bounds.x, bounds.y});
}

/// Gathers what is painted below the first child, and returns the first item that is no part of it.
size_t Clip::layGround() {
    ground_.clear();
    // A transparent area paints nothing and stays out; ownHit() and ownBounds() look at it
    // separately.
    if (symbol_->area && symbol_->areaColor.a > 0)
        ground_.push_back({nullptr, *symbol_->area, {}, symbol_->areaColor, symbol_->areaTakesTaps});
    const Stretch stretch = stretchTo(*symbol_, size_);
    const auto& items = symbol_->items;
    size_t first = 0;
    // Ends at the first shown item that needs a node, because the ground is painted below all
    // children. For picture, picture, button, picture it returns 2, and the last picture gets a
    // node above the button.
    while (first < items.size() &&
           (!shownOn(items[first], frame_) || flatten(items[first], stretch, {}, ground_)))
        ++first;
    return first;
}

void Clip::show(int number) {
    number = std::clamp(number, 1, symbol_->frames);
    if (number == frame_) return;
    // Changed before the layout, because layGround() reads frame_.
    const int before = std::exchange(frame_, number);
    const auto& items = symbol_->items;
    const auto differs = [&](const Item& item) { return shownOn(item, before) != shownOn(item, number); };
    // Nothing comes or goes, so all can stay. The first call must go on regardless, to lay the
    // ground.
    if (before && std::ranges::none_of(items, differs)) return;
    std::vector<NodePtr> shown;
    for (size_t i = layGround(); i < items.size(); ++i) {
        if (!shownOn(items[i], number)) continue;
        NodePtr part = kept(i);
        // A part that was already there keeps its place and order. An unnamed one may have been
        // detached while the ground covered it, and must come back. A named one without this
        // parent was taken out by the program, and stays out.
        const bool stays =
            parts_[i] && shownOn(items[i], before) && (part->parent() == this || !part->name.empty());
        if (!part) {
            // Stored first, since put() works on parts_.
            parts_[i] = part = created(items[i]);
            put(i);
        } else if (!stays) {
            // Only where the drawing itself changes it, so that the program's own opacity stays.
            for (size_t last = 0; last < items.size(); ++last)
                if (parts_[last] == part && shownOn(items[last], before) &&
                    items[last].alpha != items[i].alpha)
                    part->setAlpha(items[i].alpha);
            parts_[i] = part;
            put(i);
            // The field keeps its words and takes the format of the item now shown.
            if (items[i].kind == Item::text) static_cast<TextField&>(*part).setFormat(items[i].format);
        }
        // Before it joins `shown`, which holds just the parts below it at this point.
        if (!stays) raise(part, shown);
        shown.push_back(std::move(part));
    }
    // Parts that are no longer shown leave the tree but remain in parts_, so a later frame gets
    // the same node back.
    for (const NodePtr& part : parts_)
        if (part && part->parent() == this && std::ranges::find(shown, part) == shown.end()) part->detach();
    changed();
}

/// Right above the part drawn before it: what the program has put on top stays there.
void Clip::raise(const NodePtr& part, const std::vector<NodePtr>& below) {
    int index = 0;
    // Looks from the nearest lower part downwards and goes on while indexOf() gives -1, as for one
    // the program has removed. If none is left, the part goes to the bottom.
    for (auto it = below.rbegin(); it != below.rend() && index == 0; ++it) index = indexOf(**it) + 1;
    if (part->parent() != this) return addAt(part, index);
    const int now = indexOf(*part);
    // Taking the part out lowers everything above it by one: from index 1 to right above index 3
    // means 3, not 4.
    setIndex(*part, now < index ? index - 1 : index);
}

// Edges alone are not enough: without a size in the design there is nothing to draw out from.
bool Clip::bends() const { return symbol_->size && !symbol_->slice.none(); }

void Clip::drawOut(Size size) {
    if (!bends() || size == size_) return;
    size_ = size;
    // Which items belong to the ground does not depend on the size, so the children needed are
    // already there and only have to be placed again.
    for (size_t i = layGround(); i < parts_.size(); ++i)
        if (parts_[i] && shownOn(symbol_->items[i], frame_)) put(i);
    changed();
}

void Clip::setWidth(double width) {
    if (!bends() || scaleX() == 0) return Node::setWidth(width);
    // Adds the difference instead of setting the width, as children may reach beyond the drawing.
    // At scale 2, going from 220 to 320 turns a size of 100 into 150. The absolute value keeps
    // this right for a mirrored clip.
    drawOut({std::max(0.0, size_.width + (width - this->width()) / std::abs(scaleX())), size_.height});
}

void Clip::setHeight(double height) {
    if (!bends() || scaleY() == 0) return Node::setHeight(height);
    drawOut({size_.width, std::max(0.0, size_.height + (height - this->height()) / std::abs(scaleY()))});
}

void Clip::paint(Painter& painter) {
    // Only the ground; pictures above the first child are painted by their own nodes.
    for (const Piece& piece : ground_) draw(painter, piece);
}

Rect Clip::ownBounds() const {
    // The full size counts even where nothing is painted.
    const Rect painted = around(ground_).united({0, 0, size_.width, size_.height});
    return symbol_->area ? painted.united(*symbol_->area) : painted;
}

bool Clip::ownHit(Point p) const {
    // Asked apart from the ground, because a transparent area is not in there and may still take
    // taps.
    if (symbol_->area && symbol_->areaTakesTaps && symbol_->area->contains(p)) return true;
    return std::ranges::any_of(ground_, [&](const Piece& piece) { return paintedAt(piece, p); });
}

// With any child the clip is more than its rectangle, so it reports none.
std::optional<Rect> Clip::solidArea() const { return childCount() == 0 ? symbol_->area : std::nullopt; }

}  // namespace rt
