#include "runtime/Vector.h"

#include <cairo.h>

namespace rt {

std::shared_ptr<Bitmap> drawVector(const Rect& area, double scale,
                                   const std::function<void(cairo_t*)>& draw) {
    auto bitmap =
        std::make_shared<Bitmap>(int(std::ceil(area.width * scale)), int(std::ceil(area.height * scale)));
    cairo_surface_t* surface =
        cairo_image_surface_create(CAIRO_FORMAT_ARGB32, bitmap->width(), bitmap->height());
    cairo_t* context = cairo_create(surface);
    cairo_scale(context, scale, scale);
    cairo_translate(context, -area.x, -area.y);
    draw(context);
    cairo_destroy(context);
    cairo_surface_flush(surface);
    const unsigned char* data = cairo_image_surface_get_data(surface);
    const int stride = cairo_image_surface_get_stride(surface);
    for (int y = 0; data && y < bitmap->height(); ++y) {
        const auto* from = reinterpret_cast<const uint32_t*>(data + ptrdiff_t(y) * stride);
        uint32_t* to = bitmap->row(y);
        for (int x = 0; x < bitmap->width(); ++x) {
            const uint32_t p = from[x], a = p >> 24;
            if (a == 0) continue;
            const auto part = [&](int shift) {
                return std::min(255u, ((p >> shift & 255) * 255 + a / 2) / a);
            };
            to[x] = a << 24 | part(0) << 16 | part(8) << 8 | part(16);
        }
    }
    cairo_surface_destroy(surface);
    return bitmap;
}

}  // namespace rt
