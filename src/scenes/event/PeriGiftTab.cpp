/*
 * Shows the lord either the gifts of the beauty who is his guest, or an invitation to look for
 * one. The data lives in EventData: the page asks for it when it is turned to, and again when it
 * is shown with beauties already known, and redraws on MEI_NV_DATA. `invite` and `giveUp` send
 * requests and leave the drawing to that event. Between two answers the clock tick keeps the time
 * of her stay up to date.
 */
#include "scenes/event/PeriGiftTab.h"

#include "manager/WebManager.h"
#include "manager/payIngots.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "module/vo/HeroVo.h"
#include "scenes/event/endDate.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/Words.h"
#include "util/showTip.h"
#include "window/event/MeinvGiftWindow.h"
#include "window/home/NoticeInfoWindow.h"

using activity::Beauties;

namespace {

constexpr int slots = 13, bigSlot = 7;

std::string slotAt(int number) { return numbered("contentMc.gifts.item_", number); }

/// The beauty on the page, or none.
const Beauties::Stage* beauty() { return EventData::gi().beauties.showMeinvData.get(); }

/// Whether her host has drawn this gift.
bool checkIsUse(int giftId) { return beauty() && std::ranges::count(beauty()->idleft, giftId) == 0; }

bool stayIsOver() { return beauty() && beauty()->lefttime <= 0; }

// `idleft` lists the gifts not yet drawn, so an empty one means that nothing is left to win.
// Without a beauty this is false, so `invite` tests for her first.
bool checkIsOver() { return beauty() && beauty()->idleft.empty(); }

void invite() {
    if (!beauty()) return;
    const int ingots = beauty()->needcash;
    if (ingots > UserData::gi().cash) return DataUtil::buyAlert();
    // Silver counts where no ingots are asked: with `needcash` 20 and `needgold` 500 the lord pays
    // 20 ingots, and his silver is not looked at.
    if (ingots <= 0 && beauty()->needgold > UserData::gi().gold) return showTip("银两不足！");
    if (checkIsOver()) return showTip("礼品已领取完毕，请等待下次拜访！");
    const auto draw = [] { WebManager::gi().callSceActiveGiftLottery(beauty()->stageid); };
    ingots > 0 ? payIngots(ingots, "event_meinv", draw) : draw();
}

void giveUp() {
    if (beauty()) WebManager::gi().callSceActiveGiftStgGo(beauty()->stageid);
}

void showHelp() { openHelp(Locales::Get("help_meinv")); }

}  // namespace

PeriGiftTab::PeriGiftTab() : IEventTab("meinv_ui") {
    name = "PeriGiftTab";
    layOut(dress("event/beauties.jpg", "bg_mc"));

    MoviClipUtil::goToPlatFormFrame(clip("title"));
    text("visitMc.tf_invite", Locales::Get("美人暂居他府，主公不妨前去相邀！"));
    text("contentMc.foot.tip_4", Locales::Get("meinv_gift_tip7"));
    button("btn_help", showHelp);
    button("visitMc.btn_showList", openMeinvGiftWindow);
    button("contentMc.foot.btn_viewList", Locales::Get("查看美女"), openMeinvGiftWindow);
    button("contentMc.foot.btn_giveUp", Locales::Get("放弃美女"), giveUp);
    button("contentMc.foot.zhao_btn", invite);

    onCurrent([] { WebManager::gi().callSceActiveGiftLoad(); });
    on(EventData::gi(), EventData::MEI_NV_DATA, [this] {
        showInfo();
        if (stayIsOver()) askWhereSheIs(onStage() && isCurrent());
    });
    on(UserData::gi(), UserData::USERDATACHANGE, [this] { showMoney(); });
    on(TimerData::gi(), TimerData::GLOBALTICK, [this] {
        if (onStage()) timeHandler();
    });
    showInfo();
    showMoney();
}

