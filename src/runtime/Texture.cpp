/*
 * Uploads pixel rows to SDL textures strip by strip and holds all textures to one byte budget.
 * `begin` enters a texture in the shared card, `append` fills it, and `use` stamps it with the
 * number of the current drawing. `endDrawing` empties those with the oldest stamps, after which
 * `begun` is false and the owner has to start again with `begin`.
 */
#include "runtime/Texture.h"

#include <SDL.h>

#include <unordered_set>

namespace rt {
namespace {

constexpr int STRIP_PIXELS = 1 << 17;

struct Card {
    std::unordered_set<Texture*> textures;
    size_t bytes = 0;
    uint64_t drawing = 1;
};

Card& card() {
    // Never destroyed: textures may outlive the program's end.
    static auto* card = new Card;
    return *card;
}

}  // namespace

void Texture::begin(SDL_Renderer* renderer, int width, int height) {
    clear();
    renderer_ = renderer, width_ = width, height_ = height, lastUse_ = card().drawing;
    card().textures.insert(this);
    card().bytes += bytes();
}

void Texture::addStrip() {
    // Whole rows only: 1000 pixels wide and 300 high gives strips of 131, 131 and 38 rows.
    const int rows = std::min(std::max(1, STRIP_PIXELS / width_), height_ - filled_);
    SDL_Texture* texture =
        SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, width_, rows);
    if (texture) SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
    // A refused strip is kept too, so that `filled_` still advances and `append` comes to an end.
    strips_.push_back({texture, {0, double(filled_), double(width_), double(rows)}});
}

void Texture::append(std::span<const uint32_t> rows) {
    const auto width = size_t(width_);
    while (filled_ < height_ && rows.size() >= width) {
        if (strips_.empty() || strips_.back().area.bottom() == filled_) addStrip();
        const auto& [texture, area] = strips_.back();
        const int count = std::min(int(rows.size() / width), int(area.bottom()) - filled_);
        // The band counts from the strip's own top, not the whole picture's.
        const SDL_Rect band{0, filled_ - int(area.y), width_, count};
        if (texture) SDL_UpdateTexture(texture, &band, rows.data(), width_ * 4);
        filled_ += count;
        rows = rows.subspan(size_t(count) * width);
    }
    lastUse_ = card().drawing;
}

void Texture::clear() {
    if (!begun()) return;
    for (const Strip& strip : std::exchange(strips_, {}))
        if (strip.texture) SDL_DestroyTexture(strip.texture);
    card().textures.erase(this);
    // Must come before the sizes are zeroed, since `bytes` multiplies them.
    card().bytes -= bytes();
    width_ = height_ = filled_ = 0;
}

std::span<const Texture::Strip> Texture::use() const {
    lastUse_ = card().drawing;
    return strips_;
}

void Texture::endDrawing() {
    // A little more than needed, so that not every new text sorts them all.
    constexpr size_t enough = ROOM - ROOM / 16;
    const uint64_t now = card().drawing++;
    if (card().bytes <= ROOM) return;
    std::vector<Texture*> byAge(card().textures.begin(), card().textures.end());
    std::ranges::sort(byAge, {}, &Texture::lastUse_);
    for (Texture* texture : byAge) {
        // Sorted by age, so the first one used in this drawing means that the rest were too.
        if (card().bytes <= enough || texture->lastUse_ == now) return;
        texture->clear();
    }
}

void Texture::clearAll() {
    while (!card().textures.empty()) (*card().textures.begin())->clear();
}

size_t Texture::bytesInUse() { return card().bytes; }

}  // namespace rt
