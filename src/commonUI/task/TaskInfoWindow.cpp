#include "commonUI/task/TaskInfoWindow.h"

#include "commonUI/task/buyFights.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/MissionData.h"
#include "module/TimerData.h"
#include "module/vo/GeneralStarVo.h"
#include "uiComponent/fitText.h"
#include "uiComponent/writeCaptions.h"
#include "util/Locales.h"

namespace {

/// What the lord must be to sweep, to pay for the wait, and not to wait at all.
constexpr int sweepLevel = 6, sweepVip = 1, clearingVip = 6, tirelessVip = 12;
constexpr int mostFights = 10;
constexpr size_t mostDrops = 4;
constexpr int secondsPerIngot = 300, highestPrice = 10;
/// The grey filter turns red into silver; this takes it to the tone of the other waiting buttons.
constexpr rt::Color waitingTone{0.66f, 0.6f, 0.56f, 1};

bool cooling() { return MissionData::gi().cdTime() > 0 && UserData::gi().vip < tirelessVip; }

}  // namespace

TaskInfoWindow::TaskInfoWindow(const TaskPtr& task) : Window("mission_msg"), task_(task) {
    name = "TaskInfoWindow";
    writeCaptions(*this, {{"const_need", "消耗体力："},
                          {"const_count", "可挑战次数："},
                          {"const_lv", "建议等级："},
                          {"const_reward", "胜利获得："},
                          {"reward_mc.const_reward", "有几率获得："}});

    text("tf_mission_name", task->name());
    fitText(text("tf_juqing"), task->dec());
    text("tf_tili_xiaohao", task->useTili);
    text("tf_jianyi_dengji", task->requestLv);
    text("tf_exp", task->expReward);
    text("tf_yinliang", task->moneyReward);
    showDrops();
    closeButton();
    tap("sweep.go", [this] { goTen(); });

    on(MissionData::gi(), MissionData::TASKS_CHANGED, [this] { update(); });
    on(UserData::gi(), UserData::USERDATACHANGE, [this] { setGoStatus(); });
    on(TimerData::gi(), TimerData::GLOBALTICK, [this] { setGoStatus(); });
    update();

    if (task->star > 0 && UserData::gi().level >= sweepLevel) return;
    hide("sweep");
    child("ground").setHeight(child("sweep").y() - child("ground").y() + 36);
}

void TaskInfoWindow::showDrops() {
    show("reward_mc", !task_->dropArr.empty());
    if (task_->dropArr.empty()) return;
    const auto& drops = task_->dropArr.front().itemArr;
    // Fewer stand in the middle.
    const double pitch = child("reward_mc.item2").x() - child("reward_mc.item1").x();
    const double shift = pitch * double(mostDrops - std::min(drops.size(), mostDrops)) / 2;
    for (size_t i = 0; i < mostDrops; i++) {
        const std::string number = std::to_string(i + 1);
        const std::string slot = "reward_mc.item" + number, label = "reward_mc.name" + number;
        show(slot, i < drops.size());
        show(label, i < drops.size());
        if (i >= drops.size()) continue;
        for (const std::string& part : {slot, label}) child(part).setX(child(part).x() + shift);
        item(slot, drops[i].item->cid);
        const auto* star = dynamic_cast<const GeneralStarVo*>(drops[i].item.get());
        if (star && !star->animated()) frame(slot, star->quality + 1);
        text(label, drops[i].item->name());
    }
}

/// A wait that runs out before the player's eyes stays there as zero; one that is paid for goes.
void TaskInfoWindow::update() {
    show("sweep.time", cooling());
    setGoStatus();
}

/// Fights, energy and the wait change while the window is open; after a lost connection the task is a new
/// one.
void TaskInfoWindow::setGoStatus() {
    task_ = MissionData::gi().getTaskById(task_->id);
    const int left = task_->fightsLeft(), energy = std::max(0, UserData::gi().curTili);
    text("tf_tiaozhancishu", std::to_string(task_->counter) + " / " + std::to_string(task_->battleCount));
    text("sweep.go.tf", Locales::Get("chuangci", {{"v1", std::min({energy, left, mostFights})}}));
    text("sweep.time", TimerData::translateTime(MissionData::gi().cdTime()));
    const bool tireless = UserData::gi().vip >= tirelessVip;
    if (tireless) hide("sweep.time");
    // Only a look: a tap tells what is missing.
    const bool grey = !tireless && (cooling() || left == 0 || energy == 0);
    child("sweep.go.plate").setColorMatrix(grey ? std::optional(BaseButton::grayFilter) : std::nullopt);
    child("sweep.go.plate").setMultiply(grey ? waitingTone : rt::Color{});
}

void TaskInfoWindow::goTen() {
    const int vip = UserData::gi().vip;
    if (vip < sweepVip)
        return WindowManager::gi().openAlertWindow(
            {.title = Locales::Get("提示"), .text = Locales::Get("成为VIP1，开启连闯功能")});
    if (task_->fightsLeft() == 0) return offerFights(*task_);
    if (cooling()) return offerSweep();
    WebManager::gi().lianchuangTask(task_->id);
}

/// The next sweep may come at once, for ingots.
void TaskInfoWindow::offerSweep() {
    Alert alert{.title = Locales::Get("连闯") + "【" + task_->name() + "】",
                .text = Locales::Get("当前连闯在冷却中，达到VIP6可花费元宝清空连闯冷却。")};
    if (UserData::gi().vip >= clearingVip) {
        const int begun = (MissionData::gi().cdTime() + secondsPerIngot - 1) / secondsPerIngot;
        alert.text = Locales::Get("clearTaskTimeCd", {{"v1", std::min(begun, highestPrice)}});
        alert.right = Locales::Get("确认");
        alert.onRight = [] { WebManager::gi().clearTaskGoCd(); };
    }
    WindowManager::gi().openAlertWindow(std::move(alert));
}

void openTaskInfoWindow(const TaskPtr& task) {
    WindowManager::gi().addWindow(std::make_shared<TaskInfoWindow>(task));
}
