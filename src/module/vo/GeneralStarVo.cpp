/*
 * Describes a general star by one main stat, picked by its type from a single table. The
 * constructor fills that stat from the configuration for a star that has no server data yet, and
 * apply replaces it and the others with the card's values. mainValue and mainValueName go through
 * the same table, so number and label fit together.
 */
#include "module/vo/GeneralStarVo.h"

#include "module/GeneralStarData.h"
#include "util/ConfigData.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

// The pointer to member lets one entry serve for reading and writing that stat in any star.
struct Stat {
    int GeneralStarVo::* field;
    std::string_view label;
};

/// What a star of each type raises; type 0 is worth its experience.
constexpr Stat stats[] = {{&GeneralStarVo::exp, "将星经验"},    {&GeneralStarVo::life, "血"},
                          {&GeneralStarVo::attack, "攻"},       {&GeneralStarVo::defence, "防"},
                          {&GeneralStarVo::intelligence, "智"}, {&GeneralStarVo::speed, "速"},
                          {&GeneralStarVo::hit, "命中"},        {&GeneralStarVo::block, "闪避"},
                          {&GeneralStarVo::critical, "暴击"},   {&GeneralStarVo::toughness, "韧性"},
                          {&GeneralStarVo::resistance, "抗性"}};

const Stat* statOf(int type) {
    // The type is the index, so the order of the entries must not change. With 11 entries, 0 to 10
    // are valid, and -1 or 11 gives null.
    return type >= 0 && type < static_cast<int>(std::size(stats)) ? &stats[type] : nullptr;
}

}  // namespace

GeneralStarVo::GeneralStarVo(int config, int card) {
    // Assigned in the body, for an initializer list cannot name members of the base.
    cid = config;
    id = card;
    const TableRow& row = ConfigData::table(ConfigData::STARBASE).row(config);
    name_ = row.text("Name");
    dec_ = ConfigData::message(row.text("Des"));
    quality = row.number("quality");
    maxLevel = row.number("MaxLevel");
    type = row.number("ProType");
    value = row.number("Value");
    // Needs the type read above: type 2 puts Property1 into attack, and an unknown type sets no
    // stat.
    if (const Stat* stat = statOf(type)) this->*stat->field = row.number("Property1");
    exp = GeneralStarData::getNeedExp(config, 1);
}

int GeneralStarVo::mainValue() const {
    const Stat* stat = statOf(type);
    return stat ? this->*stat->field : 0;
}

std::string GeneralStarVo::mainValueName() const {
    const Stat* stat = statOf(type);
    return stat ? Locales::Get(stat->label) : "";
}

std::string GeneralStarVo::getMc() const {
    return numbered("generalStar", type) + "_" + std::to_string(quality);
}

std::string GeneralStarVo::getIcon() const {
    // Type 3 of quality 4 gives generalStar/3_4.png.
    return "generalStar/" + std::to_string(type) + "_" + std::to_string(quality) + ".png";
}

void GeneralStarVo::apply(const protocol::CardData& card) {
    // Type and quality are not taken from the card, so the star must have been built with the
    // card's own configuration id.
    level = card.level;
    exp = card.sellprice;
    value = card.selfvalue;
    const protocol::StatData& now = card.curstat;
    life = now.life;
    attack = now.attack;
    defence = now.defence;
    intelligence = now.intelligence;
    speed = now.speed;
    hit = now.hit;
    // The server's names differ for three stats: parry is block, crit is critical and tenacity is
    // toughness.
    block = now.parry;
    critical = now.crit;
    toughness = now.tenacity;
    resistance = now.resistance;
}
