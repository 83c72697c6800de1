#include "runtime/Bitmap.h"

#include <SDL.h>
#include <SDL_image.h>
#include <png.h>

#include <set>

#include "runtime/PictureSize.h"

namespace rt {
namespace {
std::set<const Bitmap*>& withTexture() {
    static auto* all = new std::set<const Bitmap*>;
    return *all;
}
constexpr int LARGEST_SIDE = 16384, LARGEST_DECODED_SIDE = 4096;
}  // namespace

Bitmap::Bitmap(int width, int height)
    : width_(std::clamp(width, 1, LARGEST_SIDE)), height_(std::clamp(height, 1, LARGEST_SIDE)) {
    pixels_.resize(size_t(width_) * size_t(height_));
}

Bitmap::~Bitmap() { freeTexture(); }

std::shared_ptr<Bitmap> Bitmap::decode(std::string_view bytes) {
    const std::optional<Size> size = pictureSize(bytes);
    if (!size || std::max(size->width, size->height) > LARGEST_DECODED_SIDE) return nullptr;
    SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), int(std::min<size_t>(bytes.size(), INT32_MAX)));
    SDL_Surface* read = source ? IMG_Load_RW(source, 1) : nullptr;
    if (!read) return nullptr;
    SDL_Surface* surface = SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_RGBA32, 0);
    SDL_FreeSurface(read);
    if (!surface) return nullptr;
    auto bitmap = std::make_shared<Bitmap>(surface->w, surface->h);
    for (int y = 0; y < bitmap->height_; ++y)
        std::memcpy(bitmap->row(y),
                    static_cast<const char*>(surface->pixels) + size_t(y) * size_t(surface->pitch),
                    size_t(bitmap->width_) * 4);
    SDL_FreeSurface(surface);
    return bitmap;
}

std::string Bitmap::png() const {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = png_uint_32(width_);
    image.height = png_uint_32(height_);
    image.format = PNG_FORMAT_RGBA;
    png_alloc_size_t size = 0;
    if (!png_image_write_to_memory(&image, nullptr, &size, 0, pixels_.data(), 0, nullptr)) return {};
    std::string bytes(size, '\0');
    if (!png_image_write_to_memory(&image, bytes.data(), &size, 0, pixels_.data(), 0, nullptr)) return {};
    bytes.resize(size);
    return bytes;
}

uint32_t* Bitmap::row(int y) {
    freeTexture();
    opaque_.reset();
    return pixels_.data() + size_t(y) * size_t(width_);
}

uint8_t Bitmap::alphaAt(int x, int y) const {
    if (x < 0 || y < 0 || x >= width_ || y >= height_) return 0;
    return uint8_t(row(y)[x] >> 24);
}

Rect Bitmap::visibleArea() const {
    int left = width_, top = height_, right = 0, bottom = 0;
    for (int y = 0; y < height_; ++y) {
        const uint32_t* line = row(y);
        for (int x = 0; x < width_; ++x) {
            if (line[x] >> 24 == 0) continue;
            left = std::min(left, x), right = std::max(right, x + 1);
            top = std::min(top, y), bottom = y + 1;
        }
    }
    if (right <= left) return {};
    return {double(left), double(top), double(right - left), double(bottom - top)};
}

std::shared_ptr<Bitmap> Bitmap::copy(const Rect& part) const {
    const Rect inside = part.intersected(area());
    auto result = std::make_shared<Bitmap>(int(inside.width), int(inside.height));
    if (inside.empty()) return result;
    for (int y = 0; y < result->height_; ++y)
        std::copy_n(row(int(inside.y) + y) + int(inside.x), result->width_, result->row(y));
    return result;
}

bool Bitmap::opaque() const {
    if (!opaque_) opaque_ = std::ranges::all_of(pixels_, [](uint32_t p) { return p >> 24 == 255; });
    return *opaque_;
}

SDL_Texture* Bitmap::texture(SDL_Renderer* renderer) const {
    if (texture_) return texture_;
    texture_ = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, width_, height_);
    if (!texture_) return nullptr;
    SDL_UpdateTexture(texture_, nullptr, pixels_.data(), width_ * 4);
    SDL_SetTextureBlendMode(texture_, SDL_BLENDMODE_BLEND);
    SDL_SetTextureScaleMode(texture_, SDL_ScaleModeLinear);
    withTexture().insert(this);
    return texture_;
}

void Bitmap::freeTexture() const {
    if (!texture_) return;
    SDL_DestroyTexture(texture_);
    texture_ = nullptr;
    withTexture().erase(this);
}

void Bitmap::forgetTextures() {
    while (!withTexture().empty()) (*withTexture().begin())->freeTexture();
}

}  // namespace rt
