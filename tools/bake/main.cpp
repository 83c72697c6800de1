// Turns drawings into what the program loads.
//   bake DRAWING.svg FOLDER      one drawing: its tree and its painted pictures
//   bake --index FOLDER TREE…    the list of all symbols, once everything that is shared has been found
#include <fstream>
#include <iostream>
#include <set>
#include <sstream>

#include "Sheet.h"

namespace {

using namespace bake;

// One run either bakes a single drawing or joins many baked ones. Baking reads a Drawing, lets
// Sheet paint it and only then has Tree turn it into lines of tab-parted fields, because painting
// fills in the places of the pictures and may split one into several. Joining reads those lines
// back by field position, so the order in which Tree writes fields and the numbers used in index()
// have to change together. Errors travel as Mistake up to main, which prints them and returns 1.
std::string escaped(std::string_view text) {
    std::string out;
    for (char c : text) {
        if (c == '\t')
            out += ' ';
        else if (c == '\n')
            out += "\\n";
        else if (c == '\\')
            out += "\\\\";
        else
            out += c;
    }
    return out;
}

/// Writes the fields of one line, parted by tabs.
class Line {
public:
    // The kind has no tab before it and each field brings its own, so the kind is field 0 when the
    // line is split at tabs.
    explicit Line(std::ostream& out, std::string_view kind) : out_(out) { out_ << kind; }
    // The line break comes with the destructor: a temporary Line ends with its statement, a named
    // one with its block. Nothing else may write to the same stream before that.
    ~Line() { out_ << '\n'; }
    Line& operator<<(std::string_view text) { return out_ << '\t' << escaped(text), *this; }
    // Rounds to thousandths, so 1.23456 becomes 1.235. A tiny negative such as -0.0001 rounds to
    // minus zero, which would be written as "-0"; the test for 0 turns it into a plain 0.
    Line& operator<<(double number) {
        char text[32];
        const double rounded = std::round(number * 1000) / 1000;
        const auto end = std::to_chars(text, text + sizeof text, rounded == 0 ? 0 : rounded).ptr;
        return out_ << '\t' << std::string_view(text, end), *this;
    }
    Line& operator<<(const rt::Rect& r) { return *this << r.x << r.y << r.width << r.height; }
    // Seven fields. index() counts on that number to find what follows a place in "child" and
    // "use" lines.
    Line& operator<<(const Place& p) {
        return *this << p.position.x << p.position.y << p.scaleX << p.scaleY << p.rotation << p.alpha
                     << double(p.visible);
    }
    Line& operator<<(const Text& t) {
        return *this << t.font << t.size << double(t.color) << double(t.bold) << t.align << t.leading
                     << double(t.outline) << t.outlineWidth << double(t.wrap) << t.text;
    }

private:
    std::ostream& out_;
};

/// The drawing as text; groups that are alike are written once.
class Tree {
public:
    Tree(const Drawing& drawing, const Sheet& sheet) : drawing_(drawing), sheet_(sheet) {}

    // The body of each named symbol is made first, since that fills groups_ as a side effect. The
    // groups are then put in front of the symbols that show them.
    std::string text() {
        std::ostringstream head;
        for (const Cell& cell : sheet_.cells()) {
            Line line(head, "baked");
            line << cell.size.width << cell.size.height;
            for (const auto& [offset, length] : cell.places) line << double(offset) << double(length);
        }
        for (const Need& need : drawing_.needs) Line(head, "need") << need.symbol << double(need.line);
        std::ostringstream named;
        for (const Symbol& symbol : drawing_.symbols) {
            if (symbol.name.empty()) continue;
            named << "symbol\t" << escaped(symbol.name) << '\n' << body(symbol);
            std::istringstream others(symbol.otherNames);
            for (std::string other; others >> other;) Line(named, "also") << other;
        }
        return head.str() + groups_.str() + named.str();
    }

private:
    // Uses the finished body as the key, so symbols with equal content share one number and are
    // written once. Making the body numbers the groups within it first, so inner groups stand
    // before outer ones. The first new body gets 0, the next 1, and a repeat of the first gives 0
    // again and writes nothing. The groups must not form a loop, or this would not end.
    double number(int symbol) {
        const std::string text = body(drawing_.symbols[size_t(symbol)]);
        const auto [at, added] = numbers_.emplace(text, int(numbers_.size()));
        if (added) groups_ << "group\n" << text;
        return at->second;
    }

