#pragma once

#include <set>

#include "module/UserData.h"
#include "net/core.h"

/// Campaign progress, and the drops that wait for the end of a fight.
class MissionData {
public:
    static MissionData& gi();

    /// Extra fights a day on every task.
    static inline int extraCount = 0;

    void setAllTaskData(const std::vector<protocol::TaskData>& tasks);
    /// The chapters whose reward is taken.
    void updateGroup(const std::vector<int>& chapters);
    /// Best result on a task, 0 to 3.
    int starOf(int taskId) const;
    bool rewardTaken(int chapter) const { return taken_.contains(chapter); }

    /// Seconds until a sweep is allowed, counted from now.
    void setCDTime(int seconds);
    int cdTime() const;

    /// What the last fight dropped, side by side.
    std::vector<int> dropItem, dropCount;
    /// After any fight: shows the drops, then lets the lord's values through.
    void showDropItem();

    /// From the request for a campaign fight on, the lord's new values wait for its drops.
    bool doTask() const { return hold_ != Hold::none; }
    void holdUpdates() { hold_ = Hold::asked; }
    /// The fight is here, perhaps after the request had been given up.
    void fightArrived() { hold_ = Hold::fighting; }
    /// There will be no fight.
    void fightFailed();
    void releaseUpdates();
    void forgetUpdates();
    /// Applies the values now, or after the fight.
    void updateUser(const UserUpdate& values);

private:
    MissionData();

    std::map<int, protocol::TaskData> tasks_;
    std::set<int> taken_;
    double sweepAt_ = 0;
    enum class Hold { none, asked, fighting } hold_ = Hold::none;
    std::optional<UserUpdate> userData_;
};
