/*
 * Finds the symbols of a folder of drawings by name, and reads the drawings' text files no sooner
 * than needed. Opening a library reads just its index, which tells which drawing has a name;
 * asking for a symbol then reads that drawing to its end, unless reading ahead in pieces has done
 * so before. A drawing is parsed line by line, and lines build on earlier ones: on the symbol last
 * begun, on the frames set for the next item, and on pictures and groups that are referred to by
 * number.
 */
#include "runtime/Symbol.h"

#include "runtime/Files.h"
#include "runtime/Report.h"

namespace rt {
namespace {

using SymbolPtr = std::shared_ptr<const Symbol>;

/// The line that begins at `at`, which moves behind it.
std::string_view nextLine(std::string_view text, size_t& at) {
    // Without a further line break the line runs to the end of the text, and `at` ends one beyond
    // its size, so callers compare with < or >= and not for equality.
    const size_t begin = at, end = std::min(text.find('\n', at), text.size());
    at = end + 1;
    return text.substr(begin, end - begin);
}

/// The tab-parted fields of one line, taken one after another.
class Fields {
public:
    explicit Fields(std::string_view line) : rest_(line) {}

    std::string_view word() {
        const size_t tab = rest_.find('\t');
        const std::string_view found = rest_.substr(0, tab);
        // Behind the last field the rest is empty, so further fields read as empty words, 0 or
        // false: a line may leave out what stands at its end.
        rest_ = tab == rest_.npos ? std::string_view() : rest_.substr(tab + 1);
        return found;
    }
    double number() {
        const std::string_view text = word();
        // Stays 0 when the word is empty or no number, since from_chars then leaves it alone.
        double value = 0;
        std::from_chars(text.data(), text.data() + text.size(), value);
        return value;
    }
    int count() { return int(number()); }
    bool flag() { return number() != 0; }
    Color color() { return Color::rgb(uint32_t(number())); }
    Rect rect() {
        const double x = number(), y = number(), width = number();
        return {x, y, width, number()};
    }
    std::string text() {
        std::string out;
        const std::string_view raw = word();
        for (size_t i = 0; i < raw.size(); ++i) {
            // A backslash and n make a line break; before another character the backslash is
            // dropped, so two of them give one. A single one at the end stays.
            if (raw[i] != '\\' || i + 1 == raw.size()) {
                out += raw[i];
                continue;
            }
            out += raw[++i] == 'n' ? '\n' : raw[i];
        }
        return out;
    }

private:
    std::string_view rest_;
};

/// One drawing's symbols: read ahead in pieces, or all at once when one of them is asked for.
class Drawing {
public:
    explicit Drawing(std::string stem) : stem_(std::move(stem)) {}

    // Stays true once tree_ is emptied, as at_ can't be below a size of 0.
    bool whole() const { return opened_ && at_ >= tree_.size(); }

    void readSome() {
        constexpr int lines = 1000;
        // A file that can't be read counts as empty: the drawing is whole at once, without
        // symbols, and isn't tried again.
        if (!std::exchange(opened_, true)) tree_ = Files::read(stem_ + ".tree").value_or("");
        for (int i = 0; i < lines && !whole(); ++i) {
            Fields fields(nextLine(tree_, at_));
            line(fields);
        }
        if (whole()) std::string().swap(tree_);
    }

    // Reads to the end even if the name is known already: lines still to come may change the
    // symbol, which is shared with whoever gets it.
    SymbolPtr symbol(std::string_view name) {
        while (!whole()) readSome();
        const auto found = symbols_.find(name);
        return found == symbols_.end() ? nullptr : found->second;
    }

private:
    void line(Fields& fields) {
        const std::string_view kind = fields.word();
        if (kind == "group" || kind == "symbol") return begin(fields, kind == "symbol");
        // Stands before the test of now_, because pictures belong to the drawing and may come
        // ahead of its first symbol.
        if (kind == "baked") return baked(fields);
        if (!now_) return;
        if (kind == "on") {
            from_ = fields.count(), to_ = fields.count();
        } else if (kind == "picture" || kind == "text" || kind == "child" || kind == "use") {
            item(fields, kind);
        } else if (kind == "also") {
            symbols_[fields.text()] = now_;
        } else if (kind == "frames") {
            now_->frames = fields.count(), now_->play = fields.flag();
        } else if (kind == "label") {
            const int frame = fields.count();
            now_->labels.push_back({frame, fields.text()});
        } else if (kind == "size") {
            const double width = fields.number();
            now_->size = Size{width, fields.number()};
        } else if (kind == "slice") {
            const Rect r = fields.rect();
            now_->slice = {r.x, r.y, r.width, r.height};
        } else if (kind == "area") {
            now_->area = fields.rect();
            now_->areaTakesTaps = fields.flag();
            const float alpha = float(fields.number());
            now_->areaColor = fields.color();
            now_->areaColor.a = alpha;
        }
    }

    void baked(Fields& fields) {
        const Size size{fields.number(), fields.number()};
        const auto packed = [&] { return Baked::Packed{size_t(fields.number()), size_t(fields.number())}; };
        const Baked::Places places{packed(), packed(), packed()};
        pictures_.push_back(std::make_shared<Baked>(stem_ + ".pictures", size, places));
    }

