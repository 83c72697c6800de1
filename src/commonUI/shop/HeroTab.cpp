/*
 * Offers three ways to recruit a hero, all driven by one table that names the drawing parts, the
 * cost, and the members holding the wait and the first payment. The constructor spreads the extra
 * height over the rows and connects the buttons. shown picks the faces and then calls update,
 * which also runs on timer ticks and changes of the user's data. isFree serves both the display
 * and recruit, so the label and the charge follow the same rule.
 */
#include "commonUI/shop/HeroTab.h"

#include "Tool/ZavarerLog.h"
#include "commonUI/equip/showcase.h"
#include "manager/TutorialManager.h"
#include "manager/WebManager.h"
#include "module/GameConstData.h"
#include "module/HeroData.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "scenes/shop/Shop.h"
#include "uiComponent/grow.h"
#include "util/Chance.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"

namespace {

constexpr rt::Color waiting = rt::Color::rgb(0xC50303), ready = rt::Color::rgb(0x247700);

/// A way to recruit, as the drawing names it and as the server knows it.
struct Call {
    std::string_view name, number;
    int type, cost, bestQuality;
    // A pointer to a member, so that one piece of code can read a different timer for each call.
    int TimerData::* wait;
    /// The first paid call is still to come: its reward is announced.
    int UserData::* paidBefore;
};

constexpr Call calls[] = {
    {"low", "1", 10, GameConstData::lowHeroCallCost, 3, &TimerData::callHeroLowTime, nullptr},
    {"medium", "2", 100, GameConstData::mediumHeroCallCost, 2, &TimerData::callHeroMediumTime,
     &UserData::first100},
    {"high", "3", 10000, GameConstData::highHeroCallCost, 1, &TimerData::callHeroHighTime,
     &UserData::first10000}};
// Calls are told apart by address, against these two. They must therefore be passed by reference;
// a copy would match neither.
constexpr const Call& low = calls[0];
constexpr const Call& high = calls[2];

std::string in(const Call& call, std::string_view part) {
    return std::string(call.name) + "." + std::string(part);
}

/// Makes a call's row so much taller: more scenery shows, and hero and emblem grow.
void growRow(View& tab, const Call& call, double more) {
    constexpr double tallestHero = 280, emblemGrows = 330;
    drawOut(tab, in(call, "rim"), 0, more);
    cropToRim(tab, call.name);
    const rt::Node& hero = tab.child(in(call, "hero"));
    // A hero 240 high and 120 wide in a row growing by 60 gains only 40, up to the limit of 280,
    // and 20 in width. He then moves down by 10 to stay in the middle, and the plate by 50. Both
    // values are taken before drawOut changes his size.
    const double taller = std::min(more, tallestHero - hero.height()),
                 wider = taller * hero.width() / hero.height();
    drawOut(tab, in(call, "hero"), wider, taller);
    shift(tab, in(call, "hero"), 0, (more - taller) / 2);
    shift(tab, in(call, "plate"), wider / 2, (more + taller) / 2);
    shift(tab, in(call, "head"), wider, 0);
    shift(tab, in(call, "state"), wider, more);
    shift(tab, in(call, "buy"), 0, more);
    shift(tab, in(call, "emblem"), -more * 0.45, more * 0.4);
    tab.child(in(call, "emblem")).setScale(1 + more / emblemGrows * 2);
}

int secondsLeft(const Call& call) { return TimerData::gi().*call.wait; }

bool isFree(const Call& call) {
    // A wait that has run out is enough for the medium and high calls; the low one also needs a
    // free call left in its count.
    return secondsLeft(call) <= 0 && (&call != &low || UserData::gi().callHeroCount > 0);
}

void recruit(const Call& call, const View& tab) {
    // The window of the new hero offers the same again.
    Shop::callHeroFn.set(tab.visit(), [&call, &tab] { recruit(call, tab); });
    // Whether it is free is settled once, so the cash check, the request and the log agree. Cash
    // equal to the cost is enough.
    const bool free = isFree(call);
    if (!free && UserData::gi().cash < call.cost) {
        TutorialManager::gi().giveUp();
        return DataUtil::buyAlert();
    }
    WebManager::gi().callHero(call.type, !free);
    if (!free) ZavarerLog::logPay("callHero", call.cost);
}

/// Somebody who may come.
HeroPtr anyHero(int quality) {
    std::vector<int> ids;
    for (const TableRow* row : ConfigData::table(ConfigData::HERO_TXT).sorted())
        if (row->number("quality") == quality && row->number("display") == 1)
            ids.push_back(row->number("id"));
    if (ids.empty()) return nullptr;
    return std::make_shared<HeroVo>(anyOf(ids));
}

std::string freeText(const Call& call) {
    // A running wait goes before everything else. Only the low call has a count to show, as in
    // "2/5", or a note that it is used up.
    if (const int left = secondsLeft(call); left > 0)
        return Locales::Get("freeInvite", {{"v1", TimerData::translateTime(left)}});
    if (&call != &low) return Locales::Get("freeCount", {{"v1", 1}});
    const int count = UserData::gi().callHeroCount;
    if (count <= 0) return Locales::Get("今日免费次数已用完");
    const std::string ratio = std::to_string(count) + "/" + std::to_string(GameConstData::maxCallHero);
    return Locales::Get("freeCount", {{"v1", ratio}});
}

}  // namespace