    // Leaves out what has its default value. As the text also decides which groups are alike,
    // whatever sets two symbols apart has to appear in it.
    std::string body(const Symbol& symbol) {
        std::ostringstream out;
        if (symbol.frames > 1) Line(out, "frames") << double(symbol.frames) << double(symbol.play);
        for (const auto& [frame, label] : symbol.labels) Line(out, "label") << double(frame) << label;
        if (symbol.size) Line(out, "size") << symbol.size->width << symbol.size->height;
        if (symbol.slice != std::array<double, 4>{})
            Line(out, "slice") << symbol.slice[0] << symbol.slice[1] << symbol.slice[2] << symbol.slice[3];
        if (const auto& area = symbol.area)
            Line(out, "area") << area->rect << double(area->takesTaps) << area->alpha << double(area->color);
        for (const Item& item : symbol.items) write(out, item, symbol.frames);
        return out.str();
    }

    void write(std::ostream& out, const Item& item, int frames) {
        // Goes before the item it limits. In a symbol of 10 frames an item on 3 to 10 gets "on 3
        // 10", one on 1 to 10 gets no such line.
        if (item.from != 1 || item.to != frames) Line(out, "on") << double(item.from) << double(item.to);
        if (item.kind == Item::picture) {
            Line(out, "picture") << double(item.image) << item.target;
        } else if (item.kind == Item::text) {
            Line(out, "text") << item.name << item.place << item.box.width << item.box.height << item.words;
        } else if (item.shared.empty()) {
            const double group = number(item.symbol);
            Line(out, "child") << item.name << item.place << double(item.frame) << group;
        } else {
            Line line(out, "use");
            line << item.name << item.place << double(item.frame) << item.shared << item.box.width
                 << item.box.height << item.wordStyle;
            if (!item.wordStyle.empty()) line << item.words;
        }
    }

