/*
 * Builds a fixed battle report from a table of acts, each of which becomes one round, with three
 * starter heroes on one side and six enemies on the other. The heroes vary with a platform flag;
 * the course of the fight does not.
 */
#include "scenes/tutorial/openingFight.h"

#include "Tool/platform/PlatformManager.h"

namespace {

constexpr int enemies = 6, line = -1;

/// Who acts, with which skill, whom it hurts and how much; or, with `line`, what he says.
struct Act {
    bool own;
    int place, skill, target = 0, damage = 0;
};
constexpr int everyone = 0;

// The amounts decide who falls. Place 2 of the enemies takes 1537 and then three times 1888, 7201
// in all against 7000 hp, while a rider takes 5664 against 5000; two of the three sweeps would not
// be enough for either.
constexpr Act acts[] = {
    {false, 2, line, 1},
    {true, 2, line, 2},
    {true, 2, 150019, 2, 1537},
    {false, 2, 150003, 2, 1288},
    {true, 1, 150002, 1, 1486},
    {false, 1, 150001, 1, 1288},
    {true, 3, 150011, 3, 1669},
    {false, 3, 150008, 3, 1288},
    {false, 5, 0, 2, 488},
    {false, 4, 0, 1, 488},
    {false, 6, 0, 3, 488},
    {false, 2, line, 3},
    {true, 2, line, 4},
    {false, 2, line, 5},
    {true, 2, line, 6},
    {true, 2, 150004, everyone, 1888},
    {false, 2, line, 7},
    {false, 2, line, 8},
    {true, 2, line, 9},
    {true, 1, line, 10},
    {true, 1, 150013, everyone, 1888},
    {true, 3, 150024, everyone, 1888},
    {true, 3, line, 11},
};

Fight::Round roundOf(const Act& act) {
    Fight::Round round{.side = act.own, .position = act.place};
    if (act.skill == line) {
        round.talk = act.target;
        return round;
    }
    round.sid = act.skill;
    round.stype = act.skill ? 0 : 2;
    // An act on `everyone` with 1888 gives six entries, places 1 to 6, each with damage -1888; one
    // on place 2 gives a single entry.
    const int first = act.target == everyone ? 1 : act.target;
    const int last = act.target == everyone ? enemies : act.target;
    for (int place = first; place <= last; place++)
        round.damage.push_back({.side = !act.own, .position = place, .damage = -act.damage, .hit = 1});
    return round;
}

}  // namespace

StarterHeroes StarterHeroes::ofEdition() {
    if (PlatformManager::getInstance().getFlagByAttr(PlatExtrFlag::USENEWCONFIG))
        return {110072, 110039, 110098};
    return {110009, 110033, 110066};
}

Fight openingFight(const StarterHeroes& heroes) {
    constexpr int dongZhuo = 110332, lvBu = 110104, huaXiong = 110273, rider = 110223;
    Fight fight;
    int place = 0;
    // C stands at place 1, A at 2 and B at 3, each with half of its hp gone.
    for (const int hero : {heroes.c, heroes.a, heroes.b})
        fight.a1.push_back({.position = ++place, .id = hero, .hp = 8000, .curHp = 4000});
    place = 0;
    for (const int enemy : {dongZhuo, lvBu, huaXiong, rider, rider, rider})
        fight.a2.push_back({.position = ++place, .id = enemy, .hp = enemy == rider ? 5000 : 7000});
    for (const Act& act : acts) fight.rounds.push_back(roundOf(act));
    fight.rounds.back().showEnd = true;
    return fight;
}
