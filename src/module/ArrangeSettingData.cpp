/*
 * Reads the deployment table in both directions: from a level to the number of heroes and the open
 * places, and from a number or a place back to a level. All lookups go through rowWith, which
 * takes the first exact match by ascending id; nothing is stored here.
 */
#include "module/ArrangeSettingData.h"

#include "util/ConfigData.h"
#include "util/Words.h"

namespace {

// The level given when no row matches; comparing a lord's level with it then fails for any level
// below 999.
constexpr int never = 999, places = 9;

/// The first row, ids ascending, whose column holds the number.
const TableRow* rowWith(std::string_view column, int number) {
    // An empty cell is no number.
    for (const TableRow* row : ConfigData::table(ConfigData::ARRANGE_SETTING).sorted())
        if (!row->text(column).empty() && row->number(column) == number) return row;
    // Each caller turns this into its own answer: 0, an empty list or never.
    return nullptr;
}

std::string placeColumn(int position) { return numbered("Pos", position); }

}  // namespace

const ArrangeSettingData& ArrangeSettingData::gi() {
    static const ArrangeSettingData data;
    return data;
}

int ArrangeSettingData::getMaxArrangeByLevel(int level) const {
    // Only an exact level matches; a level between two rows does not fall back to the lower one.
    const TableRow* row = rowWith("Level", level);
    return row ? row->number("Max") : 0;
}

std::vector<int> ArrangeSettingData::getArrangeSettingByLevel(int level) const {
    const TableRow* row = rowWith("Level", level);
    std::vector<int> open;
    // The test of row is part of the condition, so without a row the loop does not run and the
    // list stays empty.
    for (int position = 1; row && position <= places; position++)
        open.push_back(row->number(placeColumn(position)));
    return open;
}

int ArrangeSettingData::getLevelByMaxArrange(int count) const {
    // The count must stand in the table exactly. If several levels allow the same number, the row
    // with the lowest id decides.
    const TableRow* row = rowWith("Max", count);
    return row ? row->number("Level") : never;
}

int ArrangeSettingData::getLevelByPos(int position) const {
    // If place 4 holds 0, 0 and 1 in rows 1 to 3, the level of row 3 is returned. This is the
    // first level only as long as ids rise with levels.
    const TableRow* row = rowWith(placeColumn(position), 1);
    return row ? row->number("Level") : never;
}
