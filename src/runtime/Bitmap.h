#pragma once

#include "runtime/Texture.h"

namespace rt {

class Painter;
class PictureReader;

/// Pixels with straight alpha (bytes R, G, B, A), and their texture once they have been drawn.
///
/// A file stays packed, and goes from there straight into its texture, unless somebody asks for its pixels.
class Bitmap {
public:
    Bitmap(int width, int height);
    ~Bitmap();
    Bitmap(const Bitmap&) = delete;
    Bitmap& operator=(const Bitmap&) = delete;

    /// PNG or JPEG, told apart by content; none when the bytes are neither, or a side is above 4,096.
    static std::shared_ptr<Bitmap> decode(std::string_view bytes);
    /// As a file: the one that it came from, if that was a PNG.
    std::string png() const;

    int width() const { return width_; }
    int height() const { return height_; }
    Rect area() const { return {0, 0, double(width_), double(height_)}; }

    std::span<const uint32_t> pixels() const {
        while (!unpacked()) unpackBand();
        return pixels_;
    }
    /// For whoever will need the pixels of a large file, and can spread that over frames.
    bool unpacked() const { return pixels_.size() == size_t(width_) * size_t(height_); }
    void unpackBand() const;
    const uint32_t* row(int y) const { return pixels().data() + size_t(y) * size_t(width_); }
    /// For writing: the texture is made again before the next drawing.
    uint32_t* row(int y);
    uint8_t alphaAt(int x, int y) const;

    /// The smallest rectangle around all pixels that are not fully transparent.
    Rect visibleArea() const;
    std::shared_ptr<Bitmap> copy(const Rect& part) const;
    /// Whether every pixel is fully opaque; looked up once.
    bool opaque() const;

    /// Incomplete while the painter has had no time for all of it.
    const Texture& texture(Painter& painter) const;

private:
    /// So many pixels follow the first `rows`, in one step.
    size_t bandAfter(int rows) const;
    void uploadBand(SDL_Renderer* renderer) const;

    int width_, height_;
    std::string packed_;
    mutable std::vector<uint32_t> pixels_;
    mutable Texture texture_;
    mutable std::unique_ptr<PictureReader> toPixels_, toTexture_;
    mutable std::optional<bool> opaque_;
    mutable int waited_ = 0;
    /// Written to since it was first drawn: such a picture must not blink.
    bool moving_ = false;
};

using BitmapPtr = std::shared_ptr<const Bitmap>;

}  // namespace rt
