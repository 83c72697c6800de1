#include "scenes/event/PeriGiftTab.h"

#include "Tool/ZavarerLog.h"
#include "manager/WebManager.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "module/vo/HeroVo.h"
#include "scenes/event/endDate.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/showTip.h"
#include "window/event/MeinvGiftWindow.h"
#include "window/home/NoticeInfoWindow.h"

namespace {

/// For the usual gifts; the seventh holds the big one.
constexpr std::array slots = {"item_1", "item_2", "item_3",  "item_4",  "item_5",  "item_6",
                              "item_8", "item_9", "item_10", "item_11", "item_12", "item_13"};
constexpr size_t mostGifts = 13;

template <class T>
int at(const std::vector<T>& values, size_t index, int missing) {
    return index < values.size() ? int(values[index]) : missing;
}

bool isLeft(const protocol::ActiveGiftStageData& stage, size_t gift) {
    return gift >= stage.id.size() || std::ranges::count(stage.idleft, stage.id[gift]) > 0;
}

}  // namespace

PeriGiftTab::PeriGiftTab() : IEventTab("meinv_ui") {
    name = "PeriGiftTab";
    const double taller = dress("event/beauties.jpg");
    shift(*this, "visitMc", 0, taller * 0.5);
    shift(*this, "contentMc", 0, taller * 0.35);
    shift(*this, "contentMc.foot", 0, taller * 0.25);

    text("visitMc.tf_invite", Locales::Get("美人暂居他府，主公不妨前去相邀！"));
    text("contentMc.foot.tip_4", Locales::Get("meinv_gift_tip7"));
    button("btn_help", [] { openHelp(Locales::Get("help_meinv")); });
    for (const auto way : {"visitMc.btn_showList", "contentMc.foot.btn_viewList"})
        button(way, openMeinvGiftWindow);
    button("contentMc.foot.zhao_btn", [this] { draw(); });
    button("contentMc.foot.btn_giveUp", [] {
        if (const EventData::Beauty& beauty = EventData::gi().showMeinvData())
            WebManager::gi().callSceActiveGiftStgGo(beauty->stageid);
    });

    on(EventData::gi(), EventData::PAGE_UPDATE, [this] {
        if (isCurrent()) WebManager::gi().callSceActiveGiftLoad();
    });
    on(EventData::gi(), EventData::MEI_NV_DATA, [this] { update(); });
    on(UserData::gi(), UserData::USERDATACHANGE, [this] { showMoney(); });
    on(TimerData::gi(), TimerData::GLOBALTICK, [this] {
        if (onStage()) tick();
    });
    update();
    showMoney();
}

void PeriGiftTab::shown() {
    if (!EventData::gi().meinvData().empty()) WebManager::gi().callSceActiveGiftLoad();
}

// ---- Showing ----

void PeriGiftTab::update() {
    text("date_txt", endDate(EventData::gi().meinvEndTime));
    const EventData::Beauty& beauty = EventData::gi().showMeinvData();
    const bool hosts = beauty && beauty->ownname == UserData::gi().userName;
    show("contentMc", hosts);
    show("visitMc", !hosts);
    if (!hosts) return;
    const HeroVo hero(beauty->roleid);
    picture("contentMc.girlMc.pic", hero.getImg());
    text("contentMc.tf_name", hero.name());
    showGifts(*beauty);
    showCost(*beauty);
    showStay(*beauty);
}

void PeriGiftTab::showGifts(const Stage& stage) {
    for (const std::string slot : slots) hide("contentMc." + slot);
    size_t next = 0;
    for (size_t gift = 0; gift < std::min(stage.pathid.size(), mostGifts); gift++) {
        const bool drawn = !isLeft(stage, gift);
        if (at(stage.big, gift, 0) == 0) {
            if (next < slots.size()) showGift(slots[next++], stage, gift, drawn);
            continue;
        }
        // The one that the lord has just won is not gone, but his.
        const bool gone = stage.leftcount == 0 && EventData::gi().meinvGiftId != stage.pathid[gift];
        showGift("item_7", stage, gift, drawn && !gone);
        show("contentMc.item_7.noGift", gone);
    }
}

void PeriGiftTab::showGift(const std::string& slot, const Stage& stage, size_t gift, bool drawn) {
    const std::string path = "contentMc." + slot;
    const int id = stage.pathid[gift];
    show(path);
    item(path + ".item_mc", id, true);
    if (DataUtil::getType(id) == DataUtil::PATH) frame(path + ".item_mc", at(stage.quality, gift, 1) + 1);
    show(path + ".mask_mc", drawn);
    child(path + ".mask_mc").setTouchable(false);
}

void PeriGiftTab::showCost(const Stage& stage) {
    const bool dear = stage.needcash > 0;
    frame("contentMc.foot.money_ico", dear ? 1 : 2);
    text("contentMc.foot.needMoney_txt", dear ? stage.needcash.get() : stage.needgold.get());
}

void PeriGiftTab::showStay(const Stage& stage) {
    text("contentMc.tip_2",
         Locales::Get("meinv_gift_tip2_2", {{"v1", TimerData::changeTimeFormat(stage.lefttime, 1)}}));
}

void PeriGiftTab::showMoney() {
    text("contentMc.foot.yuanbao_txt", DataUtil::translateNum(UserData::gi().cash));
    text("contentMc.foot.yinliang_txt", DataUtil::translateNum(UserData::gi().gold));
}

void PeriGiftTab::tick() {
    const EventData::Beauty beauty = EventData::gi().showMeinvData();
    if (!beauty) return;
    const bool over = beauty->lefttime <= 0;
    EventData::gi().reduceTime();
    showStay(*beauty);
    if (patience_ > 0) patience_--;
    if (!over || patience_ > 0 || !isCurrent()) return;
    patience_ = 10;
    WebManager::gi().callSceActiveGiftLoad();
}

// ---- Gifts ----

void PeriGiftTab::draw() {
    const EventData::Beauty beauty = EventData::gi().showMeinvData();
    if (!beauty) return;
    const int cash = beauty->needcash;
    if (cash > 0 && cash > UserData::gi().cash) return DataUtil::buyAlert();
    if (cash <= 0 && beauty->needgold > UserData::gi().gold) return showTip("银两不足！");
    if (beauty->idleft.empty()) return showTip("礼品已领取完毕，请等待下次拜访！");
    WebManager::gi().callSceActiveGiftLottery(beauty->stageid);
    if (cash > 0) ZavarerLog::logPay("event_meinv", cash);
}
