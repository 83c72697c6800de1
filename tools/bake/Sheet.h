#pragma once

#include "Drawing.h"

namespace bake {

/// Where a painted piece lies on the sheet, in units; a stretched one is stored smaller than it is shown.
struct Cell {
    int page = 0;
    rt::Rect source;
};

/// Paints all that has no name and packs it, each picture once, on few pages.
class Sheet {
public:
    /// Fills in the places of the drawing's pictures; one picture may become several.
    void paint(Drawing& drawing, const std::string& folder);
    const std::vector<Cell>& cells() const { return cells_; }
    const std::vector<rt::Size>& pages() const { return pages_; }
    /// One PNG for each page, at once and at twice the design size.
    void write(const std::string& stem) const;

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
    Pixels page(int number, int density) const;
    friend struct Painting;

    std::vector<Painted> painted_;
    std::unordered_multimap<size_t, int> known_;
    std::vector<Cell> cells_;
    std::vector<rt::Size> pages_;
};

}  // namespace bake
