#pragma once

#include "net/tutorial.h"
#include "runtime/Dispatcher.h"

struct NewPlayerTaskReward {
    int id = 0, num = 0;
};

struct NewPlayerTaskGoal {
    /// The type whose target is a campaign task.
    static constexpr int taskType = 13;

    int type = 0;
    /// Its description, as a row of the message table.
    int dec = 0;
    int need = 0, finished = 0;
    bool met() const { return finished >= (type == taskType ? 1 : need); }
};

struct NewPlayerTaskDay {
    int id = 0;
    /// Its place in the plan, from 0.
    int day = 0;
    /// A `NewPlayerTaskData::State`.
    int state = 0;
    std::vector<NewPlayerTaskReward> reward;
    std::vector<NewPlayerTaskGoal> task;
    /// Either of them is enough to claim the day when it is over.
    int freevip = 0, freelevel = 0;
};

/// The goals of the first seven days: a plan of days, each with its goals and rewards.
class NewPlayerTaskData : public rt::Dispatcher {
public:
    /// Whether the whole plan is claimed has come in.
    static constexpr std::string_view ALLCOMPLETE = "newPlayerTaskComplete";
    /// A day has been chosen or claimed.
    static constexpr std::string_view CHANGEDAY = "changeDay";

    enum State { OPEN, DONE, CLAIMED };
    /// What it takes to claim a day late.
    struct Threshold {
        int freevip = 0, freelevel = 0;
    };
    using Days = std::vector<NewPlayerTaskDay>;
    using Callback = std::function<void(const Days&)>;

    static NewPlayerTaskData& gi();

    /// Today's place in the plan; beyond the last day once the week is over.
    int dayNum = 0;
    /// The next `getTaskStatus` asks the server.
    bool needUpdate = true;

    /// The plan, now or when it arrives: it is asked for anew after a login and on a new day.
    void getTaskList(Callback callback);
    /// The plan with its present states, now or when they arrive.
    void getTaskStatus(Callback callback);
    void setTaskList(std::vector<protocol::NewPlayerTask> records);
    void setTaskStatus(const protocol::NewTaskData& data);
    void setStateById(int id, int state);

    /// The day whose goals the screen shows; today, until another one is tapped.
    int getCurrentDay() const { return currentDay_; }
    void setCurrentDay(int day);

    /// Every day is claimed.
    bool checkAllComplete() const;
    /// From each login state.
    void setAllComplete(bool done);
    /// Forgets the plan before another account's login.
    void reset();

    const std::vector<NewPlayerTaskGoal>& getTasksByDay(int day) const { return getDay(day).task; }
    const std::vector<NewPlayerTaskReward>& getRewardByDay(int day) const { return getDay(day).reward; }
    int getIdByDay(int day) const { return getDay(day).id; }
    std::string getProgressStr(int day) const;
    /// None when a day that is over may still be claimed.
    std::optional<Threshold> checkCanReGet(int day) const;

private:
    NewPlayerTaskData() = default;
    const NewPlayerTaskDay& getDay(int day) const { return taskList_->at(static_cast<size_t>(day)); }

    std::optional<Days> taskList_;
    /// The start of the day on which the plan came; none after a login.
    std::optional<int> planDay_;
    int currentDay_ = 0;
    bool allComplete_ = false;
    Callback callBack_, updateCallback_;
};
