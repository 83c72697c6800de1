/*
 * Shows one of up to three campaigns at a time, with its drops, its win goals and the price of a
 * fight. curType_ keeps the choice as an id, and event() looks the campaign up anew on each use,
 * so a reloaded list does not lose it. New WORLD_DATA runs through setData() to choose() and
 * showEvent(), and a tap on a tab enters at choose(). Changes of money or items refresh just their
 * own numbers. fight() either sends the battle request or offers the missing item for purchase.
 */
#include "scenes/event/WorldTrendTab.h"

#include "manager/WebManager.h"
#include "module/ItemData.h"
#include "module/UserData.h"
#include "scenes/event/endDate.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/activeText.h"
#include "window/home/NoticeInfoWindow.h"

using protocol::ActiveWorldData;

namespace {

constexpr size_t tabs = 3, goals = 3, drops = 8;

/// How much of the bar is full: a third for each goal reached, and the way to the next.
double filled(const ActiveWorldData& event) {
    // With goals at 10, 30 and 60 and 20 wins, the first goal is passed and the second is half
    // done: 0.33 + 0.33 * 10 / 20 = 0.495. The lower bound of 1 keeps the divisor from being zero.
    constexpr std::array<double, goals + 1> marks{0, 0.33, 0.67, 1};
    int from = 0;
    for (size_t i = 0; i < std::min(event.extreward.size(), goals); i++) {
        const int to = event.extreward[i].times;
        if (event.wincount < to)
            return marks[i] + 0.33 * std::max(0, event.wincount - from) / std::max(1, to - from);
        from = to;
    }
    // Also reached when there are no goals at all, so the caller must treat an empty list itself.
    return 1;
}

}  // namespace

WorldTrendTab::WorldTrendTab() : IEventTab("world_ui") {
    name = "WorldTrendTab";
    // The drops take their part of the spare height first, and the remainder moves the whole of
    // main down. The goals inside main move by rows on top of that, so they go down by the full
    // height, as the foot does.
    const double taller = dress("event/trend.jpg", "bg_mc"), rows = heighten("main.drops", 200, taller);
    drawOut(*this, "main.panel", 0, rows);
    shift(*this, "main.bg", 0, rows / 2);
    shift(*this, "main.goal", 0, rows);
    for (const auto part : {"main", "flags"}) shift(*this, part, 0, taller - rows);
    shift(*this, "foot", 0, taller);
    raise("flags", taller - rows);
    initInfo();
}

void WorldTrendTab::initInfo() {
    text("main.goal.const_reward", Locales::Get("额外奖励："));
    text("foot.const_need", Locales::Get("挑战消耗"));
    for (size_t i = 0; i < tabs; i++) tab(numbered("main.tab", i + 1), {}, [this, i] { choose(i); });
    button("btn_help", [] { openHelp(Locales::Get("help_world")); });
    for (const auto& [name, count] :
         {std::pair{"foot.btn_fight", 1}, {"foot.btn_fight10", 10}, {"foot.btn_fight50", 50}})
        button(name, [this, count = count] { fight(count); });

    onCurrent([] { WebManager::gi().callSceLoadActiveWorld(); });
    on(EventData::gi(), EventData::WORLD_DATA, [this] { setData(); });
    on(UserData::gi(), UserData::USERDATACHANGE, [this] { setMoney(); });
    on(ItemData::gi(), ItemEvent::UPDATE_ITEM_LIST, [this] { showHeld(); });
    // Draws what is already held, or an empty page, without waiting for the request that is sent
    // when the page becomes current.
    setData();
    setMoney();
}

// ---- Showing ----

const ActiveWorldData* WorldTrendTab::event() const {
    // The result points into the list of EventData and is null while no campaign has the chosen
    // id. Fetch it again after the list may have changed instead of keeping it.
    const auto& events = EventData::gi().trend.activeWorldDatas;
    const auto found = std::ranges::find_if(events, [&](const auto& one) { return one.id == curType_; });
    return found == events.end() ? nullptr : &*found;
}

void WorldTrendTab::setData() {
    const auto& events = EventData::gi().trend.activeWorldDatas;
    for (size_t i = 0; i < tabs; i++) {
        BaseButton& tab = button(numbered("main.tab", i + 1));
        // Before the list is known all three tabs stand there without text; afterwards those
        // beyond its end are hidden.
        tab.setVisible(events.empty() || i < events.size());
        tab.setText(i < events.size() ? activeText(events[i].nameid.get()) : "");
    }
    text("date_txt", endDate(EventData::gi().activeWorldEndTime));
    // Selects the same campaign again by its id, even if it has moved within the list. If it is
    // gone, the first one is taken.
    choose(chosen());
}

