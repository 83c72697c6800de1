#pragma once

#include "module/vo/ItemVo.h"
#include "module/vo/Unlockable.h"

/// One campaign task: what the tables say of it, and how far the player is with it.
struct TaskVo : Unlockable {
    explicit TaskVo(int id);

    int id;
    /// Its chapter.
    int parentID = 0;
    int difficulty = 0;
    /// The level it suggests.
    int requestLv = 0;
    int expReward = 0, moneyReward = 0;
    /// Fights a day, and how many of them are used.
    int battleCount = 0, counter = 0;
    /// Energy for each fight.
    int useTili = 1;
    std::vector<DropVo> dropArr;
    /// The tasks that a win opens.
    std::vector<int> unlock;
    /// The best result, 1 to 3; 0: never won.
    int star = 0;

    int fightsLeft() const { return std::max(0, battleCount - counter); }
    std::string name() const;
    /// Its story.
    std::string dec() const;
    /// The path of the enemy leader's picture.
    std::string taskIcon() const;

private:
    int heroID_ = 0;
    std::string name_, dec_;
};

using TaskPtr = std::shared_ptr<TaskVo>;

/// One chapter of the campaign.
struct TaskChainVo {
    explicit TaskChainVo(int id);

    int id;
    /// Its tasks, in order.
    std::vector<int> subTask;
    /// The item for its first clear.
    int firstReward = 0;
    bool isUnLock = false;
    /// The reward for three stars on every task has been taken.
    bool isEat = false;

    std::string name() const;
    std::string dec() const;

private:
    std::string name_, dec_;
};

using TaskChainPtr = std::shared_ptr<TaskChainVo>;
