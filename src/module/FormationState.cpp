/*
 * Keeps the formation twice: the places as last received, and a map from place to hero that the
 * player edits. Received places come in through `setArrange` or `updateArrange`, which release the
 * old cards and let `occupy` rebuild the map, the heroes' `team` and the cards' owners. Edits
 * change only the map, until `changeArrange` asks for them to be saved or `resumeArrage` drops
 * them. Queries about cards, stars and room read the received places, not the edited map.
 */
#include "module/FormationState.h"

#include "manager/TutorialManager.h"
#include "manager/WebManager.h"
#include "module/Face.h"
#include "module/GeneralStarData.h"
#include "module/HeroData.h"
#include "module/HorseData.h"
#include "module/ItemData.h"
#include "module/SkillData.h"
#include "module/UserData.h"
#include "net/formation.h"
#include "transport/ErrorCode.h"
#include "util/Asking.h"
#include "util/DataUtil.h"
#include "util/Lists.h"
#include "util/showTip.h"

namespace {

using protocol::ArrangeData;

/// The server's code for it.
constexpr int noPlaceLeft = 2010;

HeroData& roster() { return HeroData::gi(); }

// The tests build on each other: slots 1 to 3 hold skills, 4 to 6 items, 7 a horse and the rest
// stars. The result may be null for a card that is gone, so callers check it.
ObjectPtr cardIn(int sid, int cardId) {
    if (sid < FormationSlot::WEAPON) return SkillData::gi().getSkillById(cardId);
    if (sid < FormationSlot::HORSE) return ItemData::gi().getItemById(cardId);
    if (sid < FormationSlot::FIRST_STAR) return HorseData::gi().getHorseById(cardId);
    return GeneralStarData::gi().getStarById(cardId);
}

// Hero id 0 releases the cards. Empty slots and cards that can't be found are passed over.
void setOwners(const ArrangeData& place, int heroId) {
    for (int sid = 1; sid <= FormationSlot::COUNT; sid++)
        if (const int id = slotOf(place, sid); id > 0)
            if (const ObjectPtr card = cardIn(sid, id)) card->owner = heroId;
}

// Only the position, the hero and the thirteen slots count; a difference in other fields is not a
// change.
bool same(const ArrangeData& a, const ArrangeData& b) {
    if (a.position != b.position || a.rid != b.rid) return false;
    for (int sid = 1; sid <= FormationSlot::COUNT; sid++)
        if (slotOf(a, sid) != slotOf(b, sid)) return false;
    return true;
}

bool empty(const ArrangeData& place, int sid) { return slotOf(place, sid) <= 0; }

/// The slots that take a card of that table id.
std::vector<int> slotsFor(int cid) {
    if (DataUtil::getType(cid) == DataUtil::SKILL)
        return {FormationSlot::OWN_SKILL, FormationSlot::FIRST_SKILL, FormationSlot::FIRST_SKILL + 1};
    const int type = DataUtil::getType(cid) == DataUtil::EQUIP ? ItemVo(cid).type : 0;
    if (type < ItemData::WEAPONS || type > ItemData::JEWELRY) return {};
    // Works as long as the item types run in the same order as their slots: the type after
    // `WEAPONS` lands in slot 5, the armour.
    return {FormationSlot::WEAPON + type - ItemData::WEAPONS};
}

}  // namespace

void FormationState::setArrange(Arranges places) {
    places = onTheField(std::move(places));
    // Must run while `arrange_` still holds the old places. The order of the places doesn't matter
    // here, and the sizes are compared as well because a place that vanished leaves the others
    // known: going from three places to two of the same is a change.
    const bool known = std::ranges::all_of(places, [this](const ArrangeData& place) {
        return std::ranges::any_of(arrange_, [&](const ArrangeData& old) { return same(place, old); });
    });
    const bool changed = !known || places.size() != arrange_.size();
    // Clears the flag as it is read, so that it forces one update only.
    const bool forced = std::exchange(forceUpdate, false);

    // Released before the new places are stored and `occupy` sets the owners anew; done later, it
    // would wipe the owner of a card that has just moved to another hero.
    for (const ArrangeData& place : arrange_) setOwners(place, 0);
    arrange_ = std::move(places);
    std::ranges::stable_sort(arrange_, {}, &ArrangeData::position);
    occupy();

    // Comes after `occupy`, which may have chosen the place of the hero just deployed. A forced
    // update goes to the first place regardless; a plain change does so only if no place is shown.
    if (forced || (changed && !currentArrange)) showFirstPlace();
    if (forced || changed) roster().tell(ARRANGE_CHANEG);
}

