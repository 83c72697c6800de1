/*
 * Lays out plain or marked-up text with Pango, paints it with cairo, and handles caret, scrolling
 * and typing. Changing the text, the box or the font drops the layout, and layout() makes it anew
 * when next asked; measuring, painting and caret moves start from it. Letters are laid out at one
 * large size, and `unit` and `fit` convert between that layout and the field. Painting goes in
 * blocks of lines, which outdate() marks when their look has changed. Typing and deleting end in
 * edit(), which lays out again, moves the caret and tells of the change. Caret positions are bytes
 * of text_, not characters.
 */
#include "runtime/TextField.h"

#include <pango/pangocairo.h>

#include <numbers>

#include "runtime/Clock.h"
#include "runtime/Markup.h"
#include "runtime/Painter.h"
#include "runtime/Utf8.h"
#include "runtime/Vector.h"

namespace rt {
namespace {

constexpr const char* wordFont = "LXGW WenKai, Noto Serif CJK SC, Noto Sans CJK SC, serif";
constexpr const char* numberFont = "Noto Serif CJK SC, LXGW WenKai, Noto Sans CJK SC, serif";

/// All letters are laid out at this size and drawn scaled: each further size would look the fonts up again.
constexpr double EM = 64;
/// The layout counts a paragraph's width in 32 bits.
constexpr double WIDEST = 1e9;

constexpr double CARET_WIDTH = 2;
constexpr Color SELECTION = Color::rgb(0x4a90e2, 0.45f);

/// Words on a ground of their own stand there as on a name tag: with air at both ends, and a gap to their
/// neighbours.
constexpr double TAG_AIR = 3, TAG_GAP = 2, TAG_CORNER = 5;

/// One for all fields: fonts are looked up once, and letters are laid out alike at every scale.
PangoContext* sharedContext() {
    static PangoContext* context = [] {
        PangoContext* made = pango_font_map_create_context(pango_cairo_font_map_get_default());
        cairo_font_options_t* options = cairo_font_options_create();
        // Hinting and rounding would fit the letters to the pixels of the layout's size; drawn at
        // another scale, they would then stand unevenly.
        cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
        cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
        cairo_font_options_set_antialias(options, CAIRO_ANTIALIAS_GRAY);
        pango_cairo_context_set_font_options(made, options);
        cairo_font_options_destroy(options);
        pango_context_set_round_glyph_positions(made, FALSE);
        // Chinese and Japanese share codes for characters they write differently; the language
        // helps to choose the shape.
        pango_context_set_language(made, pango_language_from_string("zh-cn"));
        return made;
    }();
    return context;
}

// Needs a digit, and nothing beside these signs: "12/30" is a number, "()" and "Lv 3" are not.
bool isNumber(std::string_view text) {
    return text.find_first_of("0123456789") != text.npos &&
           text.find_first_not_of("0123456789+-*/%.,:x() ") == text.npos;
}

// Pango and the stepping from character to character rely on valid UTF-8, so broken bytes are
// replaced before a text is kept.
std::string valid(std::string_view text) {
    if (g_utf8_validate_len(text.data(), text.size(), nullptr)) return std::string(text);
    char* made = g_utf8_make_valid(text.data(), gssize(text.size()));
    std::string result = made;
    g_free(made);
    return result;
}

/// `ranges` as in "0-9a-z_"; a "-" at either end stands for itself.
bool isAllowed(uint32_t character, const std::string& ranges) {
    if (ranges.empty()) return true;
    const char* at = ranges.data();
    const char* const end = at + ranges.size();
    while (at < end) {
        const uint32_t from = g_utf8_get_char(at);
        at = g_utf8_next_char(at);
        uint32_t to = from;
        // A "-" makes a range when something follows it. In "a-" the a stands alone, and the "-"
        // is read in the next round as a character of its own.
        if (at < end && *at == '-' && at + 1 < end) {
            to = g_utf8_get_char(at + 1);
            at = g_utf8_next_char(at + 1);
        }
        if (character >= from && character <= to) return true;
    }
    return false;
}

// Positions are bytes of the text that the layout holds. The list takes over the attribute, so it
// isn't freed here.
void add(PangoAttrList* list, PangoAttribute* attribute, const Markup::Run& run) {
    attribute->start_index = guint(run.from);
    attribute->end_index = guint(run.to);
    pango_attr_list_insert(list, attribute);
}

/// `unit`: of the layout, for one of the field.
void addStyles(PangoAttrList* list, const Markup& markup, double unit) {
    const auto wide = [](float part) { return guint16(std::lround(part * 65535)); };
    for (const auto& run : markup.runs) {
        if (run.color)
            add(list, pango_attr_foreground_new(wide(run.color->r), wide(run.color->g), wide(run.color->b)),
                run);
        // In a field of size 32 the layout's em is 65536 and `unit` 2048, so a run of size 48 gets
        // 98304, one and a half times as much.
        if (run.size) add(list, pango_attr_size_new_absolute(int(*run.size * unit)), run);
        if (run.bold) add(list, pango_attr_weight_new(PANGO_WEIGHT_BOLD), run);
        if (run.underline) add(list, pango_attr_underline_new(PANGO_UNDERLINE_SINGLE), run);
    }
}

struct Tag {
    size_t from, to;
    Color ground;
};

/// Neighbouring runs on the same ground share one.
std::vector<Tag> tagsOf(const Markup& markup) {
    // Needs the runs in the order of the text. Runs 0-3 and 3-5 on equal grounds give one tag 0-5,
    // even if their letters differ in colour or weight.
    std::vector<Tag> tags;
    for (const auto& run : markup.runs) {
        if (!run.ground) continue;
        if (!tags.empty() && tags.back().to == run.from && tags.back().ground == *run.ground)
            tags.back().to = run.to;
        else
            tags.push_back({run.from, run.to, *run.ground});
    }
    return tags;
}

/// Around each tag. They hold its air and gap, and lines break outside of them.
constexpr std::string_view OPENING = "（", CLOSING = "）";

// A bracket takes 3 bytes: a tag at 2-5 moves to 5-8, with brackets at 2 and 8. The comparisons
// differ on purpose: a run that begins at the bracket moves behind it, while one that ends there
// doesn't grow over it.
Markup bracketed(Markup markup) {
    const auto insert = [&markup](size_t at, std::string_view bracket) {
        markup.text.insert(at, bracket);
        for (auto& run : markup.runs) {
            if (run.from >= at) run.from += bracket.size();
            if (run.to > at) run.to += bracket.size();
        }
        for (auto& paragraph : markup.paragraphs)
            if (paragraph.from > at) paragraph.from += bracket.size();
    };
    const std::vector<Tag> tags = tagsOf(markup);
    // From the last tag to the first, and the closing bracket before the opening one, so that the
    // positions taken beforehand still hold for what is yet to be inserted.
    for (size_t i = tags.size(); i-- > 0;) {
        insert(tags[i].to, CLOSING);
        insert(tags[i].from, OPENING);
    }
    return markup;
}

void addRoom(PangoAttrList* list, const Tag& tag, double unit) {
    // An empty shape replaces the bracket's glyph, so it isn't seen but takes up 5 units of the
    // field. placeOf() spreads the ground over the 3 next to the words and leaves 2 free.
    const PangoRectangle room{0, 0, int((TAG_AIR + TAG_GAP) * unit), 0};
    // The tag has to come from bracketed text, where an opening bracket stands right before it.
    // Both brackets have the same number of bytes.
    for (const size_t bracket : {tag.from - OPENING.size(), tag.to})
        add(list, pango_attr_shape_new(&room, &room), {.from = bracket, .to = bracket + OPENING.size()});
}

void paintTag(cairo_t* c, const Rect& area, Color ground) {
    constexpr double quarter = std::numbers::pi / 2;
    const double radius = std::min(TAG_CORNER, area.height / 2);
    const Rect centres{area.x + radius, area.y + radius, area.width - 2 * radius, area.height - 2 * radius};
    cairo_new_path(c);
    // Cairo joins the arcs with straight lines, and filling closes the shape. A tag 6 high has a
    // radius of 3, so its ends are half circles.
    cairo_arc(c, centres.right(), centres.y, radius, -quarter, 0);
    cairo_arc(c, centres.right(), centres.bottom(), radius, 0, quarter);
    cairo_arc(c, centres.x, centres.bottom(), radius, quarter, 2 * quarter);
    cairo_arc(c, centres.x, centres.y, radius, 2 * quarter, 3 * quarter);
    cairo_set_source_rgb(c, ground.r, ground.g, ground.b);
    cairo_fill(c);
}

/// A function of its own, whose rows can't overlap, so that the compiler takes many pixels at a time.
void dab(uint8_t* __restrict to, const uint8_t* __restrict from, int count, uint16_t weight) {
    // A weight of 256 leaves the value as it is, 128 makes 100 of 200. More than 256 could
    // overflow: 255 * 256 = 65280 just fits into 16 bits.
    for (int x = 0; x < count; ++x) to[x] = std::max(to[x], uint8_t(uint16_t(from[x] * weight) >> 8));
}

/// Puts a line of this colour and thickness (in pixels) around all that is drawn.
void outline(Bitmap& letters, Color color, double radius) {
    // The bitmap doesn't grow here, so it must have room for the line already; letters() adds that
    // to its margin.
    const int width = letters.width(), height = letters.height(), reach = int(std::ceil(radius));
    const size_t stride = size_t(width + 2 * reach);
    // The letters' alpha with an empty rim as wide as the brush, so that the brush may reach over
    // the edges without a test at each pixel.
    std::vector<uint8_t> solid(stride * size_t(height + 2 * reach));
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            solid[size_t(y + reach) * stride + size_t(x + reach)] = letters.alphaAt(x, y);

    // The round brush that goes along the letters.
    std::vector<std::pair<size_t, uint16_t>> brush;
    // The weight falls off at the brush's edge. With radius 2, a pixel at distance 1 gets 256, one
    // at distance 2 gets 128, and a corner at 2.8 gets 0 and is left out.
    for (int dy = -reach; dy <= reach; ++dy)
        for (int dx = -reach; dx <= reach; ++dx)
            if (const auto weight = uint16_t(256 * std::clamp(radius + 0.5 - std::hypot(dx, dy), 0.0, 1.0)))
                brush.emplace_back(size_t(reach + dy) * stride + size_t(reach + dx), weight);

    // The strongest alpha under the brush, for each pixel of a row. An offset includes the rim, so
    // y * stride plus offset leads to the pixel dx, dy away from the row's first.
    std::vector<uint8_t> around(stride);
    for (int y = 0; y < height; ++y) {
        std::ranges::fill(around, uint8_t(0));
        for (const auto& [offset, weight] : brush)
            dab(around.data(), &solid[size_t(y) * stride + offset], width, weight);
        auto* pixel = reinterpret_cast<uint8_t*>(letters.row(y));
        for (int x = 0; x < width; ++x, pixel += 4) {
            if (around[size_t(x)] == 0 || pixel[3] == 255) continue;
            // The line lies behind the letters and fills what they let through. Letters at 0.5
            // over a solid line give below 0.5, alpha 1, and the mean of both colours. The
            // bitmap's colours aren't multiplied by their alpha, hence the division.
            const float above = float(pixel[3]) / 255,
                        below = float(around[size_t(x)]) / 255 * color.a * (1 - above);
            const float alpha = above + below;
            if (below <= 0 || alpha <= 0) continue;
            const float parts[] = {color.r, color.g, color.b};
            for (int i = 0; i < 3; ++i)
                pixel[i] = uint8_t((float(pixel[i]) * above + parts[i] * 255 * below) / alpha + 0.5f);
            pixel[3] = uint8_t(alpha * 255 + 0.5f);
        }
    }
}

}  // namespace

/// Where every line stands in the box.
struct TextField::Layout {
    struct Line {
        // Belongs to `pango`, and holds as long as that one isn't changed.
        PangoLayoutLine* glyphs;
        double x, top, baseline, width, height;
    };

