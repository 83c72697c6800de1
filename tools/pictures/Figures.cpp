/*
 * Composes a picture from the groups of an SVG sheet. Figures::draw() copies the wanted groups
 * into a fresh document, Colourist fills their classes from the palette and adds light and shade,
 * and render() hands the result to librsvg as text. The loaded sheet is only read, so one Figures
 * can serve many pictures. Errors in parts, colours or rendering surface as exceptions.
 */
#include "Figures.h"

#include <librsvg/rsvg.h>

#include <sstream>
#include <stdexcept>

namespace {

Ink toneOf(Ink ink, std::string_view tone) {
    // The brightest channel decides how much cream goes in: 0.12 for black, up to 0.42 for a
    // colour with a full channel.
    if (tone == "light") return ink.mix({0xfff6e8}, 0.12 + 0.3 * std::max({ink.r, ink.g, ink.b}));
    if (tone == "dark") {
        // A shade deepens the colour; black alone would turn a pale face grey.
        const double most = std::max({ink.r, ink.g, ink.b, 0.01});
        // The strongest channel keeps its value and the weaker ones sink, which makes the shade
        // richer. A channel at half of the strongest falls to about 0.31 of it, as 0.5 * 0.5^0.7.
        // The floor of 0.01 above prevents a division by zero for black.
        for (double* part : {&ink.r, &ink.g, &ink.b}) *part *= std::pow(*part / most, 0.7);
        return ink.mix({0x481438}, 0.17).mix({0x000000}, 0.05);
    }
    if (tone == "line") return ink.mix({0x3c0c0c}, 0.58);
    return ink;
}

// Expects channels between 0 and 1 and cuts off fractions, so 0.5 becomes 7f. The buffer holds
// exactly the hash, six digits and the closing zero.
std::string written(Ink ink) {
    char text[8];
    std::snprintf(text, sizeof text, "#%02x%02x%02x", std::uint8_t(ink.r * 255), std::uint8_t(ink.g * 255),
                  std::uint8_t(ink.b * 255));
    return text;
}

// Builds an SVG transform with blanks between the numbers: translate with 5 and 2.75 gives
// "translate( 5 2.75)".
std::string call(std::string_view function, std::initializer_list<double> numbers) {
    std::ostringstream text;
    text << function << '(';
    for (const double number : numbers) text << ' ' << number;
    return text.str() + ')';
}

// Removing the attribute first keeps it from standing twice in the node.
void set(pugi::xml_node node, const char* name, const std::string& value) {
    node.remove_attribute(name);
    node.append_attribute(name) = value.c_str();
}

/// Gives the shapes of a drawing their colours and their light, which comes from the upper left.
class Colourist {
public:
    explicit Colourist(const Palette& palette) : palette_(palette) {}

    void colour(pugi::xml_node node) {
        // Walks a copy of the child list, because round() inserts new siblings beside the shapes.
        // The fill has to be set before round(), which derives its tones from it.
        for (const pugi::xml_node child : std::vector(node.begin(), node.end())) colour(child);
        if (const std::string_view name = node.attribute("class").value(); !name.empty())
            set(node, "fill", written(inkOfClass(name)));
        if (const double depth = node.attribute("data-round").as_double()) round(node, depth);
    }

private:
    Ink inkOfClass(std::string_view name) const {
        // "cloth-dark" splits into the palette key "cloth" and the tone "dark". Without a dash
        // both limits stop at the end of the name, which leaves an empty tone and so the plain
        // colour.
        const std::size_t dash = std::min(name.find('-'), name.size());
        const auto found = palette_.find(name.substr(0, dash));
        if (found == palette_.end()) throw std::runtime_error("no colour for " + std::string(name));
        return toneOf(found->second, name.substr(std::min(dash + 1, name.size())));
    }

    /// A light rim on one side of the shape and a shade on the other, both beneath its contour.
    void round(pugi::xml_node shape, double depth) {
        const Ink ink = inkOf(shape.attribute("fill").value());
        // Only the outline in "d" is copied, so a shape with "data-round" has to be a path. The
        // shift goes right and, by 0.55 of it, down; negative values go up and left.
        const auto copy = [&](pugi::xml_node parent, std::string_view tone, double shift) {
            pugi::xml_node path = parent.append_child("path");
            set(path, "d", shape.attribute("d").value());
            set(path, "fill", written(toneOf(ink, tone)));
            set(path, "transform", call("translate", {shift, shift * 0.55}));
        };
        // Returns a group that shows only what lies inside the shifted outline. Nested calls
        // intersect their outlines. The counter keeps the clip ids apart within one drawing.
        const auto within = [&](pugi::xml_node parent, double shift) {
            const std::string id = "round" + std::to_string(clips_++);
            pugi::xml_node clip = parent.append_child("clipPath"), inside = parent.append_child("g");
            set(clip, "id", id);
            copy(clip, "", shift);
            set(inside, "clip-path", "url(#" + id + ")");
            return inside;
        };
        // The tones go in before the shape, so its contour stays on top once its own fill is
        // switched off.
        pugi::xml_node tones = shape.parent().insert_child_before("g", shape);
        set(tones, "stroke", "none");
        copy(tones, "light", 0);
        // The layers cover each other in this order. With a depth of 10 the body is clipped 4 to
        // the right, which leaves a light rim at the left; the plain copy then lies 11 to the left
        // and leaves the dark one visible at the right.
        const pugi::xml_node body = within(within(tones, 0), 1 + depth * 0.3);
        copy(body, "dark", 0);
        copy(body, "", -1 - depth);
        set(shape, "fill", "none");
    }

