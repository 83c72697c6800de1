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

uint8_t byte(float value) { return uint8_t(std::clamp(value + 0.5f, 0.f, 255.f)); }

void recolor(Bitmap& bitmap, const ColorMatrix& m) {
    eachPixel(bitmap, [&](uint8_t* p, int, int) {
        const float r = p[0], g = p[1], b = p[2];
        for (size_t i = 0; i < 3; ++i) p[i] = byte(m[i * 3] * r + m[i * 3 + 1] * g + m[i * 3 + 2] * b);
    });
}

void tint(Bitmap& bitmap, Color color, float amount) {
    const float to[] = {color.r * 255, color.g * 255, color.b * 255};
    eachPixel(bitmap, [&](uint8_t* p, int, int) {
        for (int i = 0; i < 3; ++i) p[i] = byte(float(p[i]) + (to[i] - float(p[i])) * amount);
    });
}

/// The opacity of a drawing, blurred by three passes of a box, which comes close to a soft round brush.
class Blur {
public:
    Blur(const Bitmap& bitmap, double radius) : width_(bitmap.width()), height_(bitmap.height()) {
        alpha_.resize(size_t(width_) * size_t(height_));
        for (int y = 0; y < height_; ++y)
            for (int x = 0; x < width_; ++x) alpha_[at(x, y)] = float(bitmap.row(y)[x] >> 24);
        const int reach = std::max(0, int(std::lround(radius / 2)));
        for (int pass = 0; pass < 3 && reach > 0; ++pass) {
            for (int y = 0; y < height_; ++y) smooth(at(0, y), 1, width_, reach);
            for (int x = 0; x < width_; ++x) smooth(at(x, 0), size_t(width_), height_, reach);
        }
    }
    float operator()(int x, int y) const {
        return x < 0 || y < 0 || x >= width_ || y >= height_ ? 0 : alpha_[at(x, y)];
    }

private:
    size_t at(int x, int y) const { return size_t(y) * size_t(width_) + size_t(x); }
    void smooth(size_t start, size_t step, int count, int reach) {
        line_.resize(size_t(count));
        for (int i = 0; i < count; ++i) line_[size_t(i)] = alpha_[start + size_t(i) * step];
        float sum = 0;
        for (int i = 0; i < std::min(reach, count); ++i) sum += line_[size_t(i)];
        for (int i = 0; i < count; ++i) {
            if (i + reach < count) sum += line_[size_t(i + reach)];
            if (i - reach - 1 >= 0) sum -= line_[size_t(i - reach - 1)];
            alpha_[start + size_t(i) * step] = std::max(0.f, sum) / float(2 * reach + 1);
        }
    }

    int width_, height_;
    std::vector<float> alpha_, line_;
};

/// Puts a soft halo in one colour under the drawing.
void underlay(Bitmap& bitmap, Color color, float strength, double blur, int dx, int dy) {
    const Blur halo(bitmap, blur);
    const float under[] = {color.r * 255, color.g * 255, color.b * 255};
    eachPixel(bitmap, [&](uint8_t* p, int x, int y) {
        const float back = std::min(1.f, halo(x - dx, y - dy) / 255 * strength) * color.a;
        if (back <= 0 || p[3] == 255) return;
        const float front = float(p[3]) / 255, all = front + back * (1 - front);
        for (int i = 0; i < 3; ++i) p[i] = byte((float(p[i]) * front + under[i] * back * (1 - front)) / all);
        p[3] = byte(all * 255);
    });
}

}  // namespace

double effectMargin(const Looks& looks) {
    double margin = looks.glow ? looks.glow->blur * 2 + 1 : 0;
    if (const auto& s = looks.shadow)
        margin = std::max(margin, s->blur * 2 + 1 + std::max(std::abs(s->shift.x), std::abs(s->shift.y)));
    return margin;
}

void maskPixels(Bitmap& target, const Bitmap& mask) {
    eachPixel(target, [&](uint8_t* p, int x, int y) { p[3] = uint8_t(p[3] * mask.alphaAt(x, y) / 255); });
}

void applyEffects(Bitmap& target, const Looks& looks, double scale) {
    if (looks.matrix) recolor(target, *looks.matrix);
    if (looks.tintAmount > 0) tint(target, looks.tint, float(looks.tintAmount));
    if (const auto& s = looks.shadow)
        underlay(target, s->color, 1, s->blur * scale, int(std::lround(s->shift.x * scale)),
                 int(std::lround(s->shift.y * scale)));
    if (const auto& g = looks.glow) underlay(target, g->color, float(g->strength), g->blur * scale, 0, 0);
}

}  // namespace rt
