/*
 * Runs a treasure draw with three grades of prizes, one tab for each. `currentType_` is the grade
 * shown, and `setData()` derives from its prizes the cells, the draws left and the price, which
 * `zhaomu()` then relies on. The prizes come from `EventData::treasures`; until they are loaded,
 * count and price stay blank and drawing does nothing. A change in the player's data only
 * refreshes the money.
 */
#include "scenes/event/ChuHanTab.h"

#include "manager/WebManager.h"
#include "manager/payIngots.h"
#include "module/UserData.h"
#include "scenes/event/endDate.h"
#include "uiComponent/arrive.h"
#include "uiComponent/chooseTab.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/activeText.h"
#include "util/showTip.h"
#include "window/home/NoticeInfoWindow.h"

namespace {

using Prizes = activity::TreasureDraw::Prizes;

constexpr int best = activity::TreasureDraw::grades;
constexpr std::string_view tabs[] = {"tab_btn.zhenpin_btn", "tab_btn.jipin_btn", "tab_btn.juepin_btn"};
constexpr size_t cells = 8;

// Numbers count from 0 in the code and from 1 in the clip names: "item_" and 0 give
// "hoard.item_1".
std::string cellAt(std::string_view part, size_t number) {
    return "hoard." + std::string(part) + std::to_string(number + 1);
}

const Prizes& prizesOf(int grade) { return *EventData::gi().treasures.grade(grade); }

// The first prize carries the count for its whole grade; a grade without prizes has no draws.
int drawsLeft(const Prizes& prizes) { return prizes.empty() ? 0 : prizes[0].daytimes.get(); }

}  // namespace

ChuHanTab::ChuHanTab() : IEventTab("chuhan_ui") {
    name = "ChuHanTab";
    const double taller = dress("event/treasures.jpg", "bg_mc"),
                 rest = taller - heighten("hoard", 300, taller);
    // What the hoard leaves of the extra height moves tabs and hoard down by nine tenths, while
    // the foot goes down by all of it.
    for (const auto part : {"tab_btn", "hoard"}) shift(*this, part, 0, rest * 0.9);
    shift(*this, "foot", 0, taller);
    MoviClipUtil::goToPlatFormFrame(clip("titleMc"));
    initInfo();
}

void ChuHanTab::initInfo() {
    for (size_t i = 0; i < std::size(tabs); i++) tab(tabs[i], "", [this, i] { choose(i); });
    // The quality marks lie over the items and would otherwise take their taps.
    for (size_t i = 0; i < cells; i++) child(cellAt("qualityMc", i)).setTouchable(false);
    text("foot.tip_1_txt", Locales::Get("需"));
    text("foot.tip_2_txt", Locales::Get("现有"));
    text("date_txt", endDate(EventData::gi().chuhanEndTime));
    button("btn_help", [] { openHelp(Locales::Get("help_chuhan")); });
    button("foot.find_btn", [this] { zhaomu(); });
    tween(child("hoard.light"), 1.6).alpha(0.45).ease(rt::ease::quadInOut).repeat(0, true);
    setData();

    onCurrent([this] { getData(); });
    on(EventData::gi(), EventData::CHU_HAN_DATA, [this] { setData(); });
    on(UserData::gi(), UserData::USERDATACHANGE, [this] { showMoney(); });
}

void ChuHanTab::getData() {
    // Shows at once what there is; the request goes out only if nothing is loaded, and its data
    // comes back through `CHU_HAN_DATA`.
    openFirst();
    if (!EventData::gi().treasures.loaded()) WebManager::gi().callSceActiveTreasure();
}

void ChuHanTab::openFirst() {
    currentType_ = 1;
    setData();
}

// Tabs count from 0, grades from 1. Passing false keeps the tapped grade even when it has no draws
// left.
void ChuHanTab::choose(size_t tab) {
    currentType_ = int(tab) + 1;
    setData(false);
}

// ---- Showing ----

void ChuHanTab::setData(bool moveOn) {
    // When moving on, grades without draws are skipped upwards from the current one. With 0, 3 and
    // 5 draws left, grade 1 becomes 2. The best grade is where it stops, even with none left.
    // Before loading nothing is skipped, as every count would look like 0.
    const bool loaded = EventData::gi().treasures.loaded();
    while (moveOn && loaded && currentType_ < best && drawsLeft(prizesOf(currentType_)) <= 0) currentType_++;
    const int grade = currentType_;
    chooseTab(*this, tabs, size_t(grade - 1));

    const Prizes& prizes = prizesOf(grade);
    for (size_t i = 0; i < cells; i++) {
        show(cellAt("item_", i), i < prizes.size());
        hide(cellAt("qualityMc", i));
        if (i < prizes.size()) showPrize(i, prizes[i]);
    }
    // Compared before the chest gets its new frame, so the hoard arrives only when the grade
    // changes and not on each refresh.
    const bool other = clip("hoard.chest").currentFrame() != grade;
    frame("hoard.chest", grade);
    dayCount_ = drawsLeft(prizes);
    text("hoard.dec_txt", prizes.empty() ? "" : activeText(prizes[0].descreid.get()));
    text("hoard.num_txt", loaded ? Locales::Get("chu_han_count", {{"v1", dayCount_}}) : "");
    showPrice(prizes.empty() ? nullptr : &prizes[0]);
    if (other && onStage()) arrive(child("hoard"));
}

void ChuHanTab::showPrize(size_t number, const Prize& prize) {
    const std::string cell = cellAt("item_", number);
    // A picture has no quality of its own; an object brings one.
    frame(cell, prize.quility + 1);
    item(cell, prize.ShowPathID, true);
    // The mark was hidden by `setData()` and stays so for a prize without an `itemvalue`.
    if (prize.itemvalue == 0) return;
    show(cellAt("qualityMc", number));
    frame(cellAt("qualityMc", number), currentType_);
}

void ChuHanTab::showPrice(const Prize* prize) {
    // A `price1` above 0 means silver and wins over `price2`. So 500 and 20 cost 500 silver, 0 and
    // 20 cost 20 ingots, and 0 and -1 cost nothing.
    silver_ = prize && prize->price1 > 0;
    price_ = !prize ? 0 : silver_ ? prize->price1.get() : std::max(0, prize->price2.get());
    for (const auto icon : {"foot.money_ico1", "foot.money_ico2"}) frame(icon, silver_ ? 2 : 1);
    text("foot.need_yuanbao_txt", EventData::gi().treasures.loaded() ? std::to_string(price_) : "");
    showMoney();
}

void ChuHanTab::showMoney() { text("foot.yuanbao_txt", DataUtil::translateNum(std::int64_t(money()))); }

double ChuHanTab::money() const {
    // Silver may have a fraction, which is cut off: 99.9 shows as 99 and does not pay a price of
    // 100.
    return silver_ ? std::floor(double(UserData::gi().gold)) : double(UserData::gi().cash);
}

// ---- Drawing ----

void ChuHanTab::zhaomu() {
    if (!EventData::gi().treasures.loaded()) return;
    if (dayCount_ <= 0) return showTip("今日次数已用完！");
    // Reads the grade when it runs, not when it is made.
    const auto draw = [this] { WebManager::gi().callSceActiveTreasureLottery(currentType_); };
    // Ingots go through `payIngots()`, which gets the draw to carry out; silver is compared with
    // the price right here.
    if (!silver_) return payIngots(price_, "event_treasure", draw);
    money() < price_ ? showTip("银两不足！") : draw();
}
