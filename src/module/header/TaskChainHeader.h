#pragma once

/// Column names of the campaign chapter table.
struct TaskChainHeader {
    static constexpr std::string_view id = "id";
    static constexpr std::string_view name = "name";
    static constexpr std::string_view dec = "dec_id";
};
