/*
 * Turns an SVG drawing with data- marks into symbols, placed items and pieces of SVG to paint.
 * Reader loads the file, checks ids and names over the whole document, and then converts each top
 * group with group() and walk(). Named elements and shared <use> elements become items with a
 * place of their own; whatever lies between them is kept as standalone SVG in strokes. Symbols and
 * strokes go into one Drawing and are referred to by index, so both lists may only grow. A mistake
 * is thrown with file and line and ends the reading.
 */
#include "Drawing.h"

#include <fstream>
#include <set>
#include <sstream>

namespace bake {
namespace {

using pugi::xml_node;

// The data- attributes that are understood; check() refuses others, so a misspelled mark is
// reported instead of being ignored.
const std::set<std::string_view> marks = {"data-name", "data-frame", "data-label",   "data-slice",
                                          "data-size", "data-box",   "data-text",    "data-wrap",
                                          "data-play", "data-show",  "data-leading", "data-also"};
/// What children inherit from a group around them.
const std::set<std::string_view> inherited = {
    "fill",         "fill-opacity",     "fill-rule",      "stroke",
    "stroke-width", "stroke-opacity",   "font-family",    "font-size",
    "font-weight",  "font-style",       "text-anchor",    "stroke-linecap",
    "color",        "stroke-linejoin",  "letter-spacing", "stroke-dasharray",
    "class",        "stroke-miterlimit"};

// Tried before the hex form in color(); a name missing here is a mistake in the drawing.
const std::map<std::string_view, uint32_t> colorNames = {
    {"black", 0},         {"white", 0xffffff}, {"red", 0xff0000},  {"green", 0x008000},
    {"yellow", 0xffff00}, {"gold", 0xffd700},  {"blue", 0x0000ff}, {"gray", 0x808080}};

// Reads numbers separated by blanks or commas and stops at the first thing that is not one: "10,20
// 30" gives three numbers and "12px" gives 12. An empty or unreadable text gives an empty list, so
// callers have to check the size.
std::vector<double> numbers(std::string_view text) {
    std::vector<double> found;
    const char *p = text.data(), *end = p + text.size();
    while (p < end) {
        if (*p == ' ' || *p == ',' || *p == '\n' || *p == '\t') {
            ++p;
            continue;
        }
        double value = 0;
        // from_chars() does not accept a leading plus sign.
        if (*p == '+') ++p;
        const auto [next, error] = std::from_chars(p, end, value);
        if (error != std::errc{}) break;
        found.push_back(value);
        p = next;
    }
    return found;
}

rt::Matrix turned(double degrees) { return rt::Matrix::of({}, 1, 1, degrees); }

// Elements that paint nothing where they stand. The walks skip them, and collectDefinitions()
// keeps those that painted elements may refer to.
bool isGround(const xml_node& node) {
    static const std::set<std::string_view> silent = {"defs",     "style",          "title",
                                                      "desc",     "metadata",       "linearGradient",
                                                      "filter",   "radialGradient", "sodipodi:namedview",
                                                      "clipPath", "mask",           "pattern"};
    return silent.contains(node.name());
}

std::string printed(const xml_node& node) {
    std::ostringstream out;
    node.print(out, "", pugi::format_raw);
    return out.str();
}

class Reader {
public:
    explicit Reader(const std::string& file) : file_(file) {
        std::ifstream in(file, std::ios::binary);
        // The text is kept beside the parsed document because lineAt() counts line breaks in it
        // for messages.
        source_.assign(std::istreambuf_iterator<char>(in), {});
        if (!in) throw Mistake{file, 0, "cannot be read"};
        // With this option a text of blanks alone survives when it is the only content of its
        // element, while the indentation between elements is dropped.
        const auto result = document_.load_buffer(source_.data(), source_.size(),
                                                  pugi::parse_default | pugi::parse_ws_pcdata_single);
        if (!result) throw Mistake{file, lineAt(result.offset), result.description()};
    }

