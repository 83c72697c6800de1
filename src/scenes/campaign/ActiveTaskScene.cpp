#include "scenes/campaign/ActiveTaskScene.h"

#include "commonUI/task/ActiveTaskItem.h"
#include "module/ActiveTaskData.h"
#include "module/TimerData.h"
#include "scenes/campaign/layCountry.h"
#include "uiComponent/arrive.h"
#include "util/Locales.h"

namespace {

constexpr double rowHeight = 150, gap = 10;
constexpr uint32_t openColor = 0x5DEF52, closedColor = 0xFF6C58;

}  // namespace

ActiveTaskScene::ActiveTaskScene(ChapterStrip& strip, double longer) : View("active_mc"), strip_(strip) {
    name = "ActiveTaskScene";
    for (const auto grown : {"paper", "mask_mc"}) child(grown).setHeight(child(grown).height() + longer);
    on(ActiveTaskData::gi(), ActiveTaskData::ACTIVETASKUPDATE, [this] {
        if (onStage()) showTaskChannel();
    });
    // After the model has counted down.
    on(TimerData::gi(), TimerData::GLOBALTICK, [this] { showTime(); });
}

void ActiveTaskScene::shown() {
    ActiveTaskData::gi().initData();
    showTaskChannel();
}

void ActiveTaskScene::hidden() {
    strip_.clear();
    info_.reset();
    list("mask_mc").clear();
}

void ActiveTaskScene::showTaskChannel() {
    ActiveTaskData& dungeons = ActiveTaskData::gi();
    std::vector<ChapterStrip::Chapter> chains;
    for (const DungeonChainPtr& chain : dungeons.getChains()) chains.push_back({chain->name()});
    strip_.setData(chains, [this](int index) {
        ActiveTaskData::gi().setCurList(index);
        showSubTask();
    });
    info_.reset();
    list("mask_mc").clear();
    if (chains.empty()) return;
    strip_.mark(dungeons.curList());
    strip_.scrollTo(dungeons.curList());
    showSubTask();
}

void ActiveTaskScene::showSubTask() {
    const DungeonChainVo& chain = *ActiveTaskData::gi().getChains()[size_t(ActiveTaskData::gi().curList())];
    ScrollContainer& content = list("mask_mc");
    content.clear(true);
    const rt::Rect& view = content.view();

    const auto story = std::make_shared<View>("campaign_story");
    story->text("tf_renwu_gaishu", chain.dec());
    content.addItem(story, view.x, view.y);

    info_ = std::make_shared<View>("mission_info_active");
    info_->name = "mission_info_active";
    info_->text("tf_info", Locales::Get("战斗失败不会扣除体力"));
    info_->text("tf_lv",
                Locales::Get("activeTask_lvLimit", {{"v1", chain.minLevel}, {"v2", chain.maxLevel}}));
    content.addItem(info_, view.x, story->y() + story->height());
    showTime();

    double y = info_->y() + info_->height() + gap, delay = 0;
    for (const DungeonPtr& dungeon : chain.subBoss) {
        const auto row = std::make_shared<ActiveTaskItem>();
        row->setData(dungeon);
        content.addItem(row, view.x, std::exchange(y, y + rowHeight));
        arrive(*row, std::exchange(delay, delay + 0.04));
    }
    layCountry(content, "dungeons");
    content.checkPosition();
}

void ActiveTaskScene::showTime() {
    if (!info_) return;
    const DungeonChainVo& chain = *ActiveTaskData::gi().getChains()[size_t(ActiveTaskData::gi().curList())];
    const bool open = chain.isOpen();
    const std::string left = TimerData::translateTime(open ? chain.closeLeft : chain.openLeft);
    info_
        ->text("tf_time", Locales::Get(open ? "activeTask_closeLeft" : "activeTask_openLeft", {{"v1", left}}))
        .setColor(rt::Color::rgb(open ? openColor : closedColor));
}
