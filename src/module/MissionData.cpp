/*
 * Tracks the campaign: which tasks and chapters are open, how many stars each task has, and which
 * one comes next. The server's records fill tasks_, the config tables give the chapters, and the
 * stars decide how far the chapters open. Chapters refer to their tasks by id, and a task is
 * created when it is first asked for. The second concern is the player's values: while
 * DataUtil::doTask is set they are gathered in DataUtil::userData, and the end of a fight applies
 * them in one go.
 */
#include "module/MissionData.h"

#include "module/BattleData.h"
#include "module/Face.h"
#include "module/header/TaskChainHeader.h"
#include "module/header/TaskHeader.h"
#include "runtime/Clock.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/Lists.h"

MissionData& MissionData::gi() {
    static MissionData data;
    return data;
}

// ---- What the server says ----

void MissionData::setAllTaskData(const Records& records) {
    tasks_.clear();
    for (const protocol::TaskData& record : records) {
        if (!record.tid) continue;
        const TaskPtr task = getTaskById(static_cast<int>(record.tid));
        task->star = static_cast<int>(record.star);
        task->counter = static_cast<int>(record.counter);
        task->open();
        if (task->star == 0) announceNext(*task);
    }

    // The chapters are built after the tasks, because openChapters judges them by the stars just
    // stored. They are new objects without reward marks, so updateGroup has to be called after
    // this, not before.
    chapters_.clear();
    for (const TableRow* row : ConfigData::table(ConfigData::TASK_CHAIN_TXT).sorted()) {
        const int id = row->number(TaskChainHeader::id);
        chapters_.push_back(std::make_shared<TaskChainVo>(id));
        chapters_.back()->subTask = getSubTask(id);
    }
    openChapters();
}

void MissionData::updateGroup(const std::vector<int>& ids) {
    for (const int id : ids)
        if (const TaskChainPtr chapter = getTaskChainById(id)) chapter->isEat = true;
}

void MissionData::updateTaskData(int taskId, int star) {
    DataUtil::isFirst = false;
    const TaskPtr task = getTaskById(taskId);
    doCurrentTaskIndex = getTaskIndexById(taskId);
    // Only a better result counts: two stars after three change nothing. Going from one star to
    // three unlocks the same tasks again, which leaves newUnlockId alone as they are open already.
    if (star > task->star) {
        task->star = star;
        unlockTask(task->unlock);
    }
    openChapters();
}

void MissionData::update(const Records& records) {
    for (const protocol::TaskData& record : records)
        if (record.tid) getTaskById(static_cast<int>(record.tid))->counter = static_cast<int>(record.counter);
    tell(TASKS_CHANGED);
}

void MissionData::updateEat(int chapter) {
    updateGroup({chapter});
    tell(REWARD_TAKEN);
}

void MissionData::setCDTime(int seconds) {
    // Stores the moment at which the wait ends, so cdTime can work out the rest whenever it is
    // asked and nothing has to count down.
    sweepAt_ = rt::Clock::gi().runTime() + seconds;
    tell(TASKS_CHANGED);
}

int MissionData::cdTime() const {
    // Rounded up, so that 0.2 seconds left still reads as 1 and 0 means the wait is over.
    return static_cast<int>(std::ceil(std::max(sweepAt_ - rt::Clock::gi().runTime(), 0.0)));
}

// ---- Chapters and tasks ----

TaskPtr MissionData::held(int id) const { return find(tasks_, &TaskVo::id, id); }

// May add to tasks_, so it must not be called while looping over that list. Code that just wants
// to look uses held or starOf, which add nothing.
TaskPtr MissionData::getTaskById(int id) {
    if (const TaskPtr task = held(id)) return task;
    return tasks_.emplace_back(std::make_shared<TaskVo>(id));
}

int MissionData::starOf(int id) const {
    const TaskPtr task = held(id);
    return task ? task->star : 0;
}

TaskChainPtr MissionData::getTaskChainById(int id) const { return find(chapters_, &TaskChainVo::id, id); }

std::vector<int> MissionData::getSubTask(int chapter) {
    std::vector<int> ids;
    for (const TableRow* row : ConfigData::table(ConfigData::LEVEL_TXT).sorted())
        if (row->number(TaskHeader::parentID) == chapter) ids.push_back(row->number(TaskHeader::id));
    return ids;
}

void MissionData::unlockTask(const std::vector<int>& ids) {
    for (const int id : ids) {
        const TaskPtr task = getTaskById(id);
        // Has to be asked before the task is opened. If several tasks open at once, the last one
        // that was locked is remembered.
        if (!task->isUnLock()) newUnlockId = id;
        task->open();
        announceNext(*task);
    }
}