    void begin(Fields& fields, bool named) {
        now_ = std::make_shared<Symbol>();
        from_ = to_ = 0;
        if (named) {
            now_->name = fields.text();
            symbols_[now_->name] = now_;
        } else {
            // A group has no name: child lines find it by its place in this list, counted from 0.
            groups_.push_back(now_);
        }
    }

    void item(Fields& fields, std::string_view kind) {
        Symbol::Item item;
        // Without an "on" line before it, an item shows from frame 1 to the symbol's last. That is
        // the number known by now, so "frames" has to come before such items.
        item.from = from_ ? from_ : 1;
        item.to = to_ ? to_ : now_->frames;
        // Cleared ahead of the early returns, so that the range of a dropped item doesn't pass to
        // the next.
        from_ = to_ = 0;
        if (kind == "picture") {
            const size_t number = size_t(fields.count());
            // The cast has made a huge number of a negative one, so this catches both.
            if (number >= pictures_.size()) return;
            item.baked = pictures_[number];
            item.target = fields.rect();
            now_->items.push_back(std::move(item));
            return;
        }
        item.name = fields.text();
        item.position.x = fields.number(), item.position.y = fields.number();
        item.scaleX = fields.number(), item.scaleY = fields.number();
        item.rotation = fields.number(), item.alpha = fields.number();
        item.visible = fields.flag();
        item.kind = kind == "text" ? Symbol::Item::text : Symbol::Item::clip;
        if (kind == "text") {
            item.size.width = fields.number(), item.size.height = fields.number();
            words(fields, item);
        } else if (kind == "child") {
            item.frame = fields.count();
            const size_t group = size_t(fields.count());
            // Finds groups begun further up in the file; a child that names a later one is left
            // out.
            if (group >= groups_.size()) return;
            item.group = groups_[group];
        } else {
            item.frame = fields.count();
            // Kept as a name until SymbolItem::symbol() looks it up, so reading this drawing
            // doesn't make others be read.
            item.shared = fields.text();
            item.size.width = fields.number(), item.size.height = fields.number();
            item.says = fields.text();
            if (!item.says.empty()) words(fields, item);
        }
        now_->items.push_back(std::move(item));
    }

    static void words(Fields& fields, Symbol::Item& item) {
        TextFormat& format = item.format;
        format.font = fields.text();
        format.size = fields.number();
        format.color = fields.color();
        format.bold = fields.flag();
        const std::string_view align = fields.word();
        format.align = align == "center"  ? TextFormat::center
                       : align == "right" ? TextFormat::right
                                          : TextFormat::left;
        format.leading = fields.number();
        format.outline = fields.color();
        format.outlineWidth = fields.number();
        item.wrap = fields.flag();
        item.words = fields.text();
    }

    std::string stem_, tree_;
    size_t at_ = 0;
    bool opened_ = false;
    std::map<std::string, SymbolPtr, std::less<>> symbols_;
    std::vector<std::shared_ptr<const Baked>> pictures_;
    std::vector<SymbolPtr> groups_;
    std::shared_ptr<Symbol> now_;
    int from_ = 0, to_ = 0;
};

// The map points to drawings that the vector owns. They are held by pointer so that they stay put
// when the vector grows.
struct Library {
    std::vector<std::unique_ptr<Drawing>> drawings;
    std::map<std::string, Drawing*, std::less<>> drawnIn;
};

Library& library() {
    static Library library;
    return library;
}

}  // namespace

std::shared_ptr<const Symbol> SymbolItem::symbol() const { return group ? group : Symbol::named(shared); }

void Symbol::openLibrary(std::string_view folder) {
    // Symbols handed out before live on with whoever holds them.
    library() = {};
    const std::string home(folder);
    const std::string index = Files::read(home + "/index").value_or("");
    if (index.empty()) report("no drawings in " + home);
    for (size_t at = 0; at < index.size();) {
        Fields fields(nextLine(index, at));
        const std::string first = fields.text();
        if (first != "drawing") {
            // The name belongs to the "drawing" line last read. Listed twice, it goes to the later
            // drawing.
            library().drawnIn[first] = library().drawings.back().get();
            continue;
        }
        library().drawings.push_back(std::make_unique<Drawing>(home + "/" + fields.text()));
    }
}

// Reads one piece of the first drawing that isn't whole. True even if that was the last piece; the
// next call then gives false.
bool Symbol::readAhead() {
    const auto next = std::ranges::find(library().drawings, false, &Drawing::whole);
    if (next == library().drawings.end()) return false;
    (*next)->readSome();
    return true;
}

bool Symbol::exists(std::string_view name) { return library().drawnIn.contains(name); }

std::vector<std::string> Symbol::all() {
    std::vector<std::string> names;
    for (const auto& [name, drawing] : library().drawnIn) names.push_back(name);
    return names;
}

// Null also when the index lists the name but the drawing turns out not to have it.
std::shared_ptr<const Symbol> Symbol::named(std::string_view name) {
    const auto at = library().drawnIn.find(name);
    return at == library().drawnIn.end() ? nullptr : at->second->symbol(name);
}

}  // namespace rt
