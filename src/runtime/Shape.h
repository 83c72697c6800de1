/*
 * Declares a node made of filled outlines, which pile up until they are cleared. The adding calls
 * return the shape, so that they can be chained.
 */
#pragma once

#include "runtime/Node.h"
#include "runtime/Raster.h"

namespace rt {

/// Plain drawn areas: rectangles, rounded ones, circles; overlapping outlines cut holes (even-odd).
class Shape : public Node {
public:
    Shape() = default;
    Shape(const Rect& area, Color fill) { rect(area), setFill(fill); }

    Shape& rect(const Rect& area, double radius = 0);
    Shape& circle(Point center, double radius);
    Shape& polygon(std::vector<Point> points);
    void setFill(Color fill);
    void clear();

protected:
    void paint(Painter& painter) override;
    Rect ownBounds() const override;
    bool ownHit(Point p) const override;
    std::optional<Rect> solidArea() const override;

private:
    struct Outline {
        std::vector<Point> points;
        // Set only for rectangles without rounding, whose bounds are the area itself.
        bool plainRect = false;
    };
    void add(std::vector<Point> points, bool plainRect = false);
    // A second outline may cut a hole, so the shortcut holds for exactly one.
    bool simple() const { return outlines_.size() == 1 && outlines_[0].plainRect; }

    std::vector<Outline> outlines_;
    Color fill_;
    Raster drawn_;
};

}  // namespace rt
