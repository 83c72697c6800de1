/*
 * Turns fills and pictures, given in units, into SDL calls through the current matrix and colour.
 * A sliced image becomes nine pieces; a piece is matched with the textures of its picture, and
 * each part goes out as a plain copy, or as triangles when the matrix turns or mirrors. `hurry`
 * starts a time budget: callers ask `takeTime` before costly work and, when refused, keep the
 * count that `leaveUnfinished` returns for the next frame. Target and clip belong to the shared
 * renderer, so `onLayer` puts both back.
 */
#include "runtime/Painter.h"

#include <SDL.h>

namespace rt {
namespace {

/// In frames. On a machine whose frames have no time left, what lies on top would else wait for all below it.
constexpr int LONGEST_WAIT = 10;

uint8_t byte(float part) { return uint8_t(std::lround(std::clamp(part, 0.f, 1.f) * 255)); }

SDL_FRect deviceRect(const Matrix& matrix, const Rect& area) {
    const Rect mapped = matrix * area;
    const double left = std::round(mapped.x), top = std::round(mapped.y);
    return {float(left), float(top), float(std::max(1.0, std::round(mapped.right()) - left)),
            float(std::max(1.0, std::round(mapped.bottom()) - top))};
}

/// What a target holds after drawing on transparent ground has its colours multiplied by their opacity.
void straighten(Bitmap& bitmap) {
    for (int y = 0; y < bitmap.height(); ++y) {
        auto* p = reinterpret_cast<uint8_t*>(bitmap.row(y));
        for (int x = 0; x < bitmap.width(); ++x, p += 4) {
            const int alpha = p[3];
            if (alpha == 0 || alpha == 255) continue;
            // Divides by the opacity with rounding: 64 at opacity 128 is (64 * 255 + 64) / 128 =
            // 128. The limit catches colours that rounding left above their opacity.
            for (int i = 0; i < 3; ++i) p[i] = uint8_t(std::min(255, (p[i] * 255 + alpha / 2) / alpha));
        }
    }
}

/// In parts: SDL's software renderer miscounts within triangles much larger than these.
void geometry(SDL_Renderer* renderer, SDL_Texture* texture, const Matrix& matrix, const Rect& area,
              const SDL_FRect& uv, SDL_Color color) {
    constexpr double largest = 250;
    const auto parts = [&](Point from, Point to) {
        const Point way = matrix * to - matrix * from;
        // An edge of 600 device pixels gets 3 parts. Beyond 6000 pixels the limit of 24 lets the
        // parts grow larger than `largest`.
        return std::clamp(int(std::ceil(std::hypot(way.x, way.y) / largest)), 1, 24);
    };
    const int columns = parts({area.x, area.y}, {area.right(), area.y});
    const int rows = parts({area.x, area.y}, {area.x, area.bottom()});
    std::vector<SDL_Vertex> vertices;
    std::vector<int> order;
    for (int row = 0; row <= rows; ++row)
        for (int column = 0; column <= columns; ++column) {
            const double right = double(column) / columns, down = double(row) / rows;
            const Point p = matrix * Point{area.x + area.width * right, area.y + area.height * down};
            const SDL_FPoint source{float(uv.x + uv.w * right), float(uv.y + uv.h * down)};
            // Points are stored row by row, so the one above lies `columns + 1` earlier. With 2
            // columns, the point at row 1, column 1 is number 4 and the one above it 1; the
            // triangles are 0, 1, 4 and 0, 4, 3.
            const int here = int(vertices.size()), above = here - columns - 1;
            vertices.push_back({{float(p.x), float(p.y)}, color, source});
            if (row && column) order.insert(order.end(), {above - 1, above, here, above - 1, here, here - 1});
        }
    SDL_RenderGeometry(renderer, texture, vertices.data(), int(vertices.size()), order.data(),
                       int(order.size()));
}

/// Source and target of a piece. Without a graphics card all of it is scaled before any is cut off, so one
/// that is stretched far beyond the screen, like the ground of an endless text, is cut first.
std::pair<Rect, Rect> visibleRows(const Rect& source, const Rect& target, const Rect& seen) {
    constexpr double tall = 4000;
    if (target.height < tall) return {source, target};
    const Rect part = target.intersected({target.x, seen.y, target.width, seen.height});
    const double rowsPerUnit = source.height / target.height;
    // 100 source rows stretched over units 0 to 5000 make 0.02 rows a unit; if units 2000 to 3000
    // are seen, the source starts at row 40 and is 20 rows high.
    const double top = std::floor((part.y - target.y) * rowsPerUnit);
    return {{source.x, source.y + top, source.width, std::ceil(part.height * rowsPerUnit)}, part};
}

}  // namespace

double Painter::scale() const {
    return std::max(std::hypot(matrix.a, matrix.b), std::hypot(matrix.c, matrix.d));
}

// Take `content`, 6 ms, when 7 have passed: something new (`waited` 0) is refused, the first with
// a count from 1 to 10 gets the frame's one turn, the next of those is refused, and 11 passes
// regardless. Without `hurry` the answer is true.
bool Painter::takeTime(Need need, int waited) {
    if (!began_ || Time::now() - *began_ < std::chrono::milliseconds(int(need))) return true;
    return waited > LONGEST_WAIT || (waited > 0 && !std::exchange(turnGiven_, true));
}

// While preparing, the count doesn't climb: 0 becomes 1, which is enough for a turn in the next
// frame, and 5 stays 5, so preparing alone can't carry it past `LONGEST_WAIT`.
int Painter::leaveUnfinished(int waited) {
    finished_ = false;
    // What is only prepared is not missed yet.
    return preparing ? std::max(waited, 1) : waited + 1;
}

void Painter::setClip(const Rect& device) {
    clip_ = device;
    // Halves go upwards on both sides of zero: -0.5 and 0.5 become 0 and 1, where `lround` would
    // give -1 and 1.
    const SDL_Rect area{int(std::floor(device.x + 0.5)), int(std::floor(device.y + 0.5)),
                        int(std::lround(device.width)), int(std::lround(device.height))};
    SDL_RenderSetClipRect(renderer_, &area);
}

void Painter::fill(const Rect& area, Color fill) {
    const Color c = fill * color;
    if (c.a <= 0 || preparing) return;
    const SDL_Color sdl{byte(c.r), byte(c.g), byte(c.b), byte(c.a)};
    SDL_SetRenderDrawBlendMode(renderer_, SDL_BLENDMODE_BLEND);
    if (!matrix.upright()) return geometry(renderer_, nullptr, matrix, area, {}, sdl);
    SDL_SetRenderDrawColor(renderer_, sdl.r, sdl.g, sdl.b, sdl.a);
    const SDL_FRect target = deviceRect(matrix, area);
    SDL_RenderFillRectF(renderer_, &target);
}

void Painter::piece(const Texture& picture, const Rect& whole, const Rect& place) {
    if (preparing) return;
    const auto [source, target] = visibleRows(whole, place, matrix.inverted() * clip());
    if (source.empty() || target.empty()) return;
    const Matrix toTarget = Matrix::moving(0, target.y) * Matrix::scaling(1, target.height / source.height) *
                            Matrix::moving(0, -source.y);
    for (const auto& [texture, area] : picture.use()) {
        // If rows 0 to 3000 are shown over units 0 to 1500, a texture that begins at row 2048 and
        // reaches past 3000 gives its own rows 0 to 952 to units 1024 to 1500.
        const double top = std::max(source.y, area.y), bottom = std::min(source.bottom(), area.bottom());
        if (!texture || bottom <= top) continue;
        copy(texture, {area.width, area.height}, {source.x, top - area.y, source.width, bottom - top},
             toTarget * Rect{target.x, top, target.width, bottom - top});
    }
}

void Painter::copy(SDL_Texture* texture, Size size, const Rect& source, const Rect& target) {
    const SDL_ScaleMode wanted = smoothing ? SDL_ScaleModeLinear : SDL_ScaleModeNearest;
    if (SDL_ScaleMode mode; SDL_GetTextureScaleMode(texture, &mode) != 0 || mode != wanted)
        SDL_SetTextureScaleMode(texture, wanted);
    SDL_SetTextureColorMod(texture, byte(color.r), byte(color.g), byte(color.b));
    SDL_SetTextureAlphaMod(texture, byte(color.a));
    // Turned or mirrored pictures go through `geometry`, which takes the colour from its vertices
    // instead of the modulation set above, and the source as fractions of the texture.
    if (matrix.upright() && matrix.a > 0 && matrix.d > 0) {
        const SDL_Rect from{int(std::lround(source.x)), int(std::lround(source.y)),
                            int(std::lround(source.width)), int(std::lround(source.height))};
        const SDL_FRect to = deviceRect(matrix, target);
        SDL_RenderCopyF(renderer_, texture, &from, &to);
        return;
    }
    const float w = float(size.width), h = float(size.height);
    const SDL_FRect uv{float(source.x) / w, float(source.y) / h, float(source.width) / w,
                       float(source.height) / h};
    geometry(renderer_, texture, matrix, target, uv,
             {byte(color.r), byte(color.g), byte(color.b), byte(color.a)});
}

void Painter::image(const Bitmap& bitmap, const Rect& source, const Rect& target, const Slice& slice) {
    if (const Texture& texture = bitmap.texture(*this); texture.complete())
        image(texture, source, target, slice);
}

void Painter::image(const Texture& texture, const Rect& source, const Rect& target, const Slice& slice) {
    if (slice.none()) return piece(texture, source, target);
    // Corners keep their shape: the smaller of both scales holds for them in both directions.
    const double sx = std::hypot(matrix.a, matrix.b), sy = std::hypot(matrix.c, matrix.d),
                 even = std::min(sx, sy);
    if (even <= 0) return;
    // Opposite edges that don't fit are shrunk, or they would overlap. With scales 2 and 3, `even`
    // is 2; a target 8 units wide has 16 pixels, but edges of 10 + 10 at density 1 want 40, so all
    // corners shrink to 0.4. The tiny addend avoids dividing by zero where there are no edges.
    const double shrink =
        std::min({1.0, target.width * sx * slice.density / (even * (slice.left + slice.right + 1e-9)),
                  target.height * sy * slice.density / (even * (slice.top + slice.bottom + 1e-9))});
    // Units for one picture pixel. In the example above, a left edge of 10 takes 4 units and a top
    // edge of 10 takes 2.67, which is 8 device pixels for both.
    const double unitX = even / sx / slice.density * shrink, unitY = even / sy / slice.density * shrink;
    const double fromX[] = {source.x, source.x + slice.left, source.right() - slice.right, source.right()};
    const double fromY[] = {source.y, source.y + slice.top, source.bottom() - slice.bottom, source.bottom()};
    const double toX[] = {target.x, target.x + slice.left * unitX, target.right() - slice.right * unitX,
                          target.right()};
    const double toY[] = {target.y, target.y + slice.top * unitY, target.bottom() - slice.bottom * unitY,
                          target.bottom()};
    for (int i = 0; i < 3; ++i)
        for (int j = 0; j < 3; ++j)
            piece(texture, {fromX[j], fromY[i], fromX[j + 1] - fromX[j], fromY[i + 1] - fromY[i]},
                  {toX[j], toY[i], toX[j + 1] - toX[j], toY[i + 1] - toY[i]});
}

// The inner painter has no time limit, so nothing on the layer is put off. If no target texture
// can be made, `paint` isn't called and the bitmap comes back as it was created.
std::shared_ptr<Bitmap> Painter::onLayer(int width, int height, double scale,
                                         const std::function<void(Painter&)>& paint) {
    auto bitmap = std::make_shared<Bitmap>(width, height);
    SDL_Texture* before = SDL_GetRenderTarget(renderer_);
    SDL_Texture* target = SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET,
                                            bitmap->width(), bitmap->height());
    if (!target) return bitmap;
    SDL_SetRenderTarget(renderer_, target);
    SDL_SetRenderDrawColor(renderer_, 0, 0, 0, 0);
    SDL_RenderClear(renderer_);
    Painter inner(renderer_, dense_ && scale > 1);
    inner.setClip(bitmap->area());
    paint(inner);
    // Reads from the current target, so it has to come before the switch back.
    SDL_RenderReadPixels(renderer_, nullptr, SDL_PIXELFORMAT_RGBA32, bitmap->row(0), bitmap->width() * 4);
    SDL_SetRenderTarget(renderer_, before);
    SDL_DestroyTexture(target);
    setClip(clip_);
    straighten(*bitmap);
    return bitmap;
}

}  // namespace rt
