/*
 * Asks how many boxes a member is to get and sends the number with his uid. `openRewardsTip` turns
 * a window that is already current to the new member through `setID`, which leaves the number in
 * the field as it is; otherwise it makes a window that starts at 1.
 */
#include "window/union/RewardsTip.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "runtime/Numbers.h"
#include "util/Locales.h"

namespace {

class RewardsTip : public Window {
public:
    RewardsTip() : Window("rewardstip") {
        name = "RewardsTip";
        text("tf_title", Locales::Get("分配战利品"));
        closeButton("close");
        button("btn_left", Locales::Get("关闭"), [this] { close(); });
        button("btn_right", Locales::Get("确定"), [this] { give(); });
        button("btn_add", [this] { change(1); });
        button("btn_reduce", [this] { change(-1); });
        rt::TextField& number = text("input_num");
        number.setEditable(true);
        number.setAllowed("0-9");
        number.setMaxLength(5);
        number.setText("1");
    }

    void setID(std::string_view uid, std::string_view member) {
        uid_ = uid;
        // The line is read as markup, so the name is escaped; otherwise signs in it could be taken
        // for tags.
        markup("tf_info", Locales::Get("record", {{"v1", rt::TextField::escaped(member)}}));
    }

private:
    int count() const { return rt::leadingNumber(text("input_num").text()); }

    // Counts from what is in the field, typed numbers included. A step down from 1 stays at 1.
    void change(int by) { text("input_num", std::max(1, count() + by)); }

    void give() {
        const int boxes = count();
        close();
        WebManager::gi().unionWarBox(uid_, boxes);
    }

    std::string uid_;
};

}  // namespace

void openRewardsTip(std::string_view uid, std::string_view name) {
    WindowManager& windows = WindowManager::gi();
    if (auto* shown = windows.current<RewardsTip>()) return shown->setID(uid, name);
    const auto window = std::make_shared<RewardsTip>();
    window->setID(uid, name);
    windows.addWindow(window, true);
}
