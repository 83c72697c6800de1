#include "scenes/event/ChuHanTab.h"

#include "Tool/ZavarerLog.h"
#include "manager/WebManager.h"
#include "module/UserData.h"
#include "scenes/event/endDate.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/showTip.h"
#include "window/home/NoticeInfoWindow.h"

namespace {

constexpr int best = 3;
constexpr std::array tabs = {"tab_btn.zhenpin_btn", "tab_btn.jipin_btn", "tab_btn.juepin_btn"};
constexpr size_t cells = 8;

std::string cellAt(std::string_view part, size_t number) {
    return "hoard." + std::string(part) + std::to_string(number + 1);
}

int drawsLeft(const EventData::Treasures& prizes) { return prizes.empty() ? 0 : prizes[0].daytimes.get(); }

}  // namespace

ChuHanTab::ChuHanTab() : IEventTab("chuhan_ui") {
    name = "ChuHanTab";
    const double taller = dress("event/treasures.jpg");
    for (const auto part : {"tab_btn", "hoard"}) shift(*this, part, 0, taller * 0.35);
    shift(*this, "foot", 0, taller * 0.7);

    for (int grade = 1; grade <= best; grade++)
        tab(tabs[size_t(grade - 1)], "", [this, grade] { showGrade(grade); });
    for (size_t i = 0; i < cells; i++) child(cellAt("qualityMc", i)).setTouchable(false);
    text("foot.tip_1_txt", Locales::Get("需"));
    text("foot.tip_2_txt", Locales::Get("现有"));
    text("date_txt", endDate(EventData::gi().chuhanEndTime));
    button("btn_help", [] { openHelp(Locales::Get("help_chuhan")); });
    button("foot.find_btn", [this] { draw(); });
    button("hoard.chest", [this] { draw(); });
    tween(child("hoard.light"), 1.6).alpha(0.45).ease(rt::ease::quadInOut).repeat(0, true);
    showGrade(grade_);

    on(EventData::gi(), EventData::PAGE_UPDATE, [this] {
        if (isCurrent()) load();
    });
    on(EventData::gi(), EventData::CHUHAN_DATA, [this] { update(); });
    on(UserData::gi(), UserData::USERDATACHANGE, [this] { showMoney(); });
}

void ChuHanTab::load() {
    openFirst();
    if (!EventData::gi().hasTreasures()) WebManager::gi().callSceActiveTreasure();
}

void ChuHanTab::openFirst() {
    grade_ = 1;
    update();
}

// ---- Showing ----

void ChuHanTab::update() {
    const EventData& events = EventData::gi();
    if (!events.hasTreasures()) return;
    int grade = grade_;
    while (grade < best && drawsLeft(events.chuhanDatas(grade)) <= 0) grade++;
    showGrade(grade);
}

void ChuHanTab::showGrade(int grade) {
    const bool other = std::exchange(grade_, grade) != grade;
    for (int i = 1; i <= best; i++)
        button(tabs[size_t(i - 1)])
            .changeButtonMode(i == grade ? BaseButton::BTNMODE_DOWN : BaseButton::BTNMODE_UP);

    const EventData::Treasures& prizes = EventData::gi().chuhanDatas(grade);
    for (size_t i = 0; i < cells; i++) {
        show(cellAt("item_", i), i < prizes.size());
        hide(cellAt("qualityMc", i));
        if (i < prizes.size()) showPrize(i, prizes[i]);
    }
    frame("hoard.chest.look", grade);
    left_ = drawsLeft(prizes);
    const int words = prizes.empty() ? 0 : prizes[0].descreid.get();
    text("hoard.dec_txt", ConfigData::table(ConfigData::ActiveText).row(words).text("txt"));
    text("hoard.num_txt",
         EventData::gi().hasTreasures() ? Locales::Get("chu_han_count", {{"v1", left_}}) : "");
    showPrice(prizes.empty() ? nullptr : &prizes[0]);
    if (other && onStage()) arrive(child("hoard"));
}

void ChuHanTab::showPrize(size_t number, const Prize& prize) {
    const std::string cell = cellAt("item_", number);
    item(cell, prize.ShowPathID, true);
    if (DataUtil::getType(prize.ShowPathID) == DataUtil::PATH) frame(cell, prize.quility + 1);
    if (prize.itemvalue == 0) return;
    show(cellAt("qualityMc", number));
    frame(cellAt("qualityMc", number), grade_);
}

void ChuHanTab::showPrice(const Prize* prize) {
    silver_ = prize && prize->price1 > 0;
    price_ = !prize ? 0 : silver_ ? prize->price1.get() : std::max(0, prize->price2.get());
    for (const auto icon : {"foot.money_ico1", "foot.money_ico2"}) frame(icon, silver_ ? 2 : 1);
    text("foot.need_yuanbao_txt", price_);
    showMoney();
}

void ChuHanTab::showMoney() { text("foot.yuanbao_txt", DataUtil::translateNum(std::int64_t(money()))); }

double ChuHanTab::money() const {
    return silver_ ? std::floor(double(UserData::gi().gold)) : double(UserData::gi().cash);
}

// ---- Drawing ----

void ChuHanTab::draw() {
    if (!EventData::gi().hasTreasures()) return;
    if (left_ <= 0) return showTip("今日次数已用完！");
    if (money() < price_) return silver_ ? showTip("银两不足！") : DataUtil::buyAlert();
    WebManager::gi().callSceActiveTreasureLottery(grade_);
    if (!silver_) ZavarerLog::logPay("event_treasure", price_);
}