void MissionData::announceNext(const TaskVo& task) {
    for (const int next : task.unlock) getTaskById(next)->announce();
}

/// Each chapter opens once all before it are won.
void MissionData::openChapters() {
    // With the first two chapters won and the third not, this opens three and stops. It never
    // closes a chapter, and one without tasks counts as won.
    for (const TaskChainPtr& chapter : chapters_) {
        chapter->isUnLock = true;
        if (!checkOneTaskChainComplete(*chapter)) return;
    }
}

bool MissionData::checkOneTaskChainComplete(const TaskChainVo& chapter) const {
    return std::ranges::all_of(chapter.subTask, [this](int id) { return starOf(id) > 0; });
}

bool MissionData::checkIsComplete(const TaskChainVo& chapter) const {
    return std::ranges::all_of(chapter.subTask, [this](int id) { return starOf(id) == 3; });
}

/// Tasks that nobody has heard of yet do not count.
bool MissionData::checkIsAllDo(const TaskChainVo& chapter) const {
    // Differs from checkOneTaskChainComplete, where an unknown task has 0 stars and keeps the next
    // chapter shut. Here it is merely nothing that could be fought now.
    return std::ranges::all_of(chapter.subTask, [this](int id) {
        const TaskPtr task = held(id);
        return !task || task->star > 0;
    });
}

// ---- Where the player is ----

namespace {

bool toFight(const TaskPtr& task) { return task->isUnLock() && task->star == 0; }

}  // namespace

void MissionData::setSelectedTaskChain(const TaskChainPtr& chapter) {
    selected_ = chapter;
    currentTasks_.clear();
    // Keeps the order of subTask, so a place in currentTasks_ is also the place in the chapter.
    // The chapter must not be null.
    for (const int id : chapter->subTask) currentTasks_.push_back(getTaskById(id));
}

int MissionData::getCurrentChainIndex() const {
    return placeOrFirst(chapters_,
                        [this](auto& chapter) { return chapter->isUnLock && !checkIsAllDo(*chapter); });
}

int MissionData::getSelectChainIndex() const {
    // Compared by id, since setAllTaskData builds new chapter objects while selected_ may still
    // hold an earlier one.
    return placeOrFirst(chapters_,
                        [this](auto& chapter) { return selected_ && chapter->id == selected_->id; });
}

TaskPtr MissionData::getCurrentTask() const {
    // Needed because the index is 0 even when there are no chapters, and the access below would
    // then be out of range.
    if (chapters_.empty()) return nullptr;
    for (const int id : chapters_[size_t(getCurrentChainIndex())]->subTask)
        if (const TaskPtr task = held(id); task && toFight(task)) return task;
    return nullptr;
}

int MissionData::getCurrentTaskIndex() const { return placeOrFirst(currentTasks_, toFight); }

// A task outside the selected chapter gives 0, the same answer as the first place.
int MissionData::getTaskIndexById(int id) const {
    return placeOrFirst(currentTasks_, [id](auto& task) { return task->id == id; });
}

TaskPtr MissionData::getLastCompleteTask() const {
    for (size_t i = 1; i < tasks_.size(); i++)
        if (tasks_[i]->star == 0) return tasks_[i - 1];
    return nullptr;
}

// ---- The end of a fight ----

void MissionData::showDropItem(const std::vector<int>& dropItem, const std::vector<int>& dropCount) {
    // Two or more drops are shown together, a single one as a reward, with a count of 1 if none
    // was sent. A single horse is not shown from here, but the held values are released all the
    // same.
    const auto isHorse = [](int id) { return DataUtil::getType(id) == DataUtil::HORSE; };
    if (dropItem.size() > 1)
        Face::gi().drops(dropItem, dropCount);
    else if (!dropItem.empty() && !isHorse(dropItem.front()))
        Face::gi().reward(dropItem.front(), dropCount.empty() ? 1 : dropCount.front(), "");
    releaseUpdates();
}

void MissionData::fightFailed() {
    if (!BattleData::gi().underWay()) releaseUpdates();
}

void MissionData::releaseUpdates() {
    // The flag is cleared and the store emptied before the values are applied, so they go out once
    // and an update arriving meanwhile is not held back.
    DataUtil::doTask = false;
    if (const std::optional<UserUpdate> waiting = std::exchange(DataUtil::userData, {}))
        UserData::gi().batchData(*waiting);
}

// Throws the held values away, where releaseUpdates would apply them.
void MissionData::forgetUpdates() {
    DataUtil::doTask = false;
    DataUtil::userData.reset();
}

void MissionData::updateUser(const UserUpdate& values) {
    if (!DataUtil::doTask) return UserData::gi().batchData(values);
    if (!DataUtil::userData) DataUtil::userData.emplace();
    DataUtil::userData->merge(values);
}
