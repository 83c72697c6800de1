#include "runtime/Texture.h"

#include <SDL.h>

#include <unordered_set>

namespace rt {
namespace {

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
    width_ = width, height_ = height, lastUse_ = card().drawing;
    card().textures.insert(this);
    card().bytes += bytes();
    texture_ = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, width, height);
    if (texture_) SDL_SetTextureBlendMode(texture_, SDL_BLENDMODE_BLEND);
}

void Texture::append(std::span<const uint32_t> rows) {
    const SDL_Rect band{0, filled_, width_, std::min(int(rows.size() / size_t(width_)), height_ - filled_)};
    if (texture_) SDL_UpdateTexture(texture_, &band, rows.data(), width_ * 4);
    filled_ += band.h;
    lastUse_ = card().drawing;
}

void Texture::clear() {
    if (!begun()) return;
    if (texture_) SDL_DestroyTexture(texture_);
    card().textures.erase(this);
    card().bytes -= bytes();
    texture_ = nullptr;
    width_ = height_ = filled_ = 0;
}

SDL_Texture* Texture::use() const {
    lastUse_ = card().drawing;
    return texture_;
}

void Texture::endDrawing() {
    // A little more than needed, so that not every new text sorts them all.
    constexpr size_t enough = ROOM - ROOM / 16;
    const uint64_t now = card().drawing++;
    if (card().bytes <= ROOM) return;
    std::vector<Texture*> byAge(card().textures.begin(), card().textures.end());
    std::ranges::sort(byAge, {}, &Texture::lastUse_);
    for (Texture* texture : byAge) {
        if (card().bytes <= enough || texture->lastUse_ == now) return;
        texture->clear();
    }
}

void Texture::clearAll() {
    while (!card().textures.empty()) (*card().textures.begin())->clear();
}

size_t Texture::bytesInUse() { return card().bytes; }

}  // namespace rt
