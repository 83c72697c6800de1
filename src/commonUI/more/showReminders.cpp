#include "commonUI/more/showReminders.h"

#include "manager/UIManager.h"
#include "uiComponent/arrive.h"
#include "util/Locales.h"

namespace {

class ReminderItem : public View {
public:
    ReminderItem() : View("reminder_item") { name = "ReminderItem"; }

    void setData(const AssistantManager::Reminder& reminder) {
        text("tf", reminder.title);
        show("arrow", bool(reminder.fn));
        if (!reminder.fn) return;
        onTouch(rt::Touch::TAP, *this, [open = reminder.fn] {
            if (!UIManager::gi().dragMode) open();
        });
    }
};

}  // namespace

void showReminders(View& page, std::string_view path, std::vector<AssistantManager::Reminder> reminders) {
    if (reminders.empty()) reminders.push_back({Locales::Get("暂无帮助信息"), {}});
    arriveInTurn(page.list<ReminderItem>(path, std::move(reminders)).getNode());
}
