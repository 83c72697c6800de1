#include "window/payment/LoginGiftWindowNew.h"

#include "manager/WindowManager.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/Words.h"

namespace {

class LoginGiftWindowNew : public Window {
public:
    LoginGiftWindowNew(const std::vector<protocol::loginDayItem>& days, int today)
        : Window("login_calendar_ui"), today_(today) {
        name = "LoginGiftWindowNew";
        text("const_title", Locales::Get("登陆奖励"));
        const std::string last = DataUtil::getItemDataById(days.back().itemindex)->name();
        text("tf_reward", Locales::Get("loginGiftRewardInfo", {{"v1", days.size()}, {"v2", last}}));
        shorten(int(days.size()));
        for (int day = 1; day <= places; day++) {
            const std::string slot = slotOf(day);
            if (day > int(days.size())) {
                child(slot).detach();
                continue;
            }
            const protocol::loginDayItem& reward = days[size_t(day - 1)];
            text(slot + ".tf", Locales::Get("dayCount", {{"v1", day}}));
            item(slot + ".item", reward.itemindex);
            text(slot + ".num", DataUtil::translateNum(reward.itemcount));
            MoviClipUtil::goToPlatFormFrame(clip(slot + ".mark"));
            show(slot + ".mark", day < today);
        }
    }

protected:
    void shown() override {
        after(0.5, [this] {
            closeButton();
            if (rt::Node* mark = find(slotOf(today_) + ".mark")) stamp(*mark);
        });
    }

private:
    static constexpr int places = 16;

    static std::string slotOf(int day) { return numbered("slot", day); }

    /// No lower than its last line of days.
    void shorten(int days) {
        constexpr int perLine = 4;
        const double line = child(slotOf(1 + perLine)).y() - child(slotOf(1)).y();
        const int unused = (places - std::min(days, places)) / perLine;
        child("ground").setHeight(child("ground").height() - line * unused);
    }

    static void stamp(rt::Node& mark) {
        mark.setVisible(true);
        mark.setScale(2);
        tween(mark, 0.5).scale(1);
    }

    int today_;
};

}  // namespace

void showLoginGiftWindow(const std::vector<protocol::loginDayItem>& days, int day) {
    if (!days.empty()) WindowManager::gi().addWindow(std::make_shared<LoginGiftWindowNew>(days, day));
}
