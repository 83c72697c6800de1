#pragma once

#include "runtime/Dispatcher.h"
#include "runtime/Geometry.h"
#include "runtime/Touch.h"

namespace rt {

class Painter;
class Stage;
struct Looks;
struct Glow;
struct Shadow;
using ColorMatrix = std::array<float, 9>;

/// One element of the display tree: a place, looks, children, and the events that reach it.
///
/// A parent owns its children. Position, scale and rotation are those in the parent's coordinates.
class Node : public Owner, public Dispatcher, public std::enable_shared_from_this<Node> {
public:
    /// Told by a node when it comes onto the stage or leaves it, inside the call that caused it.
    static constexpr std::string_view ARRIVED = "arrived", LEFT = "left";

    Node();
    virtual ~Node();

    /// Its name in its clip; the name of a scene or window is that of its class.
    std::string name;

    // Place
    double x() const { return position_.x; }
    double y() const { return position_.y; }
    Point position() const { return position_; }
    double scaleX() const { return scaleX_; }
    double scaleY() const { return scaleY_; }
    double rotation() const { return rotation_; }
    void setX(double x) { setPosition({x, position_.y}); }
    void setY(double y) { setPosition({position_.x, y}); }
    void setPosition(Point p);
    void setScale(double both) { setScale(both, both); }
    void setScale(double x, double y);
    void setScaleX(double x) { setScale(x, scaleY_); }
    void setScaleY(double y) { setScale(scaleX_, y); }
    void setRotation(double degrees);
    /// Of the bounds, in the parent's coordinates; setting them sets the scale.
    virtual double width() const;
    virtual double height() const;
    virtual void setWidth(double width);
    virtual void setHeight(double height);
    const Matrix& matrix() const { return matrix_; }

    // Looks
    double alpha() const { return alpha_; }
    void setAlpha(double alpha);
    bool visible() const { return visible_; }
    void setVisible(bool visible);
    /// Multiplies the colours of all that is drawn here; white is neutral.
    void setMultiply(Color color);
    Color multiply() const;
    /// Draws everything towards a colour, by an amount from 0 to 1.
    void setTint(Color color, double amount);
    double tintAmount() const;
    /// Each of red, green and blue from the three old ones; none is neutral.
    void setColorMatrix(std::optional<ColorMatrix> matrix);
    void setGlow(std::optional<Glow> glow);
    const Glow* glow() const;
    void setShadow(std::optional<Shadow> shadow);
    /// Only what lies inside shows. The rectangle is in this node's own coordinates.
    void setMask(const Rect& area);
    /// Only what the mask covers shows; the mask itself is never drawn and takes no taps.
    void setMask(const std::shared_ptr<Node>& mask);
    void clearMask();
    const Looks* looks() const { return looks_.get(); }
    /// Draws it by this factor around its middle, and so much fainter, while it comes: its place, size and
    /// taps are the final ones already.
    void setArrival(double scale, double opacity);

    // Family
    Node* parent() const { return parent_; }
    const std::vector<std::shared_ptr<Node>>& children() const { return children_; }
    int childCount() const { return int(children_.size()); }
    /// On top. A child that is here already only moves to the top; one from elsewhere leaves its old parent.
    void add(std::shared_ptr<Node> child) { addAt(std::move(child), childCount()); }
    void addAt(std::shared_ptr<Node> child, int index);
    /// Makes a child and puts it on top.
    template <class T, class... Args>
    T& make(Args&&... args) {
        auto child = std::make_shared<T>(std::forward<Args>(args)...);
        T& made = *child;
        add(std::move(child));
        return made;
    }
    void remove(Node& child);
    void removeAll();
    /// Leaves the parent, if there is one. The caller keeps the node alive where it is still needed.
    void detach();
    /// −1 for a node that is no child.
    int indexOf(const Node& child) const;
    void setIndex(Node& child, int index);
    /// Whether `node` is this one or lies below it.
    bool contains(const Node& node) const;

