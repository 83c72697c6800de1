#include "module/UnionData.h"

#include "util/ConfigData.h"

namespace {

int officeValue(int office, std::string_view column) {
    for (const auto& [id, row] : ConfigData::table(ConfigData::OFFICIAL).getData())
        if (row.number("Level") == office) return row.number(column);
    return 0;
}

}  // namespace

UnionData& UnionData::gi() {
    static UnionData data;
    return data;
}

int UnionData::getEquipLv(int office) { return officeValue(office, "Equiplevel"); }

int UnionData::getSkillLv(int office) { return officeValue(office, "Skilllevel"); }