    PangoLayout* pango = pango_layout_new(sharedContext());
    std::vector<Line> lines;
    std::vector<Tag> tags;
    /// Of very long lines only this part is painted, which lies around what can be seen.
    mutable std::optional<Rect> band;

    /// True when the band had to move.
    bool follow(const Rect& seen) const {
        // If 0 to 300 is seen of a text 5000 wide, the band goes from -1000 to 1300. It stays
        // while the view keeps inside, and moves once 1100 to 1400 is seen. Texts up to 2000 wide
        // need none.
        constexpr double reach = 1000;
        if (size.width <= 2 * reach) return false;
        if (band && band->x <= seen.x && seen.right() <= band->right()) return false;
        band = Rect{seen.x - reach, -reach, seen.width + 2 * reach, size.height + 2 * reach};
        return true;
    }
    Size size;
    /// How much smaller than asked for the letters are, so that they fit.
    double fit = 1;
    /// Of the layout, for one of the field.
    double unit = PANGO_SCALE;

    Layout() = default;
    // Two copies would both release `pango`.
    Layout(const Layout&) = delete;
    Layout& operator=(const Layout&) = delete;
    ~Layout() { g_object_unref(pango); }

    void setFont(const TextFormat& format, std::string_view text, const Markup* markup) {
        PangoFontDescription* font = pango_font_description_new();
        const std::string family = format.font + ", " + wordFont;
        pango_font_description_set_family(font, !format.font.empty() ? family.c_str()
                                                : isNumber(text)     ? numberFont
                                                                     : wordFont);
        // At least 1, so that a size of 0 doesn't end in a division by 0.
        const double standard = std::max(format.size, 1.0);
        // Reckons with one letter of the largest size per byte. In a text of one size, em stays
        // 65536 up to 15257 bytes; at 99999 bytes it is 10000. `unit` shrinks along, so measures
        // in the field stay the same.
        const double largest = markup ? emOf(*markup, 0, text.size(), standard) : standard;
        // A text that could be wider than the layout can count is laid out smaller.
        const double em = std::min(EM * PANGO_SCALE, WIDEST * standard / (largest * double(text.size() + 1)));
        pango_font_description_set_absolute_size(font, em);
        unit = em / standard;
        if (format.bold) pango_font_description_set_weight(font, PANGO_WEIGHT_BOLD);
        pango_layout_set_font_description(pango, font);
        pango_font_description_free(font);
    }

