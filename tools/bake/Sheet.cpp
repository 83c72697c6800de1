/*
 * Turns the elements of a drawing into the compressed pictures the program unpacks. Sheet::paint
 * measures the elements, groups those that lie close, and renders each group at one and two pixels
 * per unit. It trims the results and replaces a symbol's picture items by pieces that point to
 * stored pictures by number. Equal pictures share one number through keep, and pack then appends
 * them to bytes_, with one entry in cells_ for each. Picture n becomes the nth entry pushed, so
 * the numbers index cells_ only if it is empty when pack starts.
 */
#include "Sheet.h"

#include <librsvg/rsvg.h>
#include <zstd.h>

namespace bake {
namespace {

/// The program unpacks about so many pixels at a time.
constexpr int bandPixels = 1 << 17;

// Owns one reference to a parsed document. Copying is forbidden because two destructors would
// release the same reference.
struct Handle {
    RsvgHandle* rsvg = nullptr;
    Handle(const std::string& svg, const std::string& folder) {
        // The stream reads the caller's string in place, without copying or freeing it. A
        // temporary string is enough, since parsing ends before the constructor returns.
        GInputStream* stream = g_memory_input_stream_new_from_data(svg.data(), gssize(svg.size()), nullptr);
        // Relative references within the SVG are resolved against this path, so they are looked up
        // in the folder.
        GFile* base = g_file_new_for_path((folder + "/drawing.svg").c_str());
        GError* error = nullptr;
        rsvg = rsvg_handle_new_from_stream_sync(stream, base, RSVG_HANDLE_FLAG_UNLIMITED, nullptr, &error);
        g_object_unref(stream), g_object_unref(base);
        if (rsvg) return;
        const std::string what = error->message;
        g_error_free(error);
        throw Mistake{"", 0, what};
    }
    ~Handle() { g_object_unref(rsvg); }
    Handle(const Handle&) = delete;
    Handle& operator=(const Handle&) = delete;
};

// The width and height equal those of the view box, so one unit of the content is one pixel at
// natural size. The namespaces are declared because the content is cut out of a file and may still
// use their prefixes.
std::string document(const rt::Rect& view, const std::string& content) {
    char head[320];
    std::snprintf(head, sizeof head,
                  "<svg xmlns='http://www.w3.org/2000/svg' xmlns:xlink='http://www.w3.org/1999/xlink' "
                  "xmlns:inkscape='http://www.inkscape.org/namespaces/inkscape' width='%g' height='%g' "
                  "viewBox='%g %g %g %g'>",
                  view.width, view.height, view.x, view.y, view.width, view.height);
    return head + content + "</svg>";
}

// Grows a box to whole units, so that multiplying its size by the density gives a whole number of
// pixels. With no margin, x from 10.3 to 15.5 becomes 10 to 16, a width of 6.
rt::Rect outward(const rt::Rect& r, double margin) {
    const double x = std::floor(r.x - margin), y = std::floor(r.y - margin);
    return {x, y, std::ceil(r.right() + margin) - x, std::ceil(r.bottom() + margin) - y};
}

/// Elements that are painted together, because they touch or lie close.
struct Cluster {
    rt::Rect area;
    std::vector<int> strokes;
};

double surface(const rt::Rect& r) { return r.width * r.height; }

// Starts with one cluster for each element that has ink and merges pairs until a whole pass
// changes nothing. In the end no two areas intersect, so the clusters can be painted separately
// without one covering another.
std::vector<Cluster> clustered(const std::vector<int>& strokes, const std::vector<rt::Rect>& inks) {
    std::vector<Cluster> all;
    for (int stroke : strokes) {
        if (inks[size_t(stroke)].empty()) continue;
        all.push_back({inks[size_t(stroke)], {stroke}});
    }
    // A merged area may reach a cluster that was passed over before, so the passes repeat.
    for (bool merged = true; merged;) {
        merged = false;
        for (size_t i = 0; i < all.size(); ++i)
            for (size_t j = i + 1; j < all.size();) {
                const rt::Rect both = all[i].area.united(all[j].area);
                const bool touch = !all[i].area.intersected(all[j].area).empty();
                // Apart, two boxes merge only if little empty space is gained. Two of 10 by 10
                // starting at x 0 and 50 unite to 600, under the limit of 1.5 * 200 + 400 = 700;
                // starting at 0 and 70 they would need 800 and stay apart.
                if (!touch && surface(both) > 1.5 * (surface(all[i].area) + surface(all[j].area)) + 400) {
                    ++j;
                    continue;
                }
                all[i].area = both;
                all[i].strokes.insert(all[i].strokes.end(), all[j].strokes.begin(), all[j].strokes.end());
                // Element numbers go back to ascending order, because paint joins their SVG in
                // this order and later elements cover earlier ones.
                std::ranges::sort(all[i].strokes);
                // The next cluster moves into place j, so j must not advance here.
                all.erase(all.begin() + ptrdiff_t(j));
                merged = true;
            }
    }
    return all;
}

/// Straight alpha; transparent pixels take the colour of a neighbour, so that smoothing draws no dark edge.
uint32_t straight(uint32_t argb) {
    // Cairo stores colours multiplied by alpha; this divides it out with rounding and swaps red
    // and blue. For 0x80400000, red is (64 * 255 + 64) / 128 = 128, which gives 0x80000080. Zero
    // alpha leaves early, as it cannot be divided by.
    const uint32_t a = argb >> 24;
    if (a == 0) return 0;
    auto part = [&](int shift) { return std::min(255u, ((argb >> shift & 255) * 255 + a / 2) / a); };
    return part(16) | part(8) << 8 | part(0) << 16 | a << 24;
}

}  // namespace

// The area must have whole sides, as from outward, or the cast to int would cut off part of it.
Sheet::Pixels Sheet::render(const std::string& svg, const rt::Rect& area, int density,
                            const std::string& folder) const {
    const Handle handle(document(area, svg), folder);
    Pixels pixels{int(area.width) * density, int(area.height) * density, {}};
    cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, pixels.width, pixels.height);
    cairo_t* cairo = cairo_create(surface);
    const RsvgRectangle view{0, 0, double(pixels.width), double(pixels.height)};
    GError* error = nullptr;
    const bool done = rsvg_handle_render_document(handle.rsvg, cairo, &view, &error);
    cairo_destroy(cairo);
    cairo_surface_flush(surface);
    const unsigned char* data = cairo_image_surface_get_data(surface);
    const int stride = cairo_image_surface_get_stride(surface);
    pixels.data.resize(size_t(pixels.width) * size_t(pixels.height));
    for (int y = 0; y < pixels.height; ++y) {
        // Rows are found by cairo's stride, which may be larger than the width times four.
        const auto* row = reinterpret_cast<const uint32_t*>(data + ptrdiff_t(y) * stride);
        for (int x = 0; x < pixels.width; ++x) pixels.at(x, y) = straight(row[x]);
    }
    cairo_surface_destroy(surface);
    // The error is raised only now, after the cairo objects are released.
    if (!done) {
        const std::string what = error->message;
        g_error_free(error);
        throw Mistake{"", 0, what};
    }
    return pixels;
}

