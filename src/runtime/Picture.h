#pragma once

#include "runtime/Node.h"
#include "runtime/Painter.h"

namespace rt {

/// Shows a bitmap, or a part of one.
class Picture : public Node {
public:
    Picture() = default;
    /// `density`: bitmap pixels for one unit.
    explicit Picture(BitmapPtr bitmap, double density = 1);
    Picture(BitmapPtr bitmap, const Rect& source, const Rect& target, const Slice& slice = {});

    const BitmapPtr& bitmap() const { return bitmap_; }
    void setBitmap(BitmapPtr bitmap, double density = 1);
    /// Without it, enlarged pixels stay squares.
    bool smoothing() const { return smoothing_; }
    void setSmoothing(bool on) { smoothing_ = on, changed(); }

protected:
    void paint(Painter& painter) override;
    Rect ownBounds() const override { return target_; }
    bool ownHit(Point p) const override;
    std::optional<Rect> solidArea() const override;

private:
    BitmapPtr bitmap_;
    Rect source_, target_;
    Slice slice_;
    bool smoothing_ = true;
};

}  // namespace rt