    /// Lines at their natural size, one below the other, all at the left.
    void readLines(const TextFormat& format, const Markup* markup) {
        const int count = pango_layout_get_line_count(pango);
        for (int i = 0; i < count; ++i) {
            PangoLayoutLine* glyphs = pango_layout_get_line_readonly(pango, i);
            PangoRectangle logical;
            pango_layout_line_get_extents(glyphs, nullptr, &logical);
            const size_t from = size_t(glyphs->start_index), to = from + size_t(glyphs->length);
            // Line heights come from the letter size and not from the font's extents, so a
            // substitute font doesn't push the lines apart.
            double em = format.size;
            if (markup) em = emOf(*markup, from, to, em);
            const double width = logical.width / unit;
            const double leading =
                i == 0 ? 0 : format.leading + (markup ? paragraph(*markup, from).leading : 0);
            // Negative leading draws lines together, but not above the top: below a height of 30,
            // -4 gives 26 and -40 gives 0.
            const double top = std::max(size.height + leading, 0.0);
            lines.push_back({glyphs, 0, top, top + em * BASELINE, width, em * LINE});
            size = {std::max(size.width, width), top + em * LINE};
        }
    }

    void shrink(const Rect& box) {
        // The space below the last line's letters may stick out of the box without making the text
        // smaller.
        const double spare = lines.empty() ? 0 : lines.back().height * (1 - 1 / LINE);
        // A text 200 wide in a box of 100 gets a fit of 0.5, and the height can lower it further.
        // A side of 0 sets no limit.
        if (size.width > box.width && box.width > 0) fit = box.width / size.width;
        if (size.height - spare > box.height && box.height > 0)
            fit = std::min(fit, box.height / (size.height - spare));
    }

