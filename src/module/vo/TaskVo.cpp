/*
 * Loads campaign tasks and chapters from their tables. A task gathers data from three places: its
 * own row, the drop groups that row names, and a second row listing the tasks it opens. Progress
 * such as counter, star or subTask is not set here and starts at its default.
 */
#include "module/vo/TaskVo.h"

#include "module/HeroData.h"
#include "module/MissionData.h"
#include "module/header/TaskChainHeader.h"
#include "module/header/TaskHeader.h"
#include "module/vo/dropGroups.h"
#include "util/ConfigData.h"
#include "util/Locales.h"
#include "util/Words.h"

TaskVo::TaskVo(int id) : id(id) {
    const TableRow& row = ConfigData::table(ConfigData::LEVEL_TXT).row(id);
    name_ = row.text(TaskHeader::name);
    dec_ = ConfigData::message(row.text(TaskHeader::dec));
    parentID = row.number(TaskHeader::parentID);
    difficulty = row.number(TaskHeader::difficulty);
    requestLv = row.number(TaskHeader::requestLv);
    expReward = row.number(TaskHeader::heroExp);
    moneyReward = row.number(TaskHeader::moneyReward);
    // The extra fights are added once, at construction; a later change of extraCount does not
    // reach tasks that already exist.
    battleCount = row.number(TaskHeader::count) + MissionData::extraCount;
    heroID_ = row.number(TaskHeader::heroID);
    dropArr = dropGroups(row, "id");
    // The task's row holds the key of this row as text. Of its five columns, those with 0 or less
    // are left out of unlock.
    const TableRow& opens = ConfigData::table(ConfigData::OPEN_LV_TXT).row(row.text(TaskHeader::open_id));
    for (int n = 1; n <= 5; n++)
        if (const int task = opens.number(numbered("id", n)); task > 0) unlock.push_back(task);
}

std::string TaskVo::name() const { return Locales::Get(name_); }
std::string TaskVo::dec() const { return Locales::Get(dec_); }
std::string TaskVo::taskIcon() const { return HeroData::getIconUrlById(heroID_); }

TaskChainVo::TaskChainVo(int id) : id(id) {
    const TableRow& row = ConfigData::table(ConfigData::TASK_CHAIN_TXT).row(id);
    name_ = row.text(TaskChainHeader::name);
    dec_ = ConfigData::message(row.text(TaskChainHeader::dec));
    firstReward = row.number("FirstReward");
}

std::string TaskChainVo::name() const { return Locales::Get(name_); }
std::string TaskChainVo::dec() const { return Locales::Get(dec_); }
