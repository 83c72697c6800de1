// Tutorial progress, the first hero, announced features and the seven-day goals.

#include "net/tutorial.h"

#include "net/activities.h"
#include "net/formation.h"
#include "net/items.h"
#include "net/rank_fight.h"
#include "server/features/Features.h"
#include "util/ConfigData.h"

namespace practice {
namespace {

// Task ids run from 760001 to 760007, so an id less firstDay is the index of the day, from 0 to 6.
constexpr int days = 7, firstDay = 760001;

/// A goal: its type and the number to reach.
struct Goal {
    // For type 13 the target is the id of a task to be won, not an amount.
    int type, target;
};
// One row for each day. A type used here must be below types, since goals() uses it as an index,
// and needs a case in done(), or its goal stays at 0 and the day cannot be finished.
constexpr std::array<std::array<Goal, 3>, days> plan = {{
    {{{0, 5}, {5, 1}, {4, 3}}},
    {{{13, 190007}, {3, 2}, {6, 5}}},
    {{{1, 10}, {8, 3}, {7, 3}}},
    {{{9, 2}, {11, 1}, {12, 1}}},
    {{{0, 30}, {14, 5}, {16, 10}}},
    {{{6, 20}, {8, 10}, {15, 2}}},
    {{{13, 190015}, {12, 3}, {17, 1}}},
}};
constexpr size_t types = 18;

// The day counts from 0 and must be at most 6. Day 2 gives 30000 of -11, 60 of -12 and two of
// 210007. Both the announced list and the actual gift come from here, so they agree.
std::vector<NewPlayerItem> giftOf(int day) {
    constexpr std::array items = {210004, 210013, 210007, 210012, 210008, 210010, 210018};
    std::vector<NewPlayerItem> gift(3);
    gift[0].id = -11;
    gift[0].count = 10000 * (day + 1);
    gift[1].id = -12;
    gift[1].count = 20 * (day + 1);
    gift[2].id = items[size_t(day)];
    gift[2].count = 2;
    return gift;
}

/// Counted from 0, the day of the registration.
int today(const Game& game) {
    // A day on which the clocks are changed is an hour off.
    const int passed = Game::midnightBefore(game.now()) - Game::midnightBefore(game.player.regday);
    // Half a day is added to round to the nearest day. Two days less an hour are 169200 seconds,
    // which plain division would cut to 1; with 43200 added the result is 2.
    return (passed + secondsPerDay / 2) / secondsPerDay;
}

SseNewPlayerTaskList goals(const Game& game) {
    SseNewPlayerTaskList list;
    // This is not limited to the seven days, unlike the day used in progress().
    list.days = today(game);
    for (int day = 0; day < days; day++) {
        NewPlayerTask& entry = list.task.emplace_back();
        entry.id = firstDay + day;
        entry.regday = day + 1;
        entry.freevip = day / 2 + 1;
        entry.freelevel = 20 + day * 5;
        // Both lists have a slot for each type, and 0 marks a type that is no goal that day. Two
        // goals of one type on the same day would overwrite each other.
        entry.task.assign(types, 0);
        entry.dec.assign(types, 0);
        for (const Goal& goal : plan[size_t(day)]) {
            entry.task[size_t(goal.type)] = goal.target;
            entry.dec[size_t(goal.type)] = 680001 + goal.type;
        }
        for (const NewPlayerItem& item : giftOf(day)) {
            entry.itemid.push_back(item.id);
            entry.itemcount.push_back(item.count);
        }
    }
    return list;
}

/// What the player has done for a goal: today, or in all where his state tells it.
int done(Game& game, const Goal& goal) {
    const Player& player = game.player;
    // This local hides the function today() for the rest of the method.
    Today& today = game.today;
    const auto levels = [&](int kind) {
        int sum = 0;
        for (const CardData& card : player.cards)
            if (kindOf(card.cid) == kind) sum += card.level - 1;
        return sum;
    };
    const auto wonTarget = [&](const TaskData& task) {
        return int(task.tid) == goal.target && task.star > 0u;
    };
    switch (goal.type) {
        case 0:
            return today.wins;
        case 1:
            return today.perfectWins;
        case 3:
            return int(player.roles.size());
        case 4:
            return int(player.arranges.size());
        case 5:
            return today.visited;
        case 6:
            return levels(13);
        case 7:
            return levels(15);
        case 8:
            // The count is kept under the packet type of the request, which is why headers of
            // other features are included.
            return today.granted[SceRankFight::packetType];
        case 9:
            return today.granted[SceFragFight::packetType];
        case 11:
            return today.granted[SceTimePower::packetType];
        case 12:
            return today.gateRuns;
        case 13:
            // A won task returns the target itself, so the caller's comparison with the target
            // holds; otherwise 0 falls short.
            return std::ranges::any_of(player.tasks, wonTarget) ? goal.target : 0;
        case 14:
            return today.granted[SceInventoryUse::packetType];
        case 15:
            return today.granted[SceCheatsUpgrade::packetType];
        case 16:
            return today.bestGates;
        case 17:
            return player.rechargedata->total;
        default:
            return 0;
    }
}

/// A day whose goals are all reached is done.
SseNewPlayerTask progress(Game& game, std::span<int> states) {
    // Just the present day is judged, and after the seventh day that remains the last one. A day
    // goes from 0 to 1 here, so a claimed day, state 2, is never set back.
    const auto now = size_t(std::clamp(today(game), 0, days - 1));
    if (states[now] == 0 &&
        std::ranges::all_of(plan[now], [&](const Goal& goal) { return done(game, goal) >= goal.target; }))
        states[now] = 1;
    SseNewPlayerTask reply;
    NewTaskData& data = reply.data.edit();
    for (int day = 0; day < days; day++) {
        NewTaskState& state = data.state.emplace_back();
        state.id = firstDay + day;
        state.state = states[size_t(day)];
    }
    for (const Goal& goal : plan[now]) {
        NewTask& task = data.task.emplace_back();
        task.id = goal.type;
        task.count = done(game, goal);
    }
    return reply;
}

SseArrangeUpdate choose(Game& game, int hero) {
    if (!game.role(hero)) game.addRole(hero);
    // The snapshot is taken once the hero is there but before the line-up is replaced.
    game.known = game.player;
    ArrangeData entry;
    entry.position = 2;
    entry.rid = hero;
    // The whole line-up gives way to this one hero. His own skills are filled in before the reply
    // is copied, so it includes them.
    game.player.arranges = {entry};
    game.fillOwnSkills();
    return {game.player.arranges};
}

}  // namespace

void answerTutorial(Game& game) {
    game.onLogin([&game] { game.pushLater(game.hints()); });
    game.on<SceGuideStep>([&game](const SceGuideStep& ask) { game.player.guildstep = ask.guildstep; });
    game.on<ScePlayerGuide>([&game](const ScePlayerGuide& ask) {
        GuideData& guide = game.player.guide.emplace_back();
        guide.type = ask.guidestep;
        guide.flag = true;
    });
    game.on<SceNewSelectRole>([&game](const SceNewSelectRole& ask) { return choose(game, ask.roleid); });

    // A veteran has claimed the first day and done the second; all others are open.
    using States = std::array<int, days>;
    // The states are 0 for open, 1 for done and 2 for claimed.
    const Kept<States> states([&game] { return game.player.veteran ? States{2, 1} : States{}; });
    game.on<SceNewPlayerTaskList>([&game](const SceNewPlayerTaskList&) { return goals(game); });
    game.on<SceNewPlayerTask>([&game, states](const SceNewPlayerTask&) { return progress(game, *states); });
    game.on<SceNewPlayerTaskGift>([&game, states](const SceNewPlayerTaskGift& ask) {
        const int day = ask.taskid - firstDay;
        // The id comes from the request, so the range is checked before it serves as an index.
        if (day < 0 || day >= days) return refused<SseNewPlayerTaskGift>(1003);
        int& state = (*states)[size_t(day)];
        if (state == 2) return refused<SseNewPlayerTaskGift>(9002);
        // An open day can be claimed once it is past. On day index 3 the days 0 to 2 are free to
        // claim, day 3 needs state 1, which progress() sets, and later days are refused.
        if (state == 0 && day >= today(game)) return refused<SseNewPlayerTaskGift>(9001);
        state = 2;
        SseNewPlayerTaskGift reply;
        reply.taskid = ask.taskid;
        reply.item = giftOf(day);
        for (const NewPlayerItem& item : reply.item) game.give(item.id, item.count);
        // This turns true with the claim that completes all seven days.
        game.player.newtaskstate = std::ranges::count(*states, 2) == days;
        return reply;
    });
}

}  // namespace practice
