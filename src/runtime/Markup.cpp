/*
 * Splits marked-up text into plain text, runs with their looks, and paragraphs, in one pass from
 * front to back. The reader takes a tag, an entity or a stretch of plain text off the front of its
 * input until nothing remains; what proves to be neither tag nor entity is shown as it stands.
 * Open tags lie on a stack of complete styles, and shown text gets its look from the top one. Line
 * breaks go through one place, so that the text and the paragraph offsets stay in step.
 */
#include "runtime/Markup.h"

#include "runtime/Numbers.h"
#include "runtime/Utf8.h"

namespace rt {
namespace {

/// Texts come from outside too, and what they cost to paint grows with the square of their size.
constexpr double largestSize = 100;

// These three know ASCII alone and ignore the locale. Bytes of longer UTF-8 characters are neither
// blanks nor letters and pass through unaltered.
bool isBlank(char c) { return c == ' ' || c == '\t' || c == '\n' || c == '\r'; }
bool isLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }
char lower(char c) { return c >= 'A' && c <= 'Z' ? char(c + 32) : c; }

std::string_view trimmed(std::string_view s) {
    while (!s.empty() && isBlank(s.front())) s.remove_prefix(1);
    while (!s.empty() && isBlank(s.back())) s.remove_suffix(1);
    return s;
}

// Reads the number at the front and ignores what follows it, so "12px" gives 12. Empty text gives
// none.
std::optional<double> numberOf(std::string_view text) {
    text = trimmed(text);
    // from_chars accepts a minus but no plus, so "+2" would fail without this.
    if (text.starts_with('+')) text.remove_prefix(1);
    double value = 0;
    const auto read = std::from_chars(text.data(), text.data() + text.size(), value);
    // from_chars also reads "inf" and "nan", and a clamp would let nan through.
    if (read.ec != std::errc() || !std::isfinite(value)) return {};
    return value;
}

// Name and keys are lower-case copies. The values are views into the source as written, so a tag
// must not outlive it.
struct Tag {
    std::string name;
    bool closing = false;
    std::vector<std::pair<std::string, std::string_view>> attributes;

    // The first of several equal keys counts. A missing key gives an empty view, the same as an
    // empty value.
    std::string_view operator[](std::string_view key) const {
        for (const auto& [k, v] : attributes)
            if (k == key) return v;
        return {};
    }
};

/// `inner` is what stands between the angle brackets.
Tag readTag(std::string_view inner) {
    Tag tag;
    size_t at = 0;
    // Takes what stands before the first character that ends the word, or all the rest, and leaves
    // that character unread.
    const auto word = [&](auto ends) {
        const size_t from = at;
        while (at < inner.size() && !ends(inner[at])) ++at;
        return inner.substr(from, at - from);
    };
    const auto skipBlanks = [&] {
        while (at < inner.size() && isBlank(inner[at])) ++at;
    };
    const auto endsName = [](char c) { return isBlank(c) || c == '=' || c == '/'; };

    if (inner.starts_with('/')) tag.closing = true, ++at;
    for (char c : word(endsName)) tag.name += lower(c);
    while (at < inner.size()) {
        skipBlanks();
        std::string key;
        for (char c : word(endsName)) key += lower(c);
        skipBlanks();
        if (at >= inner.size() || inner[at] != '=') {
            // A stray slash gives an empty key and moves nothing, so without this step the loop
            // would never end.
            if (key.empty()) ++at;
            continue;
        }
        ++at;
        skipBlanks();
        const char quote = at < inner.size() ? inner[at] : 0;
        if (quote == '"' || quote == '\'') {
            ++at;
            tag.attributes.emplace_back(std::move(key), word([quote](char c) { return c == quote; }));
            // Steps over the closing quote. When the quote was never closed, this lands one past
            // the end, which the loop's condition allows for.
            ++at;
        } else {
            tag.attributes.emplace_back(std::move(key), word(isBlank));
        }
    }
    return tag;
}

class Reader {
public:
    // The first paragraph and the bottom style are there from the start, and closing tags never
    // take the bottom style, so back() is valid throughout.
    explicit Reader(std::string_view source) : rest_(source) {
        out_.paragraphs.push_back({});
        styles_.push_back({});
    }

    Markup read() {
        while (!rest_.empty()) {
            if (rest_.front() == '<' && tag()) continue;
            if (rest_.front() == '&' && entity()) continue;
            // The search starts at the second character because a "<" or "&" at the front has just
            // been refused. It is shown as text, and each round takes at least one byte.
            const size_t end = std::min(rest_.find_first_of("<&", 1), rest_.size());
            show(rest_.substr(0, end));
            rest_.remove_prefix(end);
        }
        return std::move(out_);
    }

private:
    struct Style {
        std::string tag;
        Markup::Run look;
        Markup::Align align = Markup::Align::standard;
        double leading = 0;
    };

    void show(std::string_view text) {
        // The owed break has to come first: it lengthens the text, and the run's offsets are taken
        // after it.
        if (owedBreak_) lineBreak();
        const size_t from = out_.text.size();
        out_.text += text;
        Markup::Run run = styles_.back().look;
        // Plain text gets no run, so the runs may leave gaps between them.
        if (!run.color && !run.ground && !run.size && !run.bold && !run.underline) return;
        run.from = from, run.to = out_.text.size();
        out_.runs.push_back(run);
    }

    void lineBreak() {
        owedBreak_ = false;
        out_.text += '\n';
        startParagraph();
    }

