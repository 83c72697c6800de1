/*
 * Shows `source_`, in bitmap pixels, stretched over `target_`, in units; without a bitmap nothing
 * is painted.
 */
#include "runtime/Picture.h"

namespace rt {

Picture::Picture(BitmapPtr bitmap, double density) { setBitmap(std::move(bitmap), density); }

Picture::Picture(BitmapPtr bitmap, const Rect& source, const Rect& target, const Slice& slice)
    : bitmap_(std::move(bitmap)), source_(source), target_(target), slice_(slice) {}

void Picture::setBitmap(BitmapPtr bitmap, double density) {
    bitmap_ = std::move(bitmap);
    source_ = bitmap_ ? bitmap_->area() : Rect{};
    // 200 pixels at density 2 become 100 units; a null bitmap leaves an empty area.
    target_ = {0, 0, source_.width / density, source_.height / density};
    slice_ = {};
    changed();
}

void Picture::paint(Painter& painter) {
    if (!bitmap_) return;
    painter.smoothing = smoothing_;
    painter.image(*bitmap_, source_, target_, slice_);
    // The painter is shared with other nodes, so its default is put back.
    painter.smoothing = true;
}

bool Picture::ownHit(Point p) const { return target_.contains(p); }

std::optional<Rect> Picture::solidArea() const {
    if (!bitmap_ || !bitmap_->opaque()) return {};
    return target_;
}

}  // namespace rt
