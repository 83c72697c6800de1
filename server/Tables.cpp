#include "server/Tables.h"

#include <nlohmann/json.hpp>

#include "runtime/Files.h"
#include "util/TableFile.h"

namespace practice {
namespace {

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
    if (!text.empty()) text.pop_back();
    return text;
}

std::string packaged(std::string_view file) {
    const auto bytes = rt::Files::read(std::string(Tables::folder).append(file));
    return bytes ? unpackTable(*bytes).value_or("") : "";
}

nlohmann::json packagedVersions() {
    const auto text = rt::Files::read(std::string(Tables::folder) + "version.txt");
    auto versions = nlohmann::json::parse(text.value_or("{}"), nullptr, false);
    return versions.is_object() ? versions : nlohmann::json::object();
}

}  // namespace

const TXT& Tables::operator[](std::string_view file) {
    const auto known = read_.find(file);
    if (known != read_.end()) return known->second;
    const auto newer = newer_.find(file);
    return read_.emplace(file, TXT(newer == newer_.end() ? packaged(file) : newer->second, "id"))
        .first->second;
}

std::string Tables::change(std::string_view file, std::string_view id, std::string_view cells) {
    const std::string text = newer_.contains(file) ? newer_.find(file)->second : packaged(file);
    auto lines = split(text, '\n');
    const auto columns = split(lines.front(), '\t');
    const auto line = std::ranges::find_if(lines, [&](auto row) { return split(row, '\t').front() == id; });
    if (line == lines.end()) return std::string(file) + " has no row " + std::string(id);

    auto row = split(*line, '\t');
    row.resize(columns.size());
    for (const std::string_view cell : split(cells, ' ')) {
        const size_t sign = std::min(cell.find('='), cell.size());
        const auto column = std::ranges::find(columns, cell.substr(0, sign));
        if (column == columns.end() || sign == cell.size()) return "no column for " + std::string(cell);
        row[size_t(column - columns.begin())] = cell.substr(sign + 1);
    }
    const std::string changed = join(row, '\t');
    *line = changed;

    const std::string name(file), path = std::string(folder) + name;
    std::string whole = join(lines, '\n');
    newer_[name] = std::move(whole);
    version_[name] = std::max(version_[name], packagedVersions().value(path, 0)) + 1;
    read_.erase(name);
    return "";
}

std::string Tables::versions() const {
    auto versions = packagedVersions();
    for (const auto& [file, version] : version_) versions[std::string(folder) + file] = version;
    return versions.dump();
}

std::optional<std::string> Tables::file(std::string_view path) const {
    if (!path.starts_with("assets/")) return std::nullopt;
    if (path.starts_with(folder)) {
        const std::string_view name = path.substr(folder.size());
        if (name == "version.txt") return versions();
        if (const auto newer = newer_.find(name); newer != newer_.end()) return packTable(newer->second);
    }
    return rt::Files::read(path);
}

}  // namespace practice
