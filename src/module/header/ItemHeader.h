#pragma once

/// Column names that the tables of equipment and items share.
struct ItemHeader {
    static constexpr std::string_view id = "id";
    static constexpr std::string_view name = "name";
    static constexpr std::string_view level = "level";
    static constexpr std::string_view quality = "quality";
    static constexpr std::string_view type = "type";
    static constexpr std::string_view dec = "dec";
};
