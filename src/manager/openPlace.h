#pragma once

/// Where a notice or an advert leads, as the server numbers it.
enum class Destination {
    HEROES = 1,
    EQUIPMENT = 2,
    SKILLS = 3,
    EVENTS = 4,
    STRATEGIES = 5,
    CAMPAIGN = 6,
    CHIP_FIGHTS = 7,
    RANK_FIGHT = 8,
    SHOP = 9,
    RECHARGE = 10,
    HORSES = 11,
};

/// Opens the destination of this number; nothing for any other number.
void openPlace(int code);
