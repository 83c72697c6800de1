/*
 * Keeps the formation as the server last sent it, a draft that the player edits, and another
 * player's formation for viewing. arrange_ holds the server's records; arrangeData_ maps position
 * to hero and is the draft, which changeArrange and switchHeroByPos edit and which occupy rebuilds
 * after each answer. occupy also writes the results into the shared objects: a hero's team is his
 * position, and a card's owner is the hero who wears it. Those owners must be freed before the
 * records that name them are replaced. Slots are numbered from 1, and an id of 0 or less means
 * empty.
 */
#include "manager/TutorialManager.h"
#include "manager/WebManager.h"
#include "module/Face.h"
#include "module/FormationSlot.h"
#include "module/GeneralStarData.h"
#include "module/HeroData.h"
#include "module/HorseData.h"
#include "module/ItemData.h"
#include "module/SkillData.h"
#include "module/UserData.h"
#include "util/DataUtil.h"
#include "util/Lists.h"
#include "util/showTip.h"

namespace {

using protocol::ArrangeData;

// Lets code reach a slot by its number: slot sid is slots[sid - 1], so slot 4 is s4. The order
// here is the numbering, and the check below catches a missing entry.
constexpr protocol::Opt<std::int32_t> ArrangeData::*slots[] = {
    &ArrangeData::s1,  &ArrangeData::s2,  &ArrangeData::s3, &ArrangeData::s4, &ArrangeData::s5,
    &ArrangeData::s6,  &ArrangeData::s7,  &ArrangeData::s8, &ArrangeData::s9, &ArrangeData::s10,
    &ArrangeData::s11, &ArrangeData::s12, &ArrangeData::s13};
static_assert(std::size(slots) == FormationSlot::COUNT);

/// Without the places that the field doesn't have.
std::vector<ArrangeData> onTheField(std::vector<ArrangeData> places) {
    constexpr int lastPlace = 9;
    // Positions 1 to 9 stay; 0 and 10 are dropped.
    std::erase_if(places,
                  [](const ArrangeData& place) { return place.position < 1 || place.position > lastPlace; });
    return places;
}

ObjectPtr cardIn(int sid, int cardId) {
    // The kinds lie in ascending ranges of slot numbers, so the tests must keep this order. Each
    // kind has its own store, and the slot decides in which one the card id is looked up.
    if (sid < FormationSlot::WEAPON) return SkillData::gi().getSkillById(cardId);
    if (sid < FormationSlot::HORSE) return ItemData::gi().getItemById(cardId);
    if (sid < FormationSlot::FIRST_STAR) return HorseData::gi().getHorseById(cardId);
    return GeneralStarData::gi().getStarById(cardId);
}

void setOwners(const ArrangeData& place, int heroId) {
    // With hero 0 this frees the cards. Ids for which the player has no card are passed over.
    for (int sid = 1; sid <= FormationSlot::COUNT; sid++)
        if (const int id = slotOf(place, sid); id > 0)
            if (const ObjectPtr card = cardIn(sid, id)) card->owner = heroId;
}

bool same(const ArrangeData& a, const ArrangeData& b) {
    // Every slot counts, so a change of a single card makes two places differ.
    if (a.position != b.position || a.rid != b.rid) return false;
    return std::ranges::all_of(slots, [&](auto slot) { return a.*slot == b.*slot; });
}

template <class Vo>
ObjectPtr filled(std::shared_ptr<Vo> record, const protocol::CardData& card) {
    record->apply(card);
    return record;
}

/// Another player's card, as the server describes it.
ObjectPtr foreign(const protocol::CardData& card) {
    // Makes new records instead of asking the player's own stores, whose cards may have the same
    // ids. A kind that no slot takes gives null.
    switch (DataUtil::getType(card.cid)) {
        case DataUtil::SKILL:
            // SkillVo takes the id before the table id; the three records below take them the
            // other way round.
            return filled(std::make_shared<SkillVo>(card.id, card.cid), card);
        case DataUtil::EQUIP:
            return filled(std::make_shared<ItemVo>(card.cid, card.id), card);
        case DataUtil::HORSE:
            return filled(std::make_shared<HorseVo>(card.cid, card.id), card);
        case DataUtil::STAR:
            return filled(std::make_shared<GeneralStarVo>(card.cid, card.id), card);
        default:
            return nullptr;
    }
}

bool empty(const ArrangeData& place, int sid) { return slotOf(place, sid) <= 0; }

/// The first empty slot for a card of that table id; 0 when it fits none.
int fittingSlot(const ArrangeData& place, int cid) {
    if (DataUtil::getType(cid) == DataUtil::SKILL) {
        // A skill can go into several slots, and the lowest empty one wins.
        for (int sid = 1; sid < FormationSlot::WEAPON; sid++)
            if (empty(place, sid)) return sid;
        return 0;
    }
    if (DataUtil::getType(cid) != DataUtil::EQUIP) return 0;
    const int type = ItemVo(cid).type;
    // Each type of equipment has one slot, in the same order as the types: the type after WEAPONS
    // goes into the slot after WEAPON. The type is checked before the result is used. Horses and
    // stars have already given 0.
    const int sid = FormationSlot::WEAPON + type - ItemData::WEAPONS;
    return type >= ItemData::WEAPONS && type <= ItemData::JEWELRY && empty(place, sid) ? sid : 0;
}

}  // namespace

