#include "commonUI/task/ChapterStrip.h"

#include "manager/UIManager.h"
#include "util/showTip.h"

TaskChainItem::TaskChainItem() : View("btn_zhuxian_renwu") { name = "TaskChainItem"; }

void TaskChainItem::setData(std::string_view title, bool unlocked) {
    unlocked_ = unlocked;
    text("tf", title);
    choose(false);
}

void TaskChainItem::choose(bool on) {
    enum Frame { OPEN = 1, CHOSEN, CLOSED };
    art().gotoFrame(!unlocked_ ? CLOSED : on ? CHOSEN : OPEN);
}

ChapterStrip::ChapterStrip(ScrollContainer& list, const ScrollContainer::Grid& grid)
    : list_(list), grid_(grid) {
    list_.setScrollDirect(true, false);
    list_.setTween(true, false);
}

void ChapterStrip::setData(const std::vector<Chapter>& chapters, Chosen chosen) {
    list_.clear();
    chapters_ = chapters;
    chosen_ = std::move(chosen);
    for (size_t i = 0; i < chapters_.size(); i++) {
        const auto tab = std::make_shared<TaskChainItem>();
        tab->setData(chapters_[i].title, chapters_[i].unlocked);
        tab->onTouch(rt::Touch::TAP, *tab, [this, i] {
            if (!UIManager::gi().dragMode) select(int(i));
        });
        list_.addItem(tab, grid_.start.x + grid_.offset.x * double(i), grid_.start.y);
    }
}

TaskChainItem& ChapterStrip::tab(size_t index) const {
    return static_cast<TaskChainItem&>(*list_.getNode().children()[index]);
}

void ChapterStrip::select(int index) {
    if (!chapters_[size_t(index)].unlocked) return showTip("暂时无法查看！");
    mark(index);
    chosen_(index);
}

void ChapterStrip::mark(int index) {
    for (size_t i = 0; i < chapters_.size(); i++) tab(i).choose(int(i) == index);
}

void ChapterStrip::scrollTo(int index) {
    const rt::Rect all = list_.getNode().bounds();
    const double end = std::min(0.0, list_.view().width - all.width);
    list_.setPosition(std::clamp(-grid_.offset.x * std::max(0, index - 1), end, 0.0), 0);
}
