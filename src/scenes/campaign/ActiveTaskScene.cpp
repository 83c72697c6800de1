/*
 * Fills the shared chapter strip with the dungeon chains and lists the dungeons of the chosen one.
 * showTaskChannel hands over the chains and glides to the current one, and the rows are built when
 * CHANGE_ACTIVECHAIN arrives. info_ exists just while a chain is listed, and the tick relies on
 * that to refresh its remaining time.
 */
#include "scenes/campaign/ActiveTaskScene.h"

#include "commonUI/task/ActiveTaskItem.h"
#include "module/ActiveTaskData.h"
#include "module/TaskEvent.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "scenes/campaign/chapterMap.h"
#include "uiComponent/arrive.h"
#include "util/Locales.h"

namespace {

constexpr double gap = 10;
/// From so much more height on, the rows are tall ones.
constexpr double roomForTall = 300;
constexpr uint32_t openColor = 0x5DEF52, closedColor = 0xFF6C58;

}  // namespace

ActiveTaskScene::ActiveTaskScene(ChapterStrip& strip, double longer)
    : View("active_mc"), channelContainer_(strip), tall_(longer >= roomForTall) {
    name = "ActiveTaskScene";
    for (const auto grown : {"paper", "mask_mc"}) child(grown).setHeight(child(grown).height() + longer);
    child("shadow").setTouchable(false);
    on(ActiveTaskData::gi(), TaskEvent::CHANGE_ACTIVECHAIN, [this] { changeTaskChain(); });
    on(ActiveTaskData::gi(), ActiveTaskData::ACTIVETASKUPDATE, [this] {
        // Said only from the first update on, so that a list still waiting for its data does not
        // claim that there is nothing.
        list("mask_mc").sayWhenEmpty(Locales::Get("暂时没有活动，敬请期待"));
        if (onStage()) showTaskChannel();
    });
    // After the model has counted down.
    on(TimerData::gi(), TimerData::GLOBALTICK, [this] {
        if (info_) setTaskChainDec();
    });
    // The model forgets them with the line.
    on(UserData::gi(), UserData::STATE_FILLED, [this] {
        if (onStage()) ActiveTaskData::gi().initData();
    });
}

void ActiveTaskScene::shown() {
    ActiveTaskData::gi().initData();
    showTaskChannel();
}

void ActiveTaskScene::hidden() {
    channelContainer_.clear();
    emptyList();
}

/// It stays where it is scrolled to.
void ActiveTaskScene::emptyList() {
    // With info_ gone the tick leaves the chain alone until showSubTask has built a new head.
    info_.reset();
    list("mask_mc").clear(true);
}

void ActiveTaskScene::showTaskChannel() {
    const ActiveTaskData& dungeons = ActiveTaskData::gi();
    channelContainer_.setData(dungeons.getChains());
    emptyList();
    // Without chains there is nothing to glide to, and the list stays empty.
    if (!dungeons.getChains().empty()) channelContainer_.glideTo(dungeons.curList());
}

void ActiveTaskScene::changeTaskChain() {
    channelContainer_.mark(ActiveTaskData::gi().curList());
    emptyList();
    showSubTask();
}

void ActiveTaskScene::showSubTask() {
    ScrollContainer& content = list("mask_mc");
    const double left = content.view().x;
    info_ = std::make_shared<View>("mission_info_active");
    info_->name = "mission_info_active";
    // layStory returns the height at which the story ends, and the head of the list goes there.
    content.addItem(info_, left, layStory(content, ActiveTaskData::gi().curChain().dec()));
    // Filled right away, or the texts would wait for the next tick.
    setTaskChainDec();

    double y = info_->y() + info_->height() + gap, delay = 0;
    for (const DungeonPtr& dungeon : ActiveTaskData::gi().getCurList()) {
        const auto row = std::make_shared<ActiveTaskItem>(tall_);
        row->setData(dungeon);
        // Each row takes the present y and moves it on by the height of its click_mc: from 200
        // with 120 the next row starts at 320. The delays grow likewise, 0, 0.04, 0.08, so the
        // rows arrive one after another.
        content.addItem(row, left, std::exchange(y, y + row->child("click_mc").height()));
        arrive(*row, std::exchange(delay, delay + 0.04));
    }
    layCountry(content, "dungeons");
    // The scroll place was kept when the list was emptied, and may lie beyond the end of a shorter
    // one.
    content.checkPosition();
}

void ActiveTaskScene::setTaskChainDec() {
    const DungeonChainVo& chain = ActiveTaskData::gi().curChain();
    info_->text("tf_info", Locales::Get("战斗失败不会扣除体力"));
    info_->text("tf_lv",
                Locales::Get("activeTask_lvLimit", {{"v1", chain.minLevel}, {"v2", chain.maxLevel}}));
    const bool open = chain.isOpen();
    // An open chain counts down to its closing in openColor, a closed one to its opening in
    // closedColor.
    const std::string left = TimerData::translateTime(open ? chain.closeLeft : chain.openLeft);
    info_
        ->text("tf_time", Locales::Get(open ? "activeTask_closeLeft" : "activeTask_openLeft", {{"v1", left}}))
        .setColor(rt::Color::rgb(open ? openColor : closedColor));
}
