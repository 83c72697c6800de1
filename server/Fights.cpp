/*
 * Plays out fights between two line-ups and pays the player for the won ones. The line-up
 * functions turn the player's heroes or table rows into Fighter values, which Battle takes over
 * and changes freely, so a fight leaves the player's heroes as they were. Battle writes each
 * action into a report as it happens, and the star count in that report is what the reward
 * functions go by. The random draws come from the Game, in an order that depends on the course of
 * the fight.
 */
#include "server/Fights.h"

#include "util/ConfigData.h"

namespace practice {
namespace {

constexpr int missPercent = 6, critPercent = 12, skillPercent = 30;

constexpr std::array archers = {110007, 110010, 110016, 110202, 110232, 110262};

enum Range { One = 1, All = 2, Row = 3, Some = 4 };

// Places count from 1 in rows of three, so 2, 5 and 8 all lie in column 1.
int column(int place) { return (place - 1) % 3; }

/// How a hero hits without his skill: by hand, with a weapon, with a bow, with a spell.
int manner(const Fighter& fighter) {
    // The order decides: a bowman whose wit exceeds his attack casts a spell. Whoever is left is
    // split by his number, 110026 giving 1 and 110025 giving 2.
    if (fighter.wit > fighter.attack) return 4;
    if (std::ranges::count(archers, fighter.rid)) return 3;
    return 1 + fighter.rid % 2;
}

// One fight from start to end. A side is a bool throughout: true is the player's own and indexes
// sides_[1], false is the enemy at sides_[0]. The report is moved out at the end, so an object is
// good for one call of play.
class Battle {
public:
    Battle(Game& game, LineUp own, LineUp enemy) : game_(game), sides_{std::move(enemy), std::move(own)} {}

    // Notes both line-ups before anything changes them, then lets the strengthening skills work,
    // then plays rounds until one side is down or the rounds run out.
    BattleReport play(int rounds) {
        for (const bool side : {true, false})
            for (const Fighter& fighter : sides_[side]) {
                BattleArrange& entry = (side ? report_.a1 : report_.a2).emplace_back();
                entry.position = unsigned(fighter.place);
                entry.rid = unsigned(fighter.rid);
                entry.xue = unsigned(fighter.life);
                entry.isshen = fighter.god;
            }
        for (const bool side : {true, false})
            for (const Fighter& fighter : sides_[side])
                if (fighter.order) encourage(fighter, side);
        const size_t started = sides_[true].size();
        for (round_ = 0; round_ < rounds && !over(); round_++) playRound();

        const size_t lost = size_t(std::ranges::count_if(sides_[true], [](auto& f) { return f.life <= 0; }));
        const bool won = standing(false).empty();
        // Enemies still standing after the last round mean no star. With five heroes at the start,
        // a victory without losses gives 3, with two lost 2 (4 < 5), and with three lost 1.
        report_.result.edit().star = !won ? 0u : lost == 0 ? 3u : lost * 2 < started ? 2u : 1u;
        return std::move(report_);
    }

private:
    // The living in line-up order. The pointers lead into sides_, whose vectors keep their size
    // during the fight.
    std::vector<Fighter*> standing(bool side) {
        std::vector<Fighter*> alive;
        for (Fighter& fighter : sides_[side])
            if (fighter.life > 0) alive.push_back(&fighter);
        return alive;
    }
    bool over() { return standing(true).empty() || standing(false).empty(); }

    // Raises the attack of the leader's whole side, himself included, and lists each fighter as an
    // effect of the action.
    void encourage(const Fighter& leader, bool side) {
        BattleRound& action = (side ? report_.roundspre1 : report_.roundspre2).emplace_back();
        action.side = side;
        action.position = unsigned(leader.place);
        action.sid = unsigned(leader.order);
        const int boost = leader.boost;
        for (Fighter& fighter : sides_[side]) {
            // Several leaders build on one another: 200 with boosts of 10 and 20 becomes 220, then
            // 264.
            fighter.attack += fighter.attack * boost / 100;
            BattleDamage& effect = action.damage.emplace_back();
            effect.position = unsigned(fighter.place);
            effect.side = side;
            effect.hit = 1;
        }
    }

