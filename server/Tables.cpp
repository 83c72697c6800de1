/*
 * Serves the configuration tables, with changes laid over the packaged files. Three maps by file
 * name work together: newer_ holds the text of changed tables, raised_ counts their changes, and
 * read_ keeps parsed tables until a change makes them stale. The server reads through the index
 * operator and clients through file, and both prefer the newer text. Only the first two maps are
 * saved, since the third can be rebuilt.
 */
#include "server/Tables.h"

#include <nlohmann/json.hpp>

#include "runtime/Files.h"
#include "util/TableFile.h"

namespace practice {
namespace {

// Keeps empty parts, so n marks give n + 1 parts, and even empty text gives one; callers can rely
// on front. The parts are views, so the text must outlive them.
std::vector<std::string_view> split(std::string_view text, char at) {
    std::vector<std::string_view> parts;
    for (size_t end; (end = text.find(at)) != text.npos; text.remove_prefix(end + 1))
        parts.push_back(text.substr(0, end));
    parts.push_back(text);
    return parts;
}

std::string join(const std::vector<std::string_view>& parts, char with) {
    std::string text;
    for (const std::string_view part : parts) text.append(part) += with;
    // Each part brought a mark along, and the last one is too many. Joining what split made gives
    // the same text back.
    if (!text.empty()) text.pop_back();
    return text;
}

// Editions keep the same tables in different folders.
constexpr std::string_view folders = "assets/data", folder = "assets/data_new/";

std::string packaged(std::string_view file) {
    const auto bytes = rt::Files::read(std::string(folder).append(file));
    return bytes ? unpackTable(*bytes).value_or("") : "";
}

nlohmann::json packagedVersions(std::string_view folder) {
    const auto text = rt::Files::read(std::string(folder) + "version.txt");
    // Broken text gives a discarded value instead of an exception, and the next line turns it into
    // an empty object.
    auto versions = nlohmann::json::parse(text.value_or("{}"), nullptr, false);
    return versions.is_object() ? versions : nlohmann::json::object();
}

}  // namespace

const TXT& Tables::operator[](std::string_view file) {
    const auto known = read_.find(file);
    if (known != read_.end()) return known->second;
    const auto newer = newer_.find(file);
    // Map nodes do not move, so the reference survives the reading of other tables. A change of
    // this table or a load ends it.
    return read_.emplace(file, TXT(newer == newer_.end() ? packaged(file) : newer->second, "id"))
        .first->second;
}

std::string Tables::change(std::string_view file, std::string_view id, std::string_view cells) {
    const std::string text = newer_.contains(file) ? newer_.find(file)->second : packaged(file);
    auto lines = split(text, '\n');
    const auto columns = split(lines.front(), '\t');
    auto line = std::ranges::find_if(lines, [&](auto row) { return split(row, '\t').front() == id; });
    // Cells that begin with the row's own id add a missing row: "id=7 level=3" for id 7 makes an
    // empty line below the column names, which is then filled like any other.
    if (line == lines.end() && cells.starts_with("id=" + std::string(id)))
        line = lines.emplace(lines.begin() + 1);
    if (line == lines.end()) return std::string(file) + " has no row " + std::string(id);

    auto row = split(*line, '\t');
    // A short or new row gets an empty cell for each column that it lacks.
    row.resize(columns.size());
    for (const std::string_view cell : split(cells, ' ')) {
        // "level=3" is cut at 5 into the column "level" and the value "3". Cells are parted by
        // spaces, so a value cannot contain one.
        const size_t sign = std::min(cell.find('='), cell.size());
        const auto column = std::ranges::find(columns, cell.substr(0, sign));
        if (column == columns.end() || sign == cell.size()) return "no column for " + std::string(cell);
        row[size_t(column - columns.begin())] = cell.substr(sign + 1);
    }
    // The line becomes a view of this string, which therefore has to live until the lines are
    // joined. Up to here only local copies have changed, so an early return leaves the tables as
    // they were.
    const std::string changed = join(row, '\t');
    *line = changed;

    const std::string name(file);
    std::string whole = join(lines, '\n');
    newer_[name] = std::move(whole);
    ++raised_[name];
    read_.erase(name);
    return "";
}

std::optional<std::string> Tables::file(std::string_view path) const {
    if (!path.starts_with("assets/")) return std::nullopt;
    if (!path.starts_with(folders)) return rt::Files::read(path);

    const size_t slash = path.rfind('/') + 1;
    const std::string_view folder = path.substr(0, slash), name = path.substr(slash);
    // Looked up by name alone, so a changed table is served under each of the folders.
    if (const auto newer = newer_.find(name); newer != newer_.end()) return packTable(newer->second);
    if (name != "version.txt") return rt::Files::read(path);
    auto versions = packagedVersions(folder);
    for (const auto& [file, raised] : raised_) {
        const std::string key = std::string(folder) + file;
        // A packaged version 12 and two changes give 14; a table without a version starts from 0.
        versions[key] = versions.value(key, 0) + raised;
    }
    return versions.dump();
}

std::string Tables::save() const { return nlohmann::json{newer_, raised_}.dump(); }

void Tables::load(std::string_view saved) {
    // Throws on text that is not JSON. The two parts are told apart by their place, in the order
    // in which save writes them.
    const auto parts = nlohmann::json::parse(saved);
    parts.at(0).get_to(newer_);
    parts.at(1).get_to(raised_);
    // Tables parsed earlier may differ from the loaded texts, so they are read again on next use.
    read_.clear();
}

}  // namespace practice
