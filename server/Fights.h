#pragma once

#include "net/battle.h"
#include "server/Game.h"

namespace practice {

/// A hero in a fight.
struct Fighter {
    int place, rid, life, attack, defence, wit, speed;
    int skill = 0, strength = 0;  // the own skill, if it hurts
    int order = 0, boost = 0;     // the own skill, if it strengthens the whole side before the fight
    bool god = false;
};
using LineUp = std::vector<Fighter>;

/// The player's formation with all it carries; `percent` is added to life and attack.
LineUp ownLineUp(Game& game, int percent = 0);
/// So many heroes as they are at a level, with the leader in front.
LineUp lineUp(Game& game, std::span<const int> heroes, int level);
/// A leader with followers of his kind, as strong as the tasks of that level want them.
LineUp troops(Game& game, int leader, int level, int count);

/// Fights it out; who attacked must have won by the last round.
BattleReport fight(Game& game, LineUp own, LineUp enemy, int rounds = 10);

/// The damage that the report's side 1 dealt.
int damageOf(const BattleReport& report);
inline bool won(const BattleReport& report) { return report.result->star > 0; }

/// Pays a won fight out and writes it into the report: silver, and experience for the player and his heroes.
void reward(Game& game, BattleReport& report, int exp, int heroExp, int gold);
/// The same for a fight whose pay no table names.
void rewardByLevel(Game& game, BattleReport& report);
/// The heroes of the formation as they are now.
std::vector<RoleData> standing(Game& game);

/// One thing of each group in the drop table, given to the player and noted in the reply.
struct Drop {
    int id, count;
};
std::vector<Drop> drops(Game& game, const TableRow& row, std::string_view column);
template <class Reply>
void drop(Game& game, Reply& reply, const TableRow& row, std::string_view column) {
    for (const Drop& one : drops(game, row, column)) {
        reply.dropitems.push_back(one.id);
        reply.dropcnts.push_back(one.count);
    }
}

}  // namespace practice
