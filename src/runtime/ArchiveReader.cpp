#include "runtime/ArchiveReader.h"

#include <zlib.h>

namespace rt {
namespace {

constexpr size_t headerSize = 30, largestEntry = size_t(256) << 20;
constexpr uint32_t entryMark = 0x04034b50, sizesMark = 0x08074b50;

uint32_t number(std::string_view bytes, size_t at, int size) {
    uint32_t value = 0;
    for (int i = size; i-- > 0;) value = value << 8 | uint8_t(bytes[at + size_t(i)]);
    return value;
}

struct Inflated {
    enum { whole, unfinished, broken } state = unfinished;
    std::string content;
    size_t used = 0;
};

Inflated inflated(std::string_view bytes) {
    z_stream stream{};
    if (inflateInit2(&stream, -MAX_WBITS) != Z_OK) return {Inflated::broken, {}, 0};
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
    stream.avail_in = uInt(bytes.size());
    Inflated result;
    int code = Z_OK;
    while (code == Z_OK && result.content.size() <= largestEntry) {
        char piece[65536];
        stream.next_out = reinterpret_cast<Bytef*>(piece);
        stream.avail_out = sizeof piece;
        code = inflate(&stream, Z_NO_FLUSH);
        result.content.append(piece, sizeof piece - stream.avail_out);
    }
    result.used = stream.total_in;
    result.state = code == Z_STREAM_END  ? Inflated::whole
                   : code == Z_BUF_ERROR ? Inflated::unfinished
                                         : Inflated::broken;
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
    buffer_.erase(0, done);
}

bool ArchiveReader::finish() {
    needed_ = 0;
    add({});
    return complete();
}

size_t ArchiveReader::readEntry(std::string_view bytes) {
    if (bytes.size() < headerSize) return 0;
    const uint32_t flags = number(bytes, 6, 2), method = number(bytes, 8, 2);
    const bool sizesFollow = flags & 8, locked = flags & 1;
    uint32_t checksum = number(bytes, 14, 4);
    size_t packed = number(bytes, 18, 4);
    const size_t nameSize = number(bytes, 26, 2), start = headerSize + nameSize + number(bytes, 28, 2);
    if (locked || (method != 0 && method != 8) || (method == 0 && sizesFollow) || packed > largestEntry) {
        state_ = broken_;
        return 0;
    }
    if (sizesFollow) packed = 0;
    if (bytes.size() < start + packed) {
        needed_ = start + packed;
        return 0;
    }

    Entry entry{std::string(bytes.substr(headerSize, nameSize)), {}};
    size_t end = start + packed;
    if (method == 0) {
        entry.content = bytes.substr(start, packed);
    } else {
        Inflated result = inflated(sizesFollow ? bytes.substr(start) : bytes.substr(start, packed));
        if (result.state == Inflated::unfinished && sizesFollow) {
            needed_ = bytes.size() + bytes.size() / 4;
            return 0;
        }
        if (result.state != Inflated::whole) {
            state_ = broken_;
            return 0;
        }
        entry.content = std::move(result.content);
        if (sizesFollow) {
            end = start + result.used;
            needed_ = end + 16;
            if (bytes.size() < needed_) return 0;
            const bool marked = number(bytes, end, 4) == sizesMark;
            checksum = number(bytes, end + (marked ? 4 : 0), 4);
            end += marked ? 16 : 12;
        }
    }
    const auto* content = reinterpret_cast<const Bytef*>(entry.content.data());
    if (crc32_z(0, content, entry.content.size()) != checksum) {
        state_ = broken_;
        return 0;
    }
    entries_.push_back(std::move(entry));
    found_++;
    return end;
}

std::optional<ArchiveReader::Entry> ArchiveReader::take() {
    if (taken_ == entries_.size()) return {};
    Entry entry = std::move(entries_[taken_++]);
    if (taken_ == entries_.size()) {
        entries_.clear();
        taken_ = 0;
    }
    return entry;
}

}  // namespace rt
