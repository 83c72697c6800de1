/*
 * Splits a ZIP stream that arrives in pieces into entries, going by the header in front of each
 * one. add() gathers bytes in buffer_, cuts whole entries off its front and queues them; take()
 * unpacks the oldest and checks its CRC-32. needed_ tells how large the buffer must grow before
 * another look is worthwhile. left_.sum shrinks with each entry found, so room() bounds what the
 * next one may unpack to. Once the state leaves reading_, add() ignores further bytes.
 */
#include "runtime/ArchiveReader.h"

#include <zlib.h>

namespace rt {
namespace {

constexpr size_t headerSize = 30, sizesSize = 16;
constexpr uint32_t entryMark = 0x04034b50, sizesMark = 0x08074b50;

// ZIP stores the lowest byte first, so this starts with the last one: 50 4b 03 04 gives
// 0x04034b50. Callers check beforehand that the bytes are there.
uint32_t number(std::string_view bytes, size_t at, int size) {
    uint32_t value = 0;
    for (int i = size; i-- > 0;) value = value << 8 | uint8_t(bytes[at + size_t(i)]);
    return value;
}

struct Inflated {
    enum { whole, unfinished, broken } state = unfinished;
    /// So many packed bytes became so many plain ones.
    size_t used = 0, size = 0;
};

/// Without `content` it only measures.
Inflated inflated(std::string_view bytes, size_t limit, std::string* content = nullptr) {
    z_stream stream{};
    // Negative window bits mean bare deflate data, as ZIP holds it, without zlib's own header.
    if (inflateInit2(&stream, -MAX_WBITS) != Z_OK) return {Inflated::broken};
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
    stream.avail_in = uInt(bytes.size());
    int code = Z_OK;
    // The limit is checked between pieces, so the output can pass it by up to one piece before the
    // loop ends; the result then stays broken.
    while (code == Z_OK && stream.total_out <= limit) {
        char piece[65536];
        stream.next_out = reinterpret_cast<Bytef*>(piece);
        stream.avail_out = sizeof piece;
        code = inflate(&stream, Z_NO_FLUSH);
        if (content) content->append(piece, sizeof piece - stream.avail_out);
    }
    Inflated result{Inflated::broken, stream.total_in, stream.total_out};
    if (result.size <= limit && code == Z_STREAM_END) result.state = Inflated::whole;
    // zlib reports this when it can get no further, here because the input ran out before the end
    // of the stream.
    if (result.size <= limit && code == Z_BUF_ERROR) result.state = Inflated::unfinished;
    inflateEnd(&stream);
    return result;
}

}  // namespace

void ArchiveReader::add(std::string_view bytes) {
    if (state_ != reading_) return;
    buffer_ += bytes;
    size_t done = 0;
    while (state_ == reading_ && buffer_.size() - done >= std::max(needed_, size_t(4))) {
        const std::string_view rest = std::string_view(buffer_).substr(done);
        // Whatever follows the entries is the archive's table of contents.
        if (number(rest, 0, 4) != entryMark) state_ = rest.starts_with("PK") ? complete_ : broken_;
        const size_t size = state_ == reading_ ? readEntry(rest) : 0;
        if (size == 0) break;
        done += size;
        needed_ = 0;
    }
    // Erased once for all entries, because `rest` points into the buffer during the loop and each
    // erase moves what remains.
    buffer_.erase(0, done);
}

bool ArchiveReader::finish() {
    // needed_ may be no more than a guess by readUnsized(), so the last entry could be whole
    // without having been looked at.
    needed_ = 0;
    add({});
    return complete();
}

size_t ArchiveReader::readEntry(std::string_view bytes) {
    if (bytes.size() < headerSize) return 0;
    const uint32_t flags = number(bytes, 6, 2), method = number(bytes, 8, 2);
    const bool sizesFollow = flags & 8, locked = flags & 1;
    const size_t packed = sizesFollow ? 0 : number(bytes, 18, 4);
    const size_t nameSize = number(bytes, 26, 2), start = headerSize + nameSize + number(bytes, 28, 2);
    Packed entry{.deflated = method == Z_DEFLATED, .checksum = number(bytes, 14, 4)};
    entry.size = !entry.deflated ? packed : sizesFollow ? 0 : number(bytes, 22, 4);
    const bool readable = !locked && (entry.deflated || (method == 0 && !sizesFollow));
    // Refused from the header alone, before a body of that size is gathered.
    if (!readable || std::max(packed, entry.size) > room() || found_ == left_.entries) {
        state_ = broken_;
        return 0;
    }
    needed_ = start + packed;
    if (bytes.size() < needed_) return 0;

    entry.name = bytes.substr(headerSize, nameSize);
    entry.bytes = bytes.substr(start, packed);
    const size_t body = sizesFollow ? readUnsized(bytes.substr(start), entry) : packed;
    if (sizesFollow && body == 0) return 0;
    // Cannot wrap around: the size was held against room(), which is at most left_.sum.
    left_.sum -= entry.size;
    entries_.push_back(std::move(entry));
    found_++;
    return start + body;
}

size_t ArchiveReader::readUnsized(std::string_view bytes, Packed& entry) {
    const Inflated result = inflated(bytes, room());
    if (result.state == Inflated::broken) state_ = broken_;
    if (result.state != Inflated::whole) {
        // Each attempt unpacks from the start again, so the next one waits for a quarter more: a
        // 40-byte header and 1,000 bytes of body give 1,290.
        needed_ += bytes.size() + bytes.size() / 4;
        return 0;
    }
    needed_ += result.used + sizesSize;
    if (bytes.size() < result.used + sizesSize) return 0;
    // The mark before the checksum is optional. With 500 packed bytes the body takes 516 with it
    // and 512 without.
    const size_t mark = number(bytes, result.used, 4) == sizesMark ? 4 : 0;
    entry.bytes = bytes.substr(0, result.used);
    entry.size = result.size;
    entry.checksum = number(bytes, result.used + mark, 4);
    return result.used + sizesSize - 4 + mark;
}

std::optional<ArchiveReader::Entry> ArchiveReader::take() {
    if (entries_.empty()) return {};
    Packed packed = std::move(entries_.front());
    entries_.pop_front();

    Entry entry{std::move(packed.name), {}};
    if (!packed.deflated) entry.content = std::move(packed.bytes);
    const bool whole =
        !packed.deflated || inflated(packed.bytes, packed.size, &entry.content).state == Inflated::whole;
    const auto* content = reinterpret_cast<const Bytef*>(entry.content.data());
    if (whole && crc32_z(0, content, entry.content.size()) == packed.checksum) return entry;
    // The entries still queued go too, and add() accepts nothing more.
    state_ = broken_;
    entries_.clear();
    return {};
}

}  // namespace rt
