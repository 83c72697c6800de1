#pragma once

/// How many heroes a lord may deploy, and where, by his level.
class ArrangeSettingData {
public:
    static const ArrangeSettingData& gi();

    /// 0 for a level that the table lacks.
    int getMaxArrangeByLevel(int level) const;
    /// Nine values, 1 for an open place; none for a level that the table lacks.
    std::vector<int> getArrangeSettingByLevel(int level) const;
    /// The level from which so many may be deployed; from which a place (1 to 9) is open. 999: never.
    int getLevelByMaxArrange(int count) const;
    int getLevelByPos(int position) const;
};
