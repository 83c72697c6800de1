#pragma once

#include "runtime/Geometry.h"

struct SDL_Renderer;
struct SDL_Texture;

namespace rt {

/// Pixels on the graphics card, filled from the top down.
///
/// A large one lies there in strips, each made when its first row comes, so that no step takes long.
/// When room runs short, those that have not been drawn for longest are emptied; their owners fill them
/// again.
class Texture {
public:
    /// For all textures together, in bytes; only what one picture of the screen needs may exceed it.
    static constexpr size_t ROOM = size_t(96) << 20;

    struct Strip {
        /// None when the card has refused it.
        SDL_Texture* texture;
        /// Its part of the whole.
        Rect area;
    };

    Texture() = default;
    ~Texture() { clear(); }
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    /// Drops what it held and awaits so many pixels.
    void begin(SDL_Renderer* renderer, int width, int height);
    /// The next whole rows, with straight alpha (bytes R, G, B, A).
    void append(std::span<const uint32_t> rows);
    void clear();

    bool begun() const { return height_ > 0; }
    bool complete() const { return begun() && filled_ == height_; }
    int filledRows() const { return filled_; }
    Rect area() const { return {0, 0, double(width_), double(height_)}; }

    /// For drawing now.
    std::span<const Strip> use() const;

    /// A picture of the screen is done: makes room, if it is short.
    static void endDrawing();
    /// The window is about to go, or the card has lost them.
    static void clearAll();
    static size_t bytesInUse();

private:
    size_t bytes() const { return size_t(width_) * size_t(height_) * 4; }
    void addStrip();

    SDL_Renderer* renderer_ = nullptr;
    std::vector<Strip> strips_;
    int width_ = 0, height_ = 0, filled_ = 0;
    mutable uint64_t lastUse_ = 0;
};

}  // namespace rt
