#pragma once

/// The slots of a place in the formation, as `sid` numbers them: the hero's own skill, two more skills,
/// weapon, armour, jewelry, a horse and six general stars.
struct FormationSlot {
    static constexpr int OWN_SKILL = 1, FIRST_SKILL = 2, WEAPON = 4, ARMOR = 5, JEWELRY = 6, HORSE = 7,
                         FIRST_STAR = 8;
    static constexpr int COUNT = 13;
};
