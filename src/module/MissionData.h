#pragma once

#include "module/UserData.h"
#include "module/vo/TaskVo.h"
#include "net/core.h"

/// The campaign: chapters, their tasks and how far the player is; and the drops that wait for the end of a
/// fight.
class MissionData : public rt::Dispatcher {
public:
    /// Counters, or the time until a sweep, have changed.
    static constexpr std::string_view TASKS_CHANGED = "tasksChanged";
    /// The three-star reward of a chapter has been taken.
    static constexpr std::string_view REWARD_TAKEN = "rewardTaken";

    using Tasks = std::vector<TaskPtr>;
    using Chapters = std::vector<TaskChainPtr>;
    using Records = std::vector<protocol::TaskData>;

    static MissionData& gi();

    /// Extra fights a day on every task.
    static inline int extraCount = 0;

    // ---- What the server says ----

    void setAllTaskData(const Records& tasks);
    /// The chapters whose reward is taken.
    void updateGroup(const std::vector<int>& chapters);
    /// A fight has won so many stars, 0 to 3.
    void updateTaskData(int taskId, int star);
    /// New counters; stars come with the fights.
    void update(const Records& tasks);
    void updateEat(int chapter);
    /// Seconds until a sweep is allowed, counted from now.
    void setCDTime(int seconds);
    int cdTime() const;

    // ---- Chapters and tasks ----

    /// By id.
    const Chapters& taskChainData() const { return chapters_; }
    /// Never none: asking for a task makes it known.
    TaskPtr getTaskById(int id);
    /// Best result on a task, 0 to 3.
    int starOf(int id) const;
    TaskChainPtr getTaskChainById(int id) const;
    TaskChainPtr getTaskChainByTaskId(int id) { return getTaskChainById(getTaskById(id)->parentID); }
    static std::vector<int> getSubTask(int chapter);

    /// Every task is won.
    bool checkOneTaskChainComplete(const TaskChainVo& chapter) const;
    /// Every task has its three stars.
    bool checkIsComplete(const TaskChainVo& chapter) const;

    // ---- Where the player is ----

    /// On the campaign screen; none before it was first shown.
    const TaskChainPtr& selectTaskChain() const { return selected_; }
    const Tasks& currentTaskData() const { return currentTasks_; }
    void setSelectedTaskChain(const TaskChainPtr& chapter);
    /// The last fight, as a place in the selected chapter.
    int doCurrentTaskIndex = 0;
    /// The task that the last win has opened, until the screen has shown it; 0 for none.
    int newUnlockId = 0;

    /// The first open chapter with something left to win, else the first one.
    int getCurrentChainIndex() const;
    int getSelectChainIndex() const;
    /// The task to fight next; none when everything within reach is won.
    TaskPtr getCurrentTask() const;
    /// The same within the selected chapter, as a place there; 0 for none.
    int getCurrentTaskIndex() const;
    int getTaskIndexById(int id) const;

    // ---- The end of a fight ----

    /// After any fight or draw: shows the drops, then lets the lord's values through.
    void showDropItem(const std::vector<int>& dropItem, const std::vector<int>& dropCount);

    /// The request has failed; a fight that is under way goes on holding them back.
    void fightFailed();
    void forgetUpdates();
    /// Applies the values now, or after the fight.
    void updateUser(const UserUpdate& values);

    // Not called by the game.
    /// All that is known of, in the order in which it came up.
    const Tasks& taskData() const { return tasks_; }
    /// The last one won before the first that is not.
    TaskPtr getLastCompleteTask() const;

private:
    MissionData() = default;
    TaskPtr held(int id) const;
    void unlockTask(const std::vector<int>& ids);
    void announceNext(const TaskVo& task);
    void openChapters();
    static void releaseUpdates();
    bool checkIsAllDo(const TaskChainVo& chapter) const;

    Chapters chapters_;
    Tasks tasks_, currentTasks_;
    TaskChainPtr selected_;
    double sweepAt_ = 0;
};
