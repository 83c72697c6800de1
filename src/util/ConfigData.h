#pragma once

#include "util/TXT.h"

/// The game's fixed numbers and names: 36 tables, each under its file name.
class ConfigData {
public:
    static constexpr std::string_view HERO_TXT = "RoleBase.txt";
    static constexpr std::string_view ARRANGE_SETTING = "Matrix.txt";
    static constexpr std::string_view SOUL_TXT = "Soul.txt";
    static constexpr std::string_view EQUIP_TXT = "EquipBase.txt";
    static constexpr std::string_view SKILL_TXT = "SkillBase.txt";
    static constexpr std::string_view ITEM_TXT = "ItemBase.txt";
    static constexpr std::string_view SKILL_EFFECT = "SkillEffect.txt";
    static constexpr std::string_view SKILL_CHIP = "SkillChip.txt";
    static constexpr std::string_view OPEN_LV_TXT = "TaskOpen.txt";
    static constexpr std::string_view TASK_CHAIN_TXT = "TaskChain.txt";
    static constexpr std::string_view LEVEL_TXT = "BattleTask.txt";
    static constexpr std::string_view DROP_TXT = "TaskDrop.txt";
    static constexpr std::string_view YUAN_FEN_TXT = "RoleRelation.txt";
    static constexpr std::string_view HORSEBASE = "HorseBase.txt";
    static constexpr std::string_view HORSECHIP = "HorseChip.txt";
    static constexpr std::string_view BOSS_BASE = "BossBase.txt";
    static constexpr std::string_view BOSS_CHAIN = "BossChain.txt";
    static constexpr std::string_view PACK_TABLE = "PackTbl.txt";
    static constexpr std::string_view CHEAT = "CheatsBase.txt";
    static constexpr std::string_view CHEAT_DATA = "CheatsData.txt";
    static constexpr std::string_view ActiveText = "ActiveText.txt";
    static constexpr std::string_view MSG_TXT = "Text.txt";
    static constexpr std::string_view PathID = "PathID.txt";
    static constexpr std::string_view FRAGMENT_COMPOSE = "FragmentCompose.txt";
    static constexpr std::string_view RANK_SCORE = "RankGift.txt";
    static constexpr std::string_view STARDATA = "StarData.txt";
    static constexpr std::string_view STARBASE = "StarBase.txt";
    static constexpr std::string_view STAROPEN = "StarOpen.txt";
    static constexpr std::string_view DUNGEONBASE = "DungeonBase.txt";
    static constexpr std::string_view DUNGEONCHAIN = "DungeonChain.txt";
    static constexpr std::string_view ROLETBL = "RoleTbl.txt";
    static constexpr std::string_view EQUIPSTRENGTHLEVEL = "EquipStrengthLevel.txt";
    static constexpr std::string_view ALLIANCE = "Alliance.txt";
    static constexpr std::string_view COUNTPRICE = "CountPrice.txt";
    static constexpr std::string_view OFFICIAL = "Office.txt";
    static constexpr std::string_view ALLIANCEWAR = "Alliancewar.txt";

    /// The file names in the order in which they are loaded.
    static constexpr std::array<std::string_view, 36> dataPath = {
        HERO_TXT,     ARRANGE_SETTING,    SOUL_TXT,    EQUIP_TXT,      SKILL_TXT,   ITEM_TXT,
        SKILL_EFFECT, SKILL_CHIP,         OPEN_LV_TXT, TASK_CHAIN_TXT, LEVEL_TXT,   DROP_TXT,
        YUAN_FEN_TXT, HORSEBASE,          HORSECHIP,   BOSS_BASE,      BOSS_CHAIN,  PACK_TABLE,
        CHEAT,        CHEAT_DATA,         ActiveText,  MSG_TXT,        PathID,      FRAGMENT_COMPOSE,
        RANK_SCORE,   STARDATA,           STARBASE,    STAROPEN,       DUNGEONBASE, DUNGEONCHAIN,
        ROLETBL,      EQUIPSTRENGTHLEVEL, ALLIANCE,    COUNTPRICE,     OFFICIAL,    ALLIANCEWAR};

    /// Empty until the login window has filled it.
    static std::map<std::string, TXT, std::less<>> dataConfig;

    /// The table of a file name; an empty one before it has been loaded.
    static const TXT& table(std::string_view file);
    /// Offers the copies of a file until one is taken; false when none was.
    using Source = bool (*)(std::string_view path, const std::function<bool(const std::string& bytes)>& take);
    static bool packaged(std::string_view path, const std::function<bool(const std::string& bytes)>& take);
    /// Reads all tables. Returns the name of one that has no sound copy; empty when all are there.
    [[nodiscard]] static std::string_view load(const std::string& folder, Source source = packaged);
    /// Parses a table file into the store; false, and no change, when it is damaged.
    static bool store(std::string_view file, std::string_view bytes);
    /// The text that another table names by its id, as written; empty without such a row.
    static std::string_view message(const RowId& id) { return table(MSG_TXT).row(id).text("txt"); }
};