    Drawing read() {
        const xml_node root = document_.child("svg");
        if (!root) throw Mistake{file_, 1, "no <svg> at the top"};
        // The ids have to be complete before check() runs, since an element may refer to one that
        // stands further down.
        collectIds(root);
        collectDefinitions(root);
        std::set<std::string> names;
        // A first pass over the top groups gathers their ids before any is converted; otherwise a
        // <use> of a later symbol would be taken for a mere repetition.
        for (xml_node node : root.children()) {
            if (node.type() != pugi::node_element || isGround(node)) continue;
            if (node.name() != std::string_view("g"))
                fail(node, "only groups may stand at the top: each is a symbol");
            const std::string name = symbolName(node);
            if (name.empty()) fail(node, "a symbol needs a data-name or an id");
            if (!names.insert(name).second) fail(node, "a second symbol '" + name + "'");
            symbolIds_.insert(node.attribute("id").value());
        }
        for (xml_node node : root.children("g")) {
            // group() appends the symbols inside it to the drawing first, so a symbol stands
            // behind those it contains.
            Symbol symbol = group(node);
            symbol.name = symbolName(node);
            symbol.otherNames = node.attribute("data-also").value();
            drawing_.symbols.push_back(std::move(symbol));
        }
        // Moves the result out of the member, so a Reader can be read once.
        return std::move(drawing_);
    }

private:
    /// Where a walk through unnamed groups stands.
    struct Way {
        rt::Matrix matrix;
        // The frames in which things found here are shown. A to of 0 means up to the last frame,
        // which is known only after the whole group has been walked.
        int from = 1, to = 0;
        std::string open, close;  // the unnamed groups around, as SVG
        // Set when a group around has a filter; stroke() passes it on to each piece painted
        // inside.
        bool soft = false;
    };

    static std::string symbolName(const xml_node& node) {
        const auto name = node.attribute("data-name");
        return name ? name.value() : node.attribute("id").value();
    }

    int lineAt(ptrdiff_t offset) const {
        return 1 + int(std::count(
                       source_.begin(),
                       source_.begin() + std::clamp<ptrdiff_t>(offset, 0, ptrdiff_t(source_.size())), '\n'));
    }
    int line(const xml_node& node) const { return lineAt(node.offset_debug()); }
    [[noreturn]] void fail(const xml_node& node, const std::string& what) const {
        throw Mistake{file_, line(node), what};
    }

    void collectIds(const xml_node& node) {
        for (xml_node child : node.children()) {
            if (const auto id = child.attribute("id"); id && !ids_.insert(id.value()).second)
                fail(child, std::string("a second id '") + id.value() + "'");
            collectIds(child);
        }
    }

    // Copies definitions from any depth of the drawing, because a gradient or filter may stand
    // inside a group and the strokes that use it are cut out of their surroundings.
    void collectDefinitions(const xml_node& node) {
        for (xml_node child : node.children()) {
            const std::string_view name = child.name();
            if (!isGround(child))
                collectDefinitions(child);
            else if (name != "metadata" && name != "title" && name != "desc" && !name.starts_with("sodipodi"))
                drawing_.definitions += printed(child);
        }
    }

    void check(const xml_node& node) const {
        for (const auto& attribute : node.attributes()) {
            const std::string_view name = attribute.name(), value = attribute.value();
            if (name.starts_with("data-") && !marks.contains(name))
                fail(node, "unknown mark '" + std::string(name) + "'");
            // Takes the id out of a reference: in "url(#glow)" the text starts after five
            // characters and ends before the bracket, which gives "glow".
            if (const size_t at = value.find("url(#"); at != value.npos) {
                const std::string id(value.substr(at + 5, value.find(')', at) - at - 5));
                if (!ids_.contains(id)) fail(node, "nothing has the id '" + id + "'");
            }
            // Only a reference that starts with # can be checked here; one like
            // "kit.svg#button_red" belongs to another drawing.
            if ((name == "href" || name == "xlink:href") && value.starts_with("#") &&
                !ids_.contains(std::string(value.substr(1))))
                fail(node, "nothing has the id '" + std::string(value.substr(1)) + "'");
        }
    }

