#include "scenes/campaign/TaskScene.h"

#include "commonUI/task/TaskItem.h"
#include "manager/MovieManager.h"
#include "manager/TutorialManager.h"
#include "manager/WebManager.h"
#include "module/MissionData.h"
#include "module/TaskEvent.h"
#include "scenes/campaign/chapterMap.h"
#include "uiComponent/arrive.h"
#include "util/DataUtil.h"
#include "util/Locales.h"

namespace {

constexpr double rowHeight = 156, gap = 10;

TaskItem::Side sideOf(size_t task) { return task % 2 ? TaskItem::right : TaskItem::left; }

/// A part of the list that has no behaviour of its own.
std::shared_ptr<View> part(std::string_view symbol) {
    auto made = std::make_shared<View>(symbol);
    made->name = symbol;
    return made;
}

/// Plays an effect around the fight button, behind it or over it.
void showEffect(const TaskItem& row, std::string_view effect, bool over) {
    const rt::Node& button = row.getBattleMc();
    const auto holder = std::make_shared<rt::Node>();
    holder->setPosition({button.x() + button.width() / 2, button.y() + button.height() / 2});
    holder->setTouchable(false);
    row.art().addAt(holder, row.art().indexOf(button) + over);
    MovieManager::getSkillBitmapMovieByPng(
        "assets/effect/", effect, *holder,
        [holder = holder.get(), over](const std::shared_ptr<BitmapMovie>& movie) {
            movie->playOnce = over;
            movie->setPosition({-movie->width() / 2, -movie->height() / 2});
            holder->add(movie);
        });
}

}  // namespace

TaskScene::TaskScene(ChapterStrip& strip, double longer) : View("mission_mc"), channelContainer_(strip) {
    name = "TaskScene";
    for (const auto grown : {"paper", "mask_mc"}) child(grown).setHeight(child(grown).height() + longer);
    child("shadow").setTouchable(false);
    MissionData& mission = MissionData::gi();
    on(mission, TaskEvent::CHANGE_TASKCHAIN, [this] { changeTaskChain(); });
    on(mission, MissionData::REWARD_TAKEN, [this] { setEatState(false); });
    on(TutorialManager::gi(), TutorialManager::TUTORIALCOMPLETE, [this] {
        // The list may have been built during the guide's last words, and has its arrow then.
        if (onStage() && arrow_.expired()) tutorialTask();
    });
    // After a lost connection.
    on(UserData::gi(), UserData::STATE_FILLED, [this] {
        if (onStage()) showTaskChannel();
    });
}

void TaskScene::shown() { showTaskChannel(); }

void TaskScene::hidden() {
    channelContainer_.clear();
    rows_.clear();
    reward_.reset();
    list("mask_mc").clear();
}

void TaskScene::showTaskChannel() {
    MissionData& mission = MissionData::gi();
    channelContainer_.setData(mission.taskChainData());
    if (mission.taskChainData().empty()) return;

    // From a fight that has completed the chapter the player comes back to it, not to the next one.
    const bool fought = !std::exchange(DataUtil::isFirst, true);
    const TaskChainPtr& last = mission.selectTaskChain();
    if (fought && last && mission.checkOneTaskChainComplete(*last))
        continueBattle(chapter_);
    else
        continueBattle();
}

/// Shows a chapter where there is something to do: this one, or the one to go on with.
void TaskScene::continueBattle(std::optional<int> chapter) {
    channelContainer_.turnTo(chapter.value_or(MissionData::gi().getCurrentChainIndex()));
    bringUp(chapter.has_value());
}

/// Scrolls to the task to fight next, or to the one just fought.
void TaskScene::bringUp(bool back) {
    const MissionData& mission = MissionData::gi();
    const int fought = mission.doCurrentTaskIndex, next = mission.getCurrentTaskIndex();
    const int last = int(mission.currentTaskData().size()) - 1;
    int target = fought;
    if (!back && (fought == 0 || fought >= next))
        target = next > 0 && next == last ? next - 1 : next;
    else if (fought == last)
        return scrollTo(-std::numeric_limits<double>::max());
    if (target <= last && rowOf(mission.currentTaskData()[size_t(target)]->id)) scrollTo(-rowHeight * target);
}

/// Never beyond the list's end.
void TaskScene::scrollTo(double y) {
    ScrollContainer& rows = list("mask_mc");
    const double end = rows.view().height - rows.getNode().bounds().height;
    rows.setPosition(0, std::clamp(y, std::min(0.0, end), 0.0));
}

void TaskScene::changeTaskChain() {
    chapter_ = MissionData::gi().getSelectChainIndex();
    channelContainer_.mark(chapter_);
    showSubTask();
}

template <class T>
T& TaskScene::put(std::shared_ptr<T> part, double x, double y) {
    list("mask_mc").addItem(part, x, y);
    return *part;
}

