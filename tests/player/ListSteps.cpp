// Steps that show lists and pagers as the features build them, before any feature has one.

#include "manager/ScenesManager.h"
#include "manager/TextTipManager.h"
#include "manager/WindowManager.h"
#include "module/EventData.h"
#include "player/Step.h"

namespace {

/// Says its name when it is tapped, not when a finger drags it.
struct Row : View {
    Row() : View("button_wood") { name = "row"; }
    void setData(int number) {
        const std::string label = "第" + std::to_string(number) + "行";
        button_.setData(art(), label, [label] { TextTipManager::gi().addTip(label); });
    }

private:
    BaseButton button_;
};

void fill(ScrollContainer& list, int count, const ScrollContainer::Grid& grid) {
    std::vector<int> numbers;
    for (int i = 0; i < count; ++i) numbers.push_back(i);
    list.dynamicBuild<Row>(std::move(numbers), grid);
}

/// A window with so many rows, two to a line.
void rows(const Step& step) {
    const auto window = std::make_shared<Window>("simpleAlertWindow");
    window->name = "Rows";
    window->text("tf_title", "行");
    window->text("tf_info", "");
    window->closeButton();
    auto& list = window->make<ScrollContainer>();
    list.name = "list";
    list.setViewRect({56, 110, 440, 470});
    list.setScrollDirect(false, true);
    list.setTween(false, true);
    fill(list, int(step.number(0)), {.start = {66, 115}, .offset = {220, 90}, .perLine = 2});
    WindowManager::gi().addWindow(window, true);
}

/// Gives the current scene a pager of so many pages; the activities say which one has come up.
void pager(const Step& step) {
    auto& pager = ScenesManager::gi().getCurrentScene()->make<ScrollContainer>();
    pager.name = "pager";
    pager.setViewRect({100, 400, 200, 100});
    pager.setScrollDirect(true, false);
    pager.usePage(true);
    const int count = int(step.number(0));
    fill(pager, count, {.start = {100, 400}, .offset = {200, 0}, .perLine = count});
    EventData::gi().on(EventData::PAGEUPDATE, pager, [] {
        TextTipManager::gi().addTip("第" + std::to_string(EventData::gi().getCurPage()) + "页");
    });
}

void page(const Step& step) {
    ScenesManager::gi().getCurrentScene()->child<ScrollContainer>("pager").gotoPage(int(step.number(0)));
}

const StepTable::Steps steps{{"rows", "COUNT", "opens a window with a list of sample rows", rows},
                             {"pager", "COUNT", "gives the scene a pager of sample pages", pager},
                             {"page", "NUMBER", "turns that pager", page}};

}  // namespace
