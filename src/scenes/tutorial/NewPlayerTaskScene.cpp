/*
 * Shows a scrolling list with a row for each day and, below the current day while it is open, a
 * row for each of its goals. load asks NewPlayerTaskData for the plan and then the status, and
 * both answers end in setList, which drops all rows and builds new ones. A tap on a day runs
 * toggle, which only records the choice; the redraw comes through the CHANGEDAY listener and
 * update.
 */
#include "scenes/tutorial/NewPlayerTaskScene.h"

#include "commonUI/UIBottom.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/MissionData.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "module/newDay.h"
#include "scenes/shop/Backpacker.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/grow.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"
#include "window/InfoWindow.h"

namespace {

using Goals = NewPlayerTaskData;
using Launch = FunctionLaunchManager;

/// What a finger has met within a row that is a button itself.
bool within(const View& row, std::string_view part, const rt::Touch& touch) {
    return touch.target && row.child(part).contains(*touch.target);
}

// ---- A day ----

constexpr int slots = 4;

class DayItem : public View {
public:
    DayItem(const NewPlayerTaskDay& day, Action tapped)
        : View("newplayerTask_dayItem"), day_(day.day), state_(day.state), tapped_(std::move(tapped)) {
        name = "DayItem";
        const Goals& goals = Goals::gi();
        const bool today = day_ == goals.dayNum;
        // Days count from 0, so day 0 is shown as 1.
        text("tf_day", Locales::Get("dayCount", {{"v1", day_ + 1}}));
        frame("ground", today ? 2 : 1);
        show("todayMc", today);
        show("getMc", state_ == Goals::CLAIMED && withinReach());
        text("tf_today", Locales::Get(today ? "完成今日任务可获得" : "完成当日任务可获得"));
        text("tf_progress", goals.getProgressStr(day_));
        if (over() && state_ == Goals::OPEN) text("tf_progress").setColor(rt::Color::rgb(0xff9a80));
        showRewards(goals.getRewardByDay(day_));
        showClaim();
        text("tf_remainTime", "");
        if (today) {
            onTick();
            on(TimerData::gi(), TimerData::GLOBALTICK, [this] { onTick(); });
        }
        onTouch(rt::Touch::TAP, *this, [this](rt::Touch& touch) { gotoDay(touch); });
    }

private:
    // Past days, today and tomorrow can be looked into: with dayNum 2, days 0 to 3.
    bool withinReach() const { return day_ <= Goals::gi().dayNum + 1; }
    bool over() const { return day_ < Goals::gi().dayNum; }

    void showRewards(const std::vector<NewPlayerTaskReward>& rewards) {
        for (int i = 0; i < slots; i++) {
            const std::string slot = numbered("reward", i + 1), number = numbered("num", i + 1);
            const bool used = size_t(i) < rewards.size();
            show(slot, used);
            show(number, used);
            if (!used) continue;
            const NewPlayerTaskReward& reward = rewards[size_t(i)];
            item(slot, reward.id);
            // The reward is captured by value, since the tap comes after this loop's reference is
            // gone.
            tap(slot, [reward] {
                const ObjectPtr object = DataUtil::getItemDataById(reward.id);
                object->count = reward.num;
                openItemInfo(object);
            });
            text(number + ".tf", DataUtil::translateNum(reward.num, reward.num >= 10000));
        }
    }

    // A day that is over reads 补领 while its state is OPEN and 未领 otherwise; one that is not over
    // reads 领取. The button is visible exactly when getMc is not, so the two conditions must change
    // together.
    void showClaim() {
        std::string_view label = "领取";
        if (over()) label = state_ == Goals::OPEN ? "补领" : "未领";
        button("btn_claim", Locales::Get(label), [this] { getReward(); });
        button("btn_claim").setIsDisable(state_ == Goals::OPEN && !over());
        show("btn_claim", state_ != Goals::CLAIMED || !withinReach());
    }

    // A claimed day does nothing. An open one goes on only if its day is over and checkCanReGet
    // names no threshold; any other state asks for the gift at once.
    void getReward() {
        if (state_ == Goals::CLAIMED) return;
        if (state_ == Goals::OPEN) {
            if (!over()) return showTip("还未达成所有任务目标");
            if (const auto needed = Goals::gi().checkCanReGet(day_)) return refuse(*needed);
        }
        Goals::gi().needUpdate = true;
        WebManager::gi().getNewPlayerTaskGift(Goals::gi().getIdByDay(day_));
    }

