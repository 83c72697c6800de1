#pragma once

#include "net/battle.h"

/// A fight to be played back: what the server reports, and what only a scripted one has.
///
/// Side true is the player who asked for the fight.
struct Fight {
    struct Member {
        int position = 0;
        /// Of the hero table.
        int id = 0;
        /// The full length of the life bar.
        std::int64_t hp = 0;
        /// Drawn as a god-general on the enemy's side.
        bool shen = false;
        /// Life at the start, where a script begins in the middle of a fight.
        std::optional<std::int64_t> curHp = {};
    };
    struct Damage {
        bool side = false;
        int position = 0;
        /// Added to the life.
        int damage = 0;
        int crit = 0, hit = 0;
    };
    /// One act of one hero.
    struct Round {
        bool side = false;
        int position = 0;
        /// The skill; 0 is a normal attack, and `stype` its kind, 1 to 4.
        int sid = 0, stype = 0;
        std::vector<Damage> damage = {};
        /// From 0.
        int round = 0;
        /// Scripted: says this line instead of acting; the script goes on after it.
        int talk = 0;
        bool showEnd = false;
    };
    struct Result {
        /// 1 to 3: won; 0: lost, and after the analysis graded 4 to 6.
        int star = 0;
        int xp = 0, rolexp = 0, gold = 0;
        bool won() const { return star < 4; }
    };

    Fight() = default;
    Fight(const protocol::BattleReport& report);

    std::vector<Member> a1, a2;
    std::vector<Round> rounds, roundspre1, roundspre2;
    std::optional<Result> result;
};
