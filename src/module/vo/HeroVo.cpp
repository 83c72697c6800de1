/*
 * Builds a hero from his row in the hero table and later lays the server's figures over it. The
 * constructor alone gives a hero that can be shown, with base stats and a skill without a card.
 * The three apply methods nest: applyWithSkill runs apply, which runs applyFight. Destiny texts
 * stay empty until initYuanfen is called.
 */
#include "module/vo/HeroVo.h"

#include "module/header/HeroHeader.h"
#include "runtime/Numbers.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"

HeroVo::HeroVo(int heroId) {
    id = cid = heroId;
    const TableRow& row = ConfigData::table(ConfigData::HERO_TXT).row(heroId);
    name_ = row.text(HeroHeader::name);
    dec_ = ConfigData::message(row.text(HeroHeader::dec));
    quality = row.number(HeroHeader::quality);
    group = row.number(HeroHeader::group);
    speed = row.real(HeroHeader::speed);
    needSoul_ = row.number(HeroHeader::needSoul);
    skillId = row.number(HeroHeader::skillIds);
    skill = std::make_shared<SkillVo>(0, skillId);
    value = row.number("Value");
    picture_ = row.number("display");
    attack = row.number("attack_id1");
    defence = row.number("defence_id1");
    life = row.number("life1");
    intelligence = row.number("Intelligence_id1");
    fateHero = row.number("MatchRole");
}

std::string HeroVo::groupName() const { return Locales::Get(DataUtil::getGroupName(group)); }

std::string HeroVo::getImg() const {
    // A display value of 0 or 1 names no picture of its own, so the hero's id is used instead.
    return "heros/" + std::to_string(picture_ > 1 ? picture_ : id) + ".jpg";
}

std::string HeroVo::getIcon() const {
    return "heros/" + std::to_string(picture_ > 1 ? picture_ : id) + "_ico.jpg";
}

void HeroVo::initYuanfen() {
    // Emptied first, because each call appends up to six bonds anew.
    destinyName.clear();
    destinyDec.clear();
    const TableRow& row = ConfigData::table(ConfigData::HERO_TXT).row(id);
    for (int n = 1; n <= 6; n++) {
        const int destiny = row.number(numbered("destiny_", n));
        if (destiny <= 0) continue;
        const DestinyVo bond(destiny);
        destinyName.push_back({bond.name(), bond.isOk});
        destinyDec += "<p>" + bond.getDec() + "</p>";
    }
}

void HeroVo::apply(const protocol::RoleData& role) {
    // A whole record that leaves them out means 0.
    totalExp = 0;
    value = cheatExp = 0;
    // Has to follow the zeros above, since it writes those three fields just when the record
    // carries them.
    applyFight(role);
    breakNum = role.breaklvl;
    breakNeedSoulNum = role.needsoul;
}

void HeroVo::applyFight(const protocol::RoleData& role) {
    level = role.level;
    exp = role.exp;
    maxExp = role.maxexp;
    attack = role.attack;
    defence = role.defence;
    life = role.life;
    intelligence = role.intelligence;
    // Also moves the former figure to oldQianli, so applying the same record twice makes both
    // equal.
    setQianli(role.qianli);
    if (role.totalexp.has()) totalExp = rt::leadingNumber<decltype(totalExp)>(role.totalexp);
    if (role.selfvalue.has()) value = role.selfvalue;
    if (role.cheatsexp.has()) cheatExp = role.cheatsexp;
}

void HeroVo::applyWithSkill(const protocol::RoleData& role) {
    apply(role);
    if (!role.mainskill.has()) return;
    const protocol::CardData& card = role.mainskill;
    // Overwrites the object in place rather than the pointer, so whoever shares this skill sees
    // the new one.
    if (skill->cid != card.cid) *skill = SkillVo(card.id, card.cid);
    // Needed even when the cid matches, as the constructor's skill has card id 0.
    skill->id = card.id;
    skill->isMainSkill = true;
    skill->apply(card);
}
