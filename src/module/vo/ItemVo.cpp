/*
 * Reads equipment, bag items, currencies, refining steps and drop groups from their tables. The
 * range of the cid decides which table and which column names an ItemVo uses, and later which
 * picture folder; apply then replaces the table stats with the card's. Refinement works on plain
 * numbers and fetches the cost of each step from the table through EquipRefinData.
 */
#include "module/vo/ItemVo.h"

#include "module/ItemData.h"
#include "module/header/ItemHeader.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

/// The one picture that all gift packs share.
bool looksLikeGiftPack(const ItemVo& item) {
    return item.type == ItemVo::GIFT_PACK || item.cid == DataUtil::BAO_XIANG_ID;
}

bool isItem(int cid) { return DataUtil::getType(cid) == DataUtil::ITEM; }

}  // namespace

ItemVo::ItemVo(int config, int card) {
    cid = config;
    id = card;
    const bool equip = DataUtil::getType(cid) == DataUtil::EQUIP;
    // An id that is neither equipment nor item leaves the defaults: no name, type 0, quality 0.
    // Negative ids pass and are looked up in the item table.
    if (!equip && !isItem(cid) && cid >= 0) return;

    const TableRow& row = ConfigData::table(equip ? ConfigData::EQUIP_TXT : ConfigData::ITEM_TXT).row(config);
    name_ = row.text(ItemHeader::name);
    dec_ = ConfigData::message(row.text(equip ? ItemHeader::dec : "dec_id"));
    type = row.number(ItemHeader::type);
    quality = row.number(ItemHeader::quality);
    value = row.number(equip ? "Value" : "value");
    attack = row.number("attack1");
    life = row.number("life1");
    defence = row.number("defence1");
    intelligence = row.number("Intelligence_id1");
}

std::string ItemVo::typeName() const {
    if (DataUtil::getType(cid) != DataUtil::EQUIP) return {};
    return Locales::Get(DataUtil::getTypeName(type));
}

std::string ItemVo::getIcon() const {
    // For negative ids the count takes part in choosing the icon, so count must be set before this
    // is called.
    if (cid < 0) return ItemData::getResIconByIdAndNum(cid, count);
    if (!isItem(cid)) return "equip/" + std::to_string(cid) + "_ico.jpg";
    return "items/" + std::to_string(looksLikeGiftPack(*this) ? DataUtil::BAO_XIANG_ID : cid) + "_ico.jpg";
}

std::string ItemVo::getImg() const {
    if (cid < 0) return ItemData::getResImg(cid);
    if (!isItem(cid)) return "equip/" + std::to_string(cid) + ".jpg";
    return looksLikeGiftPack(*this) ? "items/210006.jpg" : "items/" + std::to_string(cid) + ".jpg";
}

MainEffect ItemVo::getMainEffect() const {
    // The first stat that is not 0 wins, in this order: a card with defence 20 and life 300
    // reports defence.
    if (attack) return {"attack", attack};
    if (defence) return {"defence", defence};
    if (life) return {"life", life};
    if (intelligence) return {"intelligence", intelligence};
    return {};
}

void ItemVo::apply(const protocol::CardData& card) {
    level = card.level;
    needMoney = card.levelgold;
    value = card.selfvalue;
    sellPrice = card.sellprice;
    attack = card.curstat->attack;
    defence = card.curstat->defence;
    life = card.curstat->life;
    intelligence = card.curstat->intelligence;
    n_attack = card.upstat->attack;
    n_defence = card.upstat->defence;
    n_life = card.upstat->life;
    n_intelligence = card.upstat->intelligence;
    // Negative values from the server are stored as 0.
    strengthLevel = std::max<int>(card.strengthlevel, 0);
    strengthExp = std::max<int>(card.strengthexp, 0);
}

EquipRefinData::EquipRefinData(int id) : id(id) {
    const TableRow& row = ConfigData::table(ConfigData::EQUIPSTRENGTHLEVEL).row(id);
    quality = row.number("Quality");
    level = row.number("Level");
    exp = row.number("Exp");
}

int Refinement::needed() const {
    if (step >= top) return 0;
    constexpr int best = 730001, second = 730011;
    // Each quality has a run of consecutive rows, beginning at step 0. Quality 1 at step 3 reads
    // row 730004; any other quality at step 3 reads 730014.
    return EquipRefinData((quality == 1 ? best : second) + step).exp;
}

void Refinement::add(int amount) {
    exp += amount;
    // Surplus carries over: with steps that cost 100 and 200, adding 350 to an empty bar passes
    // both and leaves 50. At the top needed gives 0, which ends the loop and leaves the rest in
    // exp.
    for (int need = needed(); need > 0 && exp >= need; need = needed()) {
        exp -= need;
        step++;
    }
}

DropVo::DropVo(int id) {
    const TableRow& row = ConfigData::table(ConfigData::DROP_TXT).row(id);
    type = row.number(ItemHeader::type);
    // Item and worth are paired by column number, and a column with id 0 adds no entry, so itemArr
    // can be shorter than five.
    for (int n = 1; n <= 5; n++)
        if (const int item = row.number(numbered("id", n)))
            itemArr.push_back({DataUtil::getItemDataById(item), row.number(numbered("worth", n))});
}
