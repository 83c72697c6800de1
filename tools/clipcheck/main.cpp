// Names every symbol and child that the code asks for and no drawing has.
// So too every name that a story expects not to see and that nothing bears: that would hold for ever.
//   clipcheck SOURCE_FOLDER TEST_FOLDER     with the baked drawings beside the program
#include <filesystem>
#include <fstream>
#include <iostream>
#include <set>
#include <sstream>

#include "runtime/Symbol.h"
#include "util/Words.h"

namespace {

using rt::Symbol;

// Treats the sources as plain text: a string literal counts as a name when it is the first
// argument of a function listed here. Names given to makers are looked up as whole symbols, names
// given to askers as paths of children within the symbols of the library. The stories are then
// held against one flat set of names, gathered from the library and from the code. Both checks
// read the library, so main opens it before either. Each finding is printed with file and line,
// and one is enough for exit code 1.
const std::set<std::string_view> makers = {"Clip", "View", "Scene", "Window"};
// A function that stands in neither set is passed over, so a new one that takes a child's name has
// to be entered here to be checked.
const std::set<std::string_view> askers = {"child",       "clip",  "text",   "markup", "button",  "tab",
                                           "closeButton", "frame", "show",   "hide",   "picture", "removePic",
                                           "item",        "list",  "refill", "grid",   "tap"};

struct Ask {
    std::string file;
    int line;
    // Points into makers or askers, which live as long as the program, and not into the line that
    // was read.
    std::string_view function;
    std::string name;
    bool goesOn;  // the code adds something to the name
};

// isalnum is undefined for negative values, which a plain char can have for bytes beyond ASCII;
// hence the cast.
bool isWord(char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_'; }
// Tells names from other texts: "panel.row1" passes, "Hello there" does not. The empty text needs
// its own test, since all_of is true for it.
bool isPath(std::string_view name) {
    return !name.empty() && std::ranges::all_of(name, [](char c) { return isWord(c) || c == '.'; });
}

/// The function that a literal starting at `quote` is the first argument of; empty if there is none.
std::string_view functionBefore(std::string_view line, size_t quote) {
    size_t at = quote;
    while (at > 0 && line[at - 1] == ' ') --at;
    // Only an opening bracket right before the literal counts. After a comma the literal is a
    // later argument and gives no function.
    if (at == 0 || (line[at - 1] != '(' && line[at - 1] != '{')) return {};
    --at;
    size_t end = at;
    // Steps over template arguments. In `child<Clip>(` the `<` is at 5 and the bracket at 11, so
    // `inside` takes 11 - 5 - 2 = 4 characters, "Clip". For "rt::Clip" the part after the last
    // colon is kept.
    if (end > 0 && line[end - 1] == '>') {
        const size_t open = line.rfind('<', end);
        if (open == line.npos) return {};
        // make_shared<rt::Clip>("x") makes a Clip; child<Clip>("x") asks for a child.
        const std::string_view inside = line.substr(open + 1, end - open - 2);
        const std::string_view type =
            inside.substr(inside.rfind(':') == inside.npos ? 0 : inside.rfind(':') + 1);
        if (line.substr(0, open).ends_with("make_shared") || line.substr(0, open).ends_with("make"))
            return type;
        end = open;
    }
    size_t start = end;
    while (start > 0 && isWord(line[start - 1])) --start;
    const std::string_view name = line.substr(start, end - start);
    // Comes before the test for "::" below, so that `rt::Clip("x")` still counts while other
    // qualified functions are dropped.
    if (makers.contains(name)) return name;
    // A row of a table has columns, not children.
    const std::string_view owner = line.substr(0, start);
    if (name == "text" && (owner.ends_with("row.") || owner.ends_with(")."))) return {};
    return start > 1 && line.substr(start - 2, 2) == "::" ? std::string_view() : name;
}

// Works line by line, so a call is found when its bracket and the literal stand on the same line.
std::vector<Ask> asksIn(const std::filesystem::path& file) {
    std::vector<Ask> asks;
    std::ifstream in(file);
    int number = 0;
    for (std::string line; std::getline(in, line);) {
        ++number;
        // Passes over lines that are all comment, and includes, whose paths are quoted too. On a
        // blank line both searches give npos, so it is skipped as well.
        if (line.find("//") == line.find_first_not_of(' ') || line.starts_with("#include")) continue;
        for (size_t quote = line.find('"'); quote != line.npos; quote = line.find('"', quote + 1)) {
            const size_t end = line.find('"', quote + 1);
            if (end == line.npos) break;
            constexpr std::string_view counted = "numbered(";
            // In `child(numbered("row", i))` the search for the function has to start before
            // "numbered(", or it would find that instead of child.
            const bool isNumbered = std::string_view(line).substr(0, quote).ends_with(counted);
            const std::string_view function = functionBefore(line, quote - isNumbered * counted.size());
            std::string name = line.substr(quote + 1, end - quote - 1);
            const size_t next = line.find_first_not_of(' ', end + 1);
            // A literal at the end of a line counts as unfinished, because the sum may go on in
            // the next one. Such a name is then only the beginning of the real one.
            const bool goesOn = isNumbered || next == line.npos || line[next] == '+';
            // Stores the set's own entry. `function` may point into `line`, which the next getline
            // overwrites.
            for (const auto* known : {&makers, &askers})
                if (const auto found = known->find(function); found != known->end() && isPath(name))
                    asks.push_back({file.string(), number, *found, name, goesOn});
            // Continues behind the closing quote, which would otherwise be taken for the start of
            // a literal.
            quote = end;
        }
    }
    return asks;
}

/// Whether a file shows nothing itself, by its path below the sources.
bool showsNothing(const std::filesystem::path& file) {
    static const std::set<std::string> folders = {"runtime", "net", "module", "util"};
    // Looks at the first part alone: "net/Link.cpp" gives "net". The path therefore has to be
    // relative to the source folder.
    return folders.contains(file.begin()->string());
}

using Seen = std::set<const Symbol*>;

/// Whether the path leads to a child of this symbol, on whatever frame.
bool leads(const Symbol& symbol, std::string_view path, bool goesOn) {
    const size_t dot = path.find('.');
    const std::string_view first = path.substr(0, dot);
    return std::ranges::any_of(symbol.items, [&](const Symbol::Item& item) {
        if (item.name.empty()) return false;
        // Only the last part of a path may be a mere beginning: an unfinished "row" matches
        // "row12". The parts before it have to match in full.
        if (dot == path.npos) return goesOn ? item.name.starts_with(first) : item.name == first;
        if (item.name != first || item.kind != Symbol::Item::clip) return false;
        const auto inner = item.symbol();
        return inner && leads(*inner, path.substr(dot + 1), goesOn);
    });
}

/// The same, from any group within: rows and panels are often handed around.
bool has(const Symbol& symbol, std::string_view path, bool goesOn, Seen& seen) {
    // False is right for a symbol seen before: had it held the path, any_of would have stopped the
    // whole search there.
    if (!seen.insert(&symbol).second) return false;
    if (leads(symbol, path, goesOn)) return true;
    return std::ranges::any_of(symbol.items, [&](const Symbol::Item& item) {
        if (item.kind != Symbol::Item::clip) return false;
        const auto inner = item.symbol();
        return inner && has(*inner, path, goesOn, seen);
    });
}

bool anyHas(const std::set<std::string>& symbols, const Ask& ask) {
    // Shared by all symbols for this one name, so a group used in many places is searched once. It
    // cannot be kept for the next name.
    Seen seen;
    return std::ranges::any_of(symbols, [&](const std::string& name) {
        return has(*Symbol::named(name), ask.name, ask.goesOn, seen);
    });
}

// ---- Stories ----

using Names = std::set<std::string, std::less<>>;

void addChildren(const Symbol& symbol, Names& names, Seen& seen) {
    if (!seen.insert(&symbol).second) return;
    for (const Symbol::Item& item : symbol.items) {
        names.emplace(item.name);
        if (const auto inner = item.kind == Symbol::Item::clip ? item.symbol() : nullptr)
            addChildren(*inner, names, seen);
    }
}

/// Scenes and windows are called by their class, and the code names some nodes itself.
void addGivenNames(const std::filesystem::path& folder, Names& names) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (entry.path().extension() != ".cpp" && entry.path().extension() != ".h") continue;
        std::ifstream in(entry.path());
        for (std::string line; std::getline(in, line);)
            for (const std::string_view before : {"class ", "struct ", "name = \"", "name = numbered(\""})
                if (const size_t at = line.find(before); at != line.npos) {
                    // Takes the word right behind the mark: `class Shop : public Scene` gives
                    // "Shop", and `name = numbered("slot", i)` gives "slot".
                    const auto start = line.begin() + std::ptrdiff_t(at + before.size());
                    names.emplace(start, std::find_if_not(start, line.end(), isWord));
                }
    }
}

