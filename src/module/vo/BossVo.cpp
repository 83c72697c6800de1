#include "module/vo/BossVo.h"

#include "module/header/TaskHeader.h"
#include "module/vo/HeroVo.h"
#include "util/ConfigData.h"
#include "util/Locales.h"
#include "util/Words.h"

BossVo::BossVo(int id) : id(id) {
    const TableRow& row = ConfigData::table(ConfigData::BOSS_BASE).row(id);
    name_ = row.text(TaskHeader::name);
    unlockId = row.number(TaskHeader::open_id);
    difficulty = row.number(TaskHeader::difficulty);
    moneyReward = row.number(TaskHeader::moneyReward);
    heroID_ = row.number(TaskHeader::heroID);
    for (int n = 1; n <= 10; n++)
        if (const int drop = row.number(numbered("id", n)); drop > 0) dropArr.emplace_back(drop);
}

std::string BossVo::name() const { return Locales::Get(name_); }
std::string BossVo::picture() const { return HeroVo(heroID_).getImg(); }

BossChainVo::BossChainVo(int id) : id(id) {
    const TableRow& row = ConfigData::table(ConfigData::BOSS_CHAIN).row(id);
    name_ = row.text("name");
    playerLevel = row.number("playerlevel");
    for (const TableRow* boss : ConfigData::table(ConfigData::BOSS_BASE).sorted())
        if (boss->number(TaskHeader::parentID) == id) subBoss.push_back(boss->number(TaskHeader::id));
}

std::string BossChainVo::name() const { return Locales::Get(name_); }
