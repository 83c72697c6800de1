#pragma once

#include "module/vo/ItemVo.h"
#include "util/TXT.h"
#include "util/Words.h"

/// The drop groups that a fight's row names in its ten columns `prefix`1, `prefix`2 …
inline std::vector<DropVo> dropGroups(const TableRow& row, std::string_view prefix) {
    std::vector<DropVo> groups;
    for (int n = 1; n <= 10; n++)
        if (const int group = row.number(numbered(prefix, n)); group > 0) groups.emplace_back(group);
    return groups;
}
