/*
 * Checks the model of a fight without any scene: grading, the round in which a hero falls, replay,
 * and what happens at the end. A report goes in with its terms through setBattleReport; analyse
 * works out grades and deaths, while battleEnd hands out drops, applies new hero values and calls
 * those who wait. A report without rounds ends inside setBattleReport, so its terms and callbacks
 * are used up when that call returns.
 */
#include <gtest/gtest.h>

#include "Models.h"
#include "module/BattleData.h"
#include "module/Face.h"
#include "module/HeroData.h"
#include "runtime/Clock.h"

using namespace protocol;

namespace {
BattleData& battle() { return BattleData::gi(); }
}  // namespace

class Battle : public Models {
protected:
    /// So many heroes on each side; by round, who loses how much: +3 the player's third hero, −1 the first
    /// enemy.
    static Fight fight(int own, int enemies, int star,
                       const std::vector<std::pair<int, std::vector<int>>>& rounds) {
        Fight fight;
        // Ids follow the places: 110001 is the player's first hero, 110101 the first enemy. Each
        // has 100 life.
        for (int i = 1; i <= own; i++) fight.a1.push_back({i, 110000 + i, 100});
        for (int i = 1; i <= enemies; i++) fight.a2.push_back({i, 110100 + i, 100});
        for (const auto& [round, falls] : rounds) {
            Fight::Round act{.side = true, .position = 1, .stype = 1, .round = round};
            // The sign chooses the side and the amount the place. A loss of 100 is exactly the
            // whole life, so one hit is a fall.
            for (const int who : falls) act.damage.push_back({who > 0, std::abs(who), -100, 0, 1});
            fight.rounds.push_back(act);
        }
        // Zero stars mean a loss, and only then does the grading put its own number here.
        fight.result = Fight::Result{star};
        return fight;
    }
    // The grade replaces the star in the stored result, so analyse must run before it is read.
    static int gradeOf(Fight played) {
        battle().setBattleReport(std::move(played), {});
        battle().analyse();
        return battle().getResult()->star;
    }
};

TEST_F(Battle, GradesALossByItsLengthAndTheFallen) {
    // Two fallen enemies turn this 6 into the 5 of the next line.
    EXPECT_EQ(gradeOf(fight(3, 3, 0, {{2, {1, 2, 3}}})), 6);
    EXPECT_EQ(gradeOf(fight(3, 3, 0, {{2, {1, 2, 3, -1, -2}}})), 5);
    EXPECT_EQ(gradeOf(fight(3, 3, 0, {{4, {1}}})), 4);
    // Three fallen heroes give 6 in round 4 but 5 in round 6.
    EXPECT_EQ(gradeOf(fight(3, 3, 0, {{4, {1, 2, 3}}})), 6);
    EXPECT_EQ(gradeOf(fight(3, 3, 0, {{6, {1, 2, 3}}})), 5);
    EXPECT_EQ(gradeOf(fight(5, 5, 0, {{9, {1, 2, -1, -2, -3, -4}}})), 4);
    // One round earlier than the 4 above with the same single loss, and the grade is 6.
    EXPECT_EQ(gradeOf(fight(3, 3, 0, {{3, {1}}})), 6);
    EXPECT_EQ(gradeOf(fight(3, 3, 0, {{5, {1, 2, 3}}, {6, {3}}})), 5) << "nobody falls twice";
    // Rounds count from 0 in the report and from 1 here: he falls in 5, which reads 6, and the
    // second hit in 6 does not move it.
    EXPECT_EQ(battle().getDeadRound(110003), 6);
    // A fight with stars keeps them, whatever its length and losses.
    EXPECT_EQ(gradeOf(fight(3, 3, 2, {{9, {1, 2}}})), 2);
}

TEST_F(Battle, KnowsWhoFellWhen) {
    // Nobody stands at place 9, so that hit must be passed over. The rounds are out of order on
    // purpose of the check: the death keeps the number of its own act.
    gradeOf(fight(3, 1, 0, {{0, {}}, {3, {2, 9}}, {2, {}}}));
    EXPECT_EQ(battle().getRoundCount(), 3);
    EXPECT_EQ(battle().getDeadRound(110002), 4);
    // Zero stands for a hero who survived, and in the next line for an id that is not in the
    // fight.
    EXPECT_EQ(battle().getDeadRound(110001), 0);
    EXPECT_EQ(battle().getDeadRound(7), 0);
    // The line-ups start afresh in a replay.
    EXPECT_EQ(battle().getBattleReport().attack.at(2).hp, 100);
}

TEST_F(Battle, AHugeLifeIsNoDeath) {
    BattleReport report;
    BattleArrange& hero = report.a1.emplace_back();
    hero.position = 1;
    hero.rid = 110001;
    // This is more than a signed 32-bit number can hold; read as one it would be negative and the
    // hero dead. In truth 4,000,000,000 - 2,000,000,000 leaves half.
    hero.xue = 4'000'000'000u;
    BattleDamage& hit = report.rounds.emplace_back().damage.emplace_back();
    hit.side = true;
    hit.position = 1;
    hit.damage = -2'000'000'000;
    battle().setBattleReport(report, {});
    battle().analyse();
    EXPECT_EQ(battle().getDeadRound(110001), 0);
}

