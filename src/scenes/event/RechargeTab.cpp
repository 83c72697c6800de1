/*
 * Shows how far the lord has come with his recharging, and lets him claim what he has earned. The
 * page asks for the tiers; a RECHARGEDATA event then runs `update`, which fills in the dates and
 * the last tier's gifts, and `showStatus`, which picks the next tier and leaves its id in
 * `claimable_` for `act`. The details button opens a window that lists the tiers from the same
 * shared data and refills itself on the same event. Both draw their gifts through `showGifts`.
 */
#include "scenes/event/RechargeTab.h"

#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/HeroData.h"
#include "module/PayData.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/EmbedFontUtil.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/Words.h"
#include "window/InfoWindow.h"
#include "window/payment/RechargeWindow.h"
#include "window/shorten.h"

namespace {

using Tier = protocol::ActiveRecharge;

constexpr size_t slots = 3;

/// A place for a gift: its slot, and the label of its count.
class AwardItem {
public:
    /// The one of this number in a row of them, such as "foot.ca_".
    AwardItem(View& view, const std::string& row, size_t number)
        : slot_(view.clip(numbered(row, number))), label_(view.clip(numbered(row + "num", number))) {
        label_.setTouchable(false);
    }

    /// False when there is nothing to show. Souls tell of their hero.
    bool setItem(int id, int count) {
        constexpr int wan = 10000;
        // The place may have held another gift, so both parts are shown or hidden anew at each
        // call. An id of 0 or a count below 1 empties it.
        const bool there = id != 0 && count > 0;
        slot_.setVisible(there);
        label_.setVisible(there);
        if (!there) return false;
        // For a soul `hero` is its hero's id: `setPicById` then gets false, and the tap set below
        // opens the hero instead of the soul.
        const int hero = DataUtil::getType(id) == DataUtil::SOUL ? HeroData::getHidByGhostId(id) : 0;
        setPicById(id, slot_, !hero);
        if (hero)
            slot_.onTouch(rt::Touch::TAP, slot_, [hero] {
                if (!UIManager::gi().dragMode) openItemInfo(DataUtil::getItemDataById(hero));
            });
        EmbedFontUtil::setText(label_.child<rt::TextField>("tf"),
                               DataUtil::translateNum(count, count >= wan));
        return true;
    }

private:
    rt::Clip &slot_, &label_;
};

/// Shows the first gifts of a tier in a row of places, and returns how many places that takes.
size_t showGifts(View& view, const std::string& row, const Tier& tier) {
    size_t taken = 0;
    for (size_t i = 0; i < slots; i++) {
        const auto gift = i < tier.item.size() ? tier.item[i] : protocol::ActiveRechargeItem();
        // Places past the tier's end get a default item, so each of the three is set anew. The
        // result tells the last filled place, not a count: gifts at 0 and 2 give 3.
        if (AwardItem(view, row, i).setItem(gift.index, gift.count)) taken = i + 1;
    }
    return taken;
}

/// One tier in the list of all.
struct InfoItem : View {
    InfoItem() : View("qiyu_chongzhi_item") {
        name = "InfoItem";
        MoviClipUtil::goToPlatFormFrame(clip("btn"));
    }

    void setData(const Tier& tier) {
        const activity::RechargeTiers& recharge = EventData::gi().recharge;
        const bool reached = recharge.isReached(tier), claimed = recharge.isClaimed(tier);
        text("title", Locales::Get("充值#v1#元宝 可领取：", {{"v1", tier.cash.get()}}));
        showGifts(*this, "item_", tier);
        show("hasGot", claimed);
        const bool open = reached && !claimed;
        // The handler keeps its own copies of `id` and `open`; a change of state reaches it when
        // `setData` runs again.
        button("btn.btn_get", Locales::Get("领取"), [id = tier.id.get(), open] {
            if (open) WebManager::gi().callSceActiveRechargeGift(id);
        }).setIsDisable(!open);
    }
};

/// All tiers; each that has been reached can be claimed here, in any order.
class RechargeInfoWindow : public Window {
public:
    RechargeInfoWindow() : Window("qiyu_chongzhi_infoWindow") {
        name = "RechargeInfoWindow";
        text("tf_title", Locales::Get("活动详情"));
        closeButton();
        constexpr double rowPitch = 154;
        const size_t tiers = EventData::gi().recharge.rechargeData.size();
        // Room for two rows, 308, is kept even with no tiers; five make 770. The height is worked
        // out once, here, while the list is refilled later.
        fitToContent(*this, rowPitch * double(std::max<size_t>(2, tiers)));
        list("_mask").sayWhenEmpty(Locales::Get("暂无奖励"));
        on(EventData::gi(), EventData::RECHARGEDATA,
           [this] { refill<InfoItem>("_mask", EventData::gi().recharge.rechargeData); });
        list<InfoItem>("_mask", EventData::gi().recharge.rechargeData);
    }
};

}  // namespace

