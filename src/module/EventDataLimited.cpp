// What `EventData` keeps of the activities that run for some days only.

#include "module/EventData.h"

using namespace activity;
using namespace protocol;

// ---- The world trend ----

void EventData::setWorldData(std::vector<ActiveWorldData> events) {
    // Ascending by id; the stable sort keeps entries with equal ids in the order in which they
    // arrived.
    std::ranges::stable_sort(events, {}, [](const ActiveWorldData& event) { return int(event.id); });
    trend.activeWorldDatas = std::move(events);
    tell(WORLD_DATA);
}

void EventData::updateWorldData(const ActiveWorldData& event) {
    auto& events = trend.activeWorldDatas;
    // The match goes by quality, not by id, and only the first entry of that quality is replaced.
    // An event whose quality is not in the list is dropped, but listeners are told all the same.
    const auto old = std::ranges::find_if(
        events, [&](const ActiveWorldData& one) { return int(one.quality) == int(event.quality); });
    if (old != events.end()) *old = event;
    tell(WORLD_DATA);
}

// ---- The treasure bowl ----

void EventData::cornucopiaLoadHandler() {
    // A loaded time of 0 or less leaves the pace as it was.
    if (bowl.cornucopiaLoadData.time > 0) bowl.pace.reset();
    tell(CORNUCOPIALOAD);
}

// ---- The beauties ----

void EventData::setMeiNvData(const std::vector<ActiveGiftStageData>& stages) {
    // These names bind by reference and in the order in which the members are declared, so
    // assigning to them changes `beauties` itself, and a member added or moved there must be
    // matched here.
    auto& [all, shown, lastGift, pace] = beauties;
    all.clear();
    for (const ActiveGiftStageData& stage : stages)
        all.push_back(std::make_shared<ActiveGiftStageData>(stage));
    if (!all.empty()) {
        // A guest goes first, then the beauty shown before, then the first of the list. `all` is
        // filled by now, so the lookup by stage id swaps the old object for the new one of the
        // same stage. With an empty list `shown` stays as it was.
        auto next = checkHasMeinv();
        if (!next && shown) next = beauties.find(shown->stageid);
        shown = next ? next : all.front();
        if (std::ranges::all_of(all, [](const auto& one) { return one->lefttime > 0; })) pace.reset();
    }
    tell(MEI_NV_DATA);
}

// The listed and the shown beauty may be one object or two, so both are written; the values are
// copied into the objects, and whoever holds a pointer sees the change.
void EventData::updateMeiNvData(const ActiveGiftStageData& stage) {
    // She may be shown still when the list is empty.
    for (const auto& old : {beauties.find(stage.stageid), beauties.showMeinvData})
        if (old && old->stageid == stage.stageid) *old = stage;
    tell(MEI_NV_DATA);
}

void EventData::reduceTime() {
    for (const auto& beauty : beauties.meinvData) {
        // The invitation runs down only together with the beauty's own time: 1 left and 5 of
        // invitation become 0 and 4, and the 4 then stands still.
        if (beauty->lefttime <= 0) continue;
        beauty->lefttime = beauty->lefttime - 1;
        if (beauty->invitetime > 0) beauty->invitetime = beauty->invitetime - 1;
    }
}

std::shared_ptr<ActiveGiftStageData> EventData::checkHasMeinv() const {
    for (const auto& beauty : beauties.meinvData)
        if (Beauties::isGuest(*beauty)) return beauty;
    return nullptr;
}

// ---- Gifts for recharging ----

void EventData::setRechageInfo(Recharge record) {
    recharge.rechargeInfo = std::move(record);
    tell(RECHARGEDATA);
}

// ---- Fate bonds ----

void EventData::setTaoYuanData(int max, int count, int role) {
    bonds = {.maxMatchNum = max, .matchCount = count, .matchRole = role};
    tell(TAOYUANDATA);
}

// ---- Famous generals ----

void EventData::setMingData(std::vector<ActiveFomousItem> steps, int count, int intimacy) {
    generals.mingjiangDatas = std::move(steps);
    // Stores the steps first, because this call tells `MING_DATA` for both.
    setMingCount(count, 0, intimacy);
}

void EventData::setMingCount(int count, int /*roleId*/, int intimacy) {
    // Holds one more than the count received: 0 gives 1, and -3 is raised to 0 first and gives 1
    // too. The upper bound leaves room for the added one, so the largest int doesn't overflow.
    generals.mingCount = std::clamp(count, 0, std::numeric_limits<int>::max() - 1) + 1;
    generals.keepValue = std::min(intimacy, MAXKEEPVALUE);
    tell(MING_DATA);
}

// ---- The treasure draw ----

void EventData::setChuHanData(const std::vector<ActiveTreasureItem>& prizes) {
    // Empties the grades first, so one that gets no prizes now keeps none from before. Prizes
    // whose stage has no grade are skipped.
    treasures = {};
    for (const ActiveTreasureItem& prize : prizes)
        if (TreasureDraw::Prizes* grade = treasures.grade(prize.stage)) grade->push_back(prize);
    tell(CHU_HAN_DATA);
}

void EventData::setChuHanCount(int grade, int count) {
    // The count belongs to the whole grade, so each of its prizes carries a copy. An unknown grade
    // changes nothing.
    if (TreasureDraw::Prizes* prizes = treasures.grade(grade))
        for (ActiveTreasureItem& prize : *prizes) prize.daytimes = count;
    tell(CHU_HAN_DATA);
}
