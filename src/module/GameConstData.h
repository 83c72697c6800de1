#pragma once

/// Fixed numbers of hero calls, regeneration and battle.
struct GameConstData {
    static constexpr int maxCallHero = 5;
    /// In 元宝.
    static constexpr int lowHeroCallCost = 10, mediumHeroCallCost = 100, highHeroCallCost = 300;
    /// In seconds, as the two below.
    static constexpr int lowHeroCallCD = 600, mediumHeroCallCD = 86400, highHeroCallCD = 259200;
    static constexpr int energyCD = 1800, qiCD = 1800;
    /// The lord's level that opens a feature.
    static constexpr int rankFightLevel = 5, strategyLevel = 6, skillChipLevel = 7, prestigeShopLevel = 10,
                         gatesLevel = 11, bossLadderLevel = 16;
    static constexpr int trainItemid = 210004;
    static constexpr int maxRound = 10;
};