    const Drawing& drawing_;
    const Sheet& sheet_;
    std::ostringstream groups_;
    std::unordered_map<std::string, int> numbers_;
};

std::string folderOf(const std::string& file) {
    const size_t slash = file.rfind('/');
    return slash == file.npos ? "." : file.substr(0, slash);
}

// Without a slash, rfind gives npos and adding 1 wraps to 0, so the whole name is taken.
// "maps/town.svg" gives "town", and "a.b.svg" gives "a.b".
std::string stemOf(const std::string& file) {
    const std::string name = file.substr(file.rfind('/') + 1);
    return name.substr(0, name.rfind('.'));
}

void write(const std::string& file, const std::string& text) {
    std::ofstream out(file, std::ios::binary);
    out << text;
    // Text may still wait in the buffer, so a full disk shows only after the flush.
    if (!out.flush()) throw Mistake{file, 0, "cannot be written"};
}

void bakeDrawing(const std::string& file, const std::string& folder) {
    try {
        Drawing drawing = readDrawing(file);
        Sheet sheet;
        sheet.paint(drawing, folderOf(file));
        const std::string stem = folder + "/" + stemOf(file);
        write(stem + ".pictures", sheet.bytes());
        write(stem + ".tree", Tree(drawing, sheet).text());
    } catch (Mistake& mistake) {
        // A mistake that names no file gets this drawing's; the catch is by reference, so the bare
        // throw passes on the changed object.
        if (mistake.file.empty()) mistake.file = file;
        throw;
    }
}

/// Which shared symbols each symbol shows, to find one that would contain itself.
using Uses = std::map<std::string, std::set<std::string>>;

// Searches in depth. A symbol already in `seen` is not followed again, which ends the search in
// loops that do not pass through `to`. Called with the same name twice it asks for a loop: if A
// uses B and B uses A, the step from B finds A.
bool reaches(const Uses& uses, const std::string& from, const std::string& to, std::set<std::string>& seen) {
    const auto at = uses.find(from);
    if (at == uses.end() || !seen.insert(from).second) return false;
    return std::ranges::any_of(at->second,
                               [&](const auto& next) { return next == to || reaches(uses, next, to, seen); });
}

void index(const std::string& folder, const std::vector<std::string>& trees) {
    std::map<std::string, std::string> drawnIn;
    std::vector<std::pair<std::string, Need>> needs;
    Uses uses;
    std::ostringstream out;
    for (const std::string& tree : trees) {
        std::ifstream in(tree);
        const std::string drawing = stemOf(tree) + ".svg";
        out << "drawing\t" << stemOf(tree) << '\n';
        std::string symbol;
        // Starts anew for each tree, and so counts the "group" lines just as Tree::number() gave
        // out their numbers. With the drawing's name in front, group 0 of town.svg is "town.svg#0"
        // and cannot be mixed up with another drawing's.
        int groups = 0;
        for (std::string line; std::getline(in, line);) {
            std::vector<std::string> fields;
            std::istringstream parts(line);
            for (std::string field; std::getline(parts, field, '\t');) fields.push_back(field);
            if (fields.empty()) continue;
            if (fields[0] == "need") needs.push_back({drawing, {fields[1], std::stoi(fields[2])}});
            if (fields[0] == "group") symbol = drawing + '#' + std::to_string(groups++);
            // Field 10 follows the kind, the name, seven fields of place and the frame. In a
            // "child" line the same field holds the group's number.
            if (fields[0] == "use") uses[symbol].insert(fields[10]);
            if (fields[0] == "child") uses[symbol].insert(drawing + '#' + fields[10]);
            // Has to run before `symbol` is replaced below. For a symbol a with the other names b
            // and c it notes that b uses a and c uses b, so a loop is found under whichever name
            // is asked for.
            if (fields[0] == "also") uses[fields[1]].insert(symbol);
            if (fields[0] != "symbol" && fields[0] != "also") continue;
            symbol = fields[1];
            out << symbol << '\n';
            const auto [known, added] = drawnIn.emplace(symbol, drawing);
            if (!added)
                throw Mistake{drawing, 0,
                              "the symbol '" + symbol + "' is drawn in " + known->second + " too"};
        }
    }
    // Waits until all trees are read, as a drawing may need a symbol from a later one.
    for (const auto& [drawing, need] : needs) {
        if (!drawnIn.contains(need.symbol))
            throw Mistake{drawing, need.line, "no drawing has a symbol '" + need.symbol + "'"};
        // Fresh for each need: symbols seen in the search for one target would cut short the
        // search for the next.
        std::set<std::string> seen;
        if (reaches(uses, need.symbol, need.symbol, seen))
            throw Mistake{drawing, need.line, "the symbol '" + need.symbol + "' would contain itself"};
    }
    write(folder + "/index", out.str());
}

}  // namespace

int main(int count, char** words) {
    const std::vector<std::string> arguments(words + 1, words + count);
    try {
        // Has to be tested first, because "--index FOLDER" without trees also has two arguments.
        if (arguments.size() >= 2 && arguments[0] == "--index")
            index(arguments[1], {arguments.begin() + 2, arguments.end()});
        else if (arguments.size() == 2)
            bakeDrawing(arguments[0], arguments[1]);
        else
            return std::cerr << "usage: bake DRAWING.svg FOLDER | bake --index FOLDER TREE...\n", 2;
    } catch (const bake::Mistake& mistake) {
        std::cerr << mistake.file << ':' << mistake.line << ": " << mistake.what << '\n';
        return 1;
    }
    return 0;
}