    /// A presentation property of the element or of a group around it.
    static std::string property(xml_node node, std::string_view name, bool inherit = true) {
        // The nearest element wins, and on the same element the style wins over the attribute, as
        // in SVG. Without inherit only the element itself is asked. A property that is set nowhere
        // gives an empty text.
        for (; node; node = node.parent()) {
            const std::string_view style = node.attribute("style").value();
            for (size_t at = 0; at < style.size();) {
                const size_t end = std::min(style.find(';', at), style.size());
                const std::string_view entry = style.substr(at, end - at);
                const size_t colon = entry.find(':');
                if (colon != entry.npos) {
                    auto trimmed = [](std::string_view s) {
                        while (!s.empty() && s.front() == ' ') s.remove_prefix(1);
                        while (!s.empty() && s.back() == ' ') s.remove_suffix(1);
                        return s;
                    };
                    if (trimmed(entry.substr(0, colon)) == name)
                        return std::string(trimmed(entry.substr(colon + 1)));
                }
                at = end + 1;
            }
            if (const auto attribute = node.attribute(std::string(name).c_str())) return attribute.value();
            if (!inherit) break;
        }
        return {};
    }
    // Units are dropped, so "12px" gives 12. A missing property or one that does not begin with a
    // number gives the default.
    static double number(const xml_node& node, std::string_view name, double otherwise,
                         bool inherit = false) {
        const auto found = numbers(property(node, name, inherit));
        return found.empty() ? otherwise : found[0];
    }

    // Empty and "none" both mean no colour, and the caller picks the default. Gradients and
    // unknown names fail, because a text or an area can only carry one plain colour.
    std::optional<uint32_t> color(const xml_node& node, std::string_view name, bool inherit = true) const {
        const std::string text = property(node, name, inherit);
        if (text.empty() || text == "none") return {};
        if (const auto named = colorNames.find(text); named != colorNames.end()) return named->second;
        uint32_t value = 0;
        const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), value, 16);
        if (text[0] != '#' || error != std::errc{} || end != text.data() + text.size() ||
            (text.size() != 7 && text.size() != 4))
            fail(node, "a text or an area needs a plain colour, not '" + text + "'");
        if (text.size() == 7) return value;
        // Each digit of the short form is doubled: #fc0 becomes 15 * 0x110000 + 12 * 0x1100 + 0,
        // which is 0xffcc00.
        return (value >> 8 & 15) * 0x110000 + (value >> 4 & 15) * 0x1100 + (value & 15) * 0x11;
    }

    // Multiplies the list from left to right, so the last entry acts first on a point:
    // "translate(10,20) scale(2)" takes 1, 1 to 12, 22. A missing attribute gives the identity.
    rt::Matrix transform(const xml_node& node) const {
        rt::Matrix all;
        std::string_view text = node.attribute("transform").value();
        while (true) {
            const size_t open = text.find('('), close = text.find(')');
            if (open == text.npos || close == text.npos) return all;
            std::string_view kind = text.substr(0, open);
            while (!kind.empty() && (kind[0] == ' ' || kind[0] == ',' || kind[0] == '\n'))
                kind.remove_prefix(1);
            const auto v = numbers(text.substr(open + 1, close - open - 1));
            auto at = [&](size_t i, double otherwise) { return i < v.size() ? v[i] : otherwise; };
            if (kind == "translate")
                all = all * rt::Matrix::moving(at(0, 0), at(1, 0));
            else if (kind == "scale")
                all = all * rt::Matrix::scaling(at(0, 1), at(1, at(0, 1)));
            else if (kind == "rotate")
                all = all * rt::Matrix::moving(at(1, 0), at(2, 0)) * turned(at(0, 0)) *
                      rt::Matrix::moving(-at(1, 0), -at(2, 0));
            else if (kind == "matrix" && v.size() == 6)
                all = all * rt::Matrix{v[0], v[1], v[2], v[3], v[4], v[5]};
            else
                fail(node, "transform '" + std::string(kind) + "' is not understood");
            text.remove_prefix(close + 1);
        }
    }