    // Turns the lines' natural places into places in the field. It scales them where they are, so
    // it has to run once, after shrink() has set `fit`.
    void place(const Rect& box, const TextFormat& format, const Markup* markup) {
        // A single line keeps the middle that it would have at full size.
        const double room = box.height > 0 ? std::min(size.height, box.height) : size.height;
        const double down = lines.size() == 1 ? (room - size.height * fit) / 2 : 0;
        for (Line& line : lines) {
            TextFormat::Align align = format.align;
            if (markup) align = alignOf(paragraph(*markup, size_t(line.glyphs->start_index)), align);
            line.width *= fit, line.height *= fit;
            const double free = box.width - line.width;
            line.x = box.x + (align == TextFormat::left ? 0 : align == TextFormat::right ? free : free / 2);
            line.top = box.y + down + line.top * fit;
            line.baseline = box.y + down + line.baseline * fit;
        }
        size = {size.width * fit, size.height * fit};
    }

    // `byte` counts in the text of the layout, which for a password isn't text_. The result is
    // without scrolling.
    double caretX(size_t line, size_t byte) const {
        int x = 0;
        pango_layout_line_index_to_x(lines[line].glyphs, int(byte), FALSE, &x);
        return lines[line].x + fit * x / unit;
    }
    /// What of a tag lies on this line; nothing when it lies on others.
    Rect placeOf(const Tag& tag, size_t line) const {
        const Line& on = lines[line];
        const size_t start = size_t(on.glyphs->start_index), end = start + size_t(on.glyphs->length);
        // A tag broken over several lines gets a piece on each, with air at both ends of the
        // piece.
        const size_t from = std::max(tag.from, start), to = std::min(tag.to, end);
        if (from >= to) return {};
        const double air = TAG_AIR * fit, left = caretX(line, from) - air, right = caretX(line, to) + air;
        return {left, on.top + 1, right - left, on.height - 2};
    }
    size_t lineOf(size_t byte) const {
        // Searched from the back, so that a position where a line begins belongs to that line and
        // not to the one before.
        for (size_t i = lines.size(); i-- > 1;)
            if (size_t(lines[i].glyphs->start_index) <= byte) return i;
        return 0;
    }

private:
    static double emOf(const Markup& markup, size_t from, size_t to, double standard) {
        // Needs the runs in the order of the text; stretches without a run count with the
        // standard. At a standard of 20, a run of 12 over the whole line gives 12, over half of it
        // 20.
        double largest = 0;
        size_t covered = from;
        for (const auto& run : markup.runs) {
            // Looks at one byte at least, so that an empty line takes its height from the run
            // around it.
            if (run.to <= from || run.from >= std::max(to, from + 1)) continue;
            if (run.from > covered) largest = std::max(largest, standard);
            largest = std::max(largest, run.size.value_or(standard));
            covered = run.to;
        }
        return covered < to || largest == 0 ? std::max(largest, standard) : largest;
    }
    static const Markup::Paragraph& paragraph(const Markup& markup, size_t byte) {
        // The last paragraph that begins at or before the byte. There has to be at least one.
        const auto after = std::ranges::upper_bound(markup.paragraphs, byte, {}, &Markup::Paragraph::from);
        return after == markup.paragraphs.begin() ? *after : *std::prev(after);
    }
    static TextFormat::Align alignOf(const Markup::Paragraph& paragraph, TextFormat::Align standard) {
        switch (paragraph.align) {
            case Markup::Align::left:
                return TextFormat::left;
            case Markup::Align::center:
                return TextFormat::center;
            case Markup::Align::right:
                return TextFormat::right;
            default:
                return standard;
        }
    }
};

TextField::TextField(const Rect& box, TextFormat format) : box_(box), format_(std::move(format)) {}

void TextField::openFonts() {
    // One sample uses wordFont, the other numberFont, each in both weights. Going through
    // letters() lays them out and paints them, so the lookups are done before the first real text.
    for (const bool bold : {false, true})
        for (const char* sample : {"字 Aa", "0"}) {
            TextField field({0, 0, 100, 30}, {.font = {}, .color = {}, .bold = bold});
            field.setText(sample);
            field.letters(0, 0, 1);
        }
}

void TextField::setText(std::string_view text) {
    // The same text keeps its caret and scroll position. After markup even equal letters are set
    // anew, since their styles have to go.
    if (!markup_ && text == text_) return;
    text_ = valid(text);
    markup_.reset(), source_.clear();
    caret_ = text_.size();
    scroll_ = 0, selected_ = false;
    relayout();
}

void TextField::setMarkup(std::string_view markup) {
    if (markup_ && markup == source_) return;
    source_ = markup;
    markup_ = std::make_shared<Markup>(Markup::parse(valid(markup)));
    text_ = markup_->text;
    caret_ = text_.size();
    scroll_ = 0, selected_ = false;
    relayout();
}

void TextField::restyle(const std::function<void(Markup::Run&)>& change) {
    if (!markup_) return;
    // source_ stays as it was, so setting the same markup again doesn't undo the change.
    std::ranges::for_each(markup_->runs, change);
    relayout();
}

std::string TextField::escaped(std::string_view plain) {
    std::string result;
    for (const char c : plain) {
        if (c == '<')
            result += "&lt;";
        else if (c == '>')
            result += "&gt;";
        else if (c == '&')
            result += "&amp;";
        else
            result += c;
    }
    return result;
}

void TextField::setFormat(const TextFormat& format) {
    format_ = format;
    relayout();
}

void TextField::setColor(Color color) {
    if (format_.color == color) return;
    // The colour comes in when painting, so the layout can stay.
    format_.color = color;
    outdate();
    changed();
}

void TextField::setBox(const Rect& box) {
    if (box == box_) return;
    box_ = box;
    relayout();
}

void TextField::setWrapping(bool on) {
    if (on == wrap_) return;
    wrap_ = on;
    relayout();
}

void TextField::setWidth(double width) {
    // The width is meant as seen from outside: 200 at a scale of 2 or -2 makes a box of 100.
    setBox({box_.x, box_.y, scaleX() == 0 ? 0 : width / std::abs(scaleX()), box_.height});
}

void TextField::setHeight(double height) {
    setBox({box_.x, box_.y, box_.width, scaleY() == 0 ? 0 : height / std::abs(scaleY())});
}

void TextField::outdate() {
    for (auto& [number, block] : drawn_) block.outdate();
}

void TextField::relayout() {
    // The next call of layout() makes it again, so several changes in a row cost one layout.
    layout_.reset();
    outdate();
    changed();
}

const TextField::Layout& TextField::layout() const {
    if (layout_) return *layout_;
    auto made = std::make_shared<Layout>();
    std::string shown =
        password_ ? std::string(size_t(g_utf8_strlen(text_.data(), gssize(text_.size()))), '*') : text_;
    std::shared_ptr<const Markup> markup = password_ ? nullptr : markup_;
    // Has to come before the brackets: they aren't among the signs of a number, so a number on a
    // tag would lose numberFont.
    made->setFont(format_, shown, markup.get());
    if (markup) {
        markup = std::make_shared<Markup>(bracketed(*markup));
        shown = markup->text;
        made->tags = tagsOf(*markup);
    }
    pango_layout_set_text(made->pango, shown.data(), int(shown.size()));
    PangoAttrList* attributes = pango_attr_list_new();
    // A word that has to be broken gets no hyphen that nobody wrote.
    pango_attr_list_insert(attributes, pango_attr_insert_hyphens_new(FALSE));
    if (markup) addStyles(attributes, *markup, made->unit);
    for (const Tag& tag : made->tags) addRoom(attributes, tag, made->unit);
    pango_layout_set_attributes(made->pango, attributes);
    pango_attr_list_unref(attributes);
    if (wrap_) {
        // Pango takes a negative width for no limit, so the width is kept at 1 or more.
        pango_layout_set_width(made->pango, int(std::clamp(std::ceil(box_.width * made->unit), 1.0, WIDEST)));
        pango_layout_set_wrap(made->pango, PANGO_WRAP_WORD_CHAR);
    }
    // Asking for lines makes Pango lay out, so text, attributes and width have to be set by now.
    made->readLines(format_, markup.get());
    // Wrapped text scrolls by lines and edited text sideways, instead of becoming smaller.
    if (!wrap_ && !editable_) made->shrink(box_);
    made->place(box_, format_, markup.get());
    layout_ = std::move(made);
    return *layout_;
}

// An empty text still has a line in the layout, which gives the caret its place but mustn't count
// as a size.
double TextField::textWidth() const { return text_.empty() ? 0 : layout().size.width; }

double TextField::textHeight() const { return text_.empty() ? 0 : layout().size.height; }

int TextField::lineCount() const { return text_.empty() ? 0 : int(layout().lines.size()); }

double TextField::fit() const { return text_.empty() ? 1 : layout().fit; }

int TextField::maxScrollLine() const {
    if (text_.empty() || !wrap_) return 0;
    const auto& lines = layout().lines;
    const double end = lines.back().top + lines.back().height / LINE;
    for (size_t first = 0; first < lines.size(); ++first)
        if (end - lines[first].top <= box_.height + 0.5) return int(first);
    return int(lines.size()) - 1;
}

void TextField::setScrollLine(int line) {
    line = std::clamp(line, 0, maxScrollLine());
    if (line == scroll_) return;
    scroll_ = line;
    outdate();
    changed();
}

size_t TextField::lastLineFrom(size_t first) const {
    const auto& lines = layout().lines;
    // The box's lower edge, moved as if `first` stood at the top, with half a unit for rounding.
    // `first` itself counts even if it is higher than the box.
    const double end = box_.bottom() + 0.5 + lines[first].top - lines[0].top;
    size_t last = first;
    while (last + 1 < lines.size() && lines[last + 1].top + lines[last + 1].height / LINE <= end) ++last;
    return last;
}

Point TextField::scrolledBy() const {
    const auto& lines = layout().lines;
    // A new box or format may leave fewer lines than scroll_ was set for.
    const double up = lines[std::min(size_t(scroll_), lines.size() - 1)].top - lines[0].top;
    if (!focused_ || !editable_ || wrap_) return {0, up};
    // While typing, the caret's surroundings stay in view.
    const double caret = layout().caretX(layout().lineOf(shownCaret()), shownCaret());
    // With a box that ends at 100 and the caret at 130, the text moves 32 to the left.
    return {std::max(0.0, caret + CARET_WIDTH - box_.right()), up};
}

Raster::Painted TextField::letters(size_t first, size_t last, double scale) const {
    const auto& lines = layout().lines;
    const Point shift = scrolledBy();
    Rect area;
    for (size_t i = first; i <= last; ++i)
        area = area.united(
            {lines[i].x - shift.x, lines[i].top - shift.y, std::max(lines[i].width, 1.0), lines[i].height});
    // Strokes may reach beyond their line, and the outline needs its own width on top.
    const double margin = format_.outlineWidth + format_.size * layout().fit * 0.15;
    area = {area.x - margin, area.y - margin, area.width + 2 * margin, area.height + 2 * margin};
    if (editable_) area = area.intersected({box_.x - 1, area.y, box_.width + 2, area.height});
    if (const auto& band = layout().band) area = area.intersected(*band);
    // Takes back the large size of the layout: for letters of size 32, `unit` is 2048 and the
    // factor 0.5.
    const double size = layout().fit * PANGO_SCALE / layout().unit;
    const auto bitmap = drawVector(area, scale, [&](cairo_t* c) {
        cairo_translate(c, -shift.x, -shift.y);
        for (size_t i = first; i <= last; ++i) {
            // Painted before the line's letters, which lie on top, and ahead of the scaling, as
            // placeOf() gives places in the field.
            for (const Tag& tag : layout().tags)
                if (const Rect place = layout().placeOf(tag, i); !place.empty())
                    paintTag(c, place, tag.ground);
            cairo_save(c);
            cairo_set_source_rgba(c, format_.color.r, format_.color.g, format_.color.b, format_.color.a);
            cairo_translate(c, lines[i].x, lines[i].baseline);
            cairo_scale(c, size, size);
            cairo_move_to(c, 0, 0);
            pango_cairo_show_layout_line(c, lines[i].glyphs);
            cairo_restore(c);
        }
    });
    if (format_.outlineWidth > 0) outline(*bitmap, format_.outline, format_.outlineWidth * scale);
    return {bitmap, {area.x, area.y}};
}

void TextField::paintLetters(Painter& painter) {
    constexpr size_t linesInABlock = 3;
    const auto& lines = layout().lines;
    const Rect seen = painter.matrix.inverted() * painter.clip();
    // letters() cuts at the band, so blocks painted for the old one lack what now comes into view.
    if (layout().follow(seen)) outdate();
    const size_t first = std::min(size_t(scroll_), lines.size() - 1), last = lastLineFrom(first);
    // Line places don't include scrolling, so the view is moved instead. A letter size more on
    // both sides catches strokes that leave their line.
    const double top = seen.y + scrolledBy().y - format_.size, bottom = top + seen.height + 2 * format_.size;
    for (size_t from = first; from <= last; from += linesInABlock) {
        const size_t to = std::min(last, from + linesInABlock - 1);
        if (lines[from].top > bottom || lines[to].top + lines[to].height < top) continue;
        // Blocks are numbered from the first line shown. After scrolling the same number means
        // other lines, which is why setScrollLine() outdates them.
        drawn_[from - first].draw(painter, [&](double scale) { return letters(from, to, scale); });
    }
}

void TextField::paint(Painter& painter) {
    // There is no selection of a part: selected_ means the whole text. It is painted first, so
    // that the letters lie on it.
    if (selected_) {
        const Layout::Line& line = layout().lines[0];
        painter.fill(box_.intersected({line.x, line.top, textWidth(), textHeight()}), SELECTION);
    }
    if (!text_.empty()) paintLetters(painter);
    if (!caretShown_) return;
    const size_t number = layout().lineOf(shownCaret());
    const Layout::Line& line = layout().lines[number];
    const Point at = Point{layout().caretX(number, shownCaret()), line.top} - scrolledBy();
    // At the end of a full line the caret would stand outside the box, so it is moved to the inner
    // edge.
    const Rect caret{std::min(at.x, box_.right() - CARET_WIDTH), at.y, CARET_WIDTH, line.height};
    if (const Rect inside = caret.intersected(box_); !inside.empty()) painter.fill(inside, format_.color);
}

void TextField::setEditable(bool on) {
    if (on == editable_) return;
    editable_ = on;
    if (on)
        onTouch(Touch::PRESS, *this, [this](Touch& touch) { pressed(fromStage(touch.position)); });
    else
        offTouch(Touch::PRESS, *this);
    if (!on && focused_ && stage()) stage()->setFocus(nullptr);
    // Editable text isn't shrunk to its box, so the lines change with the mode.
    relayout();
}

void TextField::setPassword(bool masked) {
    if (masked == password_) return;
    password_ = masked;
    relayout();
}

size_t TextField::shownCaret() const {
    // Each star takes one byte, so the number of characters before the caret is its byte in the
    // layout. Behind two characters of 3 bytes, caret_ is 6 and this gives 2.
    return password_ ? size_t(g_utf8_strlen(text_.data(), gssize(caret_))) : caret_;
}

void TextField::pressed(Point own) {
    const auto& lines = layout().lines;
    const Point at = own + scrolledBy();
    // A press above the first line counts for the first, one below the last for the last.
    size_t line = 0;
    while (line + 1 < lines.size() && lines[line + 1].top <= at.y) ++line;
    moveCaretTo(line, at.x);
    // Last, so that whoever hears of the focus may select the text or replace it.
    if (stage()) stage()->setFocus(this);
}

void TextField::moveCaretTo(size_t number, double x) {
    const Layout::Line& line = layout().lines[number];
    int index = 0, trailing = 0;
    // Undoes caretX(). `trailing` is set in the latter half of a character, and the caret then
    // goes behind it.
    pango_layout_line_x_to_index(line.glyphs, int((x - line.x) / layout().fit * layout().unit), &index,
                                 &trailing);
    size_t caret = size_t(index);
    // Among stars the byte is the number of a character, and becomes a byte of text_ again.
    if (password_) caret = size_t(g_utf8_offset_to_pointer(text_.data(), index) - text_.data());
    moveCaret(trailing ? utf8::next(text_, caret) : caret);
}

void TextField::blink() {
    caretShown_ = focused_;
    // The old timer has to go, or two would switch the caret. Starting over keeps it visible right
    // after a move.
    Clock::gi().cancel(blinking_);
    blinking_ = 0;
    changed();
    if (!focused_) return;
    blinking_ = every(*this, 0.5, [this] {
        caretShown_ = !caretShown_;
        changed();
    });
}

void TextField::focused(bool on) {
    if (on == focused_) return;
    focused_ = on;
    selected_ = false;
    if (on) followCaret();
    // scrolledBy() moves the text sideways only with the focus, so the letters may stand elsewhere
    // now.
    outdate();
    blink();
    // Comes last, so that a listener may call selectAll(), which wants focused_ to be set.
    tell(on ? FOCUS_IN : FOCUS_OUT);
}

// `caret` has to lie between two characters; beyond the end it becomes the end.
void TextField::moveCaret(size_t caret) {
    caret_ = std::min(caret, text_.size());
    selected_ = false;
    followCaret();
    outdate();
    blink();
}

void TextField::followCaret() {
    const size_t line = layout().lineOf(shownCaret());
    size_t first = std::min({size_t(scroll_), size_t(maxScrollLine()), line});
    while (lastLineFrom(first) < line) ++first;
    scroll_ = int(first);
}

void TextField::selectAll() {
    moveCaret(text_.size());
    // Set after moveCaret(), which clears it.
    selected_ = focused_ && !text_.empty();
}

void TextField::cutTo(size_t bytes) {
    if (bytes < text_.size()) edit(text_.substr(0, bytes), caret_);
}

void TextField::edit(std::string text, size_t caret) {
    text_ = std::move(text);
    // The styles go, as their positions no longer match the text.
    markup_.reset(), source_.clear();
    // The caret is placed by the layout, so that has to be outdated first. Listeners are told at
    // the end and may set another text.
    relayout();
    moveCaret(caret);
    tell(CHANGE);
}

void TextField::typed(std::string_view text) {
    if (!editable_) return;
    const std::string typed = valid(text);
    std::string taken;
    // A selection is about to be replaced, so it doesn't count towards the length.
    int units = selected_ ? 0 : utf8::units(text_);
    for (size_t at = 0; at < typed.size();) {
        const size_t next = utf8::next(typed, at);
        const std::string character = typed.substr(at, next - at);
        at = next;
        const uint32_t code = g_utf8_get_char(character.c_str());
        // Line breaks are among these control characters, so lines that come in together are
        // joined; a break is added by keyPressed().
        if (code < 0x20 || code == 0x7f || !isAllowed(code, allowed_)) continue;
        // A character that isn't allowed is passed over, but one too many ends the loop: with a
        // limit of 5, "abc" and "xyz" typed at its end, at one unit a letter, give "abcxy".
        if (maxLength_ > 0 && units + utf8::units(character) > maxLength_) break;
        units += utf8::units(character);
        taken += character;
    }
    // Leaves a selection as it is, and tells of no change.
    if (taken.empty()) return;
    if (selected_) return edit(taken, taken.size());
    std::string whole = text_;
    whole.insert(caret_, taken);
    edit(std::move(whole), caret_ + taken.size());
}

bool TextField::keyPressed(Key key) {
    if (!editable_) return false;
    const auto cut = [this](size_t from, size_t to) {
        if (selected_) from = 0, to = text_.size();
        // With nothing to remove, no CHANGE is told.
        if (from == to) return;
        std::string rest = text_;
        rest.erase(from, to - from);
        edit(std::move(rest), from);
    };
    switch (key) {
        case Key::enter:
            // A line break is added in wrapping fields where nobody listens for ENTER and the
            // limit leaves room. ENTER is told either way.
            if (wrap_ && !hasListener(ENTER) && (maxLength_ == 0 || utf8::units(text_) < maxLength_))
                edit(std::string(text_).insert(caret_, "\n"), caret_ + 1);
            tell(ENTER);
            return true;
        case Key::backspace:
            cut(utf8::previous(text_, caret_), caret_);
            return true;
        case Key::remove:
            cut(caret_, utf8::next(text_, caret_));
            return true;
        case Key::left:
            moveCaret(utf8::previous(text_, caret_));
            return true;
        case Key::right:
            moveCaret(utf8::next(text_, caret_));
            return true;
        case Key::up:
        case Key::down: {
            const size_t line = layout().lineOf(shownCaret()), next = key == Key::up ? line - 1 : line + 1;
            if (next < layout().lines.size()) moveCaretTo(next, layout().caretX(line, shownCaret()));
            // Without wrapping the key is reported as unused, even though the caret may have
            // moved.
            return wrap_;
        }
        case Key::home:
            moveCaret(0);
            return true;
        case Key::end:
            moveCaret(text_.size());
            return true;
        default:
            return false;
    }
}

}  // namespace rt
