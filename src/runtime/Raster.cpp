/*
 * Keeps the last painted picture and decides at each draw whether it still serves. An unusable one
 * is replaced as soon as the painter grants time; a merely unsharp one also waits until the scale
 * rests, unless the painter isn't hurried.
 */
#include "runtime/Raster.h"

#include "runtime/Painter.h"

namespace rt {
namespace {

/// Enlarged beyond this it would look blurred even in motion.
constexpr double MOST_ENLARGED = 1.5;

/// In pixels.
constexpr double LARGE_LAYER = 1 << 17;

bool alike(double a, double b) { return std::abs(a - b) <= b * 1e-6; }

}  // namespace

void Raster::draw(Painter& painter, const Paint& paint) {
    const double asked = painter.restingScale();
    const bool large = layerArea_ * asked * asked > LARGE_LAYER;
    // 40000 square units at scale 2 would be 160000 pixels, above 131072, so the scale drops to
    // sqrt(131072 / 40000), about 1.81.
    const double scale = large ? std::min(asked, std::max(1.0, std::sqrt(LARGE_LAYER / layerArea_))) : asked;
    if (scale <= 0) return;
    const bool needed = outdated_ || !texture_.complete() || scale > scale_ * MOST_ENLARGED;
    if (painter.preparing && !needed) return;
    const bool resting = alike(scale, std::exchange(lastAsked_, scale));
    if (needed || !alike(scale, scale_)) {
        const auto need = large ? Painter::Need::largeLayer : Painter::Need::content;
        if (!(needed || resting || !painter.hurried()) || !painter.takeTime(need, waited_)) {
            // Mere sharpness starts from 0 each time, so its count can't grow until it forces a
            // turn.
            waited_ = painter.leaveUnfinished(needed ? waited_ : 0);
        } else {
            const auto [bitmap, corner] = paint(scale);
            texture_.begin(painter.renderer(), bitmap->width(), bitmap->height());
            texture_.append(bitmap->pixels());
            corner_ = corner, scale_ = scale, outdated_ = false, waited_ = 0;
        }
    }
    if (!texture_.complete()) return;
    const Rect whole = texture_.area();
    // Divided by the scale it was painted at, so an older picture keeps its size in units.
    painter.image(texture_, whole, {corner_.x, corner_.y, whole.width / scale_, whole.height / scale_});
}

}  // namespace rt
