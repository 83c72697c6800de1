// The gate challenge: fights in a row, with buffs bought for the stars won.

#include "net/gate_challenge.h"
#include "server/Fights.h"
#include "server/Others.h"
#include "server/features/Features.h"

namespace practice {
namespace {

// Plays a run of fights won one after another, and a lost fight ends the run. The handlers share
// one Challenge, together with the day's counters in game.today. What waits at a gate is not
// stored: nextGate changes nothing and works it out from the gates won, so fightGate and buyBuff
// reach the same leaders and offers by reckoning again. A won fight feeds three star counters at
// once: the total, the stars still to spend and those awaiting the next gold payout.
constexpr int runsPerDay = 3, gatesPerOffer = 3, gatesPerReward = 5, goldPerStar = 500;
constexpr std::array leaders = {110115, 110110, 110021, 110022, 110025, 110033, 110013, 110015, 110104};

struct Run {
    // gates counts the gates won, so 0 also means that no run is under way. left shrinks when a
    // buff is bought while stars does not; lastFive goes back to 0 at each payout.
    int gates = 0, stars = 0, left = 0, lastFive = 0;
    // Percentages, stored by type minus one.
    std::array<int, 4> buffs{};  // life, attack, defence, intelligence
    bool offered = false;        // a buff was taken at this gate
};

struct Challenge {
    Run run = {};
    int yesterdaysStars = 0;
};

/// Only who won stars yesterday begins with a buff.
int openingBuff(const Challenge& challenge) { return challenge.yesterdaysStars > 0 ? 10 : 0; }

// A run already under way may go on after the day's last start is used up: with gateRuns at 3, a
// run with 2 gates won still fights, but a new one is refused.
bool mayFight(const Game& game, const Run& run) { return run.gates > 0 || game.today.gateRuns < runsPerDay; }

std::vector<BloodBuffData> buffsOf(const Run& run) {
    std::vector<BloodBuffData> list(run.buffs.size());
    for (size_t i = 0; i < list.size(); i++) {
        // Types begin at 1 while the array begins at 0; buyBuff and the choice of the opening buff
        // subtract the 1 again.
        list[i].bufftype = int(i) + 1;
        list[i].buffvalue = run.buffs[i];
    }
    return list;
}

SseBloodInfo infoOf(const Today& today, const Challenge& challenge) {
    SseBloodInfo info;
    info.currentRound = challenge.run.gates;
    info.currentStarTotal = challenge.run.stars;
    info.currentStarcnt = challenge.run.left;
    info.roundMax = today.bestGates;
    info.starcntMax = today.bestStars;
    // Falls with the first fight of a run, not with its end.
    info.leftbattle = runsPerDay - today.gateRuns;
    info.curbuff = buffsOf(challenge.run);
    info.prebuffadd = openingBuff(challenge);
    info.premaxstar = challenge.yesterdaysStars;
    info.rankindex = today.bestStars > 30 ? 8 : 35;
    info.maxbattle = runsPerDay;
    return info;
}

// The step of two per difficulty gives three different leaders at a gate: gate 0 takes places 2, 4
// and 6 of the array, and the remainder starts the array over after nine.
int leaderAt(int gate, int difficulty) { return leaders[size_t(gate + difficulty * 2) % leaders.size()]; }
// 0 means no prize, and rewardOf tests for it.
int prizeAt(int difficulty) { return difficulty == 3 ? 210004 : 0; }

SseBloodStart nextGate(Game& game, Challenge& challenge) {
    if (game.player.arranges.size() < 2) return refused<SseBloodStart>(8001);
    if (!mayFight(game, challenge.run)) return refused<SseBloodStart>(8007);
    SseBloodStart reply;
    for (int difficulty = 1; difficulty <= 3; difficulty++) {
        BloodNpcData& npc = reply.bloodnps.emplace_back();
        npc.selfcount = int(game.player.arranges.size());
        // With 8 gates won, difficulty 3 shows 2 + 3 + 2 = 7; with 20 won the sum is 10 and is cut
        // to 9.
        npc.npccount = std::min(9, 2 + difficulty + challenge.run.gates / 4);
        npc.npcids = {leaderAt(challenge.run.gates, difficulty)};
        npc.diffculty = difficulty;
        npc.awarditem = prizeAt(difficulty);
        npc.awardnum = 1;
    }
    // Offers come after 3, 6, 9 gates and so on. The test for more than 0 is needed because 0 also
    // divides evenly, and offered keeps a second buff from being bought at the same gate.
    if (challenge.run.gates > 0 && challenge.run.gates % gatesPerOffer == 0 && !challenge.run.offered)
        for (const int value : {3, 10, 20}) {
            BloodBuffData& offer = reply.bloodbuff.emplace_back();
            // The three values leave different remainders by 4, so no type comes twice in an offer
            // and buyBuff can find it by type alone. After 3 gates, the values 3, 10 and 20 get
            // the types 3, 2 and 4.
            offer.bufftype = 1 + (challenge.run.gates + value) % 4;
            // This one number is both the price in stars and the percentage gained.
            offer.buffvalue = value;
        }
    return reply;
}

// Expects run.gates to count the gate just won already, as the fifth gate is recognised by it.
BloodReward rewardOf(Game& game, Challenge& challenge, int difficulty) {
    BloodReward reward;
    // The two lists are read in parallel, so item and count must be added together.
    const auto add = [&](int item, int count) {
        reward.rewarditem.push_back(item);
        reward.rewardcount.push_back(count);
        game.give(item, count);
    };
    // Gates that are not a multiple of five give just the prize of their difficulty; the fifth
    // pays for stars instead.
    if (challenge.run.gates % gatesPerReward) {
        if (const int prize = prizeAt(difficulty)) add(prize, 1);
        return reward;
    }
    // Gold is paid only for stars beyond the best five gates already paid today. With 24 stars now
    // and 15 paid before, 9 count and bring 4500 gold; with 15 or fewer nothing is paid.
    const int above = std::max(0, challenge.run.lastFive - game.today.paidStars);
    reward.starcount = challenge.run.lastFive;
    // Tells the mark as it was before this payout, so it must be read before paidStars is raised.
    reward.starcountmax = game.today.paidStars;
    reward.goldperstar = goldPerStar;
    reward.goldreward = above * goldPerStar;
    game.player.gold += reward.goldreward;
    if (above) add(210004, 5), add(210090, 2);
    // The exchange empties lastFive even when nothing was paid, so the next five gates start from
    // 0.
    game.today.paidStars = std::max(game.today.paidStars, std::exchange(challenge.run.lastFive, 0));
    return reward;
}

SseBloodBattle fightGate(Game& game, Challenge& challenge, int difficulty) {
    if (difficulty < 1 || difficulty > 3) return refused<SseBloodBattle>(8002);
    Run& run = challenge.run;
    if (!mayFight(game, run)) return refused<SseBloodBattle>(8007);

    LineUp own = ownLineUp(game);
    for (Fighter& fighter : own) {
        // Multiplied before dividing, as 10 / 100 alone would be 0 in whole numbers: a life of
        // 1050 with a buff of 10 gains 105.
        fighter.life += fighter.life * run.buffs[0] / 100;
        fighter.attack += fighter.attack * run.buffs[1] / 100;
        fighter.defence += fighter.defence * run.buffs[2] / 100;
        fighter.wit += fighter.wit * run.buffs[3] / 100;
    }
    // A player of level 20 with 3 gates won meets level 20 - 15 + 6 + 8 = 19 at difficulty 2. Low
    // levels would fall below zero at the first gates, hence the floor of 1.
    const int level = std::max(1, game.player.level - 15 + run.gates * 2 + difficulty * 4);
    SseBloodBattle reply;
    reply.battle =
        fight(game, std::move(own),
              troops(game, leaderAt(run.gates, difficulty), level, 2 + difficulty + run.gates / 4));
    // The first fight uses up a start whether it is won or lost. This must come before gates is
    // raised, or a won first gate would not be counted.
    if (run.gates == 0) game.today.gateRuns++;
    if (won(reply.battle)) {
        // Three stars at difficulty 2 count as 6.
        const int stars = int(reply.battle->result->star) * difficulty;
        run.gates++;
        run.stars += stars;
        run.left += stars;
        run.lastFive += stars;
        run.offered = false;
        game.today.bestGates = std::max(game.today.bestGates, run.gates);
        game.today.bestStars = std::max(game.today.bestStars, run.stars);
        reply.reward = rewardOf(game, challenge, difficulty);
    } else {
        // The totals are copied into the message before the run is cleared below.
        SseBloodEnd end;
        end.roundtotal = run.gates;
        end.startotal = run.stars;
        game.pushLater(end);
        run = Run();
    }
    // Sent after the run has changed, so a lost fight already shows an empty run.
    game.push(infoOf(game.today, challenge));
    return reply;
}

SseBloodBuyBuff buyBuff(Game& game, Challenge& challenge, int type) {
    if (type < 1 || type > 4) return refused<SseBloodBuyBuff>(8005);
    // The list is empty when no offer is due or one was already taken, and the request then ends
    // in refusal 8003.
    const std::vector<BloodBuffData> offers = nextGate(game, challenge).bloodbuff;
    const auto offer = std::ranges::find_if(offers, [&](auto& o) { return o.bufftype == type; });
    if (offer == offers.end()) return refused<SseBloodBuyBuff>(8003);
    if (offer->buffvalue > challenge.run.left) return refused<SseBloodBuyBuff>(8006);
    challenge.run.left -= offer->buffvalue;
    // Buffs of the same type add up over the run: 10 and later 20 make 30 percent.
    challenge.run.buffs[size_t(type - 1)] += offer->buffvalue;
    challenge.run.offered = true;
    SseBloodBuyBuff reply;
    reply.curbuff = buffsOf(challenge.run);
    return reply;
}

// size only shifts which players are picked, so the five lists differ in names but not in scores:
// 30 down to 19 gates and 160 down to 83 stars.
std::vector<BloodRankData> ranking(size_t size) {
    std::vector<BloodRankData> rows;
    for (size_t i = 0; i < 12; i++) {
        const Other& one = others()[(i * 2 + size) % others().size()];
        BloodRankData& row = rows.emplace_back();
        row.uid = one.uid;
        row.name = one.name;
        row.level = one.level;
        row.roundtotal = int(30 - i);
        row.startotal = int(160 - i * 7);
        row.continueday = int(1 + i % 5);
    }
    return rows;
}

}  // namespace

void answerGates(Game& game) {
    const Kept<Challenge> challenge(
        [&game] { return Challenge{.yesterdaysStars = game.player.veteran ? 42 : 0}; });
    game.onNewDay([&game, challenge] { challenge->yesterdaysStars = game.today.bestStars; });
    game.on<SceBloodInfo>([&game, challenge](const SceBloodInfo&) { return infoOf(game.today, *challenge); });
    game.on<SceBloodStart>([&game, challenge](const SceBloodStart&) { return nextGate(game, *challenge); });
    game.on<SceBloodBattle>(
        [&game, challenge](const SceBloodBattle& ask) { return fightGate(game, *challenge, ask.diffcult); });
    game.on<SceBloodBuyBuff>(
        [&game, challenge](const SceBloodBuyBuff& ask) { return buyBuff(game, *challenge, ask.index); });
    game.on<SceBloodChoose>([challenge](const SceBloodChoose& ask) {
        if (ask.buffindex < 1 || ask.buffindex > 4) return refused<SseBloodChoose>(8005);
        // The opening buff can be chosen again until the first gate is won.
        if (challenge->run.gates > 0) return refused<SseBloodChoose>(8008);
        // Cleared first, so that another choice replaces the earlier one instead of adding to it.
        challenge->run.buffs = {};
        challenge->run.buffs[size_t(ask.buffindex - 1)] = openingBuff(*challenge);
        SseBloodChoose reply;
        reply.bloodbuff = buffsOf(challenge->run)[size_t(ask.buffindex - 1)];
        return reply;
    });
    game.on<SceBloodRank>([](const SceBloodRank&) {
        return SseBloodRank{ranking(0), ranking(1), ranking(2), ranking(3), ranking(4)};
    });
}

}  // namespace practice
