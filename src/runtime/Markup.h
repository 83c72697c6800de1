#pragma once

#include "runtime/Geometry.h"

namespace rt {

/// Text with simple markup, taken apart: what is shown, and how its parts look.
///
/// Known are font (color, bgcolor, size), b, u, br, p (align) and textformat (leading), and the usual
/// entities. Other tags are left out; what is no markup at all is text.
struct Markup {
    enum class Align { standard, left, center, right };
    /// Byte offsets in the text; runs do not overlap.
    struct Run {
        size_t from = 0, to = 0;
        std::optional<Color> color, ground;
        std::optional<double> size;
        bool bold = false, underline = false;
    };
    struct Paragraph {
        size_t from = 0;
        Align align = Align::standard;
        double leading = 0;
    };

    std::string text;
    std::vector<Run> runs;
    std::vector<Paragraph> paragraphs;

    static Markup parse(std::string_view source);
    /// "#ff0000" or "0xff0000"
    static std::optional<Color> colorOf(std::string_view text);
};

}  // namespace rt
