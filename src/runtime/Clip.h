#pragma once

#include "runtime/Node.h"

namespace rt {

struct Symbol;
struct SymbolItem;
struct Stretch;

/// One painted picture of a drawing, or a plain area, as it shows in its clip.
struct Piece;

/// A drawing with named children and numbered, partly labelled frames; made by symbol name.
///
/// Playing clips go on one frame a stage frame; nested clips step along on their own. What lies below the
/// first named child is the clip's own ground: no child can sink under it.
class Clip : public Node {
public:
    /// Told when the last frame has been reached by playing.
    static constexpr std::string_view LAST_FRAME = "lastFrame";

    /// Loads the baked drawings of all features from this packaged folder; done once at the start.
    static void openLibrary(std::string_view folder);
    /// Reads a little more of the drawings before anybody asks for it; false when nothing is left.
    static bool readAhead();
    static bool exists(std::string_view symbol);
    /// Of all drawings, sorted.
    static std::vector<std::string> symbols();
    /// None when no drawing has this name.
    static std::shared_ptr<Clip> create(std::string_view symbol);

    /// A missing symbol ends tests and debug builds with clear words.
    explicit Clip(std::string_view symbol);
    explicit Clip(std::shared_ptr<const Symbol> symbol);
    ~Clip() override;

    /// Empty for a group within a drawing.
    const std::string& symbolName() const;
    /// From 1.
    int currentFrame() const { return frame_; }
    int frameCount() const;
    /// 0 when there is none of this name.
    int frameOf(std::string_view label) const;

    void play();
    void stop();
    /// Bounded by the first and the last frame; stops there.
    void gotoFrame(int number);
    /// An unknown label changes nothing.
    void gotoFrame(std::string_view label);
    void gotoAndPlay(int number);

    /// A drawing with unbending edges is drawn out instead of scaled.
    void setWidth(double width) override;
    void setHeight(double height) override;
    /// Draws out to this size of its own, without scaling; only for drawings with unbending edges.
    void drawOut(Size size);

protected:
    void step() override;
    void paint(Painter& painter) override;
    Rect ownBounds() const override;
    bool ownHit(Point p) const override;
    std::optional<Rect> solidArea() const override;

private:
    void show(int number);
    size_t layGround();
    NodePtr kept(size_t item) const;
    void put(size_t item);
    static void putClip(const SymbolItem& item, const Stretch& stretch, Clip& clip);
    void raise(const NodePtr& part, const std::vector<NodePtr>& below);
    bool bends() const;

    std::shared_ptr<const Symbol> symbol_;
    /// One for each item of the symbol that has been shown; a name that stays keeps its node.
    std::vector<NodePtr> parts_;
    std::vector<Piece> ground_;
    Size size_;
    int frame_ = 1;
    bool playing_ = false;
};

}  // namespace rt
