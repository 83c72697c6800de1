#include "runtime/Picture.h"

namespace rt {

Picture::Picture(BitmapPtr bitmap, double density) { setBitmap(std::move(bitmap), density); }

Picture::Picture(BitmapPtr bitmap, const Rect& source, const Rect& target, const Slice& slice)
    : bitmap_(std::move(bitmap)), source_(source), target_(target), slice_(slice) {}

void Picture::setBitmap(BitmapPtr bitmap, double density) {
    bitmap_ = std::move(bitmap);
    source_ = bitmap_ ? bitmap_->area() : Rect{};
    target_ = {0, 0, source_.width / density, source_.height / density};
    slice_ = {};
    changed();
}

void Picture::paint(Painter& painter) {
    if (bitmap_) painter.image(*bitmap_, source_, target_, slice_);
}

bool Picture::ownHit(Point p) const {
    if (!target_.contains(p)) return false;
    // A stretched frame is a surface; only pictures in their own proportions have holes.
    if (!hitByPixels_ || !slice_.none() || !bitmap_) return true;
    const double x = source_.x + (p.x - target_.x) / target_.width * source_.width;
    const double y = source_.y + (p.y - target_.y) / target_.height * source_.height;
    return bitmap_->alphaAt(int(x), int(y)) > 15;
}

std::optional<Rect> Picture::solidArea() const {
    if (!bitmap_ || !bitmap_->opaque()) return {};
    return target_;
}

}  // namespace rt