// Returns the number of an equal picture already stored, or stores this one. The hash only narrows
// the search; the pixels at double density decide, and the `once` of a repeated picture is
// dropped.
int Sheet::keep(Painted painted) {
    size_t hash = size_t(painted.twice.width) * 31 + size_t(painted.twice.height);
    for (uint32_t pixel : painted.twice.data) hash = (hash ^ pixel) * 0x100000001b3;
    const auto [from, to] = known_.equal_range(hash);
    for (auto it = from; it != to; ++it)
        if (painted_[size_t(it->second)].twice == painted.twice) return it->second;
    const int number = int(painted_.size());
    painted_.push_back(std::move(painted));
    known_.emplace(hash, number);
    return number;
}

/// Cuts pictures to what is seen, and stores what is alike all the way across (or down) only once.
struct Painting {
    using Pixels = Sheet::Pixels;

    // Right and bottom are exclusive. If no pixel has alpha, right stays 0 and the result is
    // empty.
    static rt::Rect seen(const Pixels& p) {
        int left = p.width, top = p.height, right = 0, bottom = 0;
        for (int y = 0; y < p.height; ++y)
            for (int x = 0; x < p.width; ++x)
                if (p.at(x, y) >> 24) {
                    left = std::min(left, x), right = std::max(right, x + 1);
                    top = std::min(top, y), bottom = std::max(bottom, y + 1);
                }
        if (right <= left) return {};
        return {double(left), double(top), double(right - left), double(bottom - top)};
    }
    static Pixels cut(const Pixels& p, int x, int y, int width, int height) {
        Pixels out{width, height, {}};
        out.data.reserve(size_t(width) * size_t(height));
        for (int row = 0; row < height; ++row) {
            const auto from = p.data.begin() + ptrdiff_t(y + row) * p.width + x;
            out.data.insert(out.data.end(), from, from + width);
        }
        return out;
    }
    static bool alikeAcross(const Pixels& p) {
        for (int y = 0; y < p.height; ++y)
            for (int x = 1; x < p.width; ++x)
                if (p.at(x, y) != p.at(0, y)) return false;
        return true;
    }
    static bool alikeDown(const Pixels& p) {
        for (int y = 1; y < p.height; ++y)
            for (int x = 0; x < p.width; ++x)
                if (p.at(x, y) != p.at(x, 0)) return false;
        return true;
    }
    /// One bit a pixel: whether enough is painted there to take a tap.
    static std::vector<uint8_t> solid(const Pixels& p) {
        std::vector<uint8_t> bits((p.data.size() + 7) / 8);
        // Bits run on across rows without padding, lowest bit first: pixel 10 is bit 2 of byte 1.
        // Alpha must be at least 16.
        for (size_t i = 0; i < p.data.size(); ++i) bits[i / 8] |= uint8_t((p.data[i] >> 24 > 15) << i % 8);
        return bits;
    }
    static void spreadColors(Pixels& p) {
        // Neighbours are read from a copy, so a colour spreads by one pixel only and the result
        // does not depend on the scan order. Alpha stays 0.
        const Pixels before = p;
        for (int y = 0; y < p.height; ++y)
            for (int x = 0; x < p.width; ++x) {
                if (before.at(x, y) >> 24) continue;
                for (const auto& [dx, dy] :
                     {std::pair{1, 0}, {-1, 0}, {0, 1}, {0, -1}, {1, 1}, {-1, -1}, {1, -1}, {-1, 1}}) {
                    const int nx = x + dx, ny = y + dy;
                    if (nx < 0 || ny < 0 || nx >= p.width || ny >= p.height || !(before.at(nx, ny) >> 24))
                        continue;
                    p.at(x, y) = before.at(nx, ny) & 0xffffff;
                    break;
                }
            }
    }
};

