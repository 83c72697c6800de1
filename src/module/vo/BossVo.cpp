/*
 * Builds bosses and their chains from the configuration tables. Names are kept as keys and
 * translated at each call, and the boss's pictures come from the hero he is modelled on. Stars,
 * fights left and a chain's list of bosses are not in these rows and start out empty.
 */
#include "module/vo/BossVo.h"

#include "module/header/TaskHeader.h"
#include "module/vo/HeroVo.h"
#include "module/vo/dropGroups.h"
#include "util/ConfigData.h"
#include "util/Locales.h"

BossVo::BossVo(int id) : id(id) {
    const TableRow& row = ConfigData::table(ConfigData::BOSS_BASE).row(id);
    name_ = row.text(TaskHeader::name);
    unlockId = row.number(TaskHeader::open_id);
    difficulty = row.number(TaskHeader::difficulty);
    moneyReward = row.number(TaskHeader::moneyReward);
    heroID_ = row.number(TaskHeader::heroID);
    dropArr = dropGroups(row, "id");
}

std::string BossVo::name() const { return Locales::Get(name_); }
// A short-lived HeroVo is built only to ask for the path.
std::string BossVo::picture() const { return HeroVo(heroID_).getImg(); }
std::string BossVo::icon() const { return HeroVo(heroID_).getIcon(); }

BossChainVo::BossChainVo(int id) : id(id) {
    const TableRow& row = ConfigData::table(ConfigData::BOSS_CHAIN).row(id);
    name_ = row.text("name");
    playerLevel = row.number("playerlevel");
}

std::string BossChainVo::name() const { return Locales::Get(name_); }
