/*
 * Parses a tab-separated table once and answers lookups by id with views into it. The constructor
 * copies the text into `text_`, takes the column names from the header line and cuts the lines
 * below it into cells. Rows are spans over `columns_` and `cells_`, whose views point into
 * `text_`, so none of these may change after parsing; moving a table keeps the buffers and thus
 * its rows.
 */
#include "util/TXT.h"

#include <cstdlib>

#include "runtime/Numbers.h"
#include "util/Words.h"

namespace {

/// The text without the carriage returns that stand before a line feed.
std::vector<char> withPlainLineEnds(std::string_view text) {
    // A vector keeps its buffer when moved; a short std::string would move its characters and
    // leave the views dangling.
    std::vector<char> out;
    out.reserve(text.size());
    for (std::size_t start = 0; start < text.size();) {
        const std::size_t end = std::min(text.find("\r\n", start), text.size());
        out.insert(out.end(), text.begin() + start, text.begin() + end);
        // Skips only the "\r", so the next stretch begins with the "\n".
        start = end + 1;
    }
    return out;
}

// Without a line whose first cell is "id", the first line is the header; lines above the header
// are not read as data.
std::size_t headerAmong(const std::vector<std::string_view>& lines) {
    const auto isHeader = [](std::string_view line) { return line.substr(0, line.find('\t')) == "id"; };
    const auto found = std::find_if(lines.begin(), lines.end(), isHeader);
    return found == lines.end() ? 0 : static_cast<std::size_t>(found - lines.begin());
}

}  // namespace

std::optional<std::string_view> TableRow::find(std::string_view column) const {
    // Goes from the back, so of columns with the same name the last one that has a cell counts.
    for (std::size_t i = std::min(columns_.size(), cells_.size()); i-- > 0;)
        if (columns_[i] == column) return cells_[i];
    return {};
}

int TableRow::number(std::string_view column) const { return rt::leadingNumber<int>(text(column)); }

double TableRow::real(std::string_view column) const { return rt::leadingNumber<double>(text(column)); }

TXT::TXT(std::string_view text, std::string_view keyColumn) : text_(withPlainLineEnds(text)) {
    const std::string_view all(text_.data(), text_.size());
    std::vector<std::string_view> lines;
    split(all, '\n', [&lines](std::string_view line) { lines.push_back(line); });
    // What follows the last line feed is no line; only a text of one line is its own header.
    if (lines.size() > 1) lines.pop_back();

    const std::size_t header = headerAmong(lines);
    split(lines[header], '\t', [this](std::string_view name) { columns_.push_back(name); });
    if (columns_.back().empty()) columns_.pop_back();
    // For the columns id, ID, name the search from the back stops at index 1 and `base()` points
    // one past it, so `key` is 2.
    const auto key =
        static_cast<std::size_t>(std::find(columns_.rbegin(), columns_.rend(), keyColumn).base() -
                                 columns_.begin());  // one past the key column, 0 without one

    // The rows refer to their cells, so the cells must never move.
    cells_.reserve(static_cast<std::size_t>(std::count(all.begin(), all.end(), '\t')) + lines.size());
    rows_.reserve(lines.size());
    for (std::size_t i = header + 1; i < lines.size(); i++) {
        if (lines[i].empty()) continue;
        length_++;
        const std::size_t first = cells_.size();
        split(lines[i], '\t', [this](std::string_view cell) { cells_.push_back(cell); });
        // The reserved size, tabs plus lines, covers every cell, so `cells_` does not reallocate
        // under these spans.
        const std::span<const std::string_view> cells(cells_.data() + first, cells_.size() - first);
        if (key == 0 || key > cells.size() || cells[key - 1].empty()) continue;
        // Of lines with the same id the last one wins.
        rows_.insert_or_assign(cells[key - 1], TableRow(columns_, cells));
    }
}

// Ids compare as text: the number 7 finds the cell "7" but not "07".
const TableRow* TXT::getValue(const RowId& id) const {
    const auto found = rows_.find(id);
    return found == rows_.end() ? nullptr : &found->second;
}

std::optional<std::string_view> TXT::getValue(const RowId& id, std::string_view column) const {
    return row(id).find(column);
}

const TableRow& TXT::row(const RowId& id) const {
    // Static, so that the returned reference stays valid; lookups in it find nothing.
    static const TableRow none;
    const TableRow* found = getValue(id);
    return found ? *found : none;
}

std::vector<const TableRow*> TXT::sorted() const {
    std::vector<std::pair<long long, const TableRow*>> byId;
    byId.reserve(rows_.size());
    // As numbers 9 comes before 10, which as text it would not. Ids with equal numbers come in no
    // fixed order.
    for (const auto& [id, row] : rows_) byId.emplace_back(rt::leadingNumber<long long>(id), &row);
    std::sort(byId.begin(), byId.end(), [](const auto& a, const auto& b) { return a.first < b.first; });

    std::vector<const TableRow*> rows;
    rows.reserve(byId.size());
    for (const auto& entry : byId) rows.push_back(entry.second);
    return rows;
}