    Place place(const xml_node& node, const rt::Matrix& m) const {
        Place p;
        p.position = {m.tx, m.ty};
        // Splits the matrix into scales and a rotation. Mirroring ends up in scaleY through the
        // determinant: scale(-1,1) becomes scaleX 1, rotation 180 and scaleY -1, which is the same
        // picture. When scaleX is 0 there is nothing to divide by, so the length of the second
        // axis is used.
        p.scaleX = std::hypot(m.a, m.b);
        p.rotation = std::atan2(m.b, m.a) * 180 / M_PI;
        p.scaleY = p.scaleX > 0 ? (m.a * m.d - m.b * m.c) / p.scaleX : std::hypot(m.c, m.d);
        // Only axes at right angles can be expressed as scales and a rotation; their dot product
        // must be zero up to rounding.
        if (std::abs(m.a * m.c + m.b * m.d) > 1e-6) fail(node, "a named child cannot be skewed");
        // Opacity and visibility are read from the element alone, because a parent's own place
        // already applies to its children.
        p.alpha = number(node, "opacity", 1);
        p.visible =
            property(node, "display", false) != "none" && property(node, "visibility", false) != "hidden";
        return p;
    }

    /// The name of the symbol that a <use> shows; empty when it only repeats something of this drawing.
    std::string sharedSymbol(const xml_node& node) const {
        if (node.name() != std::string_view("use")) return {};
        std::string href = node.attribute("href").value();
        if (href.empty()) href = node.attribute("xlink:href").value();
        const size_t hash = href.find('#');
        if (hash == href.npos) fail(node, "<use> needs an href like 'kit.svg#button_red'");
        const std::string id = href.substr(hash + 1);
        // Anything before the # names another drawing, so "kit.svg#button_red" gives "button_red".
        // A plain "#glow" counts only if it is one of this drawing's top groups; otherwise the
        // result is empty and the <use> is painted like any other shape.
        return hash > 0 || symbolIds_.contains(id) ? id : std::string();
    }

    // Tells whether something at or below the node needs an item or a frame of its own. If not,
    // walk() can paint the whole node as one piece.
    bool hasParts(const xml_node& node) const {
        if (node.attribute("data-name") || node.attribute("data-frame") || !sharedSymbol(node).empty())
            return true;
        return std::ranges::any_of(node.children(), [&](const xml_node& c) { return hasParts(c); });
    }

    Symbol group(const xml_node& node) {
        check(node);
        Symbol symbol;
        symbol.play = node.attribute("data-play").as_bool();
        if (const auto size = numbers(node.attribute("data-size").value()); size.size() == 2)
            symbol.size = rt::Size{size[0], size[1]};
        else if (node.attribute("data-size"))
            fail(node, "data-size takes width and height");
        if (node.attribute("data-slice")) {
            const auto slice = numbers(node.attribute("data-slice").value());
            if (slice.size() != 4 && slice.size() != 1)
                fail(node, "data-slice takes left, top, right, bottom or one number");
            // One number stands for all four sides.
            for (size_t i = 0; i < 4; ++i) symbol.slice[i] = slice[slice.size() == 4 ? i : 0];
            if (!symbol.size) fail(node, "a group with data-slice needs its data-size");
        }
        // Starts with a fresh way, so everything inside is placed relative to this group and knows
        // nothing of the frames around it.
        walk(node, symbol, {});
        checkNames(node, symbol);
        // Now that the walk has seen every frame, items without an end get the group's last frame.
        for (Item& item : symbol.items)
            if (item.to == 0) item.to = symbol.frames;
        return symbol;
    }