size_t WorldTrendTab::chosen() const {
    const ActiveWorldData* shown = event();
    // The distance from the start of the list is the index. A campaign beyond the third has no tab
    // and counts as 0.
    const size_t place = shown ? size_t(shown - EventData::gi().trend.activeWorldDatas.data()) : 0;
    return place < tabs ? place : 0;
}

void WorldTrendTab::choose(size_t place) {
    for (size_t i = 0; i < tabs; i++)
        button(numbered("main.tab", i + 1))
            .changeButtonMode(i == place ? BaseButton::BTNMODE_DOWN : BaseButton::BTNMODE_UP);
    // Frames count from 1, places from 0.
    for (const auto look : {"main.bg", "flags"}) frame(look, int(place) + 1);
    const auto& events = EventData::gi().trend.activeWorldDatas;
    // With an empty list the old id is kept, so the same campaign can be found once data arrives.
    if (place < events.size()) curType_ = events[place].id;
    showEvent();
}

void WorldTrendTab::showEvent() {
    const ActiveWorldData* shown = event();
    for (size_t i = 0; i < drops; i++) {
        const std::string cell = numbered("main.drops.item", i + 1);
        // Each cell is cleared first, since the campaign shown before may have had more drops.
        clearItem(clip(cell));
        if (shown && i < shown->dropitem.size()) item(cell, shown->dropitem[i], true);
    }
    showGoals(shown ? *shown : ActiveWorldData());
    text("foot.tf_need", shown ? Locales::Get("world_need", {{"v1", shown->spendcnt.get()}}) : "");
    markup("foot.const_has", shown ? Locales::Get("world_has", {{"v1", ItemVo(shown->spendid).name()}}) : "");
    showHeld();
}

void WorldTrendTab::showGoals(const ActiveWorldData& event) {
    for (size_t i = 0; i < goals; i++) {
        const std::string cell = numbered("main.goal.special", i + 1);
        const bool any = i < event.extreward.size();
        show(cell, any);
        // The test of any must come first, because it guards the index into the rewards.
        show(numbered("main.goal.mark", i + 1), any && event.wincount >= event.extreward[i].times);
        text(numbered("main.goal.tf_specialNeed", i + 1),
             any ? Locales::Get("world_times", {{"v1", event.extreward[i].times.get()}}) : "");
        if (any) item(cell, event.extreward[i].rewrad, true);
    }
    rt::Node& bar = child("main.goal.countBar");
    const rt::Rect whole = child("main.goal.countBar.bar").boundsIn(bar);
    // filled() gives 1 for an empty list, which would show a full bar where there is nothing to
    // win.
    const double part = event.extreward.empty() ? 0 : filled(event);
    // The mask is measured in the bar's own coordinates: a bar 300 wide with part 0.495 shows its
    // left 148.5.
    bar.setMask(rt::Rect{whole.x, whole.y, whole.width * part, whole.height});
}

void WorldTrendTab::setMoney() {
    text("foot.yuanbao_txt", UserData::gi().cash);
    text("foot.yinliang_txt", UserData::gi().gold);
}

void WorldTrendTab::showHeld() {
    const ActiveWorldData* shown = event();
    text("foot.tf_has", shown ? std::to_string(ItemData::gi().getItemNumByCid(shown->spendid)) : "");
}

// ---- Fighting ----

void WorldTrendTab::fight(int count) {
    const ActiveWorldData* shown = event();
    if (!shown) return;
    // Ten fights at 2 items each cost 20. With fewer in hand the purchase is opened and no fight
    // is started; the player has to press again.
    const int cost = count * shown->spendcnt;
    if (ItemData::gi().getItemNumByCid(shown->spendid) < cost)
        return DataUtil::buyItemById(shown->spendid, 0, cost);
    // Recorded before the request goes out, so that the price already belongs to this fight when
    // the answer comes.
    EventData::gi().trend.worldNeedId = shown->spendid;
    EventData::gi().trend.worldNeedNum = cost;
    WebManager::gi().callSceBattleActiveWorld(shown->id, count);
}