int unknownInStories(const std::filesystem::path& sources, const std::filesystem::path& tests) {
    Names names;
    Seen seen;
    for (const std::string& symbol : Symbol::all()) {
        names.insert(symbol);
        addChildren(*Symbol::named(symbol), names, seen);
    }
    addGivenNames(sources, names);
    addGivenNames(tests / "player", names);

    int unknown = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(tests / "stories")) {
        if (entry.path().extension() != ".story") continue;
        std::ifstream in(entry.path());
        int number = 0;
        // Counts before it reads, so the first line is 1 inside the loop.
        for (std::string line; ++number, std::getline(in, line);) {
            std::string step, no, path;
            std::istringstream(line) >> step >> no >> path;
            if ((step != "expect" && step != "until") || no != "no") continue;
            // Each part of the path is checked by itself, whether or not the parts lie within each
            // other.
            split(path, '.', [&](std::string_view name) {
                name = name.substr(0, name.find('['));
                // "row[2]" has become "row" above. Here "slot12" also passes as "slot", since
                // names that the code numbers are known only without their number.
                if (names.contains(name) ||
                    names.contains(name.substr(0, name.find_last_not_of("0123456789") + 1)))
                    return;
                std::cout << entry.path().string() << ':' << number << ": nothing is called '" << name
                          << "'\n";
                ++unknown;
            });
        }
    }
    return unknown;
}

}  // namespace

int main(int count, char** words) {
    if (count != 3) return std::cerr << "usage: clipcheck SOURCE_FOLDER TEST_FOLDER\n", 2;
    Symbol::openLibrary("assets/clips");
    const auto names = Symbol::all();
    const std::set<std::string> all(names.begin(), names.end());

    int missing = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(words[1])) {
        const auto& path = entry.path();
        if (path.extension() != ".cpp" && path.extension() != ".h") continue;
        if (showsNothing(path.lexically_relative(words[1]))) continue;
        for (const Ask& ask : asksIn(path)) {
            const auto say = [&](std::string_view what) {
                std::cout << ask.file << ':' << ask.line << ": " << what << " '" << ask.name << "'\n";
            };
            if (makers.contains(ask.function)) {
                // An unfinished name of a symbol cannot be looked up in the set and is let
                // through; for children the beginning is compared.
                if (!ask.goesOn && !all.contains(ask.name)) ++missing, say("no drawing has the symbol");
            } else if (!anyHas(all, ask)) {
                ++missing, say("no drawing has a child");
            }
        }
    }
    // Added and not joined with ||, so the stories are checked even when the sources already have
    // findings.
    return missing + unknownInStories(words[1], words[2]) > 0;
}
