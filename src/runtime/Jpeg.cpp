/*
 * Wraps libjpeg's decompressor and turns its fatal errors into plain returns. `open` reads the
 * header and settles the output format; `read` starts the decoder on its first call and continues
 * where the last one stopped. An error jumps back into whichever of the two is running.
 */
#include "runtime/Jpeg.h"

#include <csetjmp>
#include <cstdio>
// It needs the declarations above.
#include <jpeglib.h>

namespace rt {

/// The library leaves a failed call only by a jump, so nothing with a destructor is made behind a `setjmp`.
struct Jpeg::State {
    // Zeroed, so that the destructor can run even when creating the reader failed.
    jpeg_decompress_struct reader{};
    jpeg_error_mgr errors{};
    std::jmp_buf back{};
    bool started = false, failed = false;
};

Jpeg::Jpeg() : state_(std::make_unique<State>()) {
    state_->reader.err = jpeg_std_error(&state_->errors);
    state_->reader.client_data = state_.get();
    state_->errors.output_message = [](j_common_ptr) {};
    // libjpeg doesn't expect this handler to return, hence the jump. `failed` stays set, so later
    // reads do nothing.
    state_->errors.error_exit = [](j_common_ptr reader) {
        auto* state = static_cast<State*>(reader->client_data);
        state->failed = true;
        std::longjmp(state->back, 1);
    };
}

Jpeg::~Jpeg() { jpeg_destroy_decompress(&state_->reader); }

std::unique_ptr<Jpeg> Jpeg::open(std::string_view bytes) {
    std::unique_ptr<Jpeg> jpeg(new Jpeg);
    jpeg_decompress_struct& reader = jpeg->state_->reader;
    if (setjmp(jpeg->state_->back)) return nullptr;
    jpeg_create_decompress(&reader);
    jpeg_mem_src(&reader, reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size());
    jpeg_read_header(&reader, TRUE);
    // Four-channel pictures such as CMYK are turned away here.
    if (reader.out_color_space != JCS_RGB && reader.out_color_space != JCS_GRAYSCALE) return nullptr;
    reader.out_color_space = JCS_EXT_RGBA;
    return jpeg;
}

int Jpeg::width() const { return int(state_->reader.image_width); }
int Jpeg::height() const { return int(state_->reader.image_height); }

void Jpeg::read(std::span<uint32_t> rows) {
    jpeg_decompress_struct& reader = state_->reader;
    if (state_->failed) return;
    // Set anew on each call, because the jump target from `open` belongs to a function that has
    // returned.
    if (setjmp(state_->back)) return;
    if (!std::exchange(state_->started, true)) jpeg_start_decompress(&reader);
    // Only whole rows are filled: 250 pixels at width 100 take two rows, and the last 50 stay
    // untouched.
    for (size_t at = 0; at + reader.image_width <= rows.size(); at += reader.image_width) {
        auto* row = reinterpret_cast<unsigned char*>(&rows[at]);
        jpeg_read_scanlines(&reader, &row, 1);
    }
}

}  // namespace rt
