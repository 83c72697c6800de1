#pragma once

#include "runtime/Geometry.h"

struct SDL_Renderer;
struct SDL_Texture;

namespace rt {

/// Pixels in memory with straight alpha (bytes R, G, B, A), and their texture once they have been drawn.
class Bitmap {
public:
    Bitmap(int width, int height);
    ~Bitmap();
    Bitmap(const Bitmap&) = delete;
    Bitmap& operator=(const Bitmap&) = delete;

    /// PNG or JPEG, told apart by content; none when the bytes are neither, or a side is above 4,096.
    static std::shared_ptr<Bitmap> decode(std::string_view bytes);
    std::string png() const;

    int width() const { return width_; }
    int height() const { return height_; }
    Rect area() const { return {0, 0, double(width_), double(height_)}; }

    const uint32_t* row(int y) const { return pixels_.data() + size_t(y) * size_t(width_); }
    /// For writing: the texture is made again before the next drawing.
    uint32_t* row(int y);
    uint8_t alphaAt(int x, int y) const;

    /// The smallest rectangle around all pixels that are not fully transparent.
    Rect visibleArea() const;
    std::shared_ptr<Bitmap> copy(const Rect& part) const;
    /// Whether every pixel is fully opaque; looked up once.
    bool opaque() const;

    SDL_Texture* texture(SDL_Renderer* renderer) const;
    /// The window is about to go: textures made for it are freed.
    static void forgetTextures();

private:
    void freeTexture() const;

    int width_, height_;
    std::vector<uint32_t> pixels_;
    mutable SDL_Texture* texture_ = nullptr;
    mutable std::optional<bool> opaque_;
};

using BitmapPtr = std::shared_ptr<const Bitmap>;

}  // namespace rt
