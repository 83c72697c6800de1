/*
 * Wraps a cairo image surface and its pen, with all coordinates in units that the pen scales to
 * pixels by the density. Path calls add to a current path, and a fill or stroke paints and clears
 * it, so shapes gathered before one fill are painted as one. letter gets its outlines from Pango
 * and paints them in layers. blur and grain change the pixel memory directly and so have to flush
 * cairo before and mark the surface dirty after. save writes through cairo or SDL_image, depending
 * on the ending.
 */
#include "Canvas.h"

#include <SDL_image.h>
#include <pango/pangocairo.h>

#include <numbers>

namespace {

// The caller owns the pattern and has to destroy it. Three inks get stops at 0, 0.5 and 1; a
// single one is put at 0, as the division would be 0 / 0. Beyond `top` and `bottom` the end
// colours continue.
cairo_pattern_t* shade(const Inks& inks, double top, double bottom) {
    cairo_pattern_t* pattern = cairo_pattern_create_linear(0, top, 0, bottom);
    for (std::size_t i = 0; i < inks.size(); i++) {
        const double at =
            inks.size() == 1 ? 0 : static_cast<double>(i) / static_cast<double>(inks.size() - 1);
        cairo_pattern_add_color_stop_rgba(pattern, at, inks[i].r, inks[i].g, inks[i].b, inks[i].a);
    }
    return pattern;
}

// UTF-8 bytes of the form 10xxxxxx continue a character, so a line break goes only before a byte
// that starts one. Two characters of three bytes each become seven bytes.
std::string oneBelowTheOther(std::string_view text) {
    std::string out;
    for (const char c : text) {
        if (!out.empty() && (c & 0xC0) != 0x80) out += '\n';
        out += c;
    }
    return out;
}

/// A running mean over one row or column of pixels, `step` bytes apart.
void smooth(std::uint8_t* first, int count, int step, int radius, std::vector<int>& line) {
    line.resize(static_cast<std::size_t>(count));
    for (int channel = 0; channel < 4; channel++) {
        std::uint8_t* pixel = first + channel;
        const auto at = [&](int i) { return static_cast<int>(pixel[std::clamp(i, 0, count - 1) * step]); };
        int sum = 0;
        for (int i = -radius; i <= radius; i++) sum += at(i);
        for (int i = 0; i < count; i++) {
            // Means are kept aside until the row is done, because the window still needs the old
            // values behind it.
            line[static_cast<std::size_t>(i)] = sum / (2 * radius + 1);
            sum += at(i + radius + 1) - at(i - radius);
        }
        for (int i = 0; i < count; i++)
            pixel[i * step] = static_cast<std::uint8_t>(line[static_cast<std::size_t>(i)]);
    }
}

}  // namespace

double Dice::roll(double from, double to) {
    // Wraps around at 64 bits by design. The upper 31 bits are used, since the low ones of such a
    // generator repeat quickly; divided by 2^31 they stay below 1. Each call moves the state on,
    // so an extra roll changes everything rolled after it.
    state_ = state_ * 6364136223846793005u + 1442695040888963407u;
    return from + (to - from) * (static_cast<double>(state_ >> 33) / static_cast<double>(1u << 31));
}

// columns() and rows() are called while the members are being set, so width_, height_ and density_
// have to stay declared before surface_, and surface_ before pen_.
Canvas::Canvas(int width, int height, double density)
    : width_(width),
      height_(height),
      density_(density),
      surface_(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, columns(), rows())),
      pen_(cairo_create(surface_)) {
    cairo_scale(pen_, density, density);
    cairo_set_line_cap(pen_, CAIRO_LINE_CAP_ROUND);
    cairo_set_line_join(pen_, CAIRO_LINE_JOIN_ROUND);
}

Canvas::~Canvas() {
    cairo_destroy(pen_);
    cairo_surface_destroy(surface_);
}

void Canvas::circle(double x, double y, double radius) {
    // Without a new sub-path, cairo would draw a line from the current point to the start of the
    // arc.
    cairo_new_sub_path(pen_);
    cairo_arc(pen_, x, y, radius, 0, 2 * std::numbers::pi);
    cairo_close_path(pen_);
}

