/*
 * Turns reminders into rows of a list and lets them arrive in turn. Only a reminder with a
 * function gets an arrow and a working button.
 */
#include "commonUI/more/showReminders.h"

#include "uiComponent/arrive.h"
#include "util/Locales.h"

namespace {

class AssitantItem : public View {
public:
    AssitantItem() : View("assistantItem") { name = "AssitantItem"; }

    void setData(const AssistantManager::Reminder& reminder) {
        text("tf", reminder.title);
        show("arrow", bool(reminder.fn));
        if (reminder.fn) button_.setData(art(), "", reminder.fn, false, false);
    }

    // The button is a member, not a child the view knows of here, so its end has to be passed on.
    void kill() override { button_.kill(); }

private:
    BaseButton button_;
};

}  // namespace

void showReminders(View& page, std::string_view path, std::vector<AssistantManager::Reminder> reminders) {
    // The placeholder has an empty function, so its row shows text without an arrow or a button.
    if (reminders.empty()) reminders.push_back({Locales::Get("暂无帮助信息"), {}});
    arriveInTurn(page.list<AssitantItem>(path, std::move(reminders)).getNode());
}