    void checkNames(const xml_node& node, const Symbol& symbol) const {
        // A name may return in other frames but not in the same one: 1 to 3 and 4 to 6 go
        // together, while 1 to 3 and 3 to 5 meet in frame 3.
        std::map<std::string, std::vector<std::pair<int, int>>> seen;
        for (const Item& item : symbol.items) {
            if (item.name.empty()) continue;
            // The open end is resolved here as well, because group() fills it in only after this
            // check.
            const int to = item.to ? item.to : symbol.frames;
            for (const auto& [from, until] : seen[item.name])
                if (item.from <= until && from <= to)
                    fail(lastNamed(node, item.name), "'" + item.name + "' stands twice in the same group");
            seen[item.name].push_back({item.from, to});
        }
    }
    static xml_node lastNamed(const xml_node& node, const std::string& name) {
        // Finds the element to blame in the message. The node itself comes back when nothing
        // matches, which is how the recursion recognises a miss. Named children are not entered,
        // since the names inside them belong to another group.
        xml_node found = node;
        for (xml_node child : node.children()) {
            if (name == child.attribute("data-name").value())
                found = child;
            else if (!child.attribute("data-name"))
                if (const xml_node deeper = lastNamed(child, name); deeper != child) found = deeper;
        }
        return found;
    }

    /// Whether a style does more to a group than its children inherit.
    static bool placing(std::string_view style) {
        // Opacity counts only at the start or after a semicolon, because "fill-opacity" contains
        // the word too but is inherited.
        return style.find("display") != style.npos || style.find("filter") != style.npos ||
               style.starts_with("opacity") || style.find(";opacity") != style.npos;
    }

    /// The attributes that a group hands down to what is painted inside it, as the start of a <g>.
    static std::string wrapper(const xml_node& node, bool whole) {
        std::string text = "<g";
        for (const auto& attribute : node.attributes()) {
            const std::string_view name = attribute.name();
            const bool looks = inherited.contains(name) || (name == "style" && !placing(attribute.value()));
            // Without whole, just the inherited looks are kept. With it, transform, opacity and
            // the rest come along too, but never the id or the marks: the same group is wrapped
            // around several strokes and its id would occur again and again.
            if (!looks && (!whole || name == "id" || name.starts_with("data-"))) continue;
            std::ostringstream out;
            pugi::xml_document scratch;
            // The attribute is printed on a scratch element so that pugixml does the escaping; the
            // leading "<a" and the closing "/>" are then cut away.
            xml_node copy = scratch.append_child("a");
            copy.append_copy(attribute);
            copy.print(out, "", pugi::format_raw);
            const std::string printed = out.str();
            text += printed.substr(2, printed.rfind("/>") - 2);
        }
        while (text.back() == ' ') text.pop_back();
        return text + ">";
    }

    // Makes a node paintable on its own. Outside come the inherited looks of every group above it,
    // inside them the unnamed groups with their transforms, then the node itself. The transform of
    // a named group is left out, because its item's place applies it.
    int stroke(const xml_node& node, const Way& way) {
        std::string open = way.open, close = way.close;
        std::string outer;
        for (xml_node up = node.parent(); up; up = up.parent())
            if (up.name() == std::string_view("g") || up.name() == std::string_view("svg")) {
                const std::string one = wrapper(up, false);
                // Walking upwards, each group is put in front of those found so far, so the
                // outermost stands first. A group without looks would add nothing and is dropped.
                if (one != "<g>") outer = one + outer, close += "</g>";
            }
        const std::string svg = printed(node);
        drawing_.strokes.push_back(outer + open + svg + close);
        // Runs in step with strokes: the same index belongs to the same piece.
        drawing_.soft.push_back(way.soft || svg.find("filter") != svg.npos);
        return int(drawing_.strokes.size()) - 1;
    }

