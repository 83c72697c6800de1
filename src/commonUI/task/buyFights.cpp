/*
 * Builds the prompt for a task without fights and, from the VIP level that buys, arms its right
 * button with a payment followed by the server call.
 */
#include "commonUI/task/buyFights.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "manager/payIngots.h"
#include "module/MissionData.h"
#include "module/UserData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"

namespace {

constexpr int vipThatBuys = 3, price = 10;

void resetCount(int task) {
    payIngots(price, "taskBuy", [task] { WebManager::gi().callSceTaskBuy(task); });
}

}  // namespace

void offerFights(const TaskVo& task) {
    const int limit = task.battleCount - MissionData::extraCount;
    Alert alert{.title = Locales::Get("达到今日挑战次数上限"),
                .text = Locales::Get("quick_buy_task", {{"v1", task.counter}, {"v2", limit}})};
    // Without a label the prompt leads to recharging.
    if (UserData::gi().vip >= vipThatBuys) {
        alert.right = Locales::Get("购买");
        // Keeps the id by value: the prompt is answered after this call, when the reference to
        // task may no longer hold.
        alert.onRight = [id = task.id] { resetCount(id); };
    }
    WindowManager::gi().openAlertWindow(std::move(alert));
}