void FormationState::updateArrange(const Arranges& places) {
    for (const ArrangeData& place : places) {
        ArrangeData* old = firstWith(arrange_, &ArrangeData::position, place.position);
        // Only places already in the formation are replaced; this never adds one.
        if (!old) continue;
        // A card that passes between two places in one update may lose its owner here after its
        // new place was stored; `occupy` puts that right, as it goes through the whole formation
        // afterwards.
        setOwners(*old, 0);
        *old = place;
    }
    occupy();
    if (!currentArrange) showFirstPlace();
    roster().tell(ARRANGE_CHANEG);
}

void FormationState::occupy() {
    // Rebuilds `arrangeData_` first, since the check for the place selected last reads it.
    resumeArrage();
    // Without this, a hero who has left the field would keep his old place number.
    for (const HeroPtr& hero : roster().heros()) hero->team = 0;
    for (const ArrangeData& place : arrange_) {
        if (place.rid <= 0) continue;
        if (const HeroPtr hero = roster().getHeroById(place.rid)) hero->team = place.position;
        setOwners(place, place.rid);
    }

    // The hero who was just sent into the field is the one to show.
    if (currentArrange || !arrangeData_.contains(lastSelectPos_)) return;
    // Reached only when no place is shown and someone stands on the one selected last. Before the
    // first deployment that is 0, which is no key of the map.
    currentArrange = lastSelectPos_;
    const HeroData::Heroes team = roster().getTeam();
    // The page is his index in the team, not his place: with a team on places 1, 4 and 6 in that
    // order, place 4 opens page 1. The `team` numbers must therefore be set by now.
    const auto page = std::ranges::find(team, lastSelectPos_, &HeroVo::team);
    if (page != team.end()) Face::gi().formationPage(static_cast<int>(page - team.begin()));
}

void FormationState::showFirstPlace() {
    if (arrange_.empty()) return;
    currentArrange = arrange_.front().position;
    Face::gi().formationPage(0);
}

void FormationState::resumeArrage() {
    arrangeData_.clear();
    // Places without a hero get no key, so a missing key means that nobody stands there.
    for (const ArrangeData& place : arrange_)
        if (place.rid > 0) arrangeData_[place.position] = place.rid;
    roster().tell(ARRANGE_RESUMED);
}

int FormationState::freePlace() const {
    static constexpr int laterPlace = 4;
    // Gives the lowest open place without a hero, or 0. Places count from 1 but `arrangeSetting`
    // from 0, and a `skipped` of 0 rules out nothing.
    const auto search = [this](int skipped) {
        for (int position = 1; position <= static_cast<int>(arrangeSetting.size()); position++) {
            const ArrangeData* place = getArrangeDataByPos(position);
            const bool taken = place && place->rid > 0;
            if (position != skipped && !taken && arrangeSetting[position - 1]) return position;
        }
        return 0;
    };
    // With fewer than three places in the formation, place 4 is left for last. If 1, 4 and 5 are
    // open and only 1 is taken, the answer is 5; if 5 is closed, the second search finds 4.
    const int position = search(arrange_.size() < 3 ? laterPlace : 0);
    return position ? position : search(0);
}

void FormationState::holdPutUpHero(const rt::Owner& owner, int heroId) {
    putUpHero_.set(owner, heroId);
    roster().tell(HeroData::SELECTED_HERO);
}

void FormationState::setPutUpHero(int heroId) {
    putUpHero_.change(heroId);
    roster().tell(HeroData::SELECTED_HERO);
}

void FormationState::changeArrange() {
    const int hero = putUpHero();
    if (!hero) return;
    // The place on the screen wins even if somebody stands there; a free one is sought only if no
    // such place is in the formation.
    const int position = getArrangeDataByPos(currentArrange) ? currentArrange : freePlace();
    if (!position) {
        // Nothing is sent, and the hero stays chosen.
        showTip(ErrorCode(noPlaceLeft));
        return;
    }
    // Takes him off his former place, or he would stand on two. If hero 7 goes from place 2 to
    // place 5, where 9 stood, the map ends as 5 to 7, and 9 is out; `switchHeroByPos` would swap
    // them.
    std::erase_if(arrangeData_, [hero](const auto& place) { return place.second == hero; });
    arrangeData_[position] = hero;
    // Remembered for `occupy`, which shows this place once the formation comes back.
    lastSelectPos_ = position;
    WebManager::gi().changeArrangeRole();
    setPutUpHero(0);
}

