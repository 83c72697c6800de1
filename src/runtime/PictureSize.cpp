/*
 * Reads a picture's width and height from its header without unpacking it, choosing the format by
 * the signature.
 */
#include "runtime/PictureSize.h"

namespace rt {
namespace {

uint32_t number(std::string_view bytes, size_t at, size_t width) {
    uint32_t value = 0;
    for (const char byte : bytes.substr(at, width)) value = value << 8 | uint8_t(byte);
    return value;
}

std::optional<Size> sizeOfPng(std::string_view bytes) {
    if (bytes.size() < 24 || bytes.substr(12, 4) != "IHDR") return {};
    return Size{double(number(bytes, 16, 4)), double(number(bytes, 20, 4))};
}

/// Walks from segment to segment until the one that starts the frame.
std::optional<Size> sizeOfJpeg(std::string_view bytes) {
    constexpr uint8_t mark = 0xff, codeTable = 0xc4, reserved = 0xc8, conditioning = 0xcc;
    // The loop needs nine bytes because the width, the last thing read, ends at `at + 8`.
    for (size_t at = 2; at + 9 <= bytes.size() && uint8_t(bytes[at]) == mark;) {
        const auto kind = uint8_t(bytes[at + 1]);
        const bool hasLength = kind >= 0xc0 && (kind < 0xd0 || kind > 0xda);
        if (!hasLength) return {};
        if (kind <= 0xcf && kind != codeTable && kind != reserved && kind != conditioning)
            return Size{double(number(bytes, at + 7, 2)), double(number(bytes, at + 5, 2))};
        // The length counts its own two bytes but not the two of the marker: 16 moves on by 18. A
        // repeated 0xff is padding and is stepped over alone.
        at += kind == mark ? 1 : 2 + number(bytes, at + 2, 2);
    }
    return {};
}

}  // namespace

std::optional<Size> pictureSize(std::string_view bytes) {
    if (bytes.starts_with("\x89PNG\r\n\x1a\n")) return sizeOfPng(bytes);
    if (bytes.starts_with("\xff\xd8")) return sizeOfJpeg(bytes);
    return {};
}

}  // namespace rt
