#pragma once

#include "runtime/Node.h"

namespace rt {

enum class Key { back, enter, backspace, remove, left, right, home, end, up, down };

/// The root of all that is shown: size, pointer, focus, and whether anything must be drawn again.
class Stage : public Node {
public:
    static constexpr std::string_view RESIZE = "resize", ACTIVATE = "activate", DEACTIVATE = "deactivate",
                                      /// Carries a `Key`; told when no text field took it.
        KEY = "key",
                                      /// A text field has got the focus or lost it.
        FOCUS = "focus";

    static Stage& gi();

    Size size() const { return size_; }
    Rect area() const { return {0, 0, size_.width, size_.height}; }
    void resize(Size size);

    // What the finger does, in stage units. One pointer at a time.
    void press(Point p);
    void move(Point p);
    void release(Point p);
    /// This node takes every tap until an answer has come, or does so no longer. Meanwhile the time of quick
    /// taps stands still, as none of them is meant for what the answer brings.
    void setOverlay(Node& node, bool up);
    /// Whichever of several quick taps the last one was: what comes up now hears nothing of the next.
    void countLastTapAsFirst() { series_.firstEnded = series_.lastEnded; }

    void key(Key key);
    /// Text from the keyboard or the input method.
    void typed(std::string_view text);
    /// The node that takes typed text, or none.
    Node* focus() const;
    void setFocus(Node* node);

    /// One frame: clips step along.
    void stepFrame();

    /// Has this painted and unpacked a little in each frame, before anything else and the latest first, so
    /// that it comes whole. `parent` holds it or will.
    void prepare(const std::shared_ptr<Node>& node, const Node& parent);
    /// The present picture stays until nothing is missing in the next one.
    void keepPicture();
    bool keepsPicture() const { return framesKept_ > 0; }
    /// Goes on with all that; false while the present picture stays.
    bool ready(Painter& painter);

    bool needsDrawing() const { return version() != drawn_; }
    /// Draws everything; once that is finished, nothing needs drawing until something changes.
    void draw(Painter& painter);

    /// The node that takes a pointer at this point, or the stage itself.
    Node& nodeAt(Point p);

private:
    friend class Node;
    using Path = std::vector<std::shared_ptr<Node>>;

    struct Ahead {
        std::weak_ptr<Node> node;
        Matrix holder;
    };

    /// Quick taps on one spot. What the first one brought up hears nothing of the others.
    struct Series {
        static constexpr double longAgo = -1e9;
        Point at;
        /// Where the finger last went down, unless that was on the overlay.
        std::optional<Point> pressed = {};
        /// Who was told of the first one, or lay below the overlay then, and has stayed on the stage since.
        std::vector<const Node*> told = {};
        double firstEnded = longAgo, lastEnded = longAgo;
        /// The finger is down for a later one.
        bool later = false;
    };

    Stage();
    Path pathAt(Point p);
    Path pathBelowOverlay(Point p);
    bool nearSeries(Point p) const;
    /// Now, but for the time under the overlay.
    double tapTime() const;
    void send(std::string_view kind, const Path& path, Point p);
    void hover(const Path& path, Point p);

    Size size_{640, 960};
    std::weak_ptr<Node> focus_;
    std::vector<std::weak_ptr<Node>> hovered_, pressed_;
    Series series_;
    Node* overlay_ = nullptr;
    double overlaidAt_ = 0;
    std::vector<Node*> stepping_;
    uint64_t drawn_ = 0;
    std::vector<Ahead> ahead_;
    int framesKept_ = 0;
};

/// What a node that can have the focus does with it.
class TextTaker {
public:
    virtual void focused(bool on) = 0;
    virtual void typed(std::string_view text) = 0;
    /// Whether the key was of use here.
    virtual bool keyPressed(Key key) = 0;

protected:
    ~TextTaker() = default;
};

}  // namespace rt
