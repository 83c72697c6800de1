/*
 * Shows how many of the needed visits are done, as a count and as a row of seals, along with the
 * next gift, and sends today's visit on a tap. A tap only sends the request: the page is redrawn
 * from `UserData` and `EventData` when they report a change.
 */
#include "scenes/event/DailyGiftTab.h"

#include "manager/WebManager.h"
#include "module/UserData.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/showTip.h"

namespace {

void payVisit() {
    // `hasDailyGift` is true as long as today's visit is still to be made.
    if (!UserData::gi().hasDailyGift) return showTip("您今日已经拜帖过了，请明日再来");
    WebManager::gi().callFormal();
}

}  // namespace

DailyGiftTab::DailyGiftTab() : IEventTab("qiyu_canbai") {
    name = "DailyGiftTab";
    const double taller = dress("event/visits.jpg");
    enlarge("decMc", {320, 330}, 1.45, taller);
    shift(*this, "decMc", 0, taller * 0.9);
    shift(*this, "main", 0, taller);
    MoviClipUtil::goToPlatFormFrame(clip("decMc"));
    text("main.const_canbai", Locales::Get("已参拜"));
    button("main.btn", payVisit).setSound("clickbook");
    update();
    on(UserData::gi(), UserData::DAILYGIFT, [this] { update(); });
    on(EventData::gi(), EventData::CHANGENEXT, [this] { showNextGift(); });
}

void DailyGiftTab::update() {
    const UserData& user = UserData::gi();
    text("main.tf_canbaicishu", std::to_string(user.dayCount) + "/" + std::to_string(user.needDay));
    button("main.btn").setIsDisable(!user.hasDailyGift);
    showDays();
    showNextGift();
}

void DailyGiftTab::showDays() {
    const UserData& user = UserData::gi();
    rt::Node& row = child("main.days");
    // Measured before the row is emptied, since the new seals are laid out inside this area.
    const rt::Rect room = row.bounds();
    row.removeAll();
    constexpr int mostSeals = 31;
    const int seals = std::clamp(user.needDay, 0, mostSeals);
    // In a room 560 wide, 7 seals get a pitch of 80 and full size, while 14 get 40 and shrink to
    // 40/68, about 0.59. With no seals the divisor is still 1.
    const double pitch = std::min(90.0, room.width / std::max(seals, 1));
    const double size = std::min(1.0, pitch / 68);
    for (int day = 0; day < seals; day++) {
        rt::Clip& seal = row.make<rt::Clip>("canbai_day");
        seal.gotoFrame(day < user.dayCount ? 2 : 1);
        seal.setScale(size);
        // Counts back from the right edge, so the last seal ends the row and spare room stays on
        // the left.
        seal.setPosition({room.right() - pitch * (seals - day), room.y + room.height * (1 - size) / 2});
    }
}

void DailyGiftTab::showNextGift() {
    const auto& gift = EventData::gi().getNextGift();
    show("main.nextGift", gift.has_value());
    if (!gift) return;
    const UserData& user = UserData::gi();
    text("main.nextGift.tf_info",
         Locales::Get("canbai_nextGift", {{"v1", std::max(0, user.needDay - user.dayCount)}}));
    constexpr std::string_view slot = "main.nextGift.rewardItem", name = "main.nextGift.tf_reward";
    frame("main.nextGift.caibai_reward_item_bg", gift->itemid ? 1 : 2);
    show(slot, gift->itemid);
    if (gift->itemid) {
        const ObjectPtr object = DataUtil::getItemDataById(gift->itemid);
        lightByQuality(text(name, object->name()), object->quality);
        return item(slot, gift->itemid, true);
    }
    text(name, gift->info).setColor(rt::Color::rgb(0xfff2cf));
    // The slot may still hold the item of an earlier gift.
    clearItem(clip(slot));
}