    const Palette& palette_;
    int clips_ = 0;
};

void render(Canvas& canvas, const pugi::xml_document& drawing) {
    std::ostringstream stream;
    drawing.save(stream, "", pugi::format_raw);
    const std::string text = stream.str();
    const std::unique_ptr<RsvgHandle, void (*)(gpointer)> handle(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(text.data()), text.size(), nullptr),
        g_object_unref);
    // The root has neither size nor viewBox by now, so it fills this rectangle and one drawing
    // unit is one unit of the canvas.
    const RsvgRectangle all = {0, 0, double(canvas.width()), double(canvas.height())};
    if (!handle || !rsvg_handle_render_document(handle.get(), canvas.pen(), &all, nullptr))
        throw std::runtime_error("its parts cannot be drawn");
}

}  // namespace

Ink inkOf(std::string_view text) {
    std::string digits;
    // The short form doubles each digit: "#fa0" becomes "ffaa00". Text without a hash leaves no
    // digits and is refused below, before six characters are read.
    if (text.starts_with('#'))
        for (const char digit : text.substr(1)) digits.append(text.size() == 4 ? 2 : 1, digit);
    std::uint32_t rgb = 0;
    if (digits.size() != 6 ||
        std::from_chars(digits.data(), digits.data() + 6, rgb, 16).ptr != digits.data() + 6)
        throw std::runtime_error("\"" + std::string(text) + "\" is no colour");
    return rgb;
}

Figures::Figures(const std::filesystem::path& file) {
    if (const pugi::xml_parse_result read = file_.load_file(file.c_str()); !read)
        throw std::runtime_error(file.string() + ": " + read.description());
}

// Looks among the top groups first, then through the whole tree for an element of another kind or
// depth. An unknown id yields an empty node, on which has() relies.
pugi::xml_node Figures::group(const std::string& id) const {
    const pugi::xml_node part = file_.document_element().find_child_by_attribute("g", "id", id.c_str());
    return part ? part
                : file_.find_node([&](pugi::xml_node inner) { return id == inner.attribute("id").value(); });
}

std::vector<std::string> Figures::ids(std::string_view kind) const {
    std::vector<std::string> found;
    for (const pugi::xml_node part : file_.document_element().children("g"))
        if (const std::string id = part.attribute("id").value(); id.starts_with(kind)) found.push_back(id);
    return found;
}

std::optional<std::string> Figures::named(std::string_view kind, std::string_view name) const {
    std::optional<std::string> best;
    std::size_t longest = 0;
    for (const std::string& id : ids(kind)) {
        std::istringstream words(group(id).attribute("data-words").value());
        for (std::string word; words >> word;) {
            // A word counts wherever it occurs in the name, even inside a longer word. Only a
            // strictly longer one replaces the best, so on a tie the earlier group in the file
            // wins. Length is in bytes.
            if (word.size() <= longest || name.find(word) == std::string_view::npos) continue;
            longest = word.size();
            best = id;
        }
    }
    return best;
}

void Figures::draw(Canvas& canvas, const std::vector<Part>& parts, const Palette& palette, double x, double y,
                   double scale) const {
    constexpr double chin = 70;
    pugi::xml_document drawing;
    pugi::xml_node root = drawing.append_child("svg");
    for (const pugi::xml_attribute attribute : file_.document_element().attributes())
        root.append_copy(attribute);
    // The sheet's own size would scale the parts to fit the canvas; its other attributes, such as
    // namespaces, are kept.
    for (const char* ofSheet : {"viewBox", "width", "height"}) root.remove_attribute(ofSheet);
    // References from the parts into the definitions must still resolve in the new document.
    root.append_copy(file_.document_element().child("defs"));

    pugi::xml_node figure = root.append_child("g");
    set(figure, "transform", call("translate", {x, y}) + call("scale", {scale}));
    // Later parts cover earlier ones. The tilt is applied before the scale, so the chin is given
    // in units of the sheet.
    for (const Part& part : parts) {
        if (!has(part.id)) throw std::runtime_error("no part " + part.id);
        // This also takes the part from its place on the sheet.
        set(figure.append_copy(group(part.id)), "transform", call("rotate", {part.tilt, 0, chin}));
    }
    Colourist(palette).colour(figure);
    render(canvas, drawing);
}
