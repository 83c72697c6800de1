/*
 * Unpacks PNG pictures with libpng into rows of four bytes a pixel. `openPng` first checks that
 * the file is whole, then `begin` reads the header and sets the conversions; `read` may be called
 * only after that. The packed bytes are not copied: `rest_` views them and shrinks as `take` feeds
 * the library. A failure in `begin` yields no reader, while a later one makes `read` stop
 * unpacking.
 */
#include <png.h>
#include <zlib.h>

#include "runtime/PictureReader.h"

namespace rt {
namespace {

const png_byte* dataOf(std::string_view bytes) { return reinterpret_cast<const png_byte*>(bytes.data()); }

/// Whether every chunk up to the last is there and has its checksum: much quicker than unpacking them.
bool isWhole(std::string_view bytes) {
    constexpr size_t signature = 8, aroundData = 12;
    bytes.remove_prefix(std::min(signature, bytes.size()));
    while (bytes.size() >= aroundData) {
        const size_t length = png_get_uint_32(dataOf(bytes));
        if (length > bytes.size() - aroundData) return false;
        // A chunk is its length (4 bytes), type (4), data and checksum (4), and the checksum
        // covers type and data. An `IEND` without data thus takes 12 bytes.
        const std::string_view checked = bytes.substr(4, 4 + length);
        if (crc32_z(0, dataOf(checked), checked.size()) != png_get_uint_32(dataOf(bytes) + 8 + length))
            return false;
        if (checked.starts_with("IEND")) return true;
        bytes.remove_prefix(aroundData + length);
    }
    return false;
}

/// The library leaves a failed call only by a jump, so nothing with a destructor is made behind a `setjmp`.
class PngReader : public PictureReader {
public:
    ~PngReader() override { png_destroy_read_struct(&png_, &info_, nullptr); }

    bool begin(std::string_view bytes) {
        rest_ = bytes;
        if (setjmp(png_jmpbuf(png_))) return false;
        png_set_read_fn(png_, this, take);
        // Texts and the like could unpack to any size.
        png_set_keep_unknown_chunks(png_, PNG_HANDLE_CHUNK_NEVER, nullptr, -1);
        png_read_info(png_, info_);
        png_set_expand(png_);
        png_set_scale_16(png_);
        png_set_gray_to_rgb(png_);
        // Pictures without alpha get an opaque fourth byte, so that a pixel fills one `uint32_t`.
        png_set_filler(png_, 0xff, PNG_FILLER_AFTER);
        passes_ = png_set_interlace_handling(png_);
        // Must follow the conversions, so that `opaque` sees the colour type they lead to; the
        // filler doesn't count as alpha there.
        png_read_update_info(png_, info_);
        return true;
    }

    int width() const override { return int(png_get_image_width(png_, info_)); }
    int height() const override { return int(png_get_image_height(png_, info_)); }
    bool opaque() const override { return !(png_get_color_type(png_, info_) & PNG_COLOR_MASK_ALPHA); }

    void read(std::span<uint32_t> rows) override {
        if (passes_ == 1) return readRows(rows);
        // No row of an interlaced picture is complete before its last pass.
        whole_.resize(size_t(width()) * size_t(height()));
        // Runs in the first call alone: `passes_` ends at 0, and later calls just copy on from
        // `given_`.
        for (; passes_ > 0; --passes_) readRows(whole_);
        const size_t count = std::min(rows.size(), whole_.size() - given_);
        std::copy_n(whole_.data() + given_, count, rows.data());
        given_ += count;
    }

private:
    static void take(png_structp png, png_bytep into, size_t count) {
        std::string_view& rest = static_cast<PngReader*>(png_get_io_ptr(png))->rest_;
        if (count > rest.size()) png_error(png, "cut off");
        std::copy_n(dataOf(rest), count, into);
        rest.remove_prefix(count);
    }

    void readRows(std::span<uint32_t> rows) {
        if (failed_) return;
        // The jump target has to be set anew, since the one from `begin` belongs to a call that
        // has returned.
        if (setjmp(png_jmpbuf(png_))) {
            failed_ = true;
            return;
        }
        for (size_t at = 0; at + size_t(width()) <= rows.size(); at += size_t(width()))
            png_read_row(png_, reinterpret_cast<png_bytep>(&rows[at]), nullptr);
    }

    // The error handler jumps without printing, and warnings are dropped. `info_` is made from
    // `png_`, so it must stay declared after it.
    png_structp png_ = png_create_read_struct(
        PNG_LIBPNG_VER_STRING, nullptr, [](png_structp png, png_const_charp) { png_longjmp(png, 1); },
        [](png_structp, png_const_charp) {});
    png_infop info_ = png_create_info_struct(png_);
    std::string_view rest_;
    std::vector<uint32_t> whole_;
    size_t given_ = 0;
    int passes_ = 1;
    bool failed_ = false;
};

}  // namespace

std::unique_ptr<PictureReader> PictureReader::openPng(std::string_view bytes) {
    auto reader = std::make_unique<PngReader>();
    return isWhole(bytes) && reader->begin(bytes) ? std::move(reader) : nullptr;
}

}  // namespace rt
