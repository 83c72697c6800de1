#include "module/MissionData.h"

#include "manager/FunctionLaunchManager.h"
#include "module/BattleData.h"
#include "module/Face.h"
#include "runtime/Clock.h"
#include "util/DataUtil.h"

MissionData& MissionData::gi() {
    static MissionData data;
    return data;
}

MissionData::MissionData() {
    BattleData& battle = BattleData::gi();
    battle.on(BattleData::BATTLEEND, battle, [this] { showDropItem(); });
}

void MissionData::setAllTaskData(const std::vector<protocol::TaskData>& tasks) {
    tasks_.clear();
    for (const protocol::TaskData& task : tasks)
        if (task.tid) tasks_[static_cast<int>(task.tid)] = task;
}

void MissionData::updateGroup(const std::vector<int>& chapters) {
    taken_ = {chapters.begin(), chapters.end()};
}

int MissionData::starOf(int taskId) const {
    const auto task = tasks_.find(taskId);
    return task == tasks_.end() ? 0 : static_cast<int>(task->second.star);
}

void MissionData::setCDTime(int seconds) { sweepAt_ = rt::Clock::gi().now() + seconds; }

int MissionData::cdTime() const {
    return static_cast<int>(std::ceil(std::max(sweepAt_ - rt::Clock::gi().now(), 0.0)));
}

void MissionData::showDropItem() {
    const auto isHorse = [](int id) { return DataUtil::getType(id) == DataUtil::HORSE; };
    const std::vector<int> drops = std::exchange(dropItem, {});
    if (drops.size() > 1)
        Face::gi().drops(drops, dropCount);
    else if (!drops.empty() && !isHorse(drops.front()))
        Face::gi().reward(drops.front(), dropCount.empty() ? 1 : dropCount.front(), "");
    releaseUpdates();
    FunctionLaunchManager::checkFunctionGuide();
}

void MissionData::fightFailed() {
    if (hold_ == Hold::asked) releaseUpdates();
}

void MissionData::releaseUpdates() {
    hold_ = Hold::none;
    if (const std::optional<UserUpdate> waiting = std::exchange(userData_, {}))
        UserData::gi().batchData(*waiting);
}

void MissionData::forgetUpdates() {
    hold_ = Hold::none;
    userData_.reset();
}

void MissionData::updateUser(const UserUpdate& values) {
    if (!doTask()) return UserData::gi().batchData(values);
    if (!userData_) userData_.emplace();
    userData_->merge(values);
}
