/*
 * Holds the strings that name the hero table's columns, so that code reading its rows shares one
 * spelling; being constexpr, they are ready before any dynamic initialization.
 */
#pragma once

/// Column names of the hero table.
struct HeroHeader {
    static constexpr std::string_view id = "id";
    static constexpr std::string_view name = "name";
    static constexpr std::string_view group = "group";
    static constexpr std::string_view quality = "quality";
    static constexpr std::string_view skillIds = "skillIds";
    static constexpr std::string_view dec = "dec";
    static constexpr std::string_view speed = "speed";
    static constexpr std::string_view needSoul = "needSoul";
    static constexpr std::string_view level = "level";
};