HeroTab::HeroTab(double longer) : View("shoutu_ui") {
    name = "HeroTab";
    // An extra height of 90 gives each row 30, and the rows move down by 0, 30 and 60, each by the
    // growth of those above it.
    const double more = longer / double(std::size(calls));
    for (size_t i = 0; i < std::size(calls); i++) {
        const Call& call = calls[i];
        shift(*this, call.name, 0, more * double(i));
        growRow(*this, call, more);
        text(in(call, "head.const_find" + std::string(call.number)), Locales::Get("可能发现武将品质"));
        text(in(call, "buy.cash_" + std::string(call.name) + ".tf"), call.cost);
        text(in(call, "buy.free_" + std::string(call.name) + ".tf"), Locales::Get("免费"));
        button(in(call, "buy.btn_" + std::string(call.name)), Locales::Get("征召"),
               [this, &call] { recruit(call, *this); });
    }
    on(TimerData::gi(), TimerData::GLOBALTICK, [this] { update(); });
    on(UserData::gi(), UserData::USERDATACHANGE, [this] { update(); });
}

void HeroTab::shown() {
    for (const Call& call : calls) {
        const HeroPtr hero = anyHero(call.bestQuality);
        // Without a suitable hero the row keeps the picture and name it had.
        if (!hero) continue;
        frame(in(call, "hero"), hero->borderFrame());
        picture(in(call, "hero.pic"), hero->getImg());
        text(in(call, "plate.tf"), hero->name());
    }
    update();
    TutorialManager::gi().offer(Aim::highRecruit, &child(in(high, "buy.btn_high")));
}

void HeroTab::update() {
    // Events keep coming while the tab is off the stage and are ignored; shown calls update to
    // catch up.
    if (!onStage()) return;
    for (const Call& call : calls) {
        const bool free = isFree(call);
        const std::string kind(call.name), number(call.number);
        text(in(call, "state.tf_mianfei_cishu_" + number), freeText(call)).setColor(free ? ready : waiting);
        show(in(call, "buy.cash_" + kind), !free);
        show(in(call, "buy.free_" + kind), free);
        // The low call has no first payment to announce, so beyond this point a call is either
        // high or medium.
        if (!call.paidBefore) continue;
        const std::string marker = &call == &high ? "firstMc2" : "firstMc1";
        // It comes with the first wait and stays until the first paid call.
        const bool due = !free || child(in(call, marker)).visible();
        show(in(call, marker), due && UserData::gi().*call.paidBefore == 0);
    }
}