    void playRound() {
        std::vector<std::pair<Fighter*, bool>> order;
        for (const bool side : {true, false})
            for (Fighter* fighter : standing(side)) order.emplace_back(fighter, side);
        // The stable sort lets the own side go first at equal speed, and within a side the
        // line-up's order holds.
        std::ranges::stable_sort(order, std::greater(), [](const auto& one) { return one.first->speed; });
        // The order was fixed when the round began, so those who fell since are passed over.
        // Checking over() before each action also guarantees act a living target.
        for (const auto& [fighter, side] : order)
            if (fighter->life > 0 && !over()) act(*fighter, side);
    }

    void act(const Fighter& fighter, bool side) {
        BattleRound& action = report_.rounds.emplace_back();
        action.side = side;
        action.position = unsigned(fighter.place);
        action.round = round_;
        // The chance is drawn just for fighters who have a skill.
        const bool skilled = fighter.skill && game_.random(100) < skillPercent;
        if (skilled)
            action.sid = unsigned(fighter.skill);
        else
            action.stype = manner(fighter);
        // A plain hit reaches one target; a skill's reach comes from its table row.
        const int range =
            skilled ? game_.tables[ConfigData::SKILL_TXT].row(fighter.skill).number("attackRange") : One;
        for (Fighter* target : targets(fighter, !side, range)) hit(fighter, *target, !side, skilled, action);
    }

    // Whom an action reaches, chosen before any of its hits lands. A range outside the four named
    // values counts as One.
    std::vector<Fighter*> targets(const Fighter& fighter, bool side, int range) {
        std::vector<Fighter*> alive = standing(side);
        // The nearest in the own column, else the nearest at all.
        const auto first = std::ranges::min_element(alive, {}, [&](const Fighter* f) {
            // false sorts before true, so the own column wins, then the lowest place. A fighter on
            // 5 facing 1, 3 and 8 picks 8; without the 8 he picks 1.
            return std::pair(column(f->place) != column(fighter.place), f->place);
        });
        // Needs somebody alive on that side, which playRound has checked.
        Fighter* nearest = *first;
        if (range == All) return alive;
        // What counts is the column of the nearest target, which may differ from the fighter's
        // own.
        if (range == Row)
            std::erase_if(alive,
                          [&](const Fighter* f) { return column(f->place) != column(nearest->place); });
        else if (range == Some)
            while (alive.size() > 3) alive.erase(alive.begin() + game_.random(int(alive.size())));
        else
            return {nearest};
        return alive;
    }

    void hit(const Fighter& fighter, Fighter& target, bool side, bool skilled, BattleRound& action) {
        BattleDamage& damage = action.damage.emplace_back();
        damage.position = unsigned(target.place);
        damage.side = side;
        // Skills cannot miss. A miss stays in the report as a damage entry without a hit mark.
        if (!skilled && game_.random(100) < missPercent) return;
        damage.hit = 1;
        int loss = std::max(fighter.attack, fighter.wit) + (skilled ? fighter.strength : 0);
        // Half the defence is taken off, but a fifth of the force gets through. A force of 300
        // against a defence of 200 leaves 200, against 600 it leaves 60; the draw then varies this
        // around 100 percent.
        loss = std::max(loss / 5, loss - target.defence / 2) * (90 + game_.random(21)) / 100;
        if (game_.random(100) < critPercent) {
            damage.crit = 1;
            loss += loss / 2;
        }
        // Capped after the critical bonus, so life ends at 0 and the report shows what was really
        // lost.
        loss = std::min(loss, target.life);
        target.life -= loss;
        // Losses are reported as negative numbers; damageOf turns the sign back.
        damage.damage = -loss;
        damage.life = target.life;
    }

