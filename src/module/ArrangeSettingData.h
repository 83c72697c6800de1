#pragma once

/// How many heroes a lord may deploy, and where, by his level.
class ArrangeSettingData {
public:
    /// 0 for a level that the table lacks.
    static int getMaxArrangeByLevel(int level);
    /// Nine values, 1 for an open place; none for a level that the table lacks.
    static std::vector<int> getArrangeSettingByLevel(int level);
    /// The level from which so many may be deployed; from which a place (1 to 9) is open. 999: never.
    static int getLevelByMaxArrange(int count);
    static int getLevelByPos(int position);
};