void TaskScene::showSubTask() {
    MissionData& mission = MissionData::gi();
    ScrollContainer& content = list("mask_mc");
    content.clear();
    rows_.clear();
    reward_.reset();
    continue_.reset();

    const TaskChainVo& chapter = *mission.selectTaskChain();
    const bool complete = mission.checkOneTaskChainComplete(chapter);
    const rt::Rect& view = content.view();
    const double top = layStory(content, chapter.dec());
    const double start = complete ? top + gap : showPrize(top);

    double bottom = start, delay = 0;
    const auto& tasks = mission.currentTaskData();
    for (size_t i = 0; i < tasks.size(); i++) {
        if (!tasks[i]->isShown()) continue;
        put(rows_.emplace_back(std::make_shared<TaskItem>(tasks[i], sideOf(i))), view.x,
            start + rowHeight * double(i));
        bottom = start + rowHeight * double(i + 1);
        arrive(*rows_.back(), std::exchange(delay, std::min(delay + 0.04, 0.25)));
    }
    if (complete)
        showOther(bottom + gap / 2);
    else if (rows_.size() < tasks.size())
        showFog(bottom, rows_.size(), tasks.size());
    layCountry(content, std::to_string(chapter.id));

    if (!TutorialManager::gi().tutorialMode) tutorialTask();
    showNewUnlock();
}

/// What the first clear of the chapter brings; returns where the tasks begin.
double TaskScene::showPrize(double y) {
    const int prize = MissionData::gi().selectTaskChain()->firstReward;
    View& clip = put(part("campaign_prize"), list("mask_mc").view().x, y);
    clip.name = "reward_mc";
    clip.text("tf_first", Locales::Get("平定本章，可得"));
    clip.item("item", prize, true);
    clip.text("name_tf", DataUtil::getItemDataById(prize)->name());
    return y + clip.height() + gap;
}

/// Behind the last task that is known of, the road goes on into the fog as far as the list is seen.
void TaskScene::showFog(double y, size_t known, size_t all) {
    const rt::Rect& view = list("mask_mc").view();
    View& fog = put(part("campaign_fog"), view.x, y);
    fog.text("tf_ahead", Locales::Get("胜此一役，前路自开"));
    const double height = std::max(fog.height(), view.bottom() - y);
    for (size_t i = known; i < all && rowHeight * double(i - known) < height; i++) {
        const auto trail = std::make_shared<rt::Clip>("campaign_trail");
        trail->gotoFrame(sideOf(i) + 1);
        trail->setY(rowHeight * double(i - known));
        fog.addAt(trail, 0);
    }
    fog.child("veil").setHeight(height - fog.child("veil").y());
    fog.setMask(rt::Rect{0, 0, view.width, height});
}

/// Below the last task of a chapter that is won.
void TaskScene::showOther(double y) {
    const rt::Rect& view = list("mask_mc").view();
    const TaskChainPtr& chapter = MissionData::gi().selectTaskChain();
    if (!chapter->isEat) {
        reward_ = part("sanxing_chi");
        put(reward_, view.x, y);
        reward_->text("des_tf", Locales::Get("reward_dec"));
        reward_->button("eat_mc", [id = chapter->id] { WebManager::gi().callTaskGroupReward(id); })
            .setSound("eatfood");
        setEatState(MissionData::gi().checkIsComplete(*chapter));
        y += reward_->height() + gap;
    }
    continue_ = part("jixu_chognbo");
    put(continue_, view.x + (view.width - continue_->width()) / 2, y);
    continue_->button("btn", Locales::Get("task_continue_battle"), [this] {
        MissionData::gi().doCurrentTaskIndex = 0;
        continueBattle();
    });
}

/// The reward is there for three stars on every task, once.
void TaskScene::setEatState(bool ready) {
    if (!reward_) return;
    reward_->button("eat_mc").setIsDisable(!ready);
    reward_->button("eat_mc").setEnabled(ready);
}

TaskItem* TaskScene::rowOf(int task) const {
    const auto found = std::ranges::find_if(rows_, [task](auto& row) { return row->getId() == task; });
    return found == rows_.end() ? nullptr : found->get();
}

// ---- What draws the eye ----

/// In the first chapter an arrow leads on, until the player has met what it is there for.
void TaskScene::tutorialTask() {
    MissionData& mission = MissionData::gi();
    if (mission.starOf(DataUtil::TASK_XU_YI) > 0 || mission.getSelectChainIndex() != 0) return;
    if (continue_) return showArrow(*continue_);
    const TaskPtr next = mission.getCurrentTask();
    const TaskItem* row = next ? rowOf(next->id) : nullptr;
    if (!row) return;
    showEffect(*row, "blue", false);
    showArrow(row->getBattleMc());
}

/// Bobs over the middle of the part's upper edge and points at it.
void TaskScene::showArrow(const rt::Node& target) {
    constexpr double way = 20;
    const rt::Rect place = target.boundsIn(list("mask_mc").getNode());
    const auto arrow = part("jiaoxue_arrow");
    arrow->setRotation(180);
    arrow->setTouchable(false);
    arrow_ = arrow;
    put(arrow, place.x + place.width / 2, place.y - arrow->height() / 2 - way);
    tween(*arrow, 0.5).y(arrow->y() + way).repeat(0, true);
}

void TaskScene::showNewUnlock() {
    const int task = std::exchange(MissionData::gi().newUnlockId, 0);
    TaskItem* row = task ? rowOf(task) : nullptr;
    if (!row) return;
    row->lock();
    showEffect(*row, "firstUnlock", true);
    rt::after(*row, 0.5, [row] { row->unlockMovie(); });
}
