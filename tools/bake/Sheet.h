#pragma once

#include "Drawing.h"

namespace bake {

/// One painted picture in the file of all; a stretched one is stored smaller than it is shown.
struct Cell {
    rt::Size size;
    /// Offset and length of its pixels at once and at twice the design size, and of its bits for taps.
    std::array<std::pair<size_t, size_t>, 3> places;
};

/// Paints all that has no name and packs it, each picture once and by itself.
class Sheet {
public:
    /// Fills in the places of the drawing's pictures; one picture may become several.
    void paint(Drawing& drawing, const std::string& folder);
    const std::vector<Cell>& cells() const { return cells_; }
    const std::string& bytes() const { return bytes_; }

private:
    struct Pixels {
        int width = 0, height = 0;
        std::vector<uint32_t> data;  // straight R, G, B, A
        uint32_t& at(int x, int y) { return data[size_t(y) * size_t(width) + size_t(x)]; }
        uint32_t at(int x, int y) const { return data[size_t(y) * size_t(width) + size_t(x)]; }
        bool operator==(const Pixels&) const = default;
    };
    struct Painted {
        Pixels once, twice;
    };

    Pixels render(const std::string& svg, const rt::Rect& area, int density, const std::string& folder) const;
    int keep(Painted painted);
    void pack();
    template <class T>
    std::pair<size_t, size_t> pack(const std::vector<T>& values, size_t band);
    friend struct Painting;

    std::vector<Painted> painted_;
    std::unordered_multimap<size_t, int> known_;
    std::vector<Cell> cells_;
    std::string bytes_;
};

}  // namespace bake
