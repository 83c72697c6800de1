/*
 * Keeps the player's horses and the travel board, and tells listeners about changes to them. Cards
 * go through put, which finds or creates a horse by card id; its callers then sort the list and
 * announce it. The board is built on first use from the HORSECHIP table, and write fills in the
 * counts. Steps of a long travel wait in autoArray and reach the board either one at a time
 * through takeStep or together through setData.
 */
#include "module/HorseData.h"

#include "manager/WebManager.h"
#include "module/Face.h"
#include "module/UserData.h"
#include "module/vo/sortCards.h"
#include "util/ConfigData.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {
constexpr int HORSE_CARD = 2;
}

HorseData& HorseData::gi() {
    static HorseData data;
    return data;
}

// The copy keeps the old horse objects alive through the clear. A card that known matches gets its
// former object back, so pointers held elsewhere, such as selectedHorse, go on seeing updates.
void HorseData::setHorses(const std::vector<protocol::CardData>& cards, bool whole) {
    const Horses old = horses_;
    if (whole) horses_.clear();
    for (const protocol::CardData& card : cards) {
        if (card.type != HORSE_CARD) continue;
        if (const HorsePtr same = known(old, card.id, card.cid); same && !getHorseById(card.id))
            horses_.push_back(same);
        put(card);
    }
    sortCards(horses_);
    tell(HORSEUPDATE);
}

void HorseData::put(const protocol::CardData& card) {
    HorsePtr horse = getHorseById(card.id);
    if (!horse) horse = horses_.emplace_back(std::make_shared<HorseVo>(card.cid, card.id));
    horse->apply(card);
}

void HorseData::addNewHorse(const protocol::CardData& card) {
    put(card);
    sortCards(horses_);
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
    // The optional tells a count not yet received from zero: the first one after start or reset is
    // stored silently, later ones are announced.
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

// ---- The travel board ----

/// Built when it is first needed: by then the tables are there.
HorseData::Board& HorseData::board() {
    if (!board_.empty()) return board_;
    for (const auto& [id, row] : ConfigData::table(ConfigData::HORSECHIP).getData())
        board_.push_back({.id = row.number("ChipID"),
                          .needLevel = row.number("UnlockLevel"),
                          .needCash = row.number("MoneyPrice"),
                          .needGold = row.number("GoldPrice"),
                          .needVip = row.number("VipLevel")});
    // write and getCurrentTravelGold look for place n at index n - 1, so this order matters and
    // the table's ids must run from 1 without gaps.
    std::ranges::sort(board_, {}, &HorseChipEntry::id);
    return board_;
}

const HorseData::Board& HorseData::getData() {
    static const Board none;
    // This class only ever sets needRefresh to true. Until it is cleared from outside, each call
    // asks WebManager again and returns the empty list.
    if (!needRefresh) return board();
    WebManager::gi().getHorseData();
    return none;
}

void HorseData::write(const Chips& chips) {
    for (const protocol::HorseChipData& chip : chips) {
        // With 16 places, ids 0 and 17 are skipped. Counts replace the old ones rather than add to
        // them, so the last write wins.
        if (chip.id < 1 || chip.id > int(board().size())) continue;
        HorseChipEntry& entry = board()[size_t(chip.id - 1)];
        entry.count = chip.count;
        entry.sell = chip.sell;
    }
}

void HorseData::setData(const Chips& chips) {
    write(std::exchange(autoArray, {}));
    write(chips);
    tell(CHIPDATAUPDATE);
}

void HorseData::setSteps(Chips steps) { write(std::exchange(autoArray, std::move(steps))); }

bool HorseData::takeStep() {
    if (autoArray.empty()) return false;
    // A copy, because after the erase a reference to the front would no longer mean this step.
    const protocol::HorseChipData step = autoArray.front();
    autoArray.erase(autoArray.begin());
    write({step});
    tell(CHIPDATAUPDATE);
    setCurChip(step.id);
    return true;
}

void HorseData::autoTravel() {
    if (hasListener(AUTOTRAVEL)) return tell(AUTOTRAVEL);
    if (autoArray.empty()) return;
    setData({});
    setCurChip(finalPos);
}

void HorseData::forgetBoard() {
    needRefresh = true;
    autoArray.clear();
}

void HorseData::setCurChip(int place) {
    curChip_ = place >= 1 && place <= int(board().size()) ? place : 1;
    tell(CURRENTCHIP_CHANGE);
}

int HorseData::getCurrentTravelGold() { return board()[size_t(curChip_ - 1)].needGold; }

std::vector<int> HorseData::holding(int atLeast) {
    std::vector<int> places;
    for (const HorseChipEntry& entry : board())
        if (entry.count >= atLeast) places.push_back(entry.id);
    return places;
}

std::vector<int> HorseData::getOwnChips() { return holding(1); }

std::vector<int> HorseData::getExchangableChips() { return holding(2); }

int HorseData::getExchangableGhostTotal() {
    int souls = 0;
    // One piece is kept: 3 held at 10 souls each give 20. Without the max, a place with none would
    // subtract 10.
    for (const HorseChipEntry& entry : board()) souls += std::max(0, entry.count - 1) * entry.sell;
    return souls;
}

HorseData::Missing HorseData::getNeedBuy() {
    Missing missing;
    for (const HorseChipEntry& entry : board()) {
        if (entry.count > 0 || entry.needLevel > UserData::gi().level) continue;
        missing.chipsId.push_back(entry.id);
        missing.needCash += entry.needCash;
    }
    return missing;
}

int HorseData::maxVipNeed() {
    int highest = 0;
    for (const HorseChipEntry& entry : board()) highest = std::max(highest, entry.needVip);
    return highest;
}

void HorseData::setQuality(const std::vector<std::int32_t>& qualities) {
    // The lowest number is the best: 3, 2, 3 gives 2. An empty list gives 0, which is announced
    // even when nothing changed.
    const int best = qualities.empty() ? 0 : *std::ranges::min_element(qualities);
    if (best == quality_ && best != 0) return;
    quality_ = best;
    tell(QUALITYCHANGE);
}

std::string HorseData::getCurrentExchangeLevel() const {
    // Turns the order round: 1, 2, 3 become 3, 2, 1, and any other quality, 0 included, takes 4.
    const int key = quality_ >= 1 && quality_ <= 3 ? 4 - quality_ : 4;
    return Locales::Get(numbered("zuoqiPinzhi", key));
}

void HorseData::reset() {
    horses_.clear();
    board_.clear();
    ghostCount_.reset();
    forgetBoard();
}