void Sheet::paint(Drawing& drawing, const std::string& folder) {
    std::vector<rt::Rect> inks(drawing.strokes.size());
    if (!inks.empty()) {
        std::string all = drawing.definitions;
        for (size_t i = 0; i < drawing.strokes.size(); ++i)
            all += "<g id='stroke-" + std::to_string(i) + "'>" + drawing.strokes[i] + "</g>";
        // All elements are measured in one document at a scale of 1, so the ink boxes come back in
        // drawing units.
        const Handle handle(document({0, 0, 640, 960}, all), folder);
        const RsvgRectangle view{0, 0, 640, 960};
        for (size_t i = 0; i < inks.size(); ++i) {
            RsvgRectangle ink{};
            const std::string id = "#stroke-" + std::to_string(i);
            // An element that cannot be measured keeps an empty box, and clustered then leaves it
            // out.
            if (!rsvg_handle_get_geometry_for_layer(handle.rsvg, id.c_str(), &view, &ink, nullptr, nullptr))
                continue;
            inks[i] = {ink.x, ink.y, ink.width, ink.height};
            if (!inks[i].empty()) inks[i] = outward(inks[i], drawing.soft[i] ? 40 : 0);
        }
    }

    for (Symbol& symbol : drawing.symbols) {
        if (symbol.originOf >= 0)
            symbol.origin = {inks[size_t(symbol.originOf)].x, inks[size_t(symbol.originOf)].y};
        std::vector<Item> items;
        for (Item& item : symbol.items) {
            if (item.kind != Item::picture) {
                items.push_back(std::move(item));
                continue;
            }
            for (const Cluster& cluster : clustered(item.strokes, inks)) {
                std::string svg = drawing.definitions;
                for (int stroke : cluster.strokes) svg += drawing.strokes[size_t(stroke)];
                Painted painted{{}, render(svg, cluster.area, 2, folder)};
                const rt::Rect seen = Painting::seen(painted.twice);
                if (seen.empty()) continue;
                // Trims in whole units, so that both densities cut the same region. If pixels 5 to
                // 12 are seen at double density, left is 2 and width is 13 / 2 - 2 = 4, which
                // covers pixels 4 to 12.
                const int left = int(seen.x) / 2, top = int(seen.y) / 2;
                int width = (int(seen.right()) + 1) / 2 - left, height = (int(seen.bottom()) + 1) / 2 - top;
                Item piece = item;
                piece.strokes.clear();
                // The target takes the full size before width or height may shrink to 1 below, so
                // a picture stored as a single column or row still fills its whole place.
                piece.target = {cluster.area.x + left - symbol.origin.x,
                                cluster.area.y + top - symbol.origin.y, double(width), double(height)};
                painted.once = Painting::cut(render(svg, cluster.area, 1, folder), left, top, width, height);
                painted.twice = Painting::cut(painted.twice, left * 2, top * 2, width * 2, height * 2);
                if (width > 8 && Painting::alikeAcross(painted.once) && Painting::alikeAcross(painted.twice))
                    width = 1;
                if (height > 8 && Painting::alikeDown(painted.once) && Painting::alikeDown(painted.twice))
                    height = 1;
                painted.once = Painting::cut(painted.once, 0, 0, width, height);
                // The double picture keeps two columns or rows where the single one keeps one, so
                // their sizes stay at 2 to 1.
                painted.twice = Painting::cut(painted.twice, 0, 0, width * 2, height * 2);
                Painting::spreadColors(painted.once), Painting::spreadColors(painted.twice);
                piece.image = keep(std::move(painted));
                items.push_back(std::move(piece));
            }
        }
        symbol.items = std::move(items);
    }
    // Needs a loop of its own, since an instance may refer to a symbol whose origin is set later
    // in the loop above. The pieces had that origin subtracted; placing the instance there puts
    // them back where they were drawn.
    for (Symbol& symbol : drawing.symbols)
        for (Item& item : symbol.items)
            if (item.symbol >= 0 && drawing.symbols[size_t(item.symbol)].originOf >= 0)
                item.place.position = drawing.symbols[size_t(item.symbol)].origin;
    pack();
}