TEST_F(Battle, PlaysOpeningActsInPairs) {
    Fight played = fight(1, 1, 1, {{0, {-1}}});
    // The lists differ in length, so the second pair has one empty side and the third has two.
    played.roundspre1 = {{.sid = 1}, {.sid = 2}};
    played.roundspre2 = {{.sid = 3}};
    battle().setBattleReport(played, {});
    for (int replay = 0; replay < 2; replay++) {
        // Fetching the report rewinds both the opening acts and the rounds; without it the second
        // pass would find nothing.
        battle().getBattleReport();
        const auto first = battle().getPreRound(), second = battle().getPreRound(),
                   third = battle().getPreRound();
        // Acts 1 and 3 come together, and their sum is 4.
        EXPECT_EQ(first.a1->sid + first.a2->sid, 4);
        EXPECT_EQ(second.a1->sid, 2);
        EXPECT_FALSE(second.a2 || third.a1 || third.a2);
        EXPECT_TRUE(battle().getNextRound());
        EXPECT_FALSE(battle().getNextRound());
    }
}

TEST_F(Battle, HeroesTakeTheirNewValuesWhenItEnds) {
    RoleData role;
    role.rid = 110001;
    role.level = 4;
    HeroData::gi().setHeros({role});
    const HeroPtr hero = HeroData::gi().getHeroById(110001);
    RoleData stranger = role;
    // A record for a hero whom the player does not have comes along and must do no harm.
    stranger.rid = 110002;
    role.level = 5;
    // The total comes as text and is too large for 32 bits.
    role.totalexp = "5000000000";
    role.selfvalue = 2940;
    role.cheatsexp = 70;

    battle().setBattleReport(fight(1, 1, 3, {{0, {-1}}}), {.roles = {role, stranger}});
    // Time alone must not reveal the new level while the fight is still running.
    rt::Clock::gi().advance(1);
    EXPECT_EQ(hero->level, 4);
    battle().battleEnd();
    EXPECT_EQ(hero->level, 5);
    const auto worth = [&] { return std::tuple(hero->totalExp, hero->value, hero->cheatExp); };
    EXPECT_EQ(worth(), std::tuple(5'000'000'000, 2940, 70));

    // A fight without any act has ended already. Its record may say less.
    RoleData less;
    less.rid = 110001;
    less.level = 6;
    // The record lacks the total, the value and the cheat experience; what is missing must leave
    // the old values alone instead of setting them to zero.
    battle().setBattleReport({}, {.roles = {less}});
    EXPECT_EQ(hero->level, 6);
    EXPECT_EQ(worth(), std::tuple(5'000'000'000, 2940, 70));
}

TEST_F(Battle, EndsOnceAndForgetsItsTerms) {
    int played = 0;
    // Counts how often a fight is really opened for playing.
    Face::gi().fight = [&] { ++played; };
    battle().on(BattleData::BATTLEEND, battle(), [&] { told += "[end]"; });
    const auto goOn = [&] { told += "[feature]"; };

    battle().setBattleReport(fight(1, 1, 3, {{0, {-1}}}),
                             {.isWorldBoss = true, .dropItem = {210013}, .atEnd = goOn});
    // The fight is still running, so this waits; the empty log in the next line proves it.
    battle().afterFight([&] { told += "[waited]"; });
    EXPECT_EQ(shown(), "");
    battle().battleEnd();
    // The second end finds nothing left to do, so each entry appears once. The order is drops, the
    // feature's callback, the event, then those who waited. A drop without a count is one piece.
    battle().battleEnd();
    EXPECT_EQ(shown(), "[ 210013*1][feature][end][waited]");
    EXPECT_FALSE(battle().terms().isWorldBoss);

    // Nothing to play: it ends inside the call, and leaves nothing to the next fight.
    battle().setBattleReport({}, {.isWorldBoss = true, .atEnd = goOn});
    EXPECT_EQ(shown(), "[feature][end]");
    EXPECT_FALSE(battle().terms().isWorldBoss);
    // The empty report never reached the hook.
    EXPECT_EQ(played, 1);
}

TEST_F(Battle, AReplacedFightLosesNothing) {
    std::vector<int> items, counts;
    // The hook overwrites what it got before, so the comparison below passes only if the drops of
    // both earlier fights come in one joined call.
    Face::gi().drops = [&](const std::vector<int>& a, const std::vector<int>& b) { items = a, counts = b; };
    battle().setBattleReport(
        fight(1, 1, 3, {{0, {-1}}}),
        {.isWorldBoss = true, .dropItem = {210013}, .atEnd = [&] { told += "[first]"; }});
    // This one has nothing to play, yet its drops wait as well, behind those of the fight it
    // replaced.
    battle().setBattleReport({}, {.dropItem = {210004}, .dropCount = {3}});
    battle().setBattleReport(fight(1, 1, 3, {{0, {-1}}}), {.atEnd = [&] { told += "[last]"; }});
    // The terms are those of the last fight; nothing of the first one's may leak into it.
    EXPECT_FALSE(battle().terms().isWorldBoss);
    EXPECT_TRUE(items.empty());
    battle().battleEnd();
    EXPECT_EQ(items, (std::vector{210013, 210004}));
    EXPECT_EQ(counts, (std::vector{1, 3}));
    EXPECT_EQ(shown(), "[first][last]");
}