void Canvas::box(double x, double y, double width, double height, double round) {
    // With rounding, `round` should be at most half of the shorter side, or the corner arcs
    // overlap.
    if (round <= 0) return cairo_rectangle(pen_, x, y, width, height);
    constexpr double QUARTER = std::numbers::pi / 2;
    cairo_new_sub_path(pen_);
    cairo_arc(pen_, x + width - round, y + round, round, -QUARTER, 0);
    cairo_arc(pen_, x + width - round, y + height - round, round, 0, QUARTER);
    cairo_arc(pen_, x + round, y + height - round, round, QUARTER, 2 * QUARTER);
    cairo_arc(pen_, x + round, y + round, round, 2 * QUARTER, 3 * QUARTER);
    cairo_close_path(pen_);
}

void Canvas::polygon(std::initializer_list<std::pair<double, double>> points) {
    // Leaves no current point, so the first lineTo only sets the start.
    cairo_new_sub_path(pen_);
    for (const auto& [x, y] : points) lineTo(x, y);
    cairo_close_path(pen_);
}

void Canvas::fill(Ink ink) {
    cairo_set_source_rgba(pen_, ink.r, ink.g, ink.b, ink.a);
    cairo_fill(pen_);
}

void Canvas::fillDown(const Inks& inks, double top, double bottom) {
    cairo_pattern_t* pattern = shade(inks, top, bottom);
    cairo_set_source(pen_, pattern);
    cairo_fill(pen_);
    cairo_pattern_destroy(pattern);
}

void Canvas::stroke(Ink ink, double width) {
    cairo_set_source_rgba(pen_, ink.r, ink.g, ink.b, ink.a);
    cairo_set_line_width(pen_, width);
    cairo_stroke(pen_);
}

void Canvas::strokeDown(const Inks& inks, double top, double bottom, double width) {
    cairo_pattern_t* pattern = shade(inks, top, bottom);
    cairo_set_source(pen_, pattern);
    cairo_set_line_width(pen_, width);
    cairo_stroke(pen_);
    cairo_pattern_destroy(pattern);
}

void Canvas::wash(const Inks& inks, double top, double bottom) {
    // Added to the current path, so a shape not yet filled would be painted along with it.
    cairo_rectangle(pen_, 0, top, width_, bottom - top);
    fillDown(inks, top, bottom);
}

void Canvas::glow(double x, double y, double radiusX, double radiusY, Ink ink) {
    cairo_save(pen_);
    cairo_translate(pen_, x, y);
    // Turns the unit circle below into the ellipse. Neither radius may be 0: cairo can't invert
    // such a scale and its pen stays in an error state.
    cairo_scale(pen_, radiusX, radiusY);
    cairo_pattern_t* pattern = cairo_pattern_create_radial(0, 0, 0, 0, 0, 1);
    // The steps of a bell curve: a straight one would show its rim.
    for (int i = 0; i <= 8; i++) {
        const double at = i / 8.0;
        // Shifted and stretched to run from exactly 1 in the centre to 0 at the rim; halfway out
        // it is about 0.36.
        const double part = (std::exp(-at * at * 4) - std::exp(-4)) / (1 - std::exp(-4));
        cairo_pattern_add_color_stop_rgba(pattern, at, ink.r, ink.g, ink.b, ink.a * part);
    }
    cairo_set_source(pen_, pattern);
    cairo_arc(pen_, 0, 0, 1, 0, 2 * std::numbers::pi);
    cairo_fill(pen_);
    cairo_pattern_destroy(pattern);
    cairo_restore(pen_);
}

