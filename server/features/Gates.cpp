// The gate challenge: fights in a row, with buffs bought for the stars won.

#include "net/gate_challenge.h"
#include "server/Fights.h"
#include "server/Others.h"
#include "server/features/Features.h"

namespace practice {
namespace {

constexpr int runsPerDay = 3, openingBuff = 10, gatesPerOffer = 3, gatesPerReward = 5, goldPerStar = 500;
constexpr std::array leaders = {110115, 110110, 110021, 110022, 110025, 110033, 110013, 110015, 110104};

struct Run {
    int gates = 0, stars = 0, left = 0, lastFive = 0;
    std::array<int, 4> buffs{};  // life, attack, defence, intelligence
    bool offered = false;        // a buff was taken at this gate
};

struct Day {
    Run run;
    int runsLeft = runsPerDay, bestGates = 0, bestStars = 0, paidStars = 0;
};

std::vector<BloodBuffData> buffsOf(const Run& run) {
    std::vector<BloodBuffData> list(run.buffs.size());
    for (size_t i = 0; i < list.size(); i++) {
        list[i].bufftype = int(i) + 1;
        list[i].buffvalue = run.buffs[i];
    }
    return list;
}

SseBloodInfo infoOf(const Day& day) {
    SseBloodInfo info;
    info.currentRound = day.run.gates;
    info.currentStarTotal = day.run.stars;
    info.currentStarcnt = day.run.left;
    info.roundMax = day.bestGates;
    info.starcntMax = day.bestStars;
    info.leftbattle = day.runsLeft;
    info.curbuff = buffsOf(day.run);
    info.prebuffadd = openingBuff;
    info.premaxstar = 42;
    info.rankindex = day.bestStars > 30 ? 8 : 35;
    info.maxbattle = runsPerDay;
    return info;
}

int leaderAt(int gate, int difficulty) { return leaders[size_t(gate + difficulty * 2) % leaders.size()]; }
int prizeAt(int difficulty) { return difficulty == 3 ? 210004 : 0; }

SseBloodStart nextGate(Game& game, Day& day) {
    if (game.player.arranges.size() < 2) return refused<SseBloodStart>(8001);
    if (day.run.gates == 0 && day.runsLeft <= 0) return refused<SseBloodStart>(8007);
    SseBloodStart reply;
    for (int difficulty = 1; difficulty <= 3; difficulty++) {
        BloodNpcData& npc = reply.bloodnps.emplace_back();
        npc.selfcount = int(game.player.arranges.size());
        npc.npccount = std::min(9, 2 + difficulty + day.run.gates / 4);
        npc.npcids = {leaderAt(day.run.gates, difficulty)};
        npc.diffculty = difficulty;
        npc.awarditem = prizeAt(difficulty);
        npc.awardnum = 1;
    }
    if (day.run.gates > 0 && day.run.gates % gatesPerOffer == 0 && !day.run.offered)
        for (const int value : {3, 10, 20}) {
            BloodBuffData& offer = reply.bloodbuff.emplace_back();
            offer.bufftype = 1 + (day.run.gates + value) % 4;
            offer.buffvalue = value;
        }
    return reply;
}

BloodReward rewardOf(Game& game, Day& day, int difficulty) {
    BloodReward reward;
    const auto add = [&](int item, int count) {
        reward.rewarditem.push_back(item);
        reward.rewardcount.push_back(count);
        game.give(item, count);
    };
    if (day.run.gates % gatesPerReward) {
        if (const int prize = prizeAt(difficulty)) add(prize, 1);
        return reward;
    }
    const int above = std::max(0, day.run.lastFive - day.paidStars);
    reward.starcount = day.run.lastFive;
    reward.starcountmax = day.paidStars;
    reward.goldperstar = goldPerStar;
    reward.goldreward = above * goldPerStar;
    game.player.gold += reward.goldreward;
    if (above) add(210004, 5), add(210090, 2);
    day.paidStars = std::max(day.paidStars, std::exchange(day.run.lastFive, 0));
    return reward;
}

SseBloodBattle fightGate(Game& game, Day& day, int difficulty) {
    if (difficulty < 1 || difficulty > 3) return refused<SseBloodBattle>(8002);
    Run& run = day.run;
    if (run.gates == 0 && day.runsLeft <= 0) return refused<SseBloodBattle>(8007);

    LineUp own = ownLineUp(game);
    for (Fighter& fighter : own) {
        fighter.life += fighter.life * run.buffs[0] / 100;
        fighter.attack += fighter.attack * run.buffs[1] / 100;
        fighter.defence += fighter.defence * run.buffs[2] / 100;
        fighter.wit += fighter.wit * run.buffs[3] / 100;
    }
    const int level = std::max(1, game.player.level - 15 + run.gates * 2 + difficulty * 4);
    SseBloodBattle reply;
    reply.battle =
        fight(game, std::move(own),
              troops(game, leaderAt(run.gates, difficulty), level, 2 + difficulty + run.gates / 4));
    if (run.gates == 0) day.runsLeft--;
    if (won(reply.battle)) {
        const int stars = int(reply.battle->result->star) * difficulty;
        run.gates++;
        run.stars += stars;
        run.left += stars;
        run.lastFive += stars;
        run.offered = false;
        day.bestGates = std::max(day.bestGates, run.gates);
        day.bestStars = std::max(day.bestStars, run.stars);
        reply.reward = rewardOf(game, day, difficulty);
    } else {
        SseBloodEnd end;
        end.roundtotal = run.gates;
        end.startotal = run.stars;
        game.pushLater(end);
        run = Run();
    }
    game.push(infoOf(day));
    return reply;
}

SseBloodBuyBuff buyBuff(Game& game, Day& day, int type) {
    if (type < 1 || type > 4) return refused<SseBloodBuyBuff>(8005);
    const std::vector<BloodBuffData> offers = nextGate(game, day).bloodbuff;
    const auto offer = std::ranges::find_if(offers, [&](auto& o) { return o.bufftype == type; });
    if (offer == offers.end()) return refused<SseBloodBuyBuff>(8003);
    if (offer->buffvalue > day.run.left) return refused<SseBloodBuyBuff>(8006);
    day.run.left -= offer->buffvalue;
    day.run.buffs[size_t(type - 1)] += offer->buffvalue;
    day.run.offered = true;
    SseBloodBuyBuff reply;
    reply.curbuff = buffsOf(day.run);
    return reply;
}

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
    const auto day = std::make_shared<Day>();
    game.on<SceBloodInfo>([day](const SceBloodInfo&) { return infoOf(*day); });
    game.on<SceBloodStart>([&game, day](const SceBloodStart&) { return nextGate(game, *day); });
    game.on<SceBloodBattle>(
        [&game, day](const SceBloodBattle& ask) { return fightGate(game, *day, ask.diffcult); });
    game.on<SceBloodBuyBuff>(
        [&game, day](const SceBloodBuyBuff& ask) { return buyBuff(game, *day, ask.index); });
    game.on<SceBloodChoose>([day](const SceBloodChoose& ask) {
        if (ask.buffindex < 1 || ask.buffindex > 4) return refused<SseBloodChoose>(8005);
        if (day->run.gates > 0) return refused<SseBloodChoose>(8008);
        day->run.buffs = {};
        day->run.buffs[size_t(ask.buffindex - 1)] = openingBuff;
        SseBloodChoose reply;
        reply.bloodbuff = buffsOf(day->run)[size_t(ask.buffindex - 1)];
        return reply;
    });
    game.on<SceBloodRank>([](const SceBloodRank&) {
        return SseBloodRank{ranking(0), ranking(1), ranking(2), ranking(3), ranking(4)};
    });
}

}  // namespace practice