    Game& game_;
    std::array<LineUp, 2> sides_;  // by side
    BattleReport report_;
    int round_ = 0;
};

// Sorts a skill by its table type: 1 is used during the rounds, higher types work once before
// them, and a type below 1 leaves the fighter with plain hits. The boost is capped at 50 percent.
void addSkill(Game& game, Fighter& fighter, int skill, int strength) {
    const int type = game.tables[ConfigData::SKILL_TXT].row(skill).number("type");
    if (type == 1) {
        fighter.skill = skill;
        fighter.strength = strength;
    } else if (type > 1) {
        fighter.order = skill;
        fighter.boost = std::min(strength, 50);
    }
}

Fighter fromTable(Game& game, int rid, int place, int level, int percent) {
    const TableRow& row = game.tables[ConfigData::HERO_TXT].row(rid);
    // Small table values are lifted to a minimum first, then raised by 5 percent of that per level
    // above the first, then scaled. A life of 500 at level 11 and 65 percent: 600, 900, 585.
    const auto value = [&](std::string_view name, int least) {
        return std::max(least, row.number(name)) * (100 + 5 * (level - 1)) / 100 * percent / 100;
    };
    Fighter fighter{place,
                    rid,
                    value("life1", 600),
                    value("attack_id1", 80),
                    value("defence_id1", 50),
                    value("Intelligence_id1", 40),
                    std::max(50, row.number("speed")),
                    0,
                    0};
    const int skill = row.number("skillIds");
    addSkill(game, fighter, skill,
             game.tables[ConfigData::SKILL_TXT].row(skill).number("strength_type1") / 2);
    return fighter;
}

// The order in which places fill up: the middle of a row before its two sides, so the first hero
// stands on 2.
constexpr std::array places = {2, 1, 3, 5, 4, 6, 8, 7, 9};

/// The two kinds of soldiers that follow a leader.
std::array<int, 2> soldiersOf(int leader) {
    struct Army {
        std::vector<int> leaders;
        std::array<int, 2> soldiers;
    };
    static const std::array<Army, 5> armies = {{
        {{110025, 110026, 110110, 110114, 110115, 110116}, {110202, 110201}},  // the Yellow Turbans
        {{110119, 110120, 110223, 110273, 110332}, {110221, 110223}},          // Dong Zhuo's
        {{110021, 110022}, {110232, 110231}},                                  // Yuan Shao's
        {{110104}, {110242, 110241}},                                          // Lü Bu's
        {{110027}, {110262, 110251}},                                          // Gongsun Zan's
    }};
    for (const Army& army : armies)
        if (std::ranges::count(army.leaders, leader)) return army.soldiers;
    // A leader who is in none of the armies gets this pair.
    return {110262, 110261};
}

}  // namespace

LineUp ownLineUp(Game& game, int percent) {
    LineUp own;
    for (const ArrangeData& entry : game.player.arranges) {
        const RoleData* role = game.role(entry.rid);
        // Places whose hero the player does not have are left out.
        if (!role) continue;
        // Heroes carry no speed of their own in the player's record, so it is put together here
        // from the table and the worn cards.
        int speed = game.tables[ConfigData::HERO_TXT].row(int(role->rid)).number("speed");
        // All else that his cards bring is in the hero's values.
        for (const CardData* card : game.cardsOf(entry)) speed += card->curstat->speed;
        Fighter fighter{entry.position, role->rid,          role->life, role->attack,
                        role->defence,  role->intelligence, speed};
        fighter.god = role->breaklvl >= 3;
        // A percentage of 20 turns 900 life into 1080; the player's own record stays as it is.
        fighter.life += fighter.life * percent / 100;
        fighter.attack += fighter.attack * percent / 100;
        addSkill(game, fighter, role->mainskill->cid, role->mainskill->skillstrenth);
        own.push_back(fighter);
    }
    return own;
}

// Heroes beyond the nine places are dropped.
LineUp lineUp(Game& game, std::span<const int> heroes, int level) {
    LineUp side;
    for (size_t i = 0; i < std::min(heroes.size(), places.size()); i++)
        side.push_back(fromTable(game, heroes[i], places[i], level, 100));
    return side;
}

// `count` includes the leader and is held between 1 and 9. With 5, the leader stands on place 2
// and four followers on 1, 3, 5 and 4, their two kinds taking turns.
LineUp troops(Game& game, int leader, int level, int count) {
    const auto followers = soldiersOf(leader);
    LineUp side = {fromTable(game, leader, places[0], level, 90)};
    for (size_t i = 1; i < size_t(std::clamp(count, 1, 9)); i++)
        side.push_back(fromTable(game, followers[i % followers.size()], places[i], level, 65));
    // They hold out long enough for a fight to be worth watching.
    for (Fighter& fighter : side) fighter.life *= 2;
    return side;
}

BattleReport fight(Game& game, LineUp own, LineUp enemy, int rounds) {
    return Battle(game, std::move(own), std::move(enemy)).play(rounds);
}

// Sums the hits on side 0. The damage entries are negative, so subtracting them gives a positive
// total; strengthening actions are in other lists and do not count.
int damageOf(const BattleReport& report) {
    int sum = 0;
    for (const BattleRound& action : report.rounds)
        for (const BattleDamage& damage : action.damage)
            if (!damage.side) sum -= damage.damage;
    return sum;
}

// A lost fight changes neither the player nor the report. Otherwise the report gets the same
// amounts that are credited here, and each hero of the formation receives the full heroExp, not a
// share of it.
void reward(Game& game, BattleReport& report, int exp, int heroExp, int gold) {
    BattleResult& result = report.result.edit();
    if (result.star == 0) return;
    result.xp = unsigned(exp);
    result.rolexp = unsigned(heroExp);
    result.gold = unsigned(gold);
    game.gainExp(exp);
    game.player.gold += gold;
    for (const ArrangeData& entry : game.player.arranges)
        if (RoleData* role = game.role(entry.rid)) game.gainExp(*role, heroExp);
}

void rewardByLevel(Game& game, BattleReport& report) {
    // Read once before paying, since the experience may raise the level. Level 10 pays 20
    // experience, 80 for each hero and 600 silver.
    const int level = game.player.level;
    reward(game, report, level * 2, level * 8, level * 60);
}

// Returns copies, so later changes to the player do not show in them.
std::vector<RoleData> standing(Game& game) {
    std::vector<RoleData> roles;
    for (const ArrangeData& entry : game.player.arranges)
        if (const RoleData* role = game.role(entry.rid)) roles.push_back(*role);
    return roles;
}

// Looks at the columns `column`1 to `column`10 of the row; each positive number names a group in
// the drop table, from which one choice is drawn and given at once.
std::vector<Drop> drops(Game& game, const TableRow& row, std::string_view column) {
    std::vector<Drop> won;
    for (int i = 1; i <= 10; i++) {
        const int group = row.number(std::string(column) + std::to_string(i));
        if (group <= 0) continue;
        const TableRow& choices = game.tables[ConfigData::DROP_TXT].row(group);
        // The choices stand in id1 to id5 without gaps; the first id of 0 ends them. A group
        // without choices gives nothing.
        int count = 0;
        while (count < 5 && choices.number("id" + std::to_string(count + 1)) != 0) count++;
        if (count == 0) continue;
        // The same number selects the id and its amount, such as id3 with worth3; an amount below
        // 1 counts as 1.
        const std::string pick = std::to_string(1 + game.random(count));
        won.push_back({choices.number("id" + pick), std::max(1, choices.number("worth" + pick))});
        game.give(won.back().id, won.back().count);
    }
    return won;
}

}  // namespace practice