    void startParagraph() {
        const Style& style = styles_.back();
        // A paragraph that has no text yet is replaced, so no two start at the same offset and the
        // latest style wins.
        if (out_.paragraphs.back().from == out_.text.size()) out_.paragraphs.pop_back();
        out_.paragraphs.push_back({out_.text.size(), style.align, style.leading});
    }

    bool entity() {
        static constexpr std::pair<std::string_view, std::string_view> known[] = {
            {"lt", "<"}, {"gt", ">"}, {"amp", "&"}, {"quot", "\""}, {"apos", "'"}, {"nbsp", "\u00a0"}};
        // The semicolon must be among the first 12 bytes; otherwise the ampersand is ordinary
        // text.
        const size_t end = rest_.substr(0, 12).find(';');
        if (end == rest_.npos) return false;
        const std::string_view name = rest_.substr(1, end - 1);
        std::string shown;
        for (const auto& [entity, character] : known)
            if (name == entity) shown = character;
        if (name.size() > 1 && name.front() == '#') {
            // "&#65;" and "&#x41;" both give "A": the first is read from "65" in base 10, the
            // second from "41" in base 16.
            const bool hex = lower(name[1]) == 'x';
            const std::string_view digits = name.substr(hex ? 2 : 1);
            if (const auto code = onlyNumber<uint32_t>(digits, hex ? 16 : 10)) utf8::append(shown, *code);
        }
        // An unknown entity remains in the text, ampersand and all.
        if (shown.empty()) return false;
        show(shown);
        rest_.remove_prefix(end + 1);
        return true;
    }

    bool tag() {
        const size_t end = rest_.find('>');
        // A letter or slash must follow directly, so "a < b" and "<>" stay text. The first ">"
        // ends the tag, even inside quotes.
        if (end == rest_.npos || end < 2 || !(isLetter(rest_[1]) || rest_[1] == '/')) return false;
        const Tag tag = readTag(rest_.substr(1, end - 1));
        const bool empty = rest_[end - 1] == '/';
        rest_.remove_prefix(end + 1);
        if (tag.name == "br") {
            // After a closed paragraph the owed break comes before the tag's own: "<p>a</p><br>b"
            // becomes "a", an empty line and "b".
            if (owedBreak_) lineBreak();
            lineBreak();
        } else if (tag.closing) {
            close(tag.name);
        } else if (!empty) {
            open(tag);
        }
        return true;
    }

    void open(const Tag& tag) {
        // Starting from a copy of the style around it, a tag inherits whatever it doesn't set
        // itself. Unknown tags get an entry too, so that their closing tags find a partner.
        Style style = styles_.back();
        style.tag = tag.name;
        if (tag.name == "b") style.look.bold = true;
        if (tag.name == "u") style.look.underline = true;
        if (tag.name == "font") {
            if (auto color = Markup::colorOf(tag["color"])) style.look.color = color;
            if (auto color = Markup::colorOf(tag["bgcolor"])) style.look.ground = color;
            // A size below 1 or one that can't be read keeps the inherited size; 250 becomes 100.
            if (auto size = numberOf(tag["size"]); size && *size >= 1)
                style.look.size = std::min(*size, largestSize);
        }
        if (tag.name == "textformat")
            if (auto leading = numberOf(tag["leading"]))
                style.leading = std::clamp(*leading, -largestSize, largestSize);
        if (tag.name == "p") {
            const std::string_view align = tag["align"];
            style.align = align == "left"     ? Markup::Align::left
                          : align == "center" ? Markup::Align::center
                          : align == "right"  ? Markup::Align::right
                                              : Markup::Align::standard;
            // A paragraph begins on a line of its own, but no second break is added where the text
            // already ends with one. This runs before the new style is pushed; the paragraph it
            // starts has the outer style and is replaced below.
            if (owedBreak_ || (!out_.text.empty() && out_.text.back() != '\n')) lineBreak();
        }
        styles_.push_back(std::move(style));
        // Within a line that already has text, the new leading waits for the next paragraph.
        if (tag.name == "p" || (tag.name == "textformat" && out_.paragraphs.back().from == out_.text.size()))
            startParagraph();
    }

    /// A tag that nobody opened is left out; one that closes an outer one closes the inner ones too.
    void close(std::string_view name) {
        for (size_t i = styles_.size(); i-- > 1;) {
            if (styles_[i].tag != name) continue;
            // Drops the inner styles along with this one: in "<b><u>x</b>y" the "y" is neither
            // bold nor underlined.
            styles_.resize(i);
            if (name == "p") owedBreak_ = true;
            return;
        }
    }

    std::string_view rest_;
    Markup out_;
    std::vector<Style> styles_;
    /// A closed paragraph ends its line, but only when something follows.
    bool owedBreak_ = false;
};

}  // namespace

Markup Markup::parse(std::string_view source) { return Reader(source).read(); }

// Six hex digits at most are meant, with or without a prefix; larger values give none. Short forms
// are not widened: "f00" is 0x000f00.
std::optional<Color> Markup::colorOf(std::string_view text) {
    text = trimmed(text);
    if (text.starts_with('#')) text.remove_prefix(1);
    if (text.starts_with("0x") || text.starts_with("0X")) text.remove_prefix(2);
    const auto value = onlyNumber<uint32_t>(text, 16);
    if (!value || *value > 0xffffff) return {};
    return Color::rgb(*value);
}

}  // namespace rt
