#pragma once

#include <charconv>
#include <span>
#include <unordered_map>

/// One row of a table: a light view that lives as long as its table.
class TableRow {
public:
    TableRow() = default;
    TableRow(std::span<const std::string_view> columns, std::span<const std::string_view> cells)
        : columns_(columns), cells_(cells) {}

    /// The cell; nothing when the table lacks the column or the line was too short.
    std::optional<std::string_view> find(std::string_view column) const;
    /// The cell, or an empty text.
    std::string_view text(std::string_view column) const { return find(column).value_or(""); }
    /// The cell as a whole number, or 0.
    int number(std::string_view column) const;
    double real(std::string_view column) const;

    /// The column names in the order of the table; cells() runs beside them and may be shorter.
    std::span<const std::string_view> columns() const { return columns_; }
    std::span<const std::string_view> cells() const { return cells_; }

private:
    std::span<const std::string_view> columns_;
    std::span<const std::string_view> cells_;
};

/// The id of a row as a number or as its decimal text: both name the same row.
class RowId {
public:
    RowId(std::integral auto id) : text_(digits_, std::to_chars(digits_, digits_ + sizeof digits_, id).ptr) {}
    template <class T>
        requires std::convertible_to<const T&, std::string_view>
    RowId(const T& id) : text_(id) {}
    RowId(const RowId&) = delete;
    RowId& operator=(const RowId&) = delete;

    operator std::string_view() const { return text_; }

private:
    char digits_[24];
    std::string_view text_;
};

/// One configuration table: tab-separated text, parsed once, asked by id.
class TXT {
public:
    using Rows = std::unordered_map<std::string_view, TableRow>;

    TXT() = default;
    explicit TXT(std::string_view text, std::string_view keyColumn = "ID");
    TXT(TXT&&) = default;
    TXT& operator=(TXT&&) = default;

    std::optional<std::string_view> getValue(const RowId& id, std::string_view column) const;
    /// The whole row, or none.
    const TableRow* getValue(const RowId& id) const;
    /// The row, or one without cells.
    const TableRow& row(const RowId& id) const;

    const Rows& getArr() const { return rows_; }
    const Rows& getData() const { return rows_; }
    /// All rows, ids ascending as numbers.
    std::vector<const TableRow*> sorted() const;

    // Not called by the game.
    /// How many data lines were read, those without a key or with a repeated one included.
    int getLength() const { return length_; }

private:
    std::vector<char> text_;
    std::vector<std::string_view> columns_;
    std::vector<std::string_view> cells_;
    Rows rows_;
    int length_ = 0;
};