void PeriGiftTab::layOut(double taller) {
    enlarge("visitMc.lady", {320, 386}, 1.42, taller);
    shift(*this, "visitMc", 0, taller);
    constexpr double aboveHer = 0.55;
    // The bough hangs on `visitMc`, which has just gone down by the whole of `taller`. Taking back
    // 0.45 of it leaves 0.55, the same height that `raise` gets as room: of 200 the bough goes
    // down 110.
    shift(*this, "visitMc.bough", 0, -taller * (1 - aboveHer));
    raise("visitMc.bough", taller * aboveHer);
    shift(*this, "contentMc.foot", 0, taller);
    // Where there is room her gifts lie in two rows below her, and she has all the rest.
    constexpr double width = 258, height = 340, rowsHigh = 190;
    if (heighten("contentMc.gifts", 250, taller) == 0) {
        for (const auto part : {"contentMc.guest", "contentMc.gifts"}) shift(*this, part, 0, taller / 2);
        return;
    }
    shift(*this, "contentMc.gifts", 0, height + taller - rowsHigh + 8);
    // At `taller` 250, the least that gets here, the scale is 400 / 340, about 1.18; from 530 on
    // it stays at 2. The x below keeps her middle at 320, half the drawing's width.
    const double scale = std::min(2.0, (height + taller - rowsHigh) / height);
    child("contentMc.guest").setScale(scale);
    child("contentMc.guest").setX(320 - width * scale / 2);
}

void PeriGiftTab::shown() {
    if (!EventData::gi().beauties.meinvData.empty()) WebManager::gi().callSceActiveGiftLoad();
}

// ---- Showing ----

void PeriGiftTab::showInfo() {
    text("date_txt", endDate(EventData::gi().meinvEndTime));
    const bool hosts = beauty() && Beauties::isGuest(*beauty());
    show("contentMc", hosts);
    show("visitMc", !hosts);
    // The rest reads her stage, which may not be there without a guest.
    if (!hosts) return;
    const Stage& stage = *beauty();
    const HeroVo hero(stage.roleid);
    picture("contentMc.guest.girlMc.pic", hero.getImg());
    text("contentMc.guest.tf_name", hero.name());
    const bool dear = stage.needcash > 0;
    frame("contentMc.foot.zhao_btn.money_ico", dear ? 1 : 2);
    text("contentMc.foot.zhao_btn.needMoney_txt",
         std::max(0, dear ? stage.needcash.get() : stage.needgold.get()));
    showGifts(stage);
    showStay(stage);
}

void PeriGiftTab::showGifts(const Stage& stage) {
    // Slots keep what an earlier stage put there, so they are hidden first and `showGift` brings
    // back the used ones. Ordinary gifts pass over slot 7, which waits for the big one: the
    // seventh of them lies in slot 8, and a thirteenth finds no place.
    for (int slot = 1; slot <= slots; slot++) hide(slotAt(slot));
    int next = 1;
    for (size_t gift = 0; gift < std::min<size_t>(stage.pathid.size(), slots); gift++) {
        const bool drawn = gift < stage.id.size() && checkIsUse(stage.id[gift]);
        if (gift >= stage.big.size() || stage.big[gift] == 0) {
            if (next == bigSlot) next++;
            if (next <= slots) showGift(next++, stage, gift, drawn);
            continue;
        }
        // The one that the lord has just won is not gone, but his.
        const bool gone = stage.leftcount == 0 && EventData::gi().beauties.meinvGiftId != stage.pathid[gift];
        // A big gift that is gone gets the `noGift` sign in place of the veil, not both.
        showGift(bigSlot, stage, gift, drawn && !gone);
        show(slotAt(bigSlot) + ".noGift", gone);
    }
}

void PeriGiftTab::showGift(int slot, const Stage& stage, size_t gift, bool drawn) {
    const std::string path = slotAt(slot), icon = path + ".item_mc";
    show(path);
    // A picture has no quality of its own; an object brings one.
    frame(icon, Beauties::qualityOf(stage, gift) + 1);
    item(icon, stage.pathid[gift], true);
    show(path + ".mask_mc", drawn);
    child(path + ".mask_mc").setTouchable(false);
}

void PeriGiftTab::showStay(const Stage& stage) {
    const std::string left = TimerData::changeTimeFormat(std::max(0, stage.lefttime.get()), 1);
    text("contentMc.guest.tip_2", Locales::Get("meinv_gift_tip2_2", {{"v1", left}}));
}

void PeriGiftTab::showMoney() {
    text("contentMc.foot.yuanbao_txt", DataUtil::translateNum(UserData::gi().cash));
    text("contentMc.foot.yinliang_txt", DataUtil::translateNum(UserData::gi().gold));
}

void PeriGiftTab::timeHandler() {
    if (!beauty()) return;
    // Read before the time is reduced: a stay that runs out in this very tick still shows its 0,
    // and is asked about at the next one.
    const bool over = stayIsOver();
    EventData::gi().reduceTime();
    showStay(*beauty());
    if (over) askWhereSheIs(isCurrent());
}