    static void refuse(const Goals::Threshold& needed) {
        WindowManager::gi().openAlertWindow(
            {.title = Locales::Get("主公，您好！"),
             .text = Locales::Get("regetTips", {{"v1", needed.freevip}, {"v2", needed.freelevel}})});
    }

    // The whole row is a button, but the claim button and the reward slots in it have actions of
    // their own; without these checks a tap on them would also toggle the day.
    void gotoDay(const rt::Touch& touch) {
        if (UIManager::gi().dragMode || within(*this, "btn_claim", touch)) return;
        for (int i = 1; i <= slots; i++)
            if (within(*this, numbered("reward", i), touch)) return;
        if (!withinReach()) return showTip("暂时不能查看");
        // The rows are built anew, this one too.
        after(0, tapped_);
    }

    // Seconds left of the server's day of 86400: 3600 after its start leaves 82800. A clock
    // already past the end shows zero instead of a negative time.
    void onTick() {
        const TimerData& timer = TimerData::gi();
        const int left = 86400 - (timer.serverTime() - timer.todayStart());
        text("tf_remainTime",
             Locales::Get("remainTime", {{"v1", TimerData::translateTime(std::max(0, left))}}));
    }

    int day_, state_;
    Action tapped_;
};

// ---- A goal ----

/// Where each type of goal is worked on.
constexpr Launch::Feature places[] = {
    Launch::SHOW_MISSION,      Launch::SHOW_MISSION,   Launch::SHOW_LEVELUPGIFT, Launch::SHOW_SHOPHERO,
    Launch::SHOW_EMPTYARRANGE, Launch::SHOW_BAI_TIE,   Launch::SHOW_QIANG_HUA,   Launch::SHOW_SKILL,
    Launch::SHOW_ZHENG_TAO,    Launch::SHOW_CAN_ZHANG, Launch::SHOW_CAN_ZHANG,   Launch::SHOW_ENERGYTAB,
    Launch::SHOW_BLOOD,        Launch::SHOW_MISSION,   Launch::SHOW_PACK,        Launch::SHOW_MI_CE,
    Launch::SHOW_BLOOD,        Launch::SHOW_CHONGZHI};

// The type indexes places unchecked, so setData tests the range first. Two cases leave the table:
// type 14, the SHOW_PACK entry, reopens Backpacker, and type 16 shows the gates although it shares
// SHOW_BLOOD with type 12.
View::Action jumpOf(int type) {
    constexpr int gatesAsTheyAre = 16;
    if (places[type] == Launch::SHOW_PACK) return Backpacker::reopen;
    return type == gatesAsTheyAre ? Launch::showGates : Launch::getFunctionByType(places[type]);
}

/// What a goal counts: a number, or the name of a campaign task.
std::string targetOf(const NewPlayerTaskGoal& goal) {
    if (goal.type != NewPlayerTaskGoal::taskType) return std::to_string(goal.need);
    MissionData& mission = MissionData::gi();
    const TaskChainPtr chapter = mission.getTaskChainByTaskId(goal.need);
    return (chapter ? chapter->name() + "-" : "") + mission.getTaskById(goal.need)->name();
}

class TaskItem : public View {
public:
    /// `grown` hears by how much the row has become higher.
    TaskItem(const NewPlayerTaskGoal& goal, std::function<void(const rt::Node&, double)> grown)
        : View("newplayerTask_taskItem"), dec_(goal.dec), grown_(std::move(grown)) {
        name = "TaskItem";
        markup("tf_info", "<u>" + Locales::Get("点击查看详情") + "</u>");
        setData(goal);
        onTouch(rt::Touch::TAP, *this, [this] {
            if (!UIManager::gi().dragMode) view();
        });
    }

private:
    void setData(const NewPlayerTaskGoal& goal) {
        // The cast turns a negative type into a huge number, so one test covers both ends: 0 to 17
        // are known. Others get a blank row whose button has no action.
        if (size_t(goal.type) >= std::size(places)) {
            text("daily_desc", "");
            text("daily_progress", "");
            button("btn_go", Locales::Get("已完成"), {});
            return;
        }
        const bool task = goal.type == NewPlayerTaskGoal::taskType;
        text("daily_desc", Locales::Get(numbered("newTaskTitle_", goal.type), {{"v1", targetOf(goal)}}));
        text("daily_progress", std::to_string(goal.finished) + "/" + std::to_string(task ? 1 : goal.need));
        if (goal.met()) text("daily_progress").setColor(rt::Color::rgb(0x2f7a2a));
        button("btn_go", Locales::Get("前往"), jumpOf(goal.type));
    }

