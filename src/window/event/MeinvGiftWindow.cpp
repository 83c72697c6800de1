/*
 * Lists the beauties with their hosts and sends a challenge for one of them. The window rebuilds
 * its rows from EventData whenever new data is announced, and each row then counts down its own
 * copy of the times on the global tick. Once a stay has run out, window and rows alike ask the
 * server through askWhereSheIs, whose shared pace decides whether a request really goes out. A
 * challenge first closes the list and then sends the invitation.
 */
#include "window/event/MeinvGiftWindow.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/EventData.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "module/vo/HeroVo.h"
#include "util/Locales.h"
#include "util/showTip.h"
#include "window/shorten.h"

namespace {

constexpr double rowPitch = 170;

using activity::Beauties;
using LookInfo = std::function<void()>;

/// A beauty with her host. It counts her seconds by itself.
class MeiGiftItem : public View {
public:
    MeiGiftItem() : View("meinv_item_ui") {
        name = "MeiGiftItem";
        on(TimerData::gi(), TimerData::GLOBALTICK, [this] { lefttimeHandler(); });
    }

    void setData(const std::shared_ptr<Beauties::Stage>& stage, const LookInfo& lookInfo) {
        // The row counts down a copy, so the shared data in EventData stays as it was received. A
        // new call replaces the copy, and with it the times.
        stage_ = *stage;
        const HeroVo hero(stage_.roleid);
        text("name_txt", hero.name());
        picture("girl.pic", hero.getImg());
        showBigGift();
        const bool own = Beauties::isGuest(stage_);
        // The text below is parsed as markup, so the host's name is escaped first; otherwise signs
        // in it could be read as tags.
        const std::string host = rt::TextField::escaped(stage_.ownname);
        markup("tip_1", Locales::Get(own ? "meinv_gift_tip1_1" : "meinv_gift_tip1",
                                     {{"v1", hero.name()}, {"v2", "#00ffff"}, {"v3", host}}));
        text("num_txt", Locales::Get("meinv_gift_tip3", {{"v1", stage_.leftcount.get()}}));
        text("cost.tf_need", stage_.invitecost.get());
        show("look_btn", !own);
        show("cost", !own);
        button("look_btn", Locales::Get("挑战"), [this, lookInfo] { look(lookInfo); });
        showTime();
    }

private:
    void showBigGift() {
        // The first mark other than 0 chooses the gift. The index must also lie within pathid:
        // with marks 0, 0, 1 and only two paths it is 2, which is not below 2, so the slot is
        // hidden. Without any mark the index equals the size of the marks and fails the same test.
        const auto big = std::ranges::find_if(stage_.big, [](int mark) { return mark != 0; });
        const size_t gift = size_t(big - stage_.big.begin());
        const bool any = gift < std::min(stage_.big.size(), stage_.pathid.size());
        show("item_1", any);
        if (!any) return;
        frame("item_1", Beauties::qualityOf(stage_, gift) + 1);
        item("item_1", stage_.pathid[gift], true);
    }

    void showTime() {
        // One line serves both countdowns: the wait before an invitation comes first, and the rest
        // of the stay is shown once that wait is 0.
        const bool waits = stage_.invitetime > 0;
        const int seconds = waits ? stage_.invitetime : stage_.lefttime;
        text("tip_2", Locales::Get(waits ? "meinv_gift_tip4" : "meinv_gift_tip2_1",
                                   {{"v1", TimerData::changeTimeFormat(std::max(0, seconds), 1)}}));
        // The button is touched only when the waiting state changes, not on every tick.
        if (std::exchange(waits_, waits) != waits) button("look_btn").setIsDisable(waits);
    }

    // With one second left this tick brings the stay to 0, and from the next tick on the server is
    // asked. The question may repeat every tick, as the pace holds it back.
    void lefttimeHandler() {
        if (stage_.invitetime > 0) stage_.invitetime = stage_.invitetime - 1;
        if (stage_.lefttime > 0)
            stage_.lefttime = stage_.lefttime - 1;
        else
            askWhereSheIs(onStage());
        showTime();
    }

    // The cheap local checks come first, each with its own message: the wait, then a beauty who is
    // already a guest, then the price. Only a challenge that passes all three closes the list.
    void look(const LookInfo& lookInfo) {
        if (stage_.invitetime > 0) return showTip("时间未到，您还不能邀请！");
        if (const auto guest = EventData::gi().checkHasMeinv())
            return showTip("meinv_gift_tip8", {{"v1", HeroVo(guest->roleid).name()}});
        if (UserData::gi().curYuanqi < stage_.invitecost) return showTip("令牌不足！");
        // The id is copied before lookInfo closes the window, because that may destroy this row.
        // After that call no member may be used.
        const int stage = stage_.stageid;
        lookInfo();
        WebManager::gi().callSceActiveGiftInvite(stage);
    }

    Beauties::Stage stage_;
    bool waits_ = false;
};

}  // namespace

MeinvGiftWindow::MeinvGiftWindow() : Window("meinv_list") {
    name = "MeinvGiftWindow";
    text("tf_title", Locales::Get("献礼列表"));
    closeButton();
    // Two rows are the least, so an empty list is 340 high and three beauties need 510. The height
    // is set only here and does not follow later updates.
    const size_t rows = std::max<size_t>(2, EventData::gi().beauties.meinvData.size());
    fitToContent(*this, double(rows) * rowPitch);
    list("_mask").sayWhenEmpty(Locales::Get("暂无美人做客"));
    on(EventData::gi(), EventData::MEI_NV_DATA, [this] { show(); });
    // The subscription reports only later changes, so what is already known is shown at once.
    show();
}

void MeinvGiftWindow::show() {
    const auto& stages = EventData::gi().beauties.meinvData;
    list<MeiGiftItem>("_mask", stages, LookInfo([this] { lookInfo(); }));
    // An empty list has no last element to read the limits from, so the function stops here.
    if (stages.empty()) return;
    if (std::ranges::any_of(stages, [](const auto& one) { return one->lefttime <= 0; }))
        askWhereSheIs(onStage());
    const Beauties::Stage& last = *stages.back();
    text("tf_title", Locales::Get("meinvLimit", {{"v1", last.needlvl1.get()}, {"v2", last.needlvl2.get()}}));
}

void openMeinvGiftWindow() {
    WindowManager& windows = WindowManager::gi();
    // A second call while the list is open does nothing.
    if (!windows.find<MeinvGiftWindow>()) windows.addWindow(std::make_shared<MeinvGiftWindow>());
}

void askWhereSheIs(bool seen) {
    if (EventData::gi().beauties.pace.due(seen)) WebManager::gi().callSceActiveGiftLoad();
}
