/*
 * Lists the reminders that `AssistantManager` returns at the moment, or one line saying that there
 * are none. The constructor leaves the list unfilled, so `update` has to be called as well:
 * `showAssistantWindow` does this before it adds the window, and whoever embeds it has to do it
 * himself.
 */
#include "window/tutorial/AssistantWindow.h"

#include "manager/AssistantManager.h"
#include "manager/WindowManager.h"
#include "uiComponent/arrive.h"
#include "util/Locales.h"

namespace {

class AssitantItem : public View {
public:
    AssitantItem() : View("assistantItem") { name = "AssitantItem"; }

    void setData(const AssistantManager::Reminder& reminder) {
        text("tf", reminder.title);
        show("arrow", bool(reminder.fn));
        // A reminder without a function, such as the line for an empty list, gets neither arrow
        // nor button.
        if (reminder.fn) button_.setData(art(), "", reminder.fn, false, false);
    }

    void kill() override { button_.kill(); }

private:
    BaseButton button_;
};

}  // namespace

AssistantWindow::AssistantWindow() : Window("assistanceWindow") {
    name = "AssistantWindow";
    text("const_title", Locales::Get("小助手"));
    text("tf_info", Locales::Get("（点击提示即可前往）"));
    closeButton();
}

void AssistantWindow::embed(double height) {
    for (const auto part : {"bg", "btn_close"}) hide(part);
    rt::Node& view = child("_mask");
    // `height` is meant for the whole window, so the view gets what remains below its top: 600
    // with the view at 80 leaves 520.
    view.setHeight(height - view.y());
}

void AssistantWindow::update() {
    std::vector<AssistantManager::Reminder> reminders = AssistantManager::getNeedTip();
    if (reminders.empty()) reminders.push_back({Locales::Get("暂无帮助信息"), {}});
    arriveInTurn(list<AssitantItem>("_mask", std::move(reminders)).getNode());
}

void showAssistantWindow() {
    const auto window = std::make_shared<AssistantWindow>();
    window->update();
    WindowManager::gi().addWindow(window, true);
}
