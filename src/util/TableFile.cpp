/*
 * Packs a text into zlib-compressed bytes and takes it out again. What gets compressed is a marker
 * byte, a number holding twice the text's length plus one, and the text itself. Unpacking inflates
 * under a size limit, then checks the marker, the number, the length and the count of cells in
 * that order, and gives nothing as soon as one of them fails.
 */
#include "util/TableFile.h"

#include <zlib.h>

namespace {

constexpr char STRING_MARKER = 6;
/// Many times the largest table; a small download could inflate to any size.
constexpr std::size_t LONGEST_TEXT = 16u << 20;
/// Each costs more memory than most of them have letters.
constexpr std::ptrdiff_t MOST_CELLS = 1 << 20;

// Inflates into a growing buffer. On a stream that is cut off, inflate reports an error once it
// gets no further, so only Z_STREAM_END counts as success.
std::optional<std::string> inflateAll(std::string_view bytes) {
    z_stream stream{};
    if (inflateInit(&stream) != Z_OK) return {};
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
    stream.avail_in = static_cast<uInt>(bytes.size());

    std::string out;
    int status = Z_OK;
    while (status == Z_OK && out.size() <= LONGEST_TEXT) {
        const std::size_t filled = out.size();
        // The one byte beyond LONGEST_TEXT lets a text of exactly that size still reach its end,
        // while a longer one fills it and ends the loop.
        out.resize(std::clamp<std::size_t>(std::max(filled * 2, bytes.size() * 4), 4096, LONGEST_TEXT + 1));
        stream.next_out = reinterpret_cast<Bytef*>(out.data() + filled);
        stream.avail_out = static_cast<uInt>(out.size() - filled);
        status = inflate(&stream, Z_NO_FLUSH);
        out.resize(out.size() - stream.avail_out);
    }
    inflateEnd(&stream);
    if (status != Z_STREAM_END) return {};
    return out;
}

/// Takes a number of one to four bytes, highest bits first, off the front.
std::optional<std::uint32_t> takeNumber(std::string_view& bytes) {
    std::uint32_t value = 0;
    for (int i = 0; i < 4 && !bytes.empty(); i++) {
        const auto byte = static_cast<std::uint8_t>(bytes.front());
        bytes.remove_prefix(1);
        if (i == 3) return value << 8 | byte;
        value = value << 7 | (byte & 0x7F);
        if (byte < 0x80) return value;
    }
    return {};
}

// Writes seven bits a byte, the top bit set while more follow; a fourth byte carries eight, hence
// the shifts by 22, 15 and 8. 300 becomes 0x82 0x2C, which takeNumber reads as 2 << 7 | 44. Values
// must stay below 1 << 29.
void putNumber(std::string& out, std::uint32_t value) {
    const auto put = [&out](std::uint32_t byte) { out += static_cast<char>(byte); };
    if (value >= 1u << 21) {
        put(0x80 | (value >> 22 & 0x7F));
        put(0x80 | (value >> 15 & 0x7F));
        put(0x80 | (value >> 8 & 0x7F));
        put(value & 0xFF);
        return;
    }
    if (value >= 1u << 14) put(0x80 | value >> 14);
    if (value >= 1u << 7) put(0x80 | (value >> 7 & 0x7F));
    put(value & 0x7F);
}

}  // namespace

std::string packTable(std::string_view text) {
    std::string plain(1, STRING_MARKER);
    putNumber(plain, static_cast<std::uint32_t>(text.size()) * 2 + 1);
    plain += text;

    uLongf size = compressBound(plain.size());
    std::string packed(size, '\0');
    compress2(reinterpret_cast<Bytef*>(packed.data()), &size, reinterpret_cast<const Bytef*>(plain.data()),
              plain.size(), Z_BEST_COMPRESSION);
    packed.resize(size);
    return packed;
}

std::optional<std::string> unpackTable(std::string_view bytes) {
    std::optional<std::string> plain = inflateAll(bytes);
    if (!plain || plain->empty() || plain->front() != STRING_MARKER) return {};

    std::string_view rest = std::string_view(*plain).substr(1);
    const std::optional<std::uint32_t> mark = takeNumber(rest);
    if (!mark || *mark % 2 == 0 || *mark / 2 > rest.size()) return {};

    // `rest` points into `plain`: its size is read before the letters move, and it must not be
    // used afterwards.
    plain->erase(0, plain->size() - rest.size());
    plain->resize(*mark / 2);
    const auto endsCell = [](char c) { return c == '\t' || c == '\n'; };
    if (std::ranges::count_if(*plain, endsCell) > MOST_CELLS) return {};
    return plain;
}
