#pragma once

#include "module/vo/ItemVo.h"
#include "module/vo/Unlockable.h"

/// One boss of the ladder.
struct BossVo : Unlockable {
    explicit BossVo(int id);

    int id;
    /// The boss that the first win here opens, 0 for none.
    int unlockId = 0;
    int difficulty = 0;
    /// Silver for a win.
    int moneyReward = 0;
    std::vector<DropVo> dropArr;
    /// The best result, 1 to 3; 0: never beaten.
    int star = 0;
    /// Fights left.
    int counter = 0;

    /// Beaten bosses can be fought all at once.
    bool canSweep() const { return star > 0 && counter > 0; }

    std::string name() const;
    /// The path of its portrait.
    std::string picture() const;
    std::string icon() const;
    /// Of a slot: the harder he is, the better its quality.
    int borderFrame() const { return std::clamp(5 - difficulty, 2, 5); }

private:
    int heroID_ = 0;
    std::string name_;
};

using BossPtr = std::shared_ptr<BossVo>;

/// Bosses that stand one behind the other.
struct BossChainVo {
    explicit BossChainVo(int id);

    int id;
    /// What the lord needs for its fights.
    int playerLevel = 0;
    bool isUnLock = false;
    /// By id.
    std::vector<int> subBoss;

    std::string name() const;

private:
    std::string name_;
};

using BossChainPtr = std::shared_ptr<BossChainVo>;
