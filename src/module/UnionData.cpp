#include "module/UnionData.h"

#include "util/ConfigData.h"
#include "util/Locales.h"

namespace {

const TableRow& rowOf(int office) {
    static const TableRow none;
    for (const auto& [id, row] : ConfigData::table(ConfigData::OFFICIAL).getData())
        if (row.number("Level") == office) return row;
    return none;
}

}  // namespace

UnionData& UnionData::gi() {
    static UnionData data;
    return data;
}

int UnionData::getEquipLv(int office) { return rowOf(office).number("Equiplevel"); }

int UnionData::getSkillLv(int office) { return rowOf(office).number("Skilllevel"); }

std::string UnionData::getOfficial(int office) { return Locales::Get(rowOf(office).text("Name")); }

std::string UnionData::getMemberTitle(int post) {
    static constexpr std::string_view titles[] = {"成员", "普通成员", "副盟主", "盟主"};
    return Locales::Get(titles[post > 0 && post < 4 ? post : 0]);
}
