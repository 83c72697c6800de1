/*
 * Holds the whole tutorial script as one constant table and finds a row by its number. A row says
 * what is lit, which deed ends the step, where to go on if the aim stays away, and how the guide
 * stands. Numbers must run without gaps within a script, because the manager reaches the next row
 * by adding one. Its named steps and stretches repeat these numbers, so both places have to change
 * together.
 */
#include "manager/TutorialStep.h"

const TutorialStep* TutorialStep::of(int number) {
    // Fields left out take their defaults: {1} lights nothing and ends when its page is told. Row
    // 22 lights `heroOk` until `heroPlaced` and otherwise resumes at 18. `back` may also point
    // forward, as from 25 to 27, past a window that may not come again.
    static constexpr TutorialStep steps[] = {
        // The opening story
        {1},
        {2},
        {3},
        {4, Aim::nothing, Deed::fightPlayed},
        {5},
        {6},
        {7},
        {8},
        {9},
        {10},
        {11, Aim::nothing, Deed::named},
        // The first tour
        {12, Aim::campaign, Deed::press, 12, middle},
        {13, Aim::taskFight, Deed::nextAim, 12, bottom},
        {14, Aim::resultClose, Deed::nextAim, 15, aboveBar, true},
        {15, Aim::shop, Deed::press, 15, aboveBar, true},
        {16, Aim::highRecruit, Deed::nextAim, 15, top, true},
        {17, Aim::newHeroClose, Deed::nextAim, 18, top, true},
        {18, Aim::home, Deed::press, 18, middle},
        {19, Aim::secondHero, Deed::nextAim, 18, aboveBar, true},
        {20, Aim::addHero, Deed::nextAim, 18, bottom},
        {21, Aim::heroRow, Deed::heroPicked, 18, middle},
        {22, Aim::heroOk, Deed::heroPlaced, 18, middle},
        {23, Aim::campaign, Deed::press, 23, middle},
        {24, Aim::taskFight, Deed::nextAim, 23, top, true},
        {25, Aim::resultClose, Deed::nextAim, 27, aboveBar, true},
        {26, Aim::rewardClose, Deed::nextAim, 27, top},
        {27, Aim::home, Deed::press, 27, middle},
        {28, Aim::firstHero, Deed::nextAim, 27, aboveBar, true},
        {29, Aim::weaponSlot, Deed::nextAim, 27, bottom},
        {30, Aim::cardRow, Deed::cardPicked, 27, middle},
        {31, Aim::cardOk, Deed::cardWorn, 27, middle},
        {32, Aim::more, Deed::press, 32, middle},
        {33, Aim::pack, Deed::press, 32, bottom, true},
        {34, Aim::campaign, Deed::press, 32, middle},
        {35, Aim::nothing, Deed::press, 35, belowInfo, true},
        // At level 2
        {100, Aim::home, Deed::press, 100, middle},
        {101, Aim::thirdHero, Deed::nextAim, 100, aboveBar, true},
        {102, Aim::addHero, Deed::nextAim, 100, bottom},
        {103, Aim::heroRow, Deed::heroPicked, 100, middle},
        {104, Aim::heroOk, Deed::heroPlaced, 100, middle},
        {105, Aim::campaign, Deed::press, 105, middle},
        {106, Aim::nothing, Deed::press, 106, belowInfo, true},
    };
    const auto found = std::ranges::find(steps, number, &TutorialStep::number);
    // The rows are static, so callers may keep the pointer.
    return found == std::end(steps) ? nullptr : found;
}
