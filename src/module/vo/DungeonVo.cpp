/*
 * Builds activity dungeons and their chains from the configuration tables. Names and descriptions
 * stay untranslated in the objects until they are asked for. What changes during play, such as
 * fights left or the time until a chain opens, is not read here and starts at 0.
 */
#include "module/vo/DungeonVo.h"

#include "module/HeroData.h"
#include "module/vo/dropGroups.h"
#include "util/ConfigData.h"
#include "util/Locales.h"
#include "util/activeText.h"

DungeonVo::DungeonVo(int id) : id(id) {
    const TableRow& row = ConfigData::table(ConfigData::DUNGEONBASE).row(id);
    name_ = row.text("name");
    // activeText is applied once, at loading; its result is what dec() looks up later.
    dec_ = activeText(row.text("des"));
    parentID = row.number("Chainid");
    difficulty = row.number("difficulty");
    need = row.number("Spend");
    heroID_ = row.number("heroID");
    dropArr = dropGroups(row, "dropid");
}

std::string DungeonVo::name() const { return Locales::Get(name_); }
std::string DungeonVo::dec() const { return Locales::Get(dec_); }
std::string DungeonVo::bossIcon() const { return HeroData::getIconUrlById(heroID_); }

DungeonChainVo::DungeonChainVo(int id) : id(id) {
    const TableRow& row = ConfigData::table(ConfigData::DUNGEONCHAIN).row(id);
    name_ = row.text("name");
    dec_ = activeText(row.text("dec_id"));
    minLevel = row.number("level1");
    maxLevel = row.number("level2");
    // The column is called show, but it holds the order among the chains.
    priority = row.number("show");
}

std::string DungeonChainVo::name() const { return Locales::Get(name_); }
std::string DungeonChainVo::dec() const { return Locales::Get(dec_); }
