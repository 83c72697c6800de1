/*
 * Builds a task's entry from its clip and sends taps two ways: click_mc opens the info window, the
 * fight button goes to battleHandler, which may ask the server for a fight.
 */
#include "commonUI/task/TaskItem.h"

#include "commonUI/task/TaskInfoWindow.h"
#include "commonUI/task/buyFights.h"
#include "manager/TutorialManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/MissionData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"

namespace {

constexpr std::string_view fight = "btn.battle_btn";

}  // namespace

TaskItem::TaskItem(const TaskPtr& task, Side side) : View("mission_bar_chengpin"), task_(task) {
    name = "TaskItem";
    art().gotoFrame(side + 1);
    const bool next = task == MissionData::gi().getCurrentTask();
    if (next) TutorialManager::gi().offer(Aim::taskFight, &child(fight));

    text("tf_renwuming", task->name());
    picture("pic_ioc.pic", task->taskIcon());
    // The icon's frames run against the difficulty and the list's run with it: difficulty 1 gives
    // frames 4 and 2.
    frame("pic_ioc", 5 - task->difficulty);
    frame("list_mc", task->difficulty + 1);
    setStar(task->star);
    show("lock", task->isWillUnlock());
    show("here", next);
    if (next) tween(child("here"), 0.8).alpha(0.35).repeat(0, true).ease(rt::ease::quadInOut);

    for (const auto part : {"tf_renwuming", "pic_ioc", "list_mc", "star_mc", "lock", "here"})
        child(part).setTouchable(false);
    tap("click_mc", [this] {
        if (!UIManager::gi().dragMode && !TutorialManager::gi().tutorialMode) openTaskInfoWindow(task_);
    });
    button(fight, Locales::Get("task_battle"), [this] { battleHandler(); }).setSound("btn_mission");
    if (!task->isWillUnlock()) return;
    button(fight).kill();
    lock();
    child("pic_ioc").setMultiply({0.45f, 0.45f, 0.5f, 1});
}

void TaskItem::lock() { button(fight).setIsDisable(true); }

void TaskItem::unlockMovie() {
    button(fight).setIsDisable(false);
    rt::Node& clip = child(fight);
    // The grey must lie at full strength first, since the tween only brings it down to nothing.
    clip.setTint(rt::Color::rgb(0x666666), 1);
    tween(clip, 1).tint(rt::Color::rgb(0x666666), 0);
}

void TaskItem::battleHandler() {
    // The order decides which offer is seen: with no fights left the player is offered more of
    // them even when curTili is 0 too. In both cases no fight is requested.
    if (task_->fightsLeft() == 0) return offerFights(*task_);
    if (UserData::gi().curTili <= 0) return DataUtil::buyItemById(DataUtil::BAO_ZI_ID, 1);
    WebManager::gi().callTaskDo(task_->id);
}
