// What `EventData` keeps of the activities that run for some days only.

#include "module/EventData.h"
#include "module/UserData.h"

using namespace protocol;

// ---- The world trend ----

void EventData::setWorldData(WorldEvents events) {
    worldEvents_ = std::move(events);
    std::ranges::stable_sort(worldEvents_, {}, [](const ActiveWorldData& event) { return int(event.id); });
    tell(WORLD_DATA);
}

void EventData::updateWorldData(const ActiveWorldData& event) {
    const auto old = std::ranges::find_if(
        worldEvents_, [&](const ActiveWorldData& one) { return int(one.quality) == int(event.quality); });
    if (old != worldEvents_.end()) *old = event;
    tell(WORLD_DATA);
}

// ---- The beauties ----

namespace {

EventData::Beauty beautyAt(const std::vector<EventData::Beauty>& all, int stage) {
    const auto found = std::ranges::find_if(all, [&](const auto& one) { return one->stageid == stage; });
    return found == all.end() ? nullptr : *found;
}

}  // namespace

void EventData::setMeiNvData(const std::vector<ActiveGiftStageData>& stages) {
    beauties_.clear();
    for (const ActiveGiftStageData& stage : stages)
        beauties_.push_back(std::make_shared<ActiveGiftStageData>(stage));
    if (!beauties_.empty()) {
        Beauty next = checkHasMeinv();
        if (!next && shownBeauty_) next = beautyAt(beauties_, shownBeauty_->stageid);
        shownBeauty_ = next ? next : beauties_.front();
    }
    tell(MEI_NV_DATA);
}

void EventData::updateMeiNvData(const ActiveGiftStageData& stage) {
    if (const Beauty old = beautyAt(beauties_, stage.stageid)) *old = stage;
    // It may be shown still when the list is empty.
    if (shownBeauty_ && shownBeauty_->stageid == stage.stageid) *shownBeauty_ = stage;
    tell(MEI_NV_DATA);
}

void EventData::reduceTime() {
    for (const Beauty& beauty : beauties_) {
        if (beauty->lefttime <= 0) continue;
        beauty->lefttime = beauty->lefttime - 1;
        beauty->invitetime = beauty->invitetime - 1;
    }
}

EventData::Beauty EventData::checkHasMeinv() const {
    const auto own = std::ranges::find_if(
        beauties_, [](const Beauty& one) { return one->ownname == UserData::gi().userName; });
    return own == beauties_.end() ? nullptr : *own;
}

// ---- Fate bonds ----

void EventData::setTaoYuanData(int max, int count, int role) {
    maxMatchNum = max;
    matchCount = count;
    matchRole = role;
    tell(TAOYUANDATA);
}
