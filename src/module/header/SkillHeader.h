/*
 * Holds the strings that name the columns of the skill tables. A member is what code refers to and
 * its string is what the table is asked for, so renaming a member is harmless to the data, while
 * changing a string is not.
 */
#pragma once

/// Column names of the skill tables.
struct SkillHeader {
    static constexpr std::string_view id = "id";
    static constexpr std::string_view name = "name";
    static constexpr std::string_view resId = "resId";
    static constexpr std::string_view level = "level";
    static constexpr std::string_view quality = "quality";
    static constexpr std::string_view dec = "dec";
    static constexpr std::string_view gold = "gold";
    static constexpr std::string_view type = "type";
    static constexpr std::string_view attackRange = "attackRange";
    static constexpr std::string_view strength_type = "strength_type";
    static constexpr std::string_view strength_id = "strength_id";
    static constexpr std::string_view skill_worth = "skill_worth";
    static constexpr std::string_view upgrade_worth = "upgrade_worth";
    static constexpr std::string_view max_id = "max_id";
    static constexpr std::string_view ratio_id = "ratio_id";
    // From here on the members differ from their columns: castClass stands for CastGfxID, and even
    // hurtDelay has another case than HurtDelay.
    static constexpr std::string_view castClass = "CastGfxID";
    static constexpr std::string_view bulletClass = "BltGfxID";
    static constexpr std::string_view effectClass = "AtkGfxID";
    static constexpr std::string_view hurtClass = "HurtGfxID";
    static constexpr std::string_view hurtDelay = "HurtDelay";
};
