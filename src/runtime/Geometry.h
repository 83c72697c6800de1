#pragma once

namespace rt {

struct Point {
    double x = 0, y = 0;
    Point operator+(Point o) const { return {x + o.x, y + o.y}; }
    Point operator-(Point o) const { return {x - o.x, y - o.y}; }
    Point operator*(double k) const { return {x * k, y * k}; }
    bool operator==(const Point&) const = default;
};

struct Size {
    double width = 0, height = 0;
    bool operator==(const Size&) const = default;
};

struct Rect {
    double x = 0, y = 0, width = 0, height = 0;

    double right() const { return x + width; }
    double bottom() const { return y + height; }
    bool empty() const { return width <= 0 || height <= 0; }
    bool contains(Point p) const { return p.x >= x && p.y >= y && p.x < right() && p.y < bottom(); }
    /// The smallest rectangle around both; an empty one adds nothing.
    Rect united(const Rect& other) const;
    Rect intersected(const Rect& other) const;
    bool operator==(const Rect&) const = default;
};

/// Straight (not premultiplied) colour, each part from 0 to 1.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    static constexpr Color rgb(uint32_t hex, float alpha = 1) {
        return {float(hex >> 16 & 255) / 255, float(hex >> 8 & 255) / 255, float(hex & 255) / 255, alpha};
    }
    Color operator*(const Color& o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    bool operator==(const Color&) const = default;
};

/// An affine map: x' = a·x + c·y + tx, y' = b·x + d·y + ty.
struct Matrix {
    double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    static Matrix scaling(double sx, double sy) { return {sx, 0, 0, sy, 0, 0}; }
    static Matrix moving(double x, double y) { return {1, 0, 0, 1, x, y}; }
    static Matrix of(Point position, double scaleX, double scaleY, double degrees);

    /// First `inner`, then this.
    Matrix operator*(const Matrix& inner) const;
    Point operator*(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    /// The bounds of the mapped rectangle.
    Rect operator*(const Rect& r) const;
    /// The identity when this one flattens the plane.
    Matrix inverted() const;
    bool upright() const { return b == 0 && c == 0; }
    bool operator==(const Matrix&) const = default;
};

}  // namespace rt
