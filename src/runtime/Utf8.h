#pragma once

/// Texts are UTF-8; this is where their bytes become characters.
namespace rt::utf8 {

/// Whether the byte belongs to a character that began before it.
inline bool continues(char byte) { return (byte & 0xC0) == 0x80; }

/// Where the character after the one at `at` begins; the text's size behind the last one.
inline size_t next(std::string_view text, size_t at) {
    if (at < text.size()) ++at;
    while (at < text.size() && continues(text[at])) ++at;
    return at;
}

inline size_t previous(std::string_view text, size_t at) {
    if (at > 0) --at;
    while (at > 0 && continues(text[at])) --at;
    return at;
}

inline std::string_view first(std::string_view text) { return text.substr(0, next(text, 0)); }

inline size_t characters(std::string_view text) {
    return text.size() - size_t(std::ranges::count_if(text, continues));
}

/// The length in 16-bit units, as the servers count: characters beyond the first 65536 count twice.
inline int units(std::string_view text) {
    int count = 0;
    for (const char byte : text)
        count += continues(byte) ? 0 : static_cast<unsigned char>(byte) >= 0xF0 ? 2 : 1;
    return count;
}

/// A number that is no character becomes the replacement mark.
inline void append(std::string& out, uint32_t code) {
    if (code == 0 || code > 0x10ffff || (code >= 0xd800 && code < 0xe000)) code = 0xfffd;
    if (code < 0x80) {
        out += char(code);
    } else if (code < 0x800) {
        out += char(0xc0 | code >> 6);
        out += char(0x80 | (code & 63));
    } else if (code < 0x10000) {
        out += char(0xe0 | code >> 12);
        out += char(0x80 | (code >> 6 & 63));
        out += char(0x80 | (code & 63));
    } else {
        out += char(0xf0 | code >> 18);
        out += char(0x80 | (code >> 12 & 63));
        out += char(0x80 | (code >> 6 & 63));
        out += char(0x80 | (code & 63));
    }
}

}  // namespace rt::utf8