// Compresses each band as a zstd frame of its own, so that one can be unpacked without the others.
// Returns the offset and length in bytes_; empty input gives length 0. The band counts values, not
// bytes, and must not be 0 unless there are no values.
template <class T>
std::pair<size_t, size_t> Sheet::pack(const std::vector<T>& values, size_t band) {
    const size_t offset = bytes_.size();
    for (size_t from = 0; from < values.size(); from += band) {
        const size_t size = std::min(band, values.size() - from) * sizeof(T);
        std::string packed(ZSTD_compressBound(size), '\0');
        const size_t length =
            ZSTD_compress(packed.data(), packed.size(), &values[from], size, ZSTD_CLEVEL_DEFAULT);
        if (ZSTD_isError(length)) throw Mistake{"", 0, ZSTD_getErrorName(length)};
        bytes_.append(packed, 0, length);
    }
    return {offset, bytes_.size() - offset};
}

void Sheet::pack() {
    const auto inBands = [this](const Pixels& pixels) {
        // Bands hold whole rows: at width 300, 131072 / 300 = 436 rows or 130800 pixels. A row
        // wider than bandPixels still gets a band to itself. The width must not be 0, which paint
        // ensures by skipping pictures where nothing is seen.
        return pack(pixels.data, size_t(std::max(1, bandPixels / pixels.width) * pixels.width));
    };
    for (const auto& [once, twice] : painted_) {
        const auto solid = Painting::solid(once);
        cells_.push_back({{double(once.width), double(once.height)},
                          {inBands(once), inBands(twice), pack(solid, solid.size())}});
    }
}

}  // namespace bake
