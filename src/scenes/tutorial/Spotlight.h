#pragma once

#include "runtime/Picture.h"

/// Keeps all taps from the game, but for those in its hole; around that one it darkens the screen.
class Spotlight : public rt::Node {
public:
    using Test = std::function<bool(const rt::Node& window)>;
    /// `awaited`: the light is about to go on in this window.
    explicit Spotlight(Test awaited);

    /// Shows nothing, and takes every tap but those on the topmost window, unless that is awaited.
    void close();
    /// Lights this area: a circle, or around something long a soft rectangle.
    void open(const rt::Rect& area);
    /// What is lit; empty while it is closed.
    const rt::Rect& hole() const { return hole_; }

private:
    /// Lies over the screen and lets the taps through that may pass.
    class Gate;
    bool passes(rt::Point p) const;
    /// How far a point is from the hole's edge; negative inside.
    double distance(rt::Point p) const;
    void layShade();
    rt::BitmapPtr rim() const;

    Test awaited_;
    rt::Rect hole_;
    double corner_ = 0;
    rt::Node* shade_;
    rt::Picture* rim_;
};