void Canvas::letter(std::string_view text, double x, double y, double size, const Lettering& style) {
    PangoLayout* layout = pango_cairo_create_layout(pen_);
    PangoFontDescription* font = pango_font_description_from_string("LXGW WenKai, Noto Serif CJK SC");
    // An absolute size is in units of the canvas, not in points.
    pango_font_description_set_absolute_size(font, size * PANGO_SCALE);
    pango_layout_set_font_description(layout, font);
    const std::string shown = style.upright ? oneBelowTheOther(text) : std::string(text);
    pango_layout_set_text(layout, shown.data(), static_cast<int>(shown.size()));
    if (style.upright) pango_layout_set_line_spacing(layout, 0.86f);
    pango_layout_set_alignment(layout, PANGO_ALIGN_CENTER);

    PangoRectangle ink;
    pango_layout_get_pixel_extents(layout, &ink, nullptr);
    const double top = y - ink.height / 2.0;
    cairo_new_path(pen_);
    // Pango places the layout's origin, not its ink. With ink from 4 to 104 and x at 262, the
    // origin goes to 208, and the ink spans 212 to 312.
    moveTo(x - ink.x - ink.width / 2.0, top - ink.y);
    pango_cairo_layout_path(pen_, layout);
    // Each stroke or fill uses up the path, so a copy is put back for every layer.
    cairo_path_t* path = cairo_copy_path(pen_);
    cairo_new_path(pen_);

    // Wide strokes first, narrower ones over them: the faint layers add up towards the characters
    // and fade outwards.
    for (int i = 5; i > 0 && style.glow > 0; i--) {
        cairo_append_path(pen_, path);
        stroke(style.glowInk.fade(0.3), size * style.glow * i / 2.5);
    }
    if (style.outlineWidth > 0) {
        cairo_append_path(pen_, path);
        // Half of a stroke falls inside the shape, hence the doubling. At size 100 with the
        // default style it is 14 wide and reaches 7 out; the bold stroke covers 1 of that, leaving
        // 6.
        stroke(style.outline, size * (style.outlineWidth * 2 + style.bold));
    }
    cairo_append_path(pen_, path);
    strokeDown(style.fill, top, top + ink.height, size * style.bold);
    cairo_append_path(pen_, path);
    fillDown(style.fill, top, top + ink.height);

    cairo_path_destroy(path);
    pango_font_description_free(font);
    g_object_unref(layout);
}

void Canvas::blur(int radius) {
    cairo_surface_flush(surface_);
    std::uint8_t* pixels = cairo_image_surface_get_data(surface_);
    const int stride = cairo_image_surface_get_stride(surface_);
    const int reach = int(radius * density_);
    std::vector<int> line;
    // Three running means in a row come close to a bell curve, where a single one would look boxy.
    for (int pass = 0; pass < 3; pass++) {
        for (int y = 0; y < rows(); y++) smooth(pixels + y * stride, columns(), 4, reach, line);
        for (int x = 0; x < columns(); x++) smooth(pixels + x * 4, rows(), stride, reach, line);
    }
    cairo_surface_mark_dirty(surface_);
}

void Canvas::grain(Dice& dice, double strength) {
    cairo_surface_flush(surface_);
    std::uint8_t* pixels = cairo_image_surface_get_data(surface_);
    const int stride = cairo_image_surface_get_stride(surface_);
    for (int y = 0; y < rows(); y++)
        for (int x = 0; x < columns(); x++) {
            const double change = dice.roll(-strength, strength) * 255;
            std::uint8_t* pixel = pixels + y * stride + x * 4;
            // One change for all three colours varies the brightness, not the hue. Colours are
            // premultiplied, so none may exceed the alpha in byte 3, and clear pixels stay clear.
            for (int channel = 0; channel < 3; channel++)
                pixel[channel] =
                    static_cast<std::uint8_t>(std::clamp(pixel[channel] + change, 0.0, double(pixel[3])));
        }
    cairo_surface_mark_dirty(surface_);
}

void Canvas::paint(const Canvas& other, double alpha) {
    cairo_save(pen_);
    // Cancels the other canvas's density, so one of its units covers one unit here, whatever its
    // resolution.
    cairo_scale(pen_, 1.0 / other.density_, 1.0 / other.density_);
    cairo_set_source_surface(pen_, other.surface_, 0, 0);
    cairo_paint_with_alpha(pen_, alpha);
    cairo_restore(pen_);
}

bool Canvas::save(const std::string& path) const {
    cairo_surface_flush(surface_);
    if (path.ends_with(".png"))
        return cairo_surface_write_to_png(surface_, path.c_str()) == CAIRO_STATUS_SUCCESS;
    // Borrows cairo's pixels without copying them, so freeing it leaves the surface intact. Every
    // ending but .png comes here, and a JPEG drops the alpha. If the wrapper can't be made, the
    // result is false and freeing null does nothing.
    SDL_Surface* pixels = SDL_CreateRGBSurfaceWithFormatFrom(
        cairo_image_surface_get_data(surface_), columns(), rows(), 32,
        cairo_image_surface_get_stride(surface_), SDL_PIXELFORMAT_ARGB8888);
    const bool saved = pixels && IMG_SaveJPG(pixels, path.c_str(), 92) == 0;
    SDL_FreeSurface(pixels);
    return saved;
}
