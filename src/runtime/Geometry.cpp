/*
 * Does the arithmetic for rectangles and affine maps. An empty rectangle counts as nothing in a
 * union, and an intersection without area has zero size. Maps are built by `of`, chained by `*`
 * and undone by `inverted`.
 */
#include "runtime/Geometry.h"

#include <numbers>

namespace rt {

Rect Rect::united(const Rect& other) const {
    if (empty()) return other;
    if (other.empty()) return *this;
    const double left = std::min(x, other.x), top = std::min(y, other.y);
    return {left, top, std::max(right(), other.right()) - left, std::max(bottom(), other.bottom()) - top};
}

Rect Rect::intersected(const Rect& other) const {
    const double left = std::max(x, other.x), top = std::max(y, other.y);
    const double w = std::min(right(), other.right()) - left, h = std::min(bottom(), other.bottom()) - top;
    // Negative sizes never get out: {0, 0, 4, 4} and {10, 0, 4, 4} give w = 4 - 10 = -6, hence
    // {10, 0, 0, 0}.
    if (w <= 0 || h <= 0) return {left, top, 0, 0};
    return {left, top, w, h};
}

Matrix Matrix::of(Point position, double scaleX, double scaleY, double degrees) {
    // Keeps b and c exactly zero, so that `upright` holds; a sine of 360 degrees would leave a
    // tiny rest.
    if (degrees == 0) return {scaleX, 0, 0, scaleY, position.x, position.y};
    const double angle = degrees * std::numbers::pi / 180, cosine = std::cos(angle), sine = std::sin(angle);
    return {cosine * scaleX, sine * scaleX, -sine * scaleY, cosine * scaleY, position.x, position.y};
}

// The order matters: scaling by 2 after moving by 3 gives tx = 6, the other way round tx = 3.
Matrix Matrix::operator*(const Matrix& m) const {
    return {a * m.a + c * m.b, b * m.a + d * m.b,        a * m.c + c * m.d,
            b * m.c + d * m.d, a * m.tx + c * m.ty + tx, b * m.tx + d * m.ty + ty};
}

Rect Matrix::operator*(const Rect& r) const {
    // A turn or mirroring can make any corner the outermost. A quarter turn takes {0, 0, 2, 1} to
    // {-1, 0, 1, 2}.
    const Point corners[] = {*this * Point{r.x, r.y}, *this * Point{r.right(), r.y},
                             *this * Point{r.x, r.bottom()}, *this * Point{r.right(), r.bottom()}};
    Point low = corners[0], high = corners[0];
    for (Point p : corners) {
        low = {std::min(low.x, p.x), std::min(low.y, p.y)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

Matrix Matrix::inverted() const {
    const double det = a * d - b * c;
    if (det == 0) return {};
    // For a = 2, d = 4, tx = 10, ty = 8 the determinant is 8, which gives a = 0.5, d = 0.25, tx =
    // -5, ty = -2.
    return {d / det, -b / det, -c / det, a / det, (c * ty - d * tx) / det, (b * tx - a * ty) / det};
}

}  // namespace rt
