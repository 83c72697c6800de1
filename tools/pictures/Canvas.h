#pragma once

#include <cairo.h>

struct Ink {
    double r = 0, g = 0, b = 0, a = 1;

    Ink() = default;
    constexpr Ink(std::uint32_t rgb, double alpha = 1)
        : r((rgb >> 16 & 255) / 255.0), g((rgb >> 8 & 255) / 255.0), b((rgb & 255) / 255.0), a(alpha) {}
    constexpr Ink fade(double alpha) const {
        Ink ink = *this;
        ink.a *= alpha;
        return ink;
    }
    constexpr Ink mix(Ink other, double part) const {
        Ink ink;
        ink.r = r + (other.r - r) * part;
        ink.g = g + (other.g - g) * part;
        ink.b = b + (other.b - b) * part;
        ink.a = a + (other.a - a) * part;
        return ink;
    }
};

/// A gradient's colours, evenly spread.
using Inks = std::vector<Ink>;

/// The same numbers for the same seed, so that a picture comes out alike every time.
class Dice {
public:
    explicit Dice(std::string_view seed) : state_(std::hash<std::string_view>()(seed) | 1) {}
    /// At least `from`, below `to`.
    double roll(double from = 0, double to = 1);

private:
    std::uint64_t state_;
};

struct Lettering {
    Inks fill = {{0xfffbe8}, {0xf0d595}};
    Ink outline = {0x2a0f08, 0.85};
    double outlineWidth = 0.06;  // of the size, like the rest
    double bold = 0.02;
    double glow = 0.16;
    Ink glowInk = {0x000000, 0.55};
    bool upright = false;  // characters below each other
};

/// A picture while it is painted.
class Canvas {
public:
    /// It has `density` pixels for each of its units, across and down.
    Canvas(int width, int height, double density = 1);
    ~Canvas();
    Canvas(const Canvas&) = delete;
    Canvas& operator=(const Canvas&) = delete;

    int width() const { return width_; }
    int height() const { return height_; }
    double density() const { return density_; }
    cairo_t* pen() const { return pen_; }

    void moveTo(double x, double y) { cairo_move_to(pen_, x, y); }
    void lineTo(double x, double y) { cairo_line_to(pen_, x, y); }
    void curveTo(double x1, double y1, double x2, double y2, double x, double y) {
        cairo_curve_to(pen_, x1, y1, x2, y2, x, y);
    }
    void circle(double x, double y, double radius);
    void box(double x, double y, double width, double height, double round = 0);
    void polygon(std::initializer_list<std::pair<double, double>> points);

    /// Fill or stroke the current path and end it.
    void fill(Ink ink);
    void fillDown(const Inks& inks, double top, double bottom);
    void stroke(Ink ink, double width);
    void strokeDown(const Inks& inks, double top, double bottom, double width);

    void wash(const Inks& inks) { wash(inks, 0, height_); }
    void wash(const Inks& inks, double top, double bottom);
    /// A soft round light or shade.
    void glow(double x, double y, double radius, Ink ink) { glow(x, y, radius, radius, ink); }
    void glow(double x, double y, double radiusX, double radiusY, Ink ink);

    /// Text with its ink centred on the point.
    void letter(std::string_view text, double x, double y, double size, const Lettering& style = {});

    void blur(int radius);
    /// Fine grain, as of paper or silk.
    void grain(Dice& dice, double strength);
    void paint(const Canvas& other, double alpha = 1);

    /// Writes a JPEG or PNG, as the name says; false when it cannot be written.
    bool save(const std::string& path) const;

private:
    int columns() const { return int(width_ * density_); }
    int rows() const { return int(height_ * density_); }

    int width_, height_;
    double density_;
    cairo_surface_t* surface_;
    cairo_t* pen_;
};
