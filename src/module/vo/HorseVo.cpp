/*
 * Fills horses and horse fragments from a table id, and lets apply replace a horse's table values
 * with those of an owned card.
 */
#include "module/vo/HorseVo.h"

#include "util/ConfigData.h"

HorseVo::HorseVo(int config, int card) {
    cid = config;
    id = card;
    const TableRow& row = ConfigData::table(ConfigData::HORSEBASE).row(config);
    name_ = row.text("Name");
    dec_ = ConfigData::message(row.text("Des"));
    quality = row.number("quality");
    value = row.number("Value");
    life = row.number("life1");
    attack = row.number("attack1");
    defence = row.number("defence1");
    speed = row.number("Speed1");
}

std::string HorseVo::getIcon() const { return "horse/" + std::to_string(cid) + "_ico.jpg"; }

std::string HorseVo::getImg() const { return "horse/" + std::to_string(cid) + ".jpg"; }

void HorseVo::apply(const protocol::CardData& card) {
    needMoney = card.levelgold;
    value = card.selfvalue;
    level = card.level;
    sellPrice = card.sellprice;
    // Without current stats the card still updates level and prices, while the four stats keep
    // what they held before.
    if (!card.curstat.has()) return;
    life = card.curstat->life;
    attack = card.curstat->attack;
    defence = card.curstat->defence;
    speed = card.curstat->speed;
}

HorseFragVo::HorseFragVo(int config) {
    cid = config;
    // The last two digits are the piece's number, without a leading zero: an id ending in 07 gives
    // 7. getIcon uses the same rule.
    name_ = "坐骑残卷" + std::to_string(config % 100);
    dec_ = "通过游历可以获得更多残卷，集齐不同组合的残卷，可兑换不同品质的坐骑。";
}

std::string HorseFragVo::getIcon() const { return "horse/horse_frag_" + std::to_string(cid % 100) + ".jpg"; }
