#pragma once

#include "runtime/Texture.h"

namespace rt {

class Painter;

/// One painted picture of a drawing. It stays packed in its file until it is shown or touched.
class Baked {
public:
    /// Where its bytes lie in the file: bands of whole rows, each packed by itself.
    struct Packed {
        size_t offset = 0, size = 0;
    };
    struct Places {
        /// The pixels at once and at twice the design size, and one bit a unit for what takes taps.
        Packed once, twice, solid;
    };

    Baked(std::string file, Size size, const Places& places)
        : file_(std::move(file)), size_(size), places_(places) {}

    /// In units; what is alike all the way across or down is stored only once.
    Size size() const { return size_; }
    /// As sharp as the screen needs it; the coarser one, while the frames have no time to unpack that.
    const Texture& texture(Painter& painter) const;
    bool solidAt(Point p) const;

private:
    struct Unpacking {
        Texture texture;
        /// The bands that are still to come.
        std::string rest;
    };

    void unpackBand(Painter& painter, int density) const;
    std::string read(Packed packed) const;

    std::string file_;
    Size size_;
    Places places_;
    mutable Unpacking once_, twice_;
    mutable std::vector<uint8_t> solid_;
    mutable int waited_ = 0;
};

}  // namespace rt