    /// By name or dotted path ("pic_mc.pic"); none when there is no such child. A child without a name is no
    /// step of the path: what it holds counts as this node's.
    Node* find(std::string_view path) const;
    /// The same, for a child that must be there: a missing one throws.
    Node& child(std::string_view path) const;
    template <class T>
    T& child(std::string_view path) const {
        Node& found = child(path);
        if (T* typed = dynamic_cast<T*>(&found)) return *typed;
        wrongKind(path);
    }

    // Stage
    bool onStage() const { return stage_ != nullptr; }
    Stage* stage() const { return stage_; }

    // Coordinates
    Matrix toStage() const;
    Point toStage(Point own) const { return toStage() * own; }
    Point fromStage(Point p) const { return toStage().inverted() * p; }
    /// Of the visible content, in this node's own coordinates; hidden children count, masked parts do not.
    const Rect& bounds() const;
    Rect boundsIn(const Node& other) const;

    // Input
    /// Whether this node itself takes the pointer, and whether what lies below it does.
    void setTouchable(bool self, bool below) { touchable_ = self, touchableBelow_ = below; }
    void setTouchable(bool all) { setTouchable(all, all); }
    bool touchable() const { return touchable_; }
    /// Takes the pointer anywhere in this rectangle (own coordinates), drawn or not.
    void setHitArea(std::optional<Rect> area) { hitArea_ = area; }
    /// `fn` takes nothing or a `Touch&`. Touches go down as captures first, then bubble up.
    template <class F>
    void onTouch(std::string_view kind, const Owner& owner, F fn, Touch::Phase phase = Touch::bubble) {
        on(Touch::typeOf(kind, phase), owner, Touch::wrap(std::move(fn)));
    }
    void offTouch(std::string_view kind, const Owner& owner, Touch::Phase phase = Touch::bubble) {
        off(Touch::typeOf(kind, phase), owner);
    }
    /// The topmost node that takes a pointer at this point (own coordinates), or none.
    Node* hit(Point own);

    /// What is drawn here has changed: the screen is drawn again, kept layers are made anew.
    void changed();
    /// Grows with every change here or below.
    uint64_t version() const { return version_; }

    /// Draws this node and all below it.
    void render(Painter& painter);

protected:
    /// Come onto the stage / about to be off it; the events follow.
    virtual void arrived() {}
    virtual void left() {}
    /// Draws the node's own content, below its children.
    virtual void paint(Painter&) {}
    /// Of the node's own content.
    virtual Rect ownBounds() const { return {}; }
    /// Whether the own content takes a pointer at this point.
    virtual bool ownHit(Point p) const { return ownBounds().contains(p); }
    /// The area that the own content covers without a gap, if it is a plain rectangle: such a mask is cheap.
    virtual std::optional<Rect> solidArea() const { return {}; }
    /// Called once a stage frame on nodes that ask for it with `setStepping`.
    virtual void step() {}
    void setStepping(bool stepping);

    friend class Stage;

private:
    Looks& ownLooks();
    void place();
    void enter(Stage* stage);
    void leave();
    bool covers(Point own) const;
    /// From the mask's coordinates into this node's.
    Matrix maskMatrix() const;
    bool needsLayer() const;
    const Node& root() const;
    void renderContent(Painter& painter);
    void renderLayer(Painter& painter);
    std::optional<Rect> maskArea() const;
    [[noreturn]] void wrongKind(std::string_view path) const;

    Point position_;
    double scaleX_ = 1, scaleY_ = 1, rotation_ = 0, alpha_ = 1;
    Matrix matrix_;
    std::unique_ptr<Looks> looks_;
    std::vector<std::shared_ptr<Node>> children_;
    Node* parent_ = nullptr;
    Stage* stage_ = nullptr;
    std::optional<Rect> hitArea_;
    uint64_t version_ = 1;
    mutable uint64_t boundsVersion_ = 0;
    mutable Rect bounds_;
    bool visible_ = true, touchable_ = true, touchableBelow_ = true, stepping_ = false;
    /// How many nodes use this one as their mask.
    int masks_ = 0;
};

using NodePtr = std::shared_ptr<Node>;

}  // namespace rt
