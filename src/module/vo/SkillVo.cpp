/*
 * Describes a skill, or the chip of one, from the tables, and takes an owned card's level,
 * strength and upgrade figures from the server. A chip is resolved to its skill in the
 * constructor, so the other methods treat both alike.
 */
#include "module/vo/SkillVo.h"

#include "module/SkillData.h"
#include "module/header/SkillHeader.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"

SkillVo::SkillVo(int card, int config) {
    id = card;
    cid = config;
    if (DataUtil::getType(config) == DataUtil::FRAG) {
        const TableRow& chip = ConfigData::table(ConfigData::SKILL_CHIP).row(config);
        isPatch = true;
        patch_id = config;
        // From here on cid names the skill, so the row below supplies quality, range and strength;
        // patch_id keeps the chip's own id.
        cid = chip.number("skill_id");
        name_ = chip.text(SkillHeader::name);
    }
    const TableRow& row = ConfigData::table(ConfigData::SKILL_TXT).row(cid);
    // A chip keeps the name from its own row.
    if (!isPatch) name_ = row.text(SkillHeader::name);
    quality = row.number(SkillHeader::quality);
    type = row.number(SkillHeader::type);
    attackRange = row.number(SkillHeader::attackRange);
    value = row.number("Value");
    attack = row.number("strength_type1");
    dec_ = ConfigData::message(row.text(SkillHeader::dec));
}

std::string SkillVo::typeName() const {
    static constexpr std::string_view names[] = {"", "单体攻击", "群体攻击", "线性攻击", "随机攻击"};
    // A range outside 1 to 4 uses entry 0, which keeps the index inside the array.
    const bool known = attackRange > 0 && attackRange < static_cast<int>(std::size(names));
    return Locales::Get(names[known ? attackRange : 0]);
}

std::string SkillVo::getOwner() const { return Locales::Get(ObjectVo::getOwner()); }

std::string SkillVo::getIcon() const { return SkillData::getIconUrlById(cid); }

void SkillVo::apply(const protocol::CardData& card) {
    level = card.level;
    needMoney = card.levelgold;
    value = card.selfvalue;
    attack = card.skillstrenth;
    addweight = card.addweight;
    upweight = card.upweight;
    skillweight = card.skillweight;
    maxrate = card.maxrate;
}