int slotOf(const ArrangeData& place, int sid) {
    // A number outside the slots reads as an empty slot instead of reaching past the table.
    return sid >= 1 && sid <= FormationSlot::COUNT ? static_cast<int>(place.*slots[sid - 1]) : 0;
}

std::string_view slotKind(int sid) {
    static constexpr std::string_view kinds[] = {"weapon", "armor", "jewelry", "horse"};
    if (sid < FormationSlot::WEAPON) return "skill";
    return sid < FormationSlot::FIRST_STAR ? kinds[sid - FormationSlot::WEAPON] : "star";
}

void HeroData::setArrange(Arranges places) {
    places = onTheField(std::move(places));
    // The order of the records does not matter: each new one must equal some old one, and the
    // counts must match, for the formation to be unchanged. This has to be worked out before
    // arrange_ is replaced.
    const bool known = std::ranges::all_of(places, [this](const ArrangeData& place) {
        return std::ranges::any_of(arrange_, [&](const ArrangeData& old) { return same(place, old); });
    });
    const bool changed = !known || places.size() != arrange_.size();
    const bool forced = std::exchange(forceUpdate, false);

    // All old owners are freed before occupy sets the new ones. If it were done afterwards, a card
    // that went from one hero to another would end up without an owner.
    for (const ArrangeData& place : arrange_) setOwners(place, 0);
    arrange_ = std::move(places);
    // showFirstPlace takes the front as the lowest position.
    std::ranges::stable_sort(arrange_, {}, &ArrangeData::position);
    occupy();

    // Comes after occupy, which may have chosen the place just filled; the first place is taken if
    // there is still none. A forced update goes back to the first place in any case.
    if (forced || (changed && !currentArrange)) showFirstPlace();
    if (forced || changed) tell(ARRANGE_CHANEG);
}

void HeroData::mergeArrange(const Arranges& places) {
    for (const ArrangeData& place : places) {
        ArrangeData* old = firstWith(arrange_, &ArrangeData::position, place.position);
        // Replaces known places and adds none; a position that the formation lacks is ignored.
        if (!old) continue;
        setOwners(*old, 0);
        *old = place;
    }
    // Runs once after all places are replaced, so a card moved between two of them gets its final
    // owner.
    occupy();
    if (!currentArrange) showFirstPlace();
    tell(ARRANGE_CHANEG);
}

void HeroData::occupy() {
    // Whatever the player changed in the draft gives way to the server's formation.
    resumeArrage();
    for (const HeroPtr& hero : heros_) hero->team = 0;
    for (const ArrangeData& place : arrange_) {
        // An open place without a hero gives its cards no owner.
        if (place.rid <= 0) continue;
        if (const HeroPtr hero = getHeroById(place.rid)) hero->team = place.position;
        setOwners(place, place.rid);
    }

    // The hero who was just sent into the field is the one to show.
    if (currentArrange || !arrangeData_.contains(lastSelectPos_)) return;
    currentArrange = lastSelectPos_;
    const Heroes team = getTeam();
    const auto page = std::ranges::find(team, lastSelectPos_, &HeroVo::team);
    // A page is the hero's index in the team, counted from 0, not his position.
    if (page != team.end()) Face::gi().formationPage(static_cast<int>(page - team.begin()));
}

void HeroData::showFirstPlace() {
    if (arrange_.empty()) return;
    currentArrange = arrange_.front().position;
    Face::gi().formationPage(0);
}

void HeroData::resumeArrage() {
    arrangeData_.clear();
    for (const ArrangeData& place : arrange_)
        if (place.rid > 0) arrangeData_[place.position] = place.rid;
}

