/*
 * Holds a picture as packed file bytes, as pixels, or as both, and fills its texture from
 * whichever is there. Unpacking and uploading both go in bands of whole rows, each with a reader
 * of its own, so one can be under way without the other. The size of pixels_ tells how far
 * unpacking has come. Asking for a writable row makes the pixels the only source and discards what
 * was derived from them.
 */
#include "runtime/Bitmap.h"

#include <png.h>

#include "runtime/Painter.h"
#include "runtime/PictureReader.h"
#include "runtime/PictureSize.h"

namespace rt {
namespace {
constexpr int LARGEST_SIDE = 16384, LARGEST_DECODED_SIDE = 4096;
/// About so many pixels are unpacked, or go to the card, at a time.
constexpr int BAND = 1 << 16;
}  // namespace

Bitmap::Bitmap(int width, int height)
    : width_(std::clamp(width, 1, LARGEST_SIDE)), height_(std::clamp(height, 1, LARGEST_SIDE)) {
    pixels_.resize(size_t(width_) * size_t(height_));
}

Bitmap::~Bitmap() = default;

std::shared_ptr<Bitmap> Bitmap::decode(std::string_view bytes) {
    const std::optional<Size> size = pictureSize(bytes);
    // Goes by the size in the file's header, so a picture too large is refused before a reader is
    // opened.
    if (!size || std::max(size->width, size->height) > LARGEST_DECODED_SIDE) return nullptr;
    const auto reader = PictureReader::open(bytes);
    if (!reader) return nullptr;
    auto bitmap = std::make_shared<Bitmap>(1, 1);
    bitmap->width_ = reader->width(), bitmap->height_ = reader->height();
    bitmap->packed_ = bytes;
    // Without pixels unpacked() is false, which sends later calls to packed_.
    bitmap->pixels_.clear();
    // Left open otherwise, because a picture with an alpha channel may still turn out opaque when
    // opaque() looks at its pixels.
    if (reader->opaque()) bitmap->opaque_ = true;
    return bitmap;
}

size_t Bitmap::bandAfter(int rows) const {
    // At width 1,000 a band has 65 rows; with a height of 100 the second has the remaining 35.
    return size_t(std::min(std::max(1, BAND / width_), height_ - rows) * width_);
}

void Bitmap::unpackBand() const {
    if (unpacked()) return;
    if (pixels_.empty()) {
        toPixels_ = PictureReader::open(packed_);
        pixels_.reserve(size_t(width_) * size_t(height_));
    }
    const size_t done = pixels_.size();
    pixels_.resize(done + bandAfter(int(done) / width_));
    toPixels_->read(std::span(pixels_).subspan(done));
    if (unpacked()) toPixels_.reset();
}

std::string Bitmap::png() const {
    // Still the picture's present content, because row() for writing empties packed_.
    if (packed_.starts_with("\x89PNG")) return packed_;
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = png_uint_32(width_);
    image.height = png_uint_32(height_);
    image.format = PNG_FORMAT_RGBA;
    // An upper bound to write into; libpng puts the true length into `size`, and the rest is cut
    // off.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
    std::string bytes(size, '\0');
    if (!png_image_write_to_memory(&image, bytes.data(), &size, 0, pixels().data(), 0, nullptr)) return {};
    return bytes.substr(0, size);
}

uint32_t* Bitmap::row(int y) {
    // The order matters: unpacking needs packed_, and moving_ must see the old texture before it
    // is cleared. Ask for the row again after a drawing, since later writes through an old pointer
    // do not reach the new texture.
    pixels();
    packed_.clear();
    moving_ = moving_ || texture_.begun();
    texture_.clear();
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
            // Right and bottom lie one past the last pixel: a single one at (3, 2) gives {3, 2, 1,
            // 1}.
            top = std::min(top, y), bottom = y + 1;
        }
    }
    if (right <= left) return {};
    return {double(left), double(top), double(right - left), double(bottom - top)};
}

std::shared_ptr<Bitmap> Bitmap::copy(const Rect& part) const {
    const Rect inside = part.intersected(area());
    auto result = std::make_shared<Bitmap>(int(inside.width), int(inside.height));
    // An empty part still gives one transparent pixel, as the constructor allows no smaller side.
    if (inside.empty()) return result;
    for (int y = 0; y < result->height_; ++y)
        std::copy_n(row(int(inside.y) + y) + int(inside.x), result->width_, result->row(y));
    return result;
}

bool Bitmap::opaque() const {
    if (!opaque_) opaque_ = std::ranges::all_of(pixels(), [](uint32_t p) { return p >> 24 == 255; });
    return *opaque_;
}

void Bitmap::uploadBand(SDL_Renderer* renderer) const {
    if (!texture_.begun()) {
        texture_.begin(renderer, width_, height_);
        // The source is chosen once for the whole texture. Pixels that are complete later do not
        // replace a reader already under way.
        toTexture_ = unpacked() ? nullptr : PictureReader::open(packed_);
    }
    const int done = texture_.filledRows();
    if (!toTexture_) return texture_.append({row(done), bandAfter(done)});
    std::vector<uint32_t> band(bandAfter(done));
    toTexture_->read(band);
    texture_.append(band);
    if (texture_.complete()) toTexture_.reset();
}

const Texture& Bitmap::texture(Painter& painter) const {
    const auto need = width_ * height_ <= BAND ? Painter::Need::control : Painter::Need::content;
    int turn = waited_;
    // A picture written to after it was drawn is uploaded whole in this call, without asking for
    // time.
    while (!texture_.complete() && (moving_ || painter.takeTime(need, std::exchange(turn, 0))))
        uploadBand(painter.renderer());
    waited_ = texture_.complete() ? 0 : painter.leaveUnfinished(waited_);
    return texture_;
}

}  // namespace rt
