/*
 * Holds the strings that name the campaign task table's columns; BossVo reads the boss table with
 * some of them as well, so a changed string affects both.
 */
#pragma once

/// Column names of the campaign task table.
struct TaskHeader {
    static constexpr std::string_view id = "id";
    static constexpr std::string_view name = "name";
    // Not to be confused with x_id below, which is a column of its own.
    static constexpr std::string_view parentID = "x_name_id";
    static constexpr std::string_view difficulty = "difficulty";
    static constexpr std::string_view requestLv = "level";
    static constexpr std::string_view userExp = "exp";
    static constexpr std::string_view heroExp = "hero_exp";
    static constexpr std::string_view moneyReward = "gold";
    static constexpr std::string_view resId = "resId";
    static constexpr std::string_view x_id = "x_id";
    static constexpr std::string_view type = "type";
    // Two counts with unlike columns: dropNum reads num, count reads guanka_num.
    static constexpr std::string_view dropNum = "num";
    static constexpr std::string_view count = "guanka_num";
    static constexpr std::string_view dec = "dec_id";
    static constexpr std::string_view open_id = "open_id";
    static constexpr std::string_view NPC_id = "NPC_id";
    static constexpr std::string_view heroID = "heroID";
};
