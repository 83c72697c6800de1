#pragma once

#include "runtime/Bitmap.h"

namespace rt {

/// How far the unbending edges of a stretched picture reach in, in picture pixels; `density` of them make a
/// unit.
struct Slice {
    double left = 0, top = 0, right = 0, bottom = 0, density = 1;
    bool none() const { return left == 0 && top == 0 && right == 0 && bottom == 0; }
    bool operator==(const Slice&) const = default;
};

/// Draws on the screen or on a layer, through the matrix and the colour of the node being drawn.
class Painter {
public:
    explicit Painter(SDL_Renderer* renderer) : renderer_(renderer) {}

    Matrix matrix;
    /// Multiplied into all that is drawn.
    Color color;

    /// Device pixels for one unit at the present matrix.
    double scale() const;

    void fill(const Rect& area, Color fill);
    void image(const Bitmap& bitmap, const Rect& source, const Rect& target, const Slice& slice = {});

    /// The part that may still be painted, in device pixels.
    const Rect& clip() const { return clip_; }
    void setClip(const Rect& device);

    /// Paints on a transparent bitmap of this size instead, and returns it.
    std::shared_ptr<Bitmap> onLayer(int width, int height, const std::function<void(Painter&)>& paint);

    SDL_Renderer* renderer() const { return renderer_; }

private:
    void piece(const Bitmap& bitmap, const Rect& source, const Rect& target);

    SDL_Renderer* renderer_;
    Rect clip_{-1e6, -1e6, 2e6, 2e6};
};

}  // namespace rt
