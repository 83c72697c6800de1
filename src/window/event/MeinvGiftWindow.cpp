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

class MeiGiftItem : public View {
public:
    MeiGiftItem() : View("meinv_item_ui") {
        name = "MeiGiftItem";
        // After the page, which counts the seconds.
        on(TimerData::gi(), TimerData::GLOBALTICK, [this] { showTime(); });
    }

    void setData(const EventData::Beauty& beauty, const std::function<void()>& leave) {
        beauty_ = beauty;
        const HeroVo hero(beauty->roleid);
        text("name_txt", hero.name());
        picture("girl.pic", hero.getImg());
        showBigGift();
        const bool own = beauty->ownname == UserData::gi().userName;
        const std::string host = rt::TextField::escaped(beauty->ownname);
        markup("tip_1", Locales::Get(own ? "meinv_gift_tip1_1" : "meinv_gift_tip1",
                                     {{"v1", hero.name()}, {"v2", "#00ffff"}, {"v3", host}}));
        text("num_txt", Locales::Get("meinv_gift_tip3", {{"v1", beauty->leftcount.get()}}));
        text("cost.tf_need", beauty->invitecost.get());
        show("look_btn", !own);
        show("cost", !own);
        button("look_btn", Locales::Get("挑战"), [this, leave] { challenge(leave); });
        showTime();
    }

private:
    void showBigGift() {
        const auto big = std::ranges::find_if(beauty_->big, [](int mark) { return mark != 0; });
        const size_t gift = size_t(big - beauty_->big.begin());
        const bool any = gift < std::min(beauty_->big.size(), beauty_->pathid.size());
        show("item_1", any);
        if (!any) return;
        frame("item_1", (gift < beauty_->quality.size() ? int(beauty_->quality[gift]) : 1) + 1);
        item("item_1", beauty_->pathid[gift], true);
    }

    void showTime() {
        const bool waits = beauty_->invitetime > 0;
        const int seconds = waits ? beauty_->invitetime : beauty_->lefttime;
        text("tip_2", Locales::Get(waits ? "meinv_gift_tip4" : "meinv_gift_tip2_1",
                                   {{"v1", TimerData::changeTimeFormat(seconds, 1)}}));
        if (std::exchange(waits_, waits) != waits) button("look_btn").setIsDisable(waits);
    }

    void challenge(const std::function<void()>& leave) {
        if (beauty_->invitetime > 0) return showTip("时间未到，您还不能邀请！");
        if (const EventData::Beauty guest = EventData::gi().checkHasMeinv())
            return showTip("meinv_gift_tip8", {{"v1", HeroVo(guest->roleid).name()}});
        if (UserData::gi().curYuanqi < beauty_->invitecost) return showTip("令牌不足！");
        const int stage = beauty_->stageid;
        leave();
        WebManager::gi().callSceActiveGiftInvite(stage);
    }

    EventData::Beauty beauty_;
    bool waits_ = false;
};

}  // namespace

MeinvGiftWindow::MeinvGiftWindow() : Window("meinv_list") {
    name = "MeinvGiftWindow";
    text("tf_title", Locales::Get("献礼列表"));
    closeButton();
    const size_t rows = std::max<size_t>(3, EventData::gi().meinvData().size());
    shorten(*this, double(rows) * rowPitch);
    on(EventData::gi(), EventData::MEI_NV_DATA, [this] { update(); });
    on(TimerData::gi(), TimerData::GLOBALTICK, [this] { tick(); });
    update();
}

void MeinvGiftWindow::update() {
    const auto& beauties = EventData::gi().meinvData();
    const std::function<void()> leave = [this] { close(); };
    refill<MeiGiftItem>("_mask", beauties, leave);
    if (beauties.empty()) return;
    const protocol::ActiveGiftStageData& last = *beauties.back();
    text("tf_title", Locales::Get("meinvLimit", {{"v1", last.needlvl1.get()}, {"v2", last.needlvl2.get()}}));
}

/// Who goes when her stay is over, and where to, the server knows.
void MeinvGiftWindow::tick() {
    const bool over = std::ranges::any_of(EventData::gi().meinvData(),
                                          [](const EventData::Beauty& one) { return one->lefttime <= 0; });
    if (patience_ > 0) patience_--;
    if (!over || patience_ > 0) return;
    patience_ = 10;
    WebManager::gi().callSceActiveGiftLoad();
}

void openMeinvGiftWindow() { WindowManager::gi().addWindow(std::make_shared<MeinvGiftWindow>(), true); }