    // Checks what is painted as a whole, since walk() does not go into it.
    void checkBelow(const xml_node& node) const {
        if (node.type() != pugi::node_element) return;
        check(node);
        for (xml_node child : node.children()) checkBelow(child);
    }

    void walk(const xml_node& parent, Symbol& symbol, const Way& way) {
        // Neighbouring plain shapes share one item; a named part or a group with parts ends the
        // run, so that the stacking order is kept. Two paths, a named child and another path give
        // three items, the first with two strokes.
        bool running = false;
        for (xml_node node : parent.children()) {
            if (node.type() != pugi::node_element || isGround(node)) continue;
            if (!hasParts(node)) {
                checkBelow(node);
                // Hidden shapes leave no stroke and do not interrupt the run.
                if (property(node, "display", false) == "none") continue;
                if (!running) {
                    Item item;
                    item.from = way.from, item.to = way.to;
                    symbol.items.push_back(item);
                }
                running = true;
                symbol.items.back().strokes.push_back(stroke(node, way));
                continue;
            }
            running = false;
            check(node);
            if (node.attribute("data-name") || !sharedSymbol(node).empty())
                named(node, symbol, way);
            else
                walk(node, symbol, inside(node, symbol, way));
        }
    }

    // Takes the way by value, so neighbours of this group keep the old one. The new group is
    // opened last and therefore has to be closed first.
    Way inside(const xml_node& node, Symbol& symbol, Way way) {
        way.matrix = way.matrix * transform(node);
        way.open += wrapper(node, true);
        way.close = "</g>" + way.close;
        way.soft = way.soft || node.attribute("filter");
        if (const auto frame = node.attribute("data-frame")) {
            // An end other than 0 means that a frame already surrounds this group.
            if (way.to != 0)
                fail(node, "a frame cannot stand inside another one; name a group around the inner frames");
            std::tie(way.from, way.to) = frames(node, frame.value(), symbol);
        }
        return way;
    }

    std::pair<int, int> frames(const xml_node& node, const std::string& value, Symbol& symbol) {
        // The search starts behind the first character, so a minus sign there is not taken for the
        // dash of a range.
        const size_t dash = value.find('-', 1);
        int from = 0, to = 0;
        const char* end = value.data() + value.size();
        const auto first = std::from_chars(value.data(), end, from);
        // "3" means frame 3 alone and "2-5" a range; whatever does not read as numbers to its end
        // is a label.
        if (first.ec == std::errc{} && first.ptr == end) {
            to = from;
        } else if (first.ec == std::errc{} && dash != value.npos &&
                   std::from_chars(value.data() + dash + 1, end, to).ptr == end) {
        } else {
            return labelled(value, symbol);
        }
        if (from < 1 || to < from || to > 10000) fail(node, "frames are counted from 1");
        if (const auto label = node.attribute("data-label")) symbol.labels.push_back({from, label.value()});
        // frames is the group's length and counted the highest number given out, from which
        // labelled() goes on.
        symbol.frames = std::max(symbol.frames, to);
        symbol.counted = std::max(symbol.counted, to);
        return {from, to};
    }

    // A known label leads to its frame again, so several groups can share one. A new label takes
    // the next free number: after "2-5" the first new one gets frame 6.
    std::pair<int, int> labelled(const std::string& label, Symbol& symbol) {
        for (const auto& [number, known] : symbol.labels)
            if (known == label) return {number, number};
        const int number = ++symbol.counted;
        symbol.labels.push_back({number, label});
        symbol.frames = std::max(symbol.frames, number);
        return {number, number};
    }