    /// Unfolds the details, once.
    void view() {
        // exchange returns the old value, so a second tap ends here and the row cannot grow twice.
        if (std::exchange(open_, true)) return;
        rt::TextField& info = markup("tf_info", ConfigData::message(std::to_string(dec_)));
        info.setHeight(info.textHeight() + 20);
        rt::Node& ground = child("bg_mc");
        // How far the text now reaches below the ground: text from 60 with height 100 on a ground
        // from 0 with height 90 gives 70. Zero or less means it fits.
        const double more = info.y() + info.height() - ground.y() - ground.height();
        if (more <= 0) return;
        ground.setHeight(ground.height() + more);
        grown_(*this, more);
    }

    int dec_;
    bool open_ = false;
    std::function<void(const rt::Node&, double)> grown_;
};

}  // namespace

// ---- The list ----

NewPlayerTaskScene::NewPlayerTaskScene() : Scene("newplayerTask_ui", Fit::none) {
    const double longer = fillSpace();
    for (const auto part : {"ground", "_mask"}) drawOut(*this, part, 0, longer);
    text("tf_title", Locales::Get("七日目标"));
    text("tf_hint", Locales::Get("点击每日查看目标，达成后领取奖励"));
    on(Goals::gi(), Goals::CHANGEDAY, [this] {
        if (onStage()) update();
    });
    // The plan may be of another day by now.
    onNewOffers(*this, [this] {
        if (onStage()) load();
    });
}

void NewPlayerTaskScene::shown() {
    open_ = true;
    load();
}

void NewPlayerTaskScene::load() {
    Goals& goals = Goals::gi();
    goals.needUpdate = true;
    goals.getTaskList([this](const Goals::Days& days) { setList(days); });
    update();
}

// The old current day must be read before it is replaced. With day 2 open, tapping 2 folds it and
// tapping 2 again unfolds it; tapping 4 opens 4 in either case.
void NewPlayerTaskScene::toggle(int day) {
    open_ = !open_ || day != Goals::gi().getCurrentDay();
    Goals::gi().setCurrentDay(day);
}

void NewPlayerTaskScene::update() {
    UIManager::gi().uiBottom->resetButtons();
    UIManager::gi().showSimpleUserInfo();
    Goals::gi().getTaskStatus([this](const Goals::Days& days) { setList(days); });
}

// setList uses this too, so at each rebuild the items are killed before the list lets go of them.
void NewPlayerTaskScene::kill() {
    list("_mask").killItems();
    list("_mask").clear();
}

void NewPlayerTaskScene::setList(const Goals::Days& days) {
    kill();
    ScrollContainer& rows = list("_mask");
    const rt::Rect view = rows.view();
    const int chosen = Goals::gi().getCurrentDay();

    // top is the offset that brings the chosen day to the top: with view.y 100 and two rows of 90
    // before it, y is 280 and top is -180.
    double y = view.y, top = 0;
    for (const NewPlayerTaskDay& day : days) {
        const auto row = std::make_shared<DayItem>(day, [this, tapped = day.day] { toggle(tapped); });
        rows.addItem(row, view.x + (view.width - row->width()) / 2, y);
        if (day.day == chosen) top = view.y - y;
        y += row->height();
        if (day.day == chosen && open_) y = showDay(day.day, y);
    }
    // Only now is the full height known, which scrollTo needs for its limit.
    scrollTo(top);
}

double NewPlayerTaskScene::showDay(int day, double y) {
    ScrollContainer& rows = list("_mask");
    for (const NewPlayerTaskGoal& goal : Goals::gi().getTasksByDay(day)) {
        // Only rows added after the unfolded one move, the later days among them, so the list must
        // be filled from top to bottom.
        const auto row = std::make_shared<TaskItem>(goal, [&rows](const rt::Node& item, double more) {
            rows.moveItems(rows.getNode().indexOf(item) + 1, 0, more);
        });
        rows.addItem(row, rows.view().x + (rows.view().width - row->width()) / 2, y);
        y += row->height() - 1;
    }
    return y;
}

/// Never beyond the list's end.
void NewPlayerTaskScene::scrollTo(double y) {
    ScrollContainer& rows = list("_mask");
    // Negative when the rows are higher than the view: 600 less 900 gives -300, so -180 stays and
    // -500 becomes -300. For a short list it is positive, and min then makes both limits 0, as
    // clamp needs them in order.
    const double end = rows.view().height - rows.getNode().bounds().height;
    rows.setPosition(0, std::clamp(y, std::min(0.0, end), 0.0));
}
