#pragma once

#include "module/vo/HeroVo.h"

/// The slots of a place in the formation, as `sid` numbers them: the hero's own skill, two more skills,
/// weapon, armour, jewelry, a horse and six general stars.
struct FormationSlot {
    static constexpr int OWN_SKILL = 1, FIRST_SKILL = 2, WEAPON = 4, ARMOR = 5, JEWELRY = 6, HORSE = 7,
                         FIRST_STAR = 8;
    static constexpr int COUNT = 13;

    /// What a hero carries, slot 1 first; an empty slot holds none.
    using Cards = std::array<ObjectPtr, COUNT>;
};

/// A place of a formation with its hero, who may be missing.
struct FormationPlace {
    static constexpr int COUNT = 9;

    HeroPtr hero;
    protocol::ArrangeData info;
};

using Arranges = std::vector<protocol::ArrangeData>;

/// Without the places that the field doesn't have.
Arranges onTheField(Arranges places);

/// The id of the card in a slot; 0 or less for an empty one.
int slotOf(const protocol::ArrangeData& place, int sid);

/// What fits a slot, as the language file names it.
std::string_view slotKind(int sid);

/// The heroes who have a place, in the order of their places.
std::vector<HeroPtr> teamAmong(std::vector<HeroPtr> heroes);
