/*
 * Helps to read formation data by number: it drops places off the field, finds the card id or the
 * kind of a slot, and picks out the heroes who have a place.
 */
#include "module/FormationSlot.h"

using protocol::ArrangeData;

Arranges onTheField(Arranges places) {
    std::erase_if(places, [](const ArrangeData& place) {
        // Places count from 1 to 9, so 0 and 10 both go.
        return place.position < 1 || place.position > FormationPlace::COUNT;
    });
    return places;
}

int slotOf(const ArrangeData& place, int sid) {
    // Entry 0 belongs to slot 1, so slot 4 reads `slots[3]`, which is `s4`. The order must follow
    // the slot numbers.
    static constexpr protocol::Opt<std::int32_t> ArrangeData::* slots[FormationSlot::COUNT] = {
        &ArrangeData::s1,  &ArrangeData::s2,  &ArrangeData::s3, &ArrangeData::s4, &ArrangeData::s5,
        &ArrangeData::s6,  &ArrangeData::s7,  &ArrangeData::s8, &ArrangeData::s9, &ArrangeData::s10,
        &ArrangeData::s11, &ArrangeData::s12, &ArrangeData::s13};
    // A slot number out of range reads as 0, just like an empty slot.
    return sid >= 1 && sid <= FormationSlot::COUNT ? static_cast<int>(place.*slots[sid - 1]) : 0;
}

std::string_view slotKind(int sid) {
    static constexpr std::string_view kinds[] = {"weapon", "armor", "jewelry", "horse"};
    if (sid < FormationSlot::WEAPON) return "skill";
    // Slot 5 gives `kinds[1]`, "armor"; 8 and above are stars.
    return sid < FormationSlot::FIRST_STAR ? kinds[sid - FormationSlot::WEAPON] : "star";
}

std::vector<HeroPtr> teamAmong(std::vector<HeroPtr> heroes) {
    // Team 0 means that the hero has no place.
    std::erase_if(heroes, [](const HeroPtr& hero) { return hero->team == 0; });
    std::ranges::stable_sort(heroes, {}, &HeroVo::team);
    return heroes;
}
