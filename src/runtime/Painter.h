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
    using Time = std::chrono::steady_clock;

    /// What work is for, and so many milliseconds after a frame has begun it is left for the next.
    enum class Need { largeLayer = 2, sharpness = 4, content = 6, control = 9 };

    /// `dense`: the screen has pixels enough for the pictures at twice the design size.
    explicit Painter(SDL_Renderer* renderer, bool dense = false) : renderer_(renderer), dense_(dense) {}

    Matrix matrix;
    /// Multiplied into all that is drawn.
    Color color;
    /// The part of the matrix's scale that is only an arrival on its way.
    double arrival = 1;
    bool smoothing = true;
    /// Nothing is drawn; what drawing would need is painted and unpacked.
    bool preparing = false;

    /// Device pixels for one unit at the present matrix.
    double scale() const;
    double restingScale() const { return arrival > 0 ? scale() / arrival : 0; }
    bool dense() const { return dense_; }

    // What is shown for the first time must be painted or unpacked first. A hurried painter leaves for the
    // next frame what this one has no time for. `waited`: it was left in so many frames before. The first of
    // those always gets its turn, and so does each that has been missing for too long.
    void hurry(Time::time_point frameBegan) { began_ = frameBegan; }
    bool hurried() const { return began_.has_value(); }
    bool takeTime(Need need, int waited);
    /// Returns how many frames it has waited now; begin with 0 where it would only be sharper.
    int leaveUnfinished(int waited);
    bool finished() const { return finished_; }

    void fill(const Rect& area, Color fill);
    void image(const Bitmap& bitmap, const Rect& source, const Rect& target, const Slice& slice = {});
    void image(const Texture& texture, const Rect& source, const Rect& target, const Slice& slice = {});

    /// The part that may still be painted, in device pixels.
    const Rect& clip() const { return clip_; }
    void setClip(const Rect& device);

    /// Paints on a transparent bitmap of this size instead, and returns it. `scale`: its pixels for one unit.
    std::shared_ptr<Bitmap> onLayer(int width, int height, double scale,
                                    const std::function<void(Painter&)>& paint);

    SDL_Renderer* renderer() const { return renderer_; }

private:
    void piece(const Texture& picture, const Rect& source, const Rect& target);
    void copy(SDL_Texture* texture, Size size, const Rect& source, const Rect& target);

    SDL_Renderer* renderer_;
    std::optional<Time::time_point> began_;
    bool dense_, finished_ = true, turnGiven_ = false;
    Rect clip_{-1e6, -1e6, 2e6, 2e6};
};

}  // namespace rt
