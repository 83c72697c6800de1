#include <csetjmp>
#include <cstdio>
// It needs the declarations above.
#include <jpeglib.h>

#include "runtime/PictureReader.h"

namespace rt {
namespace {

/// Whether the picture has its end. Usual files have about ten scans; each costs the time of a whole picture.
bool isWhole(std::string_view bytes) {
    constexpr int end = 0xd9, scan = 0xda, mostScans = 100;
    const auto byteAt = [bytes](size_t at) { return at < bytes.size() ? int(uint8_t(bytes[at])) : 0; };
    // Such marks stand alone, and so does a 0xff among the pixels.
    const auto hasLength = [](int mark) { return mark > 1 && (mark < 0xd0 || mark > 0xd8) && mark != 0xff; };
    int scans = 0;
    for (size_t at = 0; (at = bytes.find('\xff', at)) != bytes.npos;) {
        const int mark = byteAt(++at);
        if (mark == end) return scans > 0;
        if (mark == scan && ++scans > mostScans) return false;
        if (hasLength(mark)) at += 1 + size_t(byteAt(at + 1) << 8 | byteAt(at + 2));
    }
    return false;
}

/// The library leaves a failed call only by a jump, so nothing with a destructor is made behind a `setjmp`.
class JpegReader : public PictureReader {
public:
    JpegReader() {
        reader_.err = jpeg_std_error(&errors_);
        reader_.client_data = this;
        errors_.output_message = [](j_common_ptr) {};
        errors_.error_exit = [](j_common_ptr reader) {
            auto* self = static_cast<JpegReader*>(reader->client_data);
            self->failed_ = true;
            std::longjmp(self->back_, 1);
        };
    }
    ~JpegReader() override { jpeg_destroy_decompress(&reader_); }

    bool begin(std::string_view bytes) {
        if (setjmp(back_)) return false;
        jpeg_create_decompress(&reader_);
        jpeg_mem_src(&reader_, reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size());
        jpeg_read_header(&reader_, TRUE);
        if (reader_.out_color_space != JCS_RGB && reader_.out_color_space != JCS_GRAYSCALE) return false;
        reader_.out_color_space = JCS_EXT_RGBA;
        return true;
    }

    int width() const override { return int(reader_.image_width); }
    int height() const override { return int(reader_.image_height); }
    bool opaque() const override { return true; }

    void read(std::span<uint32_t> rows) override {
        if (failed_) return;
        if (setjmp(back_)) return;
        if (!std::exchange(started_, true)) jpeg_start_decompress(&reader_);
        for (size_t at = 0; at + reader_.image_width <= rows.size(); at += reader_.image_width) {
            auto* row = reinterpret_cast<unsigned char*>(&rows[at]);
            jpeg_read_scanlines(&reader_, &row, 1);
        }
    }

private:
    jpeg_decompress_struct reader_{};
    jpeg_error_mgr errors_{};
    std::jmp_buf back_{};
    bool started_ = false, failed_ = false;
};

}  // namespace

std::unique_ptr<PictureReader> PictureReader::openJpeg(std::string_view bytes) {
    auto reader = std::make_unique<JpegReader>();
    return isWhole(bytes) && reader->begin(bytes) ? std::move(reader) : nullptr;
}

}  // namespace rt
