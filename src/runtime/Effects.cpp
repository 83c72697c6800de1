/*
 * Changes the pixels of a finished bitmap in place: colours first, then a shadow and a glow laid
 * under the drawing. Pixels are four bytes, red, green, blue and opacity, and the colours are not
 * multiplied by the opacity. Both halos come from `Blur`, which copies the opacity before
 * `underlay` overwrites it. `effectMargin` tells how much room around the drawing they need.
 */
#include "runtime/Effects.h"

namespace rt {
namespace {

template <class F>
void eachPixel(Bitmap& bitmap, F fn) {
    for (int y = 0; y < bitmap.height(); ++y) {
        auto* p = reinterpret_cast<uint8_t*>(bitmap.row(y));
        for (int x = 0; x < bitmap.width(); ++x, p += 4) fn(p, x, y);
    }
}

// Rounds and bounds: 127.6 gives 128, 300 gives 255, -20 gives 0.
uint8_t byte(float value) { return uint8_t(std::clamp(value + 0.5f, 0.f, 255.f)); }

void recolor(Bitmap& bitmap, const ColorMatrix& m) {
    eachPixel(bitmap, [&](uint8_t* p, int, int) {
        if (p[3] == 0) return;
        const float r = p[0], g = p[1], b = p[2];
        for (size_t i = 0; i < 3; ++i) p[i] = byte(m[i * 3] * r + m[i * 3 + 1] * g + m[i * 3 + 2] * b);
    });
}

void tint(Bitmap& bitmap, Color color, float amount) {
    const float to[] = {color.r * 255, color.g * 255, color.b * 255};
    // A result depends only on channel and old value, so 768 entries replace the sums for each
    // pixel. From 100 towards 200 by 0.25 gives 125.
    uint8_t tinted[3][256];
    for (int i = 0; i < 3; ++i)
        for (int from = 0; from < 256; ++from) tinted[i][from] = byte(std::lerp(float(from), to[i], amount));
    eachPixel(bitmap, [&](uint8_t* p, int, int) {
        for (int i = 0; i < 3; ++i) p[i] = tinted[i][p[i]];
    });
}

/// The opacity of a drawing, blurred by three passes of a box, which comes close to a soft round brush.
class Blur {
public:
    Blur(const Bitmap& bitmap, double radius)
        : width_(bitmap.width()),
          height_(bitmap.height()),
          reach_(std::max(0, int(std::lround(radius / 2)))) {
        alpha_.resize(bitmap.pixels().size());
        // Opacity goes into the upper byte, so that the passes keep fractions in the lower one;
        // full opacity is 0xff00.
        std::ranges::transform(bitmap.pixels(), alpha_.begin(), [](uint32_t p) { return p >> 24 << 8; });
        if (reach_ == 0) return;
        // Three passes smooth the columns, then the turn makes columns of the rows; the second
        // round smooths those and turns the picture back.
        for (int way = 0; way < 2; ++way) {
            for (int pass = 0; pass < 3; ++pass) smoothDown();
            turn();
        }
    }
    /// From 0 to 1.
    float operator()(int x, int y) const {
        return x < 0 || y < 0 || x >= width_ || y >= height_ ? 0 : alpha_[at(x, y)] * (1.f / 0xff00);
    }

private:
    size_t at(int x, int y) const { return size_t(y) * size_t(width_) + size_t(x); }

    /// Row by row, so that the compiler takes many columns at a time.
    void smoothDown() {
        std::vector<int> sums(size_t(width_), 0);
        const auto count = [&](int y, int sign) {
            if (y < 0 || y >= height_) return;
            const uint16_t* row = &alpha_[at(0, y)];
            for (size_t x = 0; x < sums.size(); ++x) sums[x] += sign * row[x];
        };
        const float share = 1.f / float(2 * reach_ + 1);
        spare_.resize(alpha_.size());
        // Each sum covers the rows from `y - reach_` to `y + reach_`. This loads all but the last
        // row of the first window, which the main loop adds. Rows outside count as clear, yet the
        // share stays that of a full window, so opacity fades at the edges.
        for (int y = 0; y < reach_; ++y) count(y, 1);
        for (int y = 0; y < height_; ++y) {
            count(y + reach_, 1), count(y - reach_ - 1, -1);
            std::ranges::transform(sums, &spare_[at(0, y)],
                                   [share](int sum) { return int(float(sum) * share); });
        }
        alpha_.swap(spare_);
    }

    /// Rows become columns.
    void turn() {
        // Relies on `smoothDown` having given `spare_` its size.
        for (int y = 0; y < height_; ++y)
            for (int x = 0; x < width_; ++x)
                spare_[size_t(x) * size_t(height_) + size_t(y)] = alpha_[at(x, y)];
        alpha_.swap(spare_);
        std::swap(width_, height_);
    }

    int width_, height_, reach_;
    std::vector<uint16_t> alpha_, spare_;
};

/// Puts a soft halo in one colour under the drawing.
void underlay(Bitmap& bitmap, Color color, float strength, double blur, int dx, int dy) {
    const Blur halo(bitmap, blur);
    const float under[] = {color.r * 255, color.g * 255, color.b * 255};
    eachPixel(bitmap, [&](uint8_t* p, int x, int y) {
        const float back = std::min(1.f, halo(x - dx, y - dy) * strength) * color.a;
        if (back <= 0 || p[3] == 255) return;
        // With front and back both 0.5, `all` is 0.75, and the drawing's colour weighs two thirds,
        // the halo's one third. Dividing by `all` keeps the colour free of the opacity.
        const float front = float(p[3]) / 255, all = front + back * (1 - front);
        for (int i = 0; i < 3; ++i) p[i] = byte((float(p[i]) * front + under[i] * back * (1 - front)) / all);
        p[3] = byte(all * 255);
    });
}

}  // namespace

// At scale 1, a blur of 6 has a reach of 3, which three passes spread to 9 pixels; the margin of
// 13 holds that.
double effectMargin(const Looks& looks) {
    double margin = looks.glow ? looks.glow->blur * 2 + 1 : 0;
    if (const auto& s = looks.shadow)
        margin = std::max(margin, s->blur * 2 + 1 + std::max(std::abs(s->shift.x), std::abs(s->shift.y)));
    return margin;
}

void maskPixels(Bitmap& target, const Bitmap& mask) {
    eachPixel(target, [&](uint8_t* p, int x, int y) { p[3] = uint8_t(p[3] * mask.alphaAt(x, y) / 255); });
}

// The order shows: halos keep their own colours because recolouring comes first, and the glow also
// surrounds the shadow, which is part of the opacity by then.
void applyEffects(Bitmap& target, const Looks& looks, double scale) {
    if (looks.matrix) recolor(target, *looks.matrix);
    if (looks.tintAmount > 0) tint(target, looks.tint, float(looks.tintAmount));
    if (const auto& s = looks.shadow)
        underlay(target, s->color, 1, s->blur * scale, int(std::lround(s->shift.x * scale)),
                 int(std::lround(s->shift.y * scale)));
    if (const auto& g = looks.glow) underlay(target, g->color, float(g->strength), g->blur * scale, 0, 0);
}

}  // namespace rt
