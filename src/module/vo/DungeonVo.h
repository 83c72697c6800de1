#pragma once

#include "module/vo/ItemVo.h"

/// One activity dungeon.
struct DungeonVo {
    explicit DungeonVo(int id);

    int id;
    /// Its chain.
    int parentID = 0;
    int difficulty = 0;
    /// Energy for each fight.
    int need = 0;
    std::vector<DropVo> dropArr;
    int star = 0;
    /// Fights left today.
    int counter = 0;

    std::string name() const;
    std::string dec() const;
    /// The path of its boss's picture.
    std::string bossIcon() const;

private:
    int heroID_ = 0;
    std::string name_, dec_;
};

using DungeonPtr = std::shared_ptr<DungeonVo>;

/// Dungeons that open and close together, for lords of some levels.
struct DungeonChainVo {
    explicit DungeonChainVo(int id);

    int id;
    int minLevel = 0, maxLevel = 0;
    /// Smaller ones stand first.
    int priority = 0;
    /// Seconds from now; 0: it has opened, it has closed.
    int openLeft = 0, closeLeft = 0;
    /// By id.
    std::vector<DungeonPtr> subBoss;
    /// Its place among the chains.
    int index = 0;
    /// It can be looked at before it opens.
    static constexpr bool isUnLock = true;

    bool isOpen() const { return openLeft == 0 && closeLeft > 0; }
    std::string name() const;
    std::string dec() const;

private:
    std::string name_, dec_;
};

using DungeonChainPtr = std::shared_ptr<DungeonChainVo>;
