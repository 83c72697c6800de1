#include "scenes/event/RechargeTab.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/PayData.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"

namespace {

using Tier = protocol::ActiveRecharge;

constexpr size_t slots = 3;

/// Shows the first gifts of a tier in the slots of this name.
void showGifts(View& view, const std::string& slot, const Tier& tier) {
    constexpr int wan = 10000;
    for (size_t i = 0; i < slots; i++) {
        const std::string path = slot + std::to_string(i);
        const bool there = i < tier.item.size() && tier.item[i].index != 0 && tier.item[i].count > 0;
        view.show(path, there);
        if (!there) continue;
        const int count = tier.item[i].count;
        view.item(path + ".slot", tier.item[i].index, true);
        view.text(path + ".tf", DataUtil::translateNum(count, count >= wan));
        view.child(path + ".tf").setTouchable(false);
    }
}

/// One tier in the list of all.
struct InfoItem : View {
    InfoItem() : View("qiyu_chongzhi_item") { name = "InfoItem"; }

    void setData(const Tier& tier) {
        const EventData& events = EventData::gi();
        const bool reached = events.isReached(tier), claimed = events.isClaimed(tier);
        text("title", Locales::Get("充值#v1#元宝 可领取：", {{"v1", tier.cash.get()}}));
        showGifts(*this, "item_", tier);
        show("hasGot", claimed);
        show("btn_get", !claimed);
        button("btn_get", Locales::Get("领取"), [id = tier.id.get(), reached] {
            if (reached) WebManager::gi().callSceActiveRechargeGift(id);
        }).setIsDisable(!reached);
    }
};

/// All tiers; each that has been reached can be claimed here, in any order.
class RechargeInfoWindow : public Window {
public:
    RechargeInfoWindow() : Window("qiyu_chongzhi_infoWindow") {
        name = "RechargeInfoWindow";
        text("tf_title", Locales::Get("活动详情"));
        closeButton();
        on(EventData::gi(), EventData::RECHARGEDATA,
           [this] { refill<InfoItem>("_mask", EventData::gi().rechargeData()); });
        list<InfoItem>("_mask", EventData::gi().rechargeData());
    }
};

}  // namespace

RechargeTab::RechargeTab() : IEventTab("qiyu_chongzhi") {
    name = "RechargeTab";
    const double taller = dress("event/lanterns.jpg");
    shift(*this, "prize", 0, taller * 0.35);
    shift(*this, "foot", 0, taller * 0.7);

    text("des0", Locales::Get("活动期间，只要充值购买元宝达到一定数量，就可以领取奖励哦！"));
    text("prize.des1", Locales::Get("此次活动终极奖励："));
    text("des2", Locales::Get("赶快行动吧！"));
    markup("date_txt", "");
    text("foot.hasCash", Locales::Get("主公，此次活动中您总共已购买元宝：#v1#", {{"v1", 0}}));
    text("foot.needCash", Locales::Get("右边此档次奖励还需要充值元宝：#v1#", {{"v1", 0}}));
    for (size_t i = 0; i < slots; i++)
        for (const std::string slot : {"prize.fa_", "foot.ca_"}) hide(slot + std::to_string(i));
    hide("foot.allGotMc");
    button("foot.btn", Locales::Get("充值"), [this] { act(); });
    button("infoBtn", Locales::Get("详情"), [] {
        if (!EventData::gi().rechargeData().empty())
            WindowManager::gi().addWindow(std::make_shared<RechargeInfoWindow>());
    });
    tween(child("prize.light"), 1.6).alpha(0.5).ease(rt::ease::quadInOut).repeat(0, true);

    on(EventData::gi(), EventData::PAGE_UPDATE, [this] {
        if (isCurrent()) WebManager::gi().callSceActiveRecharge();
    });
    on(EventData::gi(), EventData::RECHARGEDATA, [this] { update(); });
    // Ingots bought from here count at once.
    on(PayData::gi(), PayData::RECHARGED, [this] {
        if (onStage() && isCurrent()) WebManager::gi().callSceActiveRecharge();
    });
}

void RechargeTab::shown() {
    if (!std::exchange(loaded_, true)) WebManager::gi().callSceActiveRecharge();
}

// ---- Showing ----

void RechargeTab::update() {
    const EventData::RechargeTiers& tiers = EventData::gi().rechargeData();
    if (tiers.empty()) return;
    const Tier& first = tiers.front();
    markup("date_txt",
           Locales::Get("rechageTabTime",
                        {{"v1", first.starttime}, {"v2", first.endtime}, {"v3", first.gifttime}}));
    showGifts(*this, "prize.fa_", tiers.back());
    showStatus();
}

void RechargeTab::showStatus() {
    const EventData& events = EventData::gi();
    const auto& tiers = events.rechargeData();
    const auto next = std::ranges::find_if(
        tiers, [&](const Tier& tier) { return !events.isReached(tier) || !events.isClaimed(tier); });
    const bool all = next == tiers.end(), reached = !all && events.isReached(*next);
    const Tier& offered = all ? tiers.back() : *next;
    const int bought = events.rechargeInfo().cash;

    claimable_ = reached ? next->id.get() : 0;
    text("foot.hasCash", Locales::Get("主公，此次活动中您总共已购买元宝：#v1#", {{"v1", bought}}));
    text("foot.needCash",
         all       ? Locales::Get("充值活动领取过所有奖励")
         : reached ? Locales::Get("可领取奖励")
                   : Locales::Get("右边此档次奖励还需要充值元宝：#v1#", {{"v1", offered.cash - bought}}));
    showGifts(*this, "foot.ca_", offered);
    button("foot.btn").setText(Locales::Get(reached ? "领取" : "充值"));
    show("foot.btn", !all);
    show("infoBtn", !all);
    show("foot.allGotMc", all);
}

void RechargeTab::act() {
    if (EventData::gi().rechargeData().empty()) return;
    if (claimable_)
        WebManager::gi().callSceActiveRechargeGift(claimable_);
    else
        WindowManager::gi().openRechargeWindow();
}
