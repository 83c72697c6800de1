/*
 * Lets a callback draw with cairo straight into a new bitmap's memory, then turns cairo's
 * premultiplied pixels into straight alpha with red in the lowest byte.
 */
#include "runtime/Vector.h"

#include <cairo.h>

namespace rt {

std::shared_ptr<Bitmap> drawVector(const Rect& area, double scale,
                                   const std::function<void(cairo_t*)>& draw) {
    auto bitmap =
        std::make_shared<Bitmap>(int(std::ceil(area.width * scale)), int(std::ceil(area.height * scale)));
    const std::span pixels(bitmap->row(0), bitmap->pixels().size());
    cairo_surface_t* surface = cairo_image_surface_create_for_data(
        reinterpret_cast<unsigned char*>(pixels.data()), CAIRO_FORMAT_ARGB32, bitmap->width(),
        bitmap->height(), bitmap->width() * 4);
    cairo_t* context = cairo_create(surface);
    cairo_scale(context, scale, scale);
    // Comes after the scaling, so the offset is in units, not pixels.
    cairo_translate(context, -area.x, -area.y);
    draw(context);
    cairo_destroy(context);
    cairo_surface_destroy(surface);
    for (uint32_t& p : pixels) {
        const uint32_t a = p >> 24;
        if (a == 0) continue;
        // Undoes the premultiplying, rounded: red 64 at alpha 128 becomes (64 * 255 + 64) / 128 =
        // 128.
        const auto part = [&](int shift) { return std::min(255u, ((p >> shift & 255) * 255 + a / 2) / a); };
        p = a << 24 | part(0) << 16 | part(8) << 8 | part(16);
    }
    return bitmap;
}

}  // namespace rt
