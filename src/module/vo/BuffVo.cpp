/*
 * Tracks a strategy's level, experience and effect. setLevel finds threshold and effect in the
 * tables, feed calls it once for each level gained, and apply puts the server's values over both.
 */
#include "module/vo/BuffVo.h"

#include "util/ConfigData.h"
#include "util/Locales.h"
#include "util/Words.h"

BuffVo::BuffVo(int id) : id(id) {
    const TableRow& row = ConfigData::table(ConfigData::CHEAT).row(id);
    name_ = row.text("name");
    openlevel_ = row.number("openlevel");
}

void BuffVo::setLevel(int level) {
    level_ = level;
    if (level <= 0) return;
    const TableRow& row = ConfigData::table(ConfigData::CHEAT).row(id);
    const std::string column = numbered("level", level);
    const auto take = [&](int data, int& field) {
        // A row without such an id leaves the field as it was.
        if (data > 0) field = ConfigData::table(ConfigData::CHEAT_DATA).row(data).number(column);
    };
    take(row.number("expid"), maxBoldness);
    const int reached = effectValue;
    take(row.number("numid"), effectValue);
    // Beyond its last row the table has no effect: the last one stays.
    if (effectValue == 0) effectValue = reached;
}

void BuffVo::feed(int amount) {
    boldness += amount;
    // With 0 of 100 and a next threshold of 200, feeding 250 passes one level and leaves 150. A
    // threshold of 0 ends the loop.
    while (maxBoldness > 0 && boldness >= maxBoldness) {
        boldness -= maxBoldness;
        setLevel(level_ + 1);
    }
}

std::string BuffVo::name() const { return Locales::Get(name_); }

std::string BuffVo::getIcon() const { return "cheat/" + std::to_string(id) + "_ico.png"; }

void BuffVo::apply(const protocol::CheatsData& data) {
    // Must come first, for it writes the threshold and effect that the server's values then
    // replace.
    setLevel(data.level);
    boldness = data.exp;
    maxBoldness = data.maxexp;
    effectValue = data.numadd;
}
