/*
 * Turns a written path into a node on the stage, and nodes back into paths and texts. A path is
 * split into parts, and each part narrows the set of nodes found so far, first within the top
 * window and then on the whole stage. Hidden nodes are passed over with all that is in them, and
 * `seen` decides what masks and edges leave of the rest. `need` is `find` with an explanation when
 * it fails, and `cramped` walks the same tree for texts that don't fit.
 */
#include "player/Finder.h"

#include <set>

#include "manager/WindowManager.h"
#include "player/Step.h"
#include "runtime/Looks.h"
#include "runtime/Stage.h"
#include "runtime/TextField.h"

namespace finder {
namespace {

struct Part {
    std::string_view name;
    std::optional<size_t> index;
};

// "HeroList.row[3].btn_ok" gives HeroList, row with index 3, and btn_ok. The names are views into
// the path, so the path must outlive them.
std::vector<Part> partsOf(std::string_view path) {
    std::vector<Part> parts;
    while (!path.empty()) {
        const size_t end = std::min(path.find('.'), path.size());
        Part part{path.substr(0, end), {}};
        if (const size_t open = part.name.find('['); open != part.name.npos) {
            size_t index = 0;
            const std::string_view number = part.name.substr(open + 1);
            const auto [stop, error] = std::from_chars(number.data(), number.data() + number.size(), index);
            // The rest after the digits must be exactly "]", so "row[]", "row[3" and "row[3x]" are
            // refused.
            if (error != std::errc() || std::string_view(stop, number.end()) != "]")
                throw StepFailed("an index is written like row[3]");
            part = {part.name.substr(0, open), index};
        }
        parts.push_back(part);
        // Skips the dot too; the last part has none, hence the limit.
        path.remove_prefix(std::min(end + 1, path.size()));
    }
    return parts;
}

bool shown(const rt::Node& node) { return node.visible() && node.alpha() > 0; }

/// In the order of drawing; below a node of this name none is looked for.
void collect(rt::Node& from, std::string_view name, std::vector<rt::Node*>& found) {
    for (const auto& child : from.children()) {
        if (!shown(*child)) continue;
        if (child->name == name)
            found.push_back(child.get());
        else
            collect(*child, name, found);
    }
}

rt::Node* topWindow() { return WindowManager::gi().getCurrentWindow(); }

// Each part is looked for below everything the part before it found, at any depth. Without parts
// the answer is the ground itself.
rt::Node* findIn(rt::Node& ground, std::span<const Part> parts) {
    std::vector<rt::Node*> found{&ground};
    for (const Part& part : parts) {
        std::vector<rt::Node*> next;
        for (rt::Node* node : found) collect(*node, part.name, next);
        // Happens before the index is applied, so row[0] is the first row in sight and not one
        // scrolled away. Nodes without bounds of their own stay, since they may still hold
        // something.
        std::erase_if(next, [](rt::Node* node) { return !node->bounds().empty() && seen(*node).empty(); });
        if (part.index)
            next = *part.index < next.size() ? std::vector{next[*part.index]} : std::vector<rt::Node*>{};
        found = std::move(next);
    }
    return found.empty() ? nullptr : found.front();
}

void collectNames(const rt::Node& from, std::set<std::string>& names) {
    for (const auto& child : from.children()) {
        if (!shown(*child)) continue;
        if (!child->name.empty()) names.insert(child->name);
        collectNames(*child, names);
    }
}

void collectText(const rt::Node& node, std::string& text) {
    if (const auto* field = dynamic_cast<const rt::TextField*>(&node); field && !field->text().empty())
        text += (text.empty() ? "" : " ") + field->text();
    for (const auto& child : node.children())
        if (shown(*child)) collectText(*child, text);
}

void collectCramped(const rt::Node& node, std::string& found) {
    constexpr double tooSmall = 0.7;
    const auto* field = dynamic_cast<const rt::TextField*>(&node);
    // Fields for input and fields out of sight are left out, but their children are still looked
    // at.
    if (field && !field->editable() && !seen(*field).empty()) {
        // A field that has been scrolled is not reported, only one that stands at its first line
        // with more below.
        if (field->scrollLine() == 0 && field->maxScrollLine() > 0)
            found += pathOf(node) + " hides " + std::to_string(field->maxScrollLine()) + " lines\n";
        if (field->fit() < tooSmall)
            found += pathOf(node) + " is drawn at " + std::to_string(int(field->fit() * 100)) + " %\n";
    }
    for (const auto& child : node.children())
        if (shown(*child)) collectCramped(*child, found);
}

}  // namespace

std::string cramped() {
    std::string found;
    collectCramped(rt::Stage::gi(), found);
    return found;
}

rt::Node* find(std::string_view path) {
    const auto parts = partsOf(path);
    if (parts.empty()) throw StepFailed("a name is missing");
    if (rt::Node* window = topWindow()) {
        // With an index a window is one of all that bear its name.
        const bool named = parts[0].name == window->name && !parts[0].index;
        // When the first part names the window itself, it is dropped, as the search only looks
        // below its ground. "Rows" alone then leaves no parts, and the window is returned.
        if (rt::Node* found = findIn(*window, std::span(parts).subspan(named))) return found;
    }
    return findIn(rt::Stage::gi(), parts);
}

rt::Node& need(std::string_view path) {
    if (rt::Node* node = find(path)) return *node;
    std::set<std::string> names;
    // A set, so that names come sorted and a list's many rows are named once.
    collectNames(rt::Stage::gi(), names);
    std::string there;
    for (const std::string& name : names) there += " " + name;
    throw StepFailed("nothing of this name can be seen; there are:" + there);
}

rt::Rect seen(const rt::Node& node) {
    rt::Rect area = node.toStage() * node.bounds();
    // Starts with the node itself, as its own mask cuts it too. Each mask is brought to stage
    // coordinates with its owner's transform before it is cut with the area.
    for (const rt::Node* at = &node; at; at = at->parent()) {
        const rt::Looks* looks = at->looks();
        if (looks && looks->maskRect) area = area.intersected(at->toStage() * *looks->maskRect);
        if (looks && looks->mask) area = area.intersected(looks->mask->toStage() * looks->mask->bounds());
    }
    const rt::Size size = rt::Stage::gi().size();
    return area.intersected({0, 0, size.width, size.height});
}

std::string textOf(const rt::Node& node) {
    std::string text;
    collectText(node, text);
    std::ranges::replace(text, '\n', ' ');
    // For a text of blanks only, the search gives npos, and npos + 1 is 0, so everything is
    // erased.
    text.erase(text.find_last_not_of(' ') + 1);  // a step can't say blanks at its end
    return text;
}

std::string pathOf(const rt::Node& node) {
    std::string path = node.name;
    // Stops before the root, whose name is left out, and skips nameless levels.
    for (const rt::Node* at = node.parent(); at && at->parent(); at = at->parent())
        if (!at->name.empty()) path = at->name + (path.empty() ? "" : ".") + path;
    return path.empty() ? "a nameless thing" : path;
}

}  // namespace finder
