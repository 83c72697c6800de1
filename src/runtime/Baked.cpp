/*
 * Unpacks a picture band by band into a texture, as far as the painter grants time. There are two
 * textures, at one and two pixels a unit, each with the packed bytes still to come. texture()
 * fills the coarser one first and drops it when the finer one is complete. solidAt() reads the tap
 * mask on first use and keeps it.
 */
#include "runtime/Baked.h"

#include <zstd.h>

#include <fstream>

#include "runtime/Files.h"
#include "runtime/Painter.h"
#include "runtime/Report.h"

namespace rt {
namespace {

/// Up to so many square units a picture is quicker unpacked than stood in for.
constexpr double SMALL = 200 * 200;
/// From so many on it is scenery, which can wait a frame longer than a button.
constexpr double LARGE = 400 * 400;

/// Unpacks the first band and takes it off; false when the bytes are none.
template <class T>
bool unpackFirst(std::string& packed, size_t mostBytes, std::vector<T>& into) {
    static ZSTD_DCtx* const context = ZSTD_createDCtx();
    const size_t length = ZSTD_findFrameCompressedSize(packed.data(), packed.size());
    const auto bytes = ZSTD_getFrameContentSize(packed.data(), packed.size());
    // zstd reports an unknown or unreadable content size as a huge number, so the comparison with
    // mostBytes turns that away as well.
    if (ZSTD_isError(length) || bytes > mostBytes) return false;
    into.resize(bytes / sizeof(T));
    const size_t got =
        ZSTD_decompressDCtx(context, into.data(), into.size() * sizeof(T), packed.data(), length);
    packed.erase(0, length);
    return got == bytes;
}

}  // namespace

std::string Baked::read(Packed packed) const {
    // If the file cannot be read these zeros remain, which are no zstd frame, and unpackFirst()
    // refuses them.
    std::string bytes(packed.size, '\0');
    std::ifstream in(Files::located(file_).value_or(""), std::ios::binary);
    in.seekg(std::streamoff(packed.offset)).read(bytes.data(), std::streamsize(bytes.size()));
    return bytes;
}

void Baked::unpackBand(Painter& painter, int density) const {
    static std::vector<uint32_t> band;
    auto& [texture, rest] = density == 1 ? once_ : twice_;
    const int width = int(size_.width) * density, height = int(size_.height) * density;
    if (!texture.begun()) {
        texture.begin(painter.renderer(), width, height);
        rest = read(density == 1 ? places_.once : places_.twice);
    }
    const size_t missing = size_t(width) * size_t(height - texture.filledRows());
    if (!unpackFirst(rest, missing * 4, band)) {
        report("a picture of " + file_ + " is damaged");
        // Fills all missing rows with transparent pixels at once. That completes the texture, so
        // the loops in texture() end and the damage is reported once.
        band.assign(missing, 0);
    }
    texture.append(band);
    // The swap gives the memory back, which clear() need not do.
    if (texture.complete()) std::string().swap(rest);
}

const Texture& Baked::texture(Painter& painter) const {
    const double area = size_.width * size_.height;
    const int waited = std::exchange(waited_, 0);
    // A complete finer texture serves a coarse screen too, since the other one has been cleared by
    // then.
    if (painter.dense() || twice_.texture.complete()) {
        // Its turn goes to the coarser one first.
        int turn = once_.texture.complete() ? waited : 0;
        const auto need = area <= SMALL ? Painter::Need::content : Painter::Need::sharpness;
        // The earlier waiting counts for the first request only; further bands ask with 0.
        while (!twice_.texture.complete() && painter.takeTime(need, std::exchange(turn, 0)))
            unpackBand(painter, 2);
        if (twice_.texture.complete()) {
            once_.texture.clear();
            return twice_.texture;
        }
    }
    const auto need = area < LARGE ? Painter::Need::control : Painter::Need::content;
    int turn = waited;
    while (!once_.texture.complete() && painter.takeTime(need, std::exchange(turn, 0)))
        unpackBand(painter, 1);
    const bool missing = !once_.texture.complete();
    // Also asks for another turn when only the sharper texture is lacking, but then without the
    // waiting so far.
    if (missing || painter.dense()) waited_ = painter.leaveUnfinished(missing ? waited : 0);
    return once_.texture;
}

bool Baked::solidAt(Point p) const {
    if (!Rect{0, 0, size_.width, size_.height}.contains(p)) return false;
    if (solid_.empty()) {
        // Rounded up to whole bytes: 10 by 5 units are 50 bits, or 7 bytes.
        const size_t bytes = (size_t(size_.width * size_.height) + 7) / 8;
        std::string packed = read(places_.solid);
        if (!unpackFirst(packed, bytes, solid_)) solid_.clear();
        // A damaged or short mask is filled up with ones, so the picture takes taps there.
        solid_.resize(bytes, 0xff);
    }
    // Row by row, lowest bit first: at width 10 the point (3, 2) is bit 23, the top bit of byte 2.
    const size_t bit = size_t(p.y) * size_t(size_.width) + size_t(p.x);
    return solid_[bit / 8] >> bit % 8 & 1;
}

}  // namespace rt
