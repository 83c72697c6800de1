/*
 * Lays out a calendar of rewards in sixteen places, four to a line. The constructor fills the
 * places that have a day, empties the others, takes away the lines that hold no day and shortens
 * the ground to match. Once the window is shown, a short wait brings the close button and the
 * stamp on today's reward.
 */
#include "window/payment/LoginGiftWindowNew.h"

#include "manager/WindowManager.h"
#include "uiComponent/grow.h"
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
        // back() needs at least one day, which showLoginGiftWindow() makes sure of.
        const std::string last = DataUtil::getItemDataById(days.back().itemindex)->name();
        text("tf_reward", Locales::Get("loginGiftRewardInfo", {{"v1", days.size()}, {"v2", last}}));
        const int listed = int(std::min<size_t>(days.size(), places));
        // Rounded up to whole lines: 10 days give 13 / 4, which is 3.
        const int lines = (listed + perLine - 1) / perLine;
        // The distance between two lines, measured from the first place to the one below it, the
        // fifth.
        const double line = child(numbered("day", 1 + perLine)).y() - child("day1").y();
        for (int day = 1; day <= listed; day++) fill(day, days[size_t(day - 1)]);
        // With 10 days, places 11 to 16 are emptied; then 13 to 16 go altogether, so 11 and 12
        // remain as blanks of the third line.
        for (int day = listed + 1; day <= places; day++) leaveEmpty(day);
        // No lower than its last line of days.
        for (int day = lines * perLine + 1; day <= places; day++) child(numbered("day", day)).detach();
        // Zero or less: three lines of four make the ground one line shorter.
        drawOut(*this, "ground", 0, line * (lines - places / perLine));
    }

protected:
    void shown() override {
        after(0.5, [this] {
            closeButton();
            // There is no mark to stamp when today is not among the places filled.
            if (todaysMark_) stamp(*todaysMark_);
        });
    }

private:
    static constexpr int places = 16, perLine = 4;

    void fill(int day, const protocol::loginDayItem& reward) {
        frame(numbered("day", day), day == today_ ? 2 : 1);
        text(numbered("tf_", day), Locales::Get("dayCount", {{"v1", day}}));
        item(numbered("item", day), reward.itemindex);
        text(numbered("num", day), DataUtil::translateNum(reward.itemcount));
        MoviClipUtil::goToPlatFormFrame(clip(numbered("mark", day)));
        // Only past days are marked from the start; today's mark stays hidden until stamp() shows
        // it.
        show(numbered("mark", day), day < today_);
        if (day == today_) todaysMark_ = &child(numbered("mark", day));
    }

    void leaveEmpty(int day) {
        frame(numbered("day", day), 3);
        for (const auto part : {"tf_", "item", "num", "mark"}) child(numbered(part, day)).detach();
    }

    static void stamp(rt::Node& mark) {
        mark.setVisible(true);
        // Starts at double size and shrinks to its own, like a stamp coming down.
        mark.setScale(2);
        tween(mark, 0.5).scale(1);
    }

    int today_;
    rt::Node* todaysMark_ = nullptr;
};

}  // namespace

void showLoginGiftWindow(const std::vector<protocol::loginDayItem>& days, int day) {
    if (!days.empty()) WindowManager::gi().addWindow(std::make_shared<LoginGiftWindowNew>(days, day));
}
