#include "module/HorseData.h"

#include "module/Face.h"
#include "util/ConfigData.h"

namespace {
constexpr int HORSE_CARD = 2;
}

HorseData& HorseData::gi() {
    static HorseData data;
    return data;
}

void HorseData::setHorses(const std::vector<protocol::CardData>& cards, bool whole) {
    const Horses old = horses_;
    if (whole) horses_.clear();
    for (const protocol::CardData& card : cards) {
        if (card.type != HORSE_CARD) continue;
        if (const HorsePtr same = known(old, card.id, card.cid); same && !getHorseById(card.id))
            horses_.push_back(same);
        put(card);
    }
    sort();
    tell(HORSEUPDATE);
}

void HorseData::put(const protocol::CardData& card) {
    HorsePtr horse = getHorseById(card.id);
    if (!horse) horse = horses_.emplace_back(std::make_shared<HorseVo>(card.cid, card.id));
    horse->apply(card);
}

void HorseData::sort() {
    std::ranges::stable_sort(horses_, {}, [](const HorsePtr& horse) {
        return std::tuple(horse->quality, -horse->level, -horse->owner, horse->cid);
    });
}

void HorseData::addNewHorse(const protocol::CardData& card) {
    put(card);
    sort();
    Face::gi().newHorse(getHorseById(card.id));
    tell(HORSEUPDATE);
}

void HorseData::upgradeHorse(int id, int level) {
    const HorsePtr horse = getHorseById(id);
    if (!horse) return;
    horse->level = level;
    tell(HORSEUPGRADE);
}

void HorseData::del(const std::vector<std::uint32_t>& ids) {
    size_t gone = 0;
    for (const std::uint32_t id : ids)
        gone +=
            std::erase_if(horses_, [id](const HorsePtr& horse) { return horse->id == static_cast<int>(id); });
    if (gone) tell(HORSEUPDATE);
}

void HorseData::setGhostCount(int count) {
    const bool first = !ghostCount_;
    ghostCount_ = count;
    if (!first) tell(GHOSTCHANGE);
}

int HorseData::getMinUnlockLevel() {
    int lowest = 99;
    for (const auto& [id, row] : ConfigData::table(ConfigData::HORSECHIP).getData())
        lowest = std::min(lowest, row.number("UnlockLevel"));
    return lowest;
}

void HorseData::reset() {
    horses_.clear();
    ghostCount_.reset();
    needRefresh = true;
}
