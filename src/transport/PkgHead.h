#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>

/// What stands before every packet: three numbers, the highest byte first.
struct PkgHead {
    static constexpr std::size_t size = 8;
    /// The length counts the type and the index, but not itself.
    static constexpr std::size_t counted = 6;

    std::uint16_t length = 0, type = 0;
    std::int32_t index = 0;

    bool valid() const { return length >= counted; }
    std::size_t bodySize() const { return length - counted; }

    /// Throws for a body that no length can tell.
    static PkgHead of(int type, std::size_t bodySize) {
        if (bodySize + counted > UINT16_MAX)
            throw std::length_error("packet " + std::to_string(type) +
                                    " is too long: " + std::to_string(bodySize) + " bytes");
        return {static_cast<std::uint16_t>(bodySize + counted), static_cast<std::uint16_t>(type)};
    }

    /// From at least `size` bytes.
    static PkgHead Read(std::string_view bytes) {
        const auto number = [&](std::size_t from, std::size_t width) {
            std::uint32_t value = 0;
            for (const char c : bytes.substr(from, width)) value = value << 8 | static_cast<std::uint8_t>(c);
            return value;
        };
        return {static_cast<std::uint16_t>(number(0, 2)), static_cast<std::uint16_t>(number(2, 2)),
                static_cast<std::int32_t>(number(4, 4))};
    }

    void Write(std::string& out) const {
        const auto number = [&](std::uint32_t value, int width) {
            while (width-- > 0) out.push_back(static_cast<char>(value >> 8 * width));
        };
        number(length, 2);
        number(type, 2);
        number(static_cast<std::uint32_t>(index), 4);
    }
};