int HeroData::freePlace() const {
    static constexpr int laterPlace = 4;
    // Gives the first position that is allowed by arrangeSetting and has no hero, or 0. A skipped
    // position of 0 skips nothing, as positions start at 1.
    const auto search = [this](int skipped) {
        for (int position = 1; position <= static_cast<int>(arrangeSetting.size()); position++) {
            const ArrangeData* place = getArrangeDataByPos(position);
            const bool taken = place && place->rid > 0;
            if (position != skipped && !taken && arrangeSetting[position - 1]) return position;
        }
        return 0;
    };
    // With fewer than three places on record, position 4 is put off. If 1 and 2 are taken, 3 is
    // not allowed, and 4 and 5 are, the result is 5; if 5 is not allowed either, the second search
    // gives 4.
    const int position = search(arrange_.size() < 3 ? laterPlace : 0);
    return position ? position : search(0);
}

void HeroData::changeArrange() {
    if (!putUpHero_) return;
    // The place on show is used if it is on record, and its hero is replaced; otherwise a free
    // place is looked for.
    const int position = getArrangeDataByPos(currentArrange) ? currentArrange : freePlace();
    if (!position) {
        showTip("已到最大上阵数");
        return;
    }
    // The hero leaves his former place first, so he stands in the draft once.
    std::erase_if(arrangeData_, [this](const auto& place) { return place.second == putUpHero_; });
    arrangeData_[position] = putUpHero_;
    // Remembered for occupy, which shows this place when the answer comes and no other is on show.
    lastSelectPos_ = position;
    WebManager::gi().changeArrangeRole();
    setPutUpHero(0);
}

void HeroData::switchHeroByPos(int heroId, int position) {
    const int from = getPosByHeroId(heroId);
    if (from == position) return;
    const auto there = arrangeData_.find(position);
    // Who stood there is read before he is overwritten.
    const int other = there == arrangeData_.end() ? 0 : there->second;
    arrangeData_[position] = heroId;
    // A hero from outside the draft simply takes the place. One from inside swaps: with 7 at
    // position 1 and 9 at position 4, moving 7 to 4 puts 9 at 1. If 4 was empty, position 1 is
    // removed. Nothing is sent from here.
    if (!from) return;
    if (other)
        arrangeData_[from] = other;
    else
        arrangeData_.erase(from);
}

HeroData::ArrangeLists HeroData::getArrangeData() const {
    ArrangeLists lists;
    // The two lists run in parallel: the hero at an index stands at the position of the same
    // index.
    for (const auto& [position, hero] : arrangeData_) {
        lists.hids.push_back(hero);
        lists.positions.push_back(position);
    }
    return lists;
}

int HeroData::getPosByHeroId(int heroId) const {
    // Searches the draft, so it may differ from the hero's team until the server answers.
    for (const auto& [position, hero] : arrangeData_)
        if (hero == heroId) return position;
    return 0;
}

const ArrangeData* HeroData::getArrangeDataByPos(int position) const {
    return firstWith(arrange_, &ArrangeData::position, position);
}

std::optional<HeroData::Info> HeroData::getInfoByArrangeId(int position) const {
    const ArrangeData* place = getArrangeDataByPos(position);
    // An open place without a hero still gives a result, with no hero in it.
    if (!place || !position) return {};
    return Info{getHeroById(place->rid), *place};
}

HeroData::Cards HeroData::cardsAt(int position) {
    Cards cards;
    ArrangeData* place = firstWith(arrange_, &ArrangeData::position, position);
    const HeroPtr hero = place ? getHeroById(place->rid) : nullptr;
    if (!hero) return cards;
    // The first card is the hero's own skill, taken from the hero and not from the record.
    cards[0] = hero->skill;
    for (int sid = FormationSlot::FIRST_SKILL; sid <= FormationSlot::COUNT; sid++) {
        if (empty(*place, sid)) continue;
        const ObjectPtr card = cardIn(sid, slotOf(*place, sid));
        // A card is shown if its owner is this hero, as occupy has set it.
        const bool worn = card && card->owner == hero->id;
        if (worn) cards[static_cast<size_t>(sid - 1)] = card;
        // Writes into the formation itself: a card the player no longer has, or a star this hero
        // does not wear, has its slot emptied. A skill or piece of equipment with another owner is
        // not shown but keeps its slot.
        if (!card || (!worn && sid >= FormationSlot::FIRST_STAR)) (*place).*slots[sid - 1] = -1;
    }
    return cards;
}

