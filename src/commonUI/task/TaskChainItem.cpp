/*
 * Lets one tab stand for any of three kinds of chain. The variant remembers the kind, and
 * std::visit picks the selectChain() overload for the model concerned. Each overload stores the
 * choice before it tells the event, so listeners already find the new one.
 */
#include "commonUI/task/TaskChainItem.h"

#include "manager/UIManager.h"
#include "module/ActiveTaskData.h"
#include "module/BossListData.h"
#include "module/MissionData.h"
#include "module/TaskEvent.h"
#include "util/showTip.h"

namespace {

void selectChain(const TaskChainPtr& chapter) {
    MissionData::gi().setSelectedTaskChain(chapter);
    MissionData::gi().tell(TaskEvent::CHANGE_TASKCHAIN);
}

void selectChain(const BossChainPtr& chain) {
    BossListData::gi().setSelectedBossChain(chain);
    BossListData::gi().tell(TaskEvent::CHANGE_BOSSCHAIN);
}

void selectChain(const DungeonChainPtr& chain) {
    // This model is given the chain's index, where the other two take the chain itself.
    ActiveTaskData::gi().setCurList(chain->index);
    ActiveTaskData::gi().tell(TaskEvent::CHANGE_ACTIVECHAIN);
}

}  // namespace

TaskChainItem::TaskChainItem(Chain chain) : View("btn_zhuxian_renwu"), data_(std::move(chain)) {
    name = "TaskChainItem";
    text("tf", std::visit([](const auto& one) { return one->name(); }, data_));
    // The lock is read only when buttonState() runs, so a chain that opens later looks open after
    // the next call.
    buttonState(false);
    onTouch(rt::Touch::TAP, *this, [this] {
        if (!UIManager::gi().dragMode) selectHandler();
    });
}

bool TaskChainItem::isUnLock() const {
    return std::visit([](const auto& chain) { return chain->isUnLock; }, data_);
}

void TaskChainItem::selectHandler() {
    if (!isUnLock()) return showTip("暂时无法查看！");
    // A further type in Chain needs its own selectChain() overload, or this does not compile.
    std::visit([](const auto& chain) { selectChain(chain); }, data_);
}

void TaskChainItem::buttonState(bool down) {
    enum Frame { UP = 1, DOWN, DISABLE };
    art().gotoFrame(!isUnLock() ? DISABLE : down ? DOWN : UP);
}
