/*
 * Gives the destiny table's columns one spelling each, which DestinyVo uses to read its rows.
 */
#pragma once

/// Column names of the destiny table.
struct DestinyHeader {
    static constexpr std::string_view id = "id";
    static constexpr std::string_view type = "type";
    static constexpr std::string_view hero_id = "hero_id";
    static constexpr std::string_view num_type = "num_type";
    static constexpr std::string_view life = "life";
    static constexpr std::string_view attack = "attack";
    static constexpr std::string_view defence = "defence";
    // The capital belongs to the column's name, unlike in its neighbours.
    static constexpr std::string_view Intelligence = "Intelligence";
};