void FormationState::switchHeroByPos(int heroId, int position) {
    const int from = getPosByHeroId(heroId);
    if (from == position) return;
    const auto there = arrangeData_.find(position);
    // Read before the next line overwrites it. With hero 5 on place 1 and 8 on place 2, moving 5
    // to 2 leaves 8 on place 1.
    const int other = there == arrangeData_.end() ? 0 : there->second;
    arrangeData_[position] = heroId;
    // A hero from outside the field has no place to give in return, so whoever stood there drops
    // out.
    if (!from) return;
    if (other)
        arrangeData_[from] = other;
    else
        arrangeData_.erase(from);
}

FormationState::ArrangeLists FormationState::getArrangeData() const {
    ArrangeLists lists;
    // The map runs by ascending place, and the same index in both lists belongs to one pair.
    for (const auto& [position, hero] : arrangeData_) {
        lists.hids.push_back(hero);
        lists.positions.push_back(position);
    }
    return lists;
}

int FormationState::getPosByHeroId(int heroId) const {
    for (const auto& [position, hero] : arrangeData_)
        if (hero == heroId) return position;
    return 0;
}

const ArrangeData* FormationState::getArrangeDataByPos(int position) const {
    // Points into `arrange_`, so it must not be kept beyond the next `setArrange`.
    return firstWith(arrange_, &ArrangeData::position, position);
}

std::optional<FormationPlace> FormationState::getInfoByArrangeId(int position) const {
    const ArrangeData* place = getArrangeDataByPos(position);
    if (!place) return {};
    // The hero is null if the place is vacant or he isn't in the roster; the place itself is still
    // returned.
    return FormationPlace{roster().getHeroById(place->rid), *place};
}

FormationSlot::Cards FormationState::cardsAt(int position) const {
    const std::optional<FormationPlace> place = getInfoByArrangeId(position);
    if (!place || !place->hero) return {};
    // Fills index 0 with the hero's skill and leaves the others null.
    FormationSlot::Cards cards{place->hero->skill};
    for (int slot = FormationSlot::FIRST_SKILL; slot <= FormationSlot::COUNT; slot++) {
        const ObjectPtr card = empty(place->info, slot) ? nullptr : cardIn(slot, slotOf(place->info, slot));
        // The owner must match as well: a card that now belongs to another hero counts as absent.
        // Slot 4 goes to index 3.
        if (card && card->owner == place->hero->id) cards[static_cast<size_t>(slot - 1)] = card;
    }
    return cards;
}

bool FormationState::hasRoom(int position, int slot) const {
    const ArrangeData* place = getArrangeDataByPos(position);
    if (!place || place->rid <= 0) return false;
    // A hero's own skill is not among the cards.
    return empty(*place, slot) || (slot != FormationSlot::OWN_SKILL && !cardIn(slot, slotOf(*place, slot)));
}

std::vector<int> FormationState::getStarTypesByPos(int position) const {
    std::vector<int> types;
    // Empty slots leave no gap, so an index in the result doesn't tell the slot.
    for (int slot = FormationSlot::FIRST_STAR; slot <= FormationSlot::COUNT; slot++)
        if (const int type = getStarTypeBySid(position, slot)) types.push_back(type);
    return types;
}

int FormationState::getStarTypeBySid(int position, int slot) const {
    const ArrangeData* place = getArrangeDataByPos(position);
    if (!place || empty(*place, slot)) return 0;
    const StarPtr star = GeneralStarData::gi().getStarById(slotOf(*place, slot));
    // A star that can't be found gives 0, like an empty slot.
    return star ? star->type : 0;
}

void FormationState::changeArrangeItem(int cardId) {
    // Marks the slot's kind before the request goes out. `sid` must still hold the slot, as both
    // lines read it.
    slotType.set(Asking<protocol::SseArrangeSlot>::begin(), std::string(slotKind(sid.get())));
    WebManager::gi().setSlot(currentArrange, sid.get(), cardId);
}

bool FormationState::offersWearing() {
    static constexpr int highestLevel = 10;
    // Level 10 still counts as young, 11 no longer.
    return !TutorialManager::gi().tutorialMode && UserData::gi().level <= highestLevel;
}

void FormationState::checkIsWareCard(int cardId, int cid) const {
    if (!offersWearing()) return;
    // The first fit wins: lower places first, then the slots in the order of `slotsFor`, so a
    // skill card tries slots 1, 2 and 3 of one hero before the next hero. If nothing fits,
    // `wareObj` keeps what it held.
    for (const ArrangeData& place : arrange_)
        for (const int slot : slotsFor(cid)) {
            if (!hasRoom(place.position, slot)) continue;
            DataUtil::wareObj = {place.position, slot, cardId, cid};
            return;
        }
}
