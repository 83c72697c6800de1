/*
 * Keeps filled areas as lists of points, with curves broken into short straight pieces. Each
 * change to outlines or colour outdates the cached raster and reports the node as changed.
 * Painting takes one of two ways: a single plain rectangle goes straight to the painter, anything
 * else is drawn by cairo into a bitmap that the raster keeps. Bounds and hit tests work on the
 * same points.
 */
#include "runtime/Shape.h"

#include <cairo.h>

#include <numbers>

#include "runtime/Painter.h"
#include "runtime/Vector.h"

namespace rt {
namespace {

// About one step for every two units of arc length, within 6 to 90. A quarter circle of radius 20
// is 31.4 long and gets 15 steps, thus 16 points, as both ends are included.
std::vector<Point> arc(Point center, double radius, double from, double to) {
    const int steps = std::clamp(int(radius * std::abs(to - from) / 2), 6, 90);
    std::vector<Point> points;
    for (int i = 0; i <= steps; ++i) {
        const double angle = from + (to - from) * i / steps;
        points.push_back({center.x + radius * std::cos(angle), center.y + radius * std::sin(angle)});
    }
    return points;
}

// Counts the edges crossed on the way from the point to the right; an odd number means inside.
// Level edges fail the first comparison, so the division never meets a zero height.
bool inside(const std::vector<Point>& outline, Point p) {
    bool in = false;
    for (size_t i = 0, j = outline.size() - 1; i < outline.size(); j = i++) {
        const Point a = outline[i], b = outline[j];
        if ((a.y > p.y) != (b.y > p.y) && p.x < (b.x - a.x) * (p.y - a.y) / (b.y - a.y) + a.x) in = !in;
    }
    return in;
}

}  // namespace

void Shape::add(std::vector<Point> points, bool plainRect) {
    outlines_.push_back({std::move(points), plainRect});
    drawn_.outdate();
    changed();
}

Shape& Shape::rect(const Rect& r, double radius) {
    if (radius <= 0) {
        add({{r.x, r.y}, {r.right(), r.y}, {r.right(), r.bottom()}, {r.x, r.bottom()}}, true);
        return *this;
    }
    constexpr double quarter = std::numbers::pi / 2;
    // Corners must not overlap: a radius of 30 on a 100 by 40 rectangle becomes 20.
    radius = std::min({radius, r.width / 2, r.height / 2});
    const Point centers[] = {{r.x + radius, r.y + radius},
                             {r.right() - radius, r.y + radius},
                             {r.right() - radius, r.bottom() - radius},
                             {r.x + radius, r.bottom() - radius}};
    std::vector<Point> points;
    for (int i = 0; i < 4; ++i) {
        // With y pointing down, the top left corner (i = 0) runs from pi to 3/2 pi, from the left
        // side to the top. The others follow clockwise, and the straight sides arise between one
        // arc's end and the next one's start.
        const auto corner = arc(centers[i], radius, quarter * (i + 2), quarter * (i + 3));
        points.insert(points.end(), corner.begin(), corner.end());
    }
    add(std::move(points));
    return *this;
}

Shape& Shape::circle(Point center, double radius) {
    add(arc(center, radius, 0, 2 * std::numbers::pi));
    return *this;
}

Shape& Shape::polygon(std::vector<Point> points) {
    // Fewer than three points enclose nothing and are dropped without reporting a change.
    if (points.size() > 2) add(std::move(points));
    return *this;
}

void Shape::setFill(Color fill) {
    fill_ = fill;
    // The colour is baked into the bitmap, so a new one needs a new drawing.
    drawn_.outdate();
    changed();
}

void Shape::clear() {
    outlines_.clear();
    drawn_.outdate();
    changed();
}

Rect Shape::ownBounds() const {
    // Without points the extremes below would stay at their start values and give a negative size.
    if (outlines_.empty()) return {};
    Point low{1e9, 1e9}, high{-1e9, -1e9};
    for (const Outline& outline : outlines_)
        for (Point p : outline.points) {
            low = {std::min(low.x, p.x), std::min(low.y, p.y)};
            high = {std::max(high.x, p.x), std::max(high.y, p.y)};
        }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

bool Shape::ownHit(Point p) const {
    // A point within two overlapping outlines counts twice and so lies in a hole.
    return std::ranges::count_if(outlines_, [&](const Outline& o) { return inside(o.points, p); }) % 2 == 1;
}

std::optional<Rect> Shape::solidArea() const {
    if (!simple()) return {};
    return ownBounds();
}

void Shape::paint(Painter& painter) {
    if (outlines_.empty()) return;
    if (simple()) return painter.fill(ownBounds(), fill_);
    const Rect area = ownBounds();
    // Called with the scale the raster asks for. The outlines keep the shape's own units, and the
    // returned corner says where the bitmap belongs among them.
    drawn_.draw(painter, [&](double scale) {
        const auto bitmap = drawVector(area, scale, [&](cairo_t* c) {
            for (const Outline& outline : outlines_) {
                for (Point p : outline.points) cairo_line_to(c, p.x, p.y);
                cairo_close_path(c);
            }
            cairo_set_fill_rule(c, CAIRO_FILL_RULE_EVEN_ODD);
            cairo_set_source_rgba(c, fill_.r, fill_.g, fill_.b, fill_.a);
            cairo_fill(c);
        });
        return Raster::Painted{bitmap, {area.x, area.y}};
    });
}

}  // namespace rt
