/*
 * Writes PNG files in memory with libpng and checks what `rt::Bitmap::decode` makes of them. A
 * table of kinds pairs the bytes stored for a brightness with the pixel expected back, so one loop
 * covers the colour types. The other tests take the first kind's file and either stuff it with
 * packed texts, to watch the memory, or damage it, to see it refused.
 */
#include <gtest/gtest.h>
#include <png.h>
#include <sys/resource.h>
#include <zlib.h>

#include "runtime/Bitmap.h"

namespace {

/// More pixels than are unpacked at a time.
constexpr int width = 301, height = 500;

struct Kind {
    const char* name;
    int type, depth, interlace;
    /// The bytes of a pixel of this brightness, and what they stand for.
    std::vector<png_byte> (*stored)(png_byte value);
    // The decoded pixel has opacity in the top byte, then blue, green and red. Colours are not
    // multiplied by opacity: a red of 255 stays 255 at opacity 4.
    uint32_t (*seen)(uint32_t value);
};

// Wraps at 256. As 7 is odd and a row is longer than 256 pixels, each row holds every brightness
// and so uses the whole palette.
png_byte valueAt(int x, int y) { return png_byte(x * 7 + y); }

std::string fileOf(const Kind& kind) {
    std::vector<std::vector<png_byte>> rows(height);
    std::vector<png_bytep> starts;
    for (int y = 0; auto& row : rows) {
        for (int x = 0; x < width; ++x)
            std::ranges::copy(kind.stored(valueAt(x, y)), std::back_inserter(row));
        // Taken only when the row is full, because a growing vector moves its bytes. libpng keeps
        // just these pointers, so `rows` must live until the file is written.
        starts.push_back(row.data()), ++y;
    }
    std::string file;
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    const auto keep = [](png_structp from, png_bytep bytes, size_t count) {
        static_cast<std::string*>(png_get_io_ptr(from))->append(bytes, bytes + count);
    };
    // The empty flush function is needed: given null, libpng would flush `file` as if it were a
    // stdio stream.
    png_set_write_fn(png, &file, keep, [](png_structp) {});
    png_set_IHDR(png, info, width, height, kind.depth, kind.type, kind.interlace, 0, 0);
    if (kind.type == PNG_COLOR_TYPE_PALETTE) {
        png_color colors[256];
        png_byte opacities[256];
        for (int i = 0; i < 256; ++i) colors[i] = {1, 2, png_byte(i)}, opacities[i] = png_byte(i);
        png_set_PLTE(png, info, colors, 256);
        png_set_tRNS(png, info, opacities, 256, nullptr);
    }
    png_set_rows(png, info, starts.data());
    png_write_png(png, info, PNG_TRANSFORM_IDENTITY, nullptr);
    png_destroy_write_struct(&png, &info);
    return file;
}

using Bytes = std::vector<png_byte>;
// For brightness 0x20 the interlaced kind stores 1, 0x20, 3 and expects 0xff032001; the deep grey
// stores 0x2020 and expects 0xff202020; the palette expects 0x20200201, since entry and opacity
// are both the index.
const Kind kinds[] = {
    {"with opacity", PNG_COLOR_TYPE_RGBA, 8, PNG_INTERLACE_NONE, [](png_byte v) { return Bytes{v, 2, 3, 4}; },
     [](uint32_t v) { return 0x04030200 | v; }},
    {"interlaced", PNG_COLOR_TYPE_RGB, 8, PNG_INTERLACE_ADAM7, [](png_byte v) { return Bytes{1, v, 3}; },
     [](uint32_t v) { return 0xff030001 | v << 8; }},
    {"deep grey", PNG_COLOR_TYPE_GRAY, 16, PNG_INTERLACE_NONE, [](png_byte v) { return Bytes{v, v}; },
     [](uint32_t v) { return 0xff000000 | v * 0x010101; }},
    {"palette", PNG_COLOR_TYPE_PALETTE, 8, PNG_INTERLACE_NONE, [](png_byte v) { return Bytes{v}; },
     [](uint32_t v) { return 0x0201 | v * 0x01010000; }},
};

TEST(PngFiles, OfEveryKindGiveTheirPixels) {
    for (const Kind& kind : kinds) {
        const rt::BitmapPtr bitmap = rt::Bitmap::decode(fileOf(kind));
        ASSERT_TRUE(bitmap) << kind.name;
        EXPECT_EQ(bitmap->opaque(), kind.seen(0) >> 24 == 255) << kind.name;
        // Counted, so that a broken kind gives one message and not up to 150,500.
        int wrong = 0;
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x) wrong += bitmap->row(y)[x] != kind.seen(valueAt(x, y));
        EXPECT_EQ(wrong, 0) << kind.name;
    }
}

TEST(PngFiles, DontUnpackTheTextsInThem) {
    std::string text(7'000'000, ' '), packed(compressBound(text.size()), '\0');
    uLongf size = packed.size();
    const auto bytes = [](std::string& of) { return reinterpret_cast<png_bytep>(of.data()); };
    compress(bytes(packed), &size, bytes(text), text.size());
    std::string chunk = "????zTXtname" + std::string(2, '\0') + packed.substr(0, size) + "????";
    // The length leaves out itself, the chunk's type and the checksum, 4 bytes each. The checksum
    // covers type and data, so it starts at byte 4 and spans 8 bytes less than the chunk.
    png_save_uint_32(bytes(chunk), png_uint_32(chunk.size() - 12));
    png_save_uint_32(bytes(chunk) + chunk.size() - 4,
                     png_uint_32(crc32(0, bytes(chunk) + 4, uInt(chunk.size() - 8))));

    std::string file = fileOf(kinds[0]);
    // The signature takes 8 bytes and the IHDR chunk 25; IHDR has to stay the first chunk.
    constexpr size_t behindHeader = 33;
    for (int i = 0; i < 50; i++) file.insert(behindHeader, chunk);
    const auto peak = [] {
        rusage use{};
        getrusage(RUSAGE_SELF, &use);
        return use.ru_maxrss / 1024;
    };
    // The peak never falls, so it is read after the file is built; otherwise the test's own
    // buffers would count. Fifty texts of 7 MB kept unpacked would add 350.
    const auto before = peak();
    EXPECT_TRUE(rt::Bitmap::decode(file));
    EXPECT_LT(peak() - before, 50) << "megabytes";
}

TEST(PngFiles, AreKnownToBeDamagedBeforeTheyAreUnpacked) {
    std::string file = fileOf(kinds[0]);
    EXPECT_FALSE(rt::Bitmap::decode(file.substr(0, file.size() / 2)));
    // The last 12 bytes are the IEND chunk, which has no data: all pixels are there, only the end
    // is missing.
    EXPECT_FALSE(rt::Bitmap::decode(file.substr(0, file.size() - 12)));
    file[file.size() / 2] ^= 1;
    EXPECT_FALSE(rt::Bitmap::decode(file));
}

}  // namespace
