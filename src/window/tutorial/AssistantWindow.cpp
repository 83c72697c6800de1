#include "window/tutorial/AssistantWindow.h"

#include "commonUI/more/showReminders.h"
#include "manager/WindowManager.h"
#include "util/Locales.h"
#include "window/shorten.h"

namespace {

class AssistantWindow : public Window {
public:
    AssistantWindow() : Window("assistanceWindow") {
        name = "AssistantWindow";
        text("const_title", Locales::Get("小助手"));
        text("tf_info", Locales::Get("（点击提示即可前往）"));
        closeButton();
        std::vector<AssistantManager::Reminder> reminders = AssistantManager::getNeedTip();
        const double pitch = child("item2").y() - child("item1").y();
        shorten(*this, pitch * double(reminders.size()));
        showReminders(*this, "_mask", std::move(reminders));
    }
};

}  // namespace

void showAssistantWindow() { WindowManager::gi().addWindow(std::make_shared<AssistantWindow>(), true); }