std::vector<int> HeroData::getStarTypesByPos(int position) const {
    std::vector<int> types;
    const ArrangeData* place = getArrangeDataByPos(position);
    for (int sid = FormationSlot::FIRST_STAR; place && sid <= FormationSlot::COUNT; sid++)
        if (const StarPtr star = GeneralStarData::gi().getStarById(slotOf(*place, sid));
            star && !empty(*place, sid))
            types.push_back(star->type);
    return types;
}

int HeroData::getStarTypeBySid(int position, int slot) const {
    const ArrangeData* place = getArrangeDataByPos(position);
    // 0 stands for an unknown place, an empty slot and a star the player doesn't have alike.
    if (!place || empty(*place, slot)) return 0;
    const StarPtr star = GeneralStarData::gi().getStarById(slotOf(*place, slot));
    return star ? star->type : 0;
}

// Asks the server to fill the chosen slot of the place on show; the formation here is left as it
// is.
void HeroData::changeArrangeItem(int cardId) { WebManager::gi().setSlot(currentArrange, sid, cardId); }

void HeroData::checkIsWareCard(int cardId, int cid) const {
    static constexpr int highestLevel = 10;
    // Suggestions stop during the tutorial and above level 10; level 10 itself still gets them.
    if (TutorialManager::gi().tutorialMode || UserData::gi().level > highestLevel) return;
    for (const ArrangeData& place : arrange_) {
        // Places are tried by position, and the first hero with a matching empty slot gets the
        // suggestion. If none has one, wareObj keeps what it held.
        const int slot = place.rid > 0 ? fittingSlot(place, cid) : 0;
        if (!slot) continue;
        DataUtil::wareObj = {place.position, slot, cardId, cid};
        return;
    }
}

void HeroData::setOtherArrange(const Arranges& places) {
    otherArrange_ = onTheField(places);
    // Needs the other player's heroes to be there already, since their team is set here. Card
    // owners are not touched, as these are not the player's cards.
    for (const HeroPtr& hero : otherHeros_) hero->team = 0;
    for (const ArrangeData& place : otherArrange_) {
        if (place.rid <= 0) continue;
        // The first place with a hero is chosen unless one was chosen before.
        if (!currentOtherArrange) currentOtherArrange = place.position;
        if (const HeroPtr hero = getOtherHeroById(place.rid)) hero->team = place.position;
    }
}

int HeroData::getOtherPosByHeroId(int heroId) const {
    const ArrangeData* place = firstWith(otherArrange_, &ArrangeData::rid, heroId);
    // Places without a hero hold an id of 0 or less, so such an id must not count as found.
    return heroId > 0 && place ? int{place->position} : 0;
}

const ArrangeData* HeroData::getOtherArrangeDataByPos(int position) const {
    return firstWith(otherArrange_, &ArrangeData::position, position);
}

std::optional<HeroData::Info> HeroData::getInfoByOtherArrangeId(int position) const {
    const ArrangeData* place = getOtherArrangeDataByPos(position);
    if (!place || !position) return {};
    return Info{getOtherHeroById(place->rid), *place};
}

const protocol::CardData* HeroData::getOtherCard(int id, bool byCid) const {
    // Slots hold a card's own id; by table id the first card of that kind is returned.
    return firstWith(otherCard, byCid ? &protocol::CardData::cid : &protocol::CardData::id, id);
}

bool HeroData::checkOtherHeroHasCard(int heroId, int cid) const {
    for (const ArrangeData& place : otherArrange_) {
        if (place.rid != heroId) continue;
        // Looks at skills and equipment, up to the slot before the horse, and compares table ids.
        for (int sid = FormationSlot::FIRST_SKILL; sid < FormationSlot::HORSE; sid++) {
            const protocol::CardData* card = empty(place, sid) ? nullptr : getOtherCard(slotOf(place, sid));
            if (card && card->cid == cid) return true;
        }
    }
    return false;
}

HeroData::Cards HeroData::otherCardsAt(int position) const {
    Cards cards;
    const std::optional<Info> info = getInfoByOtherArrangeId(position);
    if (!info || !info->hero) return cards;
    cards[0] = info->hero->skill;
    for (int sid = FormationSlot::FIRST_SKILL; sid <= FormationSlot::COUNT; sid++)
        if (!empty(info->info, sid))
            if (const protocol::CardData* card = getOtherCard(slotOf(info->info, sid)))
                cards[static_cast<size_t>(sid - 1)] = foreign(*card);
    return cards;
}