    void named(const xml_node& node, Symbol& symbol, const Way& way) {
        Item item;
        item.name = node.attribute("data-name").value();
        if (item.name.find('.') != item.name.npos) fail(node, "a name cannot have a dot in it");
        item.from = way.from, item.to = way.to;
        item.frame = node.attribute("data-show").as_int(1);
        const std::string_view kind = node.name();
        if (kind == "text")
            textField(node, item, way);
        else if (const std::string shared = sharedSymbol(node); !shared.empty())
            instance(node, item, way, shared);
        else if (kind == "g") {
            item.kind = Item::clip;
            // The matrix of the unnamed groups goes into the place, and the group itself is read
            // afresh inside.
            item.place = place(node, way.matrix * transform(node));
            Symbol inner = group(node);
            // Taken after group() has returned, because that call may append inner symbols and
            // shift the index.
            item.symbol = int(drawing_.symbols.size());
            drawing_.symbols.push_back(std::move(inner));
        } else
            shape(node, item, way);
        symbol.items.push_back(std::move(item));
    }

    // A text field inherits its looks from the groups around it. An instance passes false and
    // takes only what stands on the <use>, otherwise keeping the defaults already in text.
    void words(const xml_node& node, Text& text, bool inherit) const {
        text.size = number(node, "font-size", text.size, inherit);
        // A text without a fill is black, as in SVG.
        text.color = color(node, "fill", inherit).value_or(inherit ? 0 : text.color);
        text.font = property(node, "font-family", inherit);
        if (text.font.find("WenKai") != text.font.npos) text.font.clear();
        // Leaves the first family without its quotes: "'A B', serif" becomes "A B".
        std::erase(text.font, '\'');
        text.font = text.font.substr(0, text.font.find(','));
        const std::string weight = property(node, "font-weight", inherit);
        text.bold = weight == "bold" || numbers(weight + " 0")[0] >= 600;
        const std::string anchor = property(node, "text-anchor", inherit);
        text.align = anchor == "middle" ? "center" : anchor == "end" ? "right" : "left";
        text.leading = node.attribute("data-leading").as_double();
        text.wrap = node.attribute("data-wrap").as_bool();
        if (const auto line = color(node, "stroke", inherit)) {
            text.outline = *line;
            text.outlineWidth = number(node, "stroke-width", 1, inherit);
        }
    }

    // Joins the text of all nested spans. A tspan with dy or y starts a new line, except at the
    // very beginning, where it would leave an empty one.
    static std::string content(const xml_node& node) {
        std::string all;
        for (xml_node child : node.children()) {
            if (child.type() == pugi::node_element && child.name() == std::string_view("tspan")) {
                if (!all.empty() && (child.attribute("dy") || child.attribute("y"))) all += '\n';
                all += content(child);
            } else
                all += child.value();
        }
        return all;
    }

    void textField(const xml_node& node, Item& item, const Way& way) const {
        const auto box = numbers(node.attribute("data-box").value());
        if (box.size() != 4)
            fail(node, "the text '" + item.name + "' needs a data-box of x, y, width and height");
        item.kind = Item::text;
        // The box's corner becomes the place, so the box itself starts at 0, 0. With data-box "10
        // 20 100 30" and no transform the item stands at 10, 20 and measures 100 by 30.
        item.place = place(node, way.matrix * transform(node) * rt::Matrix::moving(box[0], box[1]));
        item.box = {0, 0, box[2], box[3]};
        words(node, item.words, true);
        item.words.text = content(node);
    }

