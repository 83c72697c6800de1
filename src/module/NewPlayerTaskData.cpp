/*
 * Holds the beginners' plan, a list of days with goals and rewards, and the progress made on it. A
 * screen asks with a callback; the answer comes from memory or, after a request to the server,
 * through setTaskList and setTaskStatus, which call it back. The list has to arrive before the
 * status, which is ignored without it. dayNum is today's place in the plan, while currentDay_ is
 * the day selected.
 */
#include "module/NewPlayerTaskData.h"

#include "manager/WebManager.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "util/Locales.h"

using namespace protocol;

namespace {

constexpr int lastDay = 6;

// The server's lists run in parallel but may differ in length; a missing entry reads as 0.
template <class T>
int at(const std::vector<T>& list, size_t index) {
    return index < list.size() ? int(list[index]) : 0;
}

NewPlayerTaskDay dayOf(const NewPlayerTask& record, int place) {
    NewPlayerTaskDay day{.id = record.id,
                         .day = place,
                         .reward = {},
                         .task = {},
                         .freevip = record.freevip,
                         .freelevel = record.freelevel};
    // Empty slots are skipped by their index, so each item keeps its own count.
    for (size_t i = 0; i < record.itemid.size(); i++)
        if (record.itemid[i] != 0) day.reward.push_back({record.itemid[i], at(record.itemcount, i)});
    // The place in the list is the type of the goal: 0, 5, 0, 2 gives type 1 with a need of 5 and
    // type 3 with a need of 2.
    for (size_t type = 0; type < record.task.size(); type++)
        if (record.task[type] != 0)
            day.task.push_back({.type = int(type), .dec = at(record.dec, type), .need = record.task[type]});
    return day;
}

}  // namespace

NewPlayerTaskData& NewPlayerTaskData::gi() {
    static NewPlayerTaskData data;
    return data;
}

void NewPlayerTaskData::getTaskList(Callback callback) {
    // A plan is reused just on the day it was fetched. Otherwise the callback waits for
    // setTaskList, and a second request before the answer replaces it.
    if (taskList_ && planDay_ == TimerData::gi().todayStart()) return callback(*taskList_);
    callBack_ = std::move(callback);
    WebManager::gi().newPlayerTaskList();
}

void NewPlayerTaskData::getTaskStatus(Callback callback) {
    updateCallback_ = std::move(callback);
    // Clears the flag while asking, so later calls answer from memory until needUpdate is set
    // again.
    if (std::exchange(needUpdate, false)) return WebManager::gi().getNewPlayerTaskStatus();
    if (taskList_) updateCallback_(*taskList_);
}

void NewPlayerTaskData::setTaskList(std::vector<NewPlayerTask> records) {
    std::ranges::stable_sort(records, {}, [](const NewPlayerTask& record) { return int(record.regday); });
    // Starts a fresh plan, so states and progress set earlier are gone until the next status.
    taskList_.emplace();
    for (const NewPlayerTask& record : records) taskList_->push_back(dayOf(record, int(taskList_->size())));
    planDay_ = TimerData::gi().todayStart();
    // The inner max keeps the upper bound from being -1 for an empty plan, which clamp does not
    // allow. With seven days, a dayNum of 9 selects place 6.
    currentDay_ = std::clamp(dayNum, 0, std::max(0, int(taskList_->size()) - 1));
    if (callBack_) callBack_(*taskList_);
}

void NewPlayerTaskData::setTaskStatus(const NewTaskData& data) {
    if (!taskList_) return;
    // States go first: a finished day fills in its goals, and the counts sent for today then have
    // the last word.
    for (const NewTaskState& state : data.state) setStateById(state.id, state.state);

    const auto today = static_cast<size_t>(std::clamp(dayNum, 0, lastDay));
    if (today < taskList_->size()) {
        for (const NewTask& progress : data.task) {
            auto& goals = (*taskList_)[today].task;
            const auto goal = std::ranges::find(goals, int(progress.id), &NewPlayerTaskGoal::type);
            if (goal == goals.end()) continue;
            // For taskType the result is a flag, 1 on an exact match. Other goals are capped: a
            // count of 8 for a need of 5 is kept as 5.
            goal->finished = goal->type == NewPlayerTaskGoal::taskType
                                 ? progress.count == goal->need
                                 : std::min(goal->need, int(progress.count));
        }
    }
    if (updateCallback_) updateCallback_(*taskList_);
}

void NewPlayerTaskData::setStateById(int id, int state) {
    if (!taskList_) return;
    const auto day = std::ranges::find(*taskList_, id, &NewPlayerTaskDay::id);
    if (day == taskList_->end()) return;
    day->state = state;
    // The server counts for today only; a day that is done has met all its goals.
    if (state != DONE) return;
    for (NewPlayerTaskGoal& goal : day->task)
        goal.finished = goal.type == NewPlayerTaskGoal::taskType ? 1 : goal.need;
}

void NewPlayerTaskData::setCurrentDay(int day) {
    currentDay_ = day;
    tell(CHANGEDAY);
}

bool NewPlayerTaskData::checkAllComplete() const {
    if (allComplete_) return true;
    // A plan that has not arrived is not complete.
    return taskList_ &&
           std::ranges::all_of(*taskList_, [](const NewPlayerTaskDay& day) { return day.state == CLAIMED; });
}

void NewPlayerTaskData::setAllComplete(bool done) {
    allComplete_ = done;
    // Makes the next getTaskList ask the server again, although the list itself is kept.
    planDay_.reset();
    tell(ALLCOMPLETE);
}

void NewPlayerTaskData::reset() {
    taskList_.reset();
    // With the callbacks gone, an answer that arrives late calls nobody.
    callBack_ = updateCallback_ = {};
    currentDay_ = dayNum = 0;
    needUpdate = true;
}

std::string NewPlayerTaskData::getProgressStr(int day) const {
    const NewPlayerTaskDay& entry = getDay(day);
    if (entry.state == CLAIMED) return {};
    // A past day expires just while it is still open; a finished but unclaimed one goes on showing
    // its count, such as 3/3.
    if (entry.state == OPEN && day < dayNum) return Locales::Get("已过期");
    const auto met = std::ranges::count_if(entry.task, &NewPlayerTaskGoal::met);
    return Locales::Get("newplayerTaskProgress",
                        {{"v1", std::to_string(met) + "/" + std::to_string(entry.task.size())}});
}

std::optional<NewPlayerTaskData::Threshold> NewPlayerTaskData::checkCanReGet(int day) const {
    const NewPlayerTaskDay& entry = getDay(day);
    const UserData& user = UserData::gi();
    // Reaching either value is enough. With 3 and 20 required, VIP 1 at level 25 gets no
    // threshold, while VIP 1 at level 10 gets both numbers back.
    if (entry.freevip <= user.vip || entry.freelevel <= user.level) return {};
    return Threshold{entry.freevip, entry.freelevel};
}