RechargeTab::RechargeTab() : IEventTab("qiyu_chongzhi") {
    name = "RechargeTab";
    const double taller = dress("event/lanterns.jpg", "bg_mc");
    enlarge("prize", {320, 200}, 1.5, taller);
    shift(*this, "prize", 0, taller * 0.84);
    shift(*this, "foot", 0, taller);

    text("des0", Locales::Get("活动期间，只要充值购买元宝达到一定数量，就可以领取奖励哦！"));
    text("prize.des1", Locales::Get("此次活动终极奖励："));
    text("des2", Locales::Get("赶快行动吧！"));
    markup("date_txt", "");
    text("foot.hasCash", Locales::Get("主公，此次活动中您总共已购买元宝：#v1#", {{"v1", 0}}));
    text("foot.needCash", Locales::Get("右边此档次奖励还需要充值元宝：#v1#", {{"v1", 0}}));
    for (const auto row : {"prize.shelf.fa_", "foot.ca_"}) showGifts(*this, row, {});
    for (const auto look : {"title", "foot.allGotMc"}) MoviClipUtil::goToPlatFormFrame(clip(look));
    hide("foot.allGotMc");
    button("foot.btn", Locales::Get("充值"), [this] { act(); });
    button("infoBtn", Locales::Get("详情"), [] {
        WindowManager& windows = WindowManager::gi();
        if (!windows.current<RechargeInfoWindow>()) windows.addWindow(std::make_shared<RechargeInfoWindow>());
    });
    tween(child("prize.light"), 1.6).alpha(0.5).ease(rt::ease::quadInOut).repeat(0, true);

    onCurrent([] { WebManager::gi().callSceActiveRecharge(); });
    on(EventData::gi(), EventData::RECHARGEDATA, [this] { update(); });
    // Ingots bought from here count at once.
    on(PayData::gi(), PayData::RECHARGED, [this] {
        if (onStage() && isCurrent()) WebManager::gi().callSceActiveRecharge();
    });
}

void RechargeTab::shown() {
    // Asks at the first showing; after that the requests come from `onCurrent` and from finished
    // payments.
    if (!std::exchange(loaded_, true)) WebManager::gi().callSceActiveRecharge();
}

// ---- Showing ----

void RechargeTab::update() {
    const auto& tiers = EventData::gi().recharge.rechargeData;
    // Without tiers the blanks set by the constructor stay; `front` and `back` below need at least
    // one.
    if (tiers.empty()) return;
    const Tier& first = tiers.front();
    markup("date_txt",
           Locales::Get("rechageTabTime",
                        {{"v1", first.starttime}, {"v2", first.endtime}, {"v3", first.gifttime}}));
    const size_t gifts = showGifts(*this, "prize.shelf.fa_", tiers.back());
    const double pitch = child("prize.shelf.fa_1").x() - child("prize.shelf.fa_0").x();
    // Centres the shelf: with a pitch of 100, two gifts move it by (3 - 2) * 100 / 2 = 50, three
    // by 0. The x is set, not added, so that repeated updates don't push it further.
    child("prize.shelf").setX(double(slots - gifts) * pitch / 2);
    showStatus();
}

void RechargeTab::showStatus() {
    const activity::RechargeTiers& recharge = EventData::gi().recharge;
    const auto& tiers = recharge.rechargeData;
    // Takes the first tier with something left to do, which needs the tiers in rising order. With
    // tiers at 100, 500 and 1000, 600 bought and the first claimed, it is 500, ready to be
    // claimed; after that it is 1000, with 400 to go.
    const auto next = std::ranges::find_if(
        tiers, [&](const Tier& tier) { return !recharge.isReached(tier) || !recharge.isClaimed(tier); });
    // When everything is claimed `next` points at no tier, so `all` is tested before it is read.
    const bool all = next == tiers.end(), reached = !all && recharge.isReached(*next);
    const Tier& offered = all ? tiers.back() : *next;
    const int bought = recharge.rechargeInfo.cash;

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
    if (EventData::gi().recharge.rechargeData.empty()) return;
    if (claimable_)
        WebManager::gi().callSceActiveRechargeGift(claimable_);
    else
        openRechargeWindow();
}