    void instance(const xml_node& node, Item& item, const Way& way, const std::string& shared) {
        item.kind = Item::clip;
        item.shared = shared;
        // Remembers the wanted symbol with its line, because it may belong to another drawing that
        // is not known here.
        drawing_.needs.push_back({shared, line(node)});
        const rt::Point at{node.attribute("x").as_double(), node.attribute("y").as_double()};
        item.place = place(node, way.matrix * transform(node) * rt::Matrix::moving(at.x, at.y));
        item.box = {0, 0, node.attribute("width").as_double(), node.attribute("height").as_double()};
        words(node, item.words, false);
        item.words.text = node.attribute("data-text").value();
        // words() fills in defaults, so these letters record what the <use> really sets: t for
        // text, s for size, c for colour and a for alignment.
        if (node.attribute("data-text")) item.wordStyle += 't';
        if (!property(node, "font-size", false).empty()) item.wordStyle += 's';
        if (!property(node, "fill", false).empty()) item.wordStyle += 'c';
        if (!property(node, "text-anchor", false).empty()) item.wordStyle += 'a';
    }

    /// A named rectangle or outline: a child whose place is the top-left corner of the shape.
    void shape(const xml_node& node, Item& item, const Way& way) {
        checkBelow(node);
        Symbol symbol;
        const rt::Matrix matrix = way.matrix * transform(node);
        const std::string fill = property(node, "fill"), line = property(node, "stroke");
        const bool lined = !line.empty() && line != "none";
        // The element's own opacity times the inherited fill opacity: 0.5 and 0.4 give 0.2.
        const double alpha = number(node, "opacity", 1) * number(node, "fill-opacity", 1, true);
        const bool seen = (fill != "none" || lined) && alpha > 0;
        item.kind = Item::clip;
        item.place = place(node, {});
        // The opacity is already in the stroke or in the area's colour; keeping it here as well
        // would apply it twice.
        item.place.alpha = 1;
        if (node.name() == std::string_view("rect")) {
            const rt::Rect own{node.attribute("x").as_double(), node.attribute("y").as_double(),
                               node.attribute("width").as_double(), node.attribute("height").as_double()};
            if (own.empty()) fail(node, "the rectangle '" + item.name + "' needs a width and a height");
            // The rectangle in the group's coordinates, so a scale ends up in its size and not in
            // the place. The stroke is painted in those coordinates too, which is why origin
            // repeats the position.
            const rt::Rect mapped = matrix * own;
            item.place.position = {mapped.x, mapped.y};
            symbol.origin = item.place.position;
            symbol.area = Area{{0, 0, mapped.width, mapped.height}, fill != "none"};
            // An upright rectangle with a flat fill needs no picture: an area with a colour is
            // enough. Outlines, round corners, filters, gradients and other transforms have to be
            // painted.
            const bool plain = !lined && !node.attribute("rx") && !node.attribute("filter") &&
                               matrix.upright() && fill.find("url") == fill.npos;
            if (seen && plain)
                symbol.area->alpha = alpha, symbol.area->color = color(node, "fill").value_or(0);
            // An unseen rectangle gets neither colour nor stroke and remains as an area alone.
            if (seen && !plain) paintShape(node, symbol, way);
        } else {
            if (!seen) fail(node, "an invisible area must be a <rect>");
            paintShape(node, symbol, way);
            // The corner of a free shape cannot be read from its attributes, so the symbol names
            // the stroke from which its origin is to be taken.
            symbol.originOf = symbol.items[0].strokes[0];
        }
        item.symbol = int(drawing_.symbols.size());
        drawing_.symbols.push_back(std::move(symbol));
    }

    void paintShape(const xml_node& node, Symbol& symbol, const Way& way) {
        Item picture;
        // Such a symbol has a single frame and holds just this one picture.
        picture.from = picture.to = 1;
        picture.strokes.push_back(stroke(node, way));
        symbol.items.push_back(std::move(picture));
    }

    std::string file_, source_;
    pugi::xml_document document_;
    // Both sets are filled before the conversion starts and only looked up during it.
    std::set<std::string> ids_, symbolIds_;
    Drawing drawing_;
};

}  // namespace

// Throws a Mistake when the file cannot be read, is not valid XML or breaks one of the rules
// above; a partial drawing is never returned.
Drawing readDrawing(const std::string& file) { return Reader(file).read(); }

}  // namespace bake
