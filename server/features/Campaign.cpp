// Campaign tasks, their sweeps and chapter rewards.

#include "net/campaign.h"

#include "net/heroes.h"
#include "server/Fights.h"
#include "server/features/Features.h"
#include "util/ConfigData.h"

namespace practice {
namespace {

// Campaign tasks are fought one at a time or, once won, swept several at once without a fight.
// Open tasks, with their best stars and the day's fights, live in the player's task list, while
// the level table gives limits, enemies and rewards. A first win appends the following tasks to
// that list and may complete a chapter. Each new day sets the fight counters back but leaves the
// stars.
constexpr int priceOfFights = 10, boughtFights = 10, sweepWait = 600, mostSwept = 10, bigBun = 10;
// The tutorial's second fight brings the first weapon.
constexpr int weaponStep = 24, firstWeapon = 130015;
constexpr int vipWithoutWait = 12, secondsPerIngot = 300;

// Null for a task that isn't open yet. The pointer leads into the task list and is void once
// openNext appends to it.
TaskData* find(Game& game, int tid) {
    const auto task = std::ranges::find_if(game.player.tasks, [&](auto& t) { return int(t.tid) == tid; });
    return task == game.player.tasks.end() ? nullptr : &*task;
}

const TableRow& rowOf(Game& game, int tid) { return game.tables[ConfigData::LEVEL_TXT].row(tid); }

// The counter holds fights used, not fights left: 10 from the table plus 2 extra, with 9 used,
// leaves 3.
int fightsLeft(Game& game, const TaskData& task) {
    return rowOf(game, int(task.tid)).number("guanka_num") + game.player.taskadd - int(task.counter);
}

/// The client opens what follows by itself.
void openNext(Game& game, int tid) {
    const TableRow& open = game.tables[ConfigData::OPEN_LV_TXT].row(rowOf(game, tid).number("open_id"));
    for (int i = 1; i <= 5; i++) {
        const int next = open.number("id" + std::to_string(i));
        // Unused columns hold no positive id. Tasks already open are skipped, so that two paths to
        // the same task don't add it twice.
        if (next <= 0 || find(game, next)) continue;
        TaskData& task = game.player.tasks.emplace_back();
        task.tid = unsigned(next);
        task.star = task.counter = 0;
    }
}

/// Whether the player has won every task of a chapter with so many stars.
bool won(Game& game, int chapter, unsigned stars) {
    // Rows of other chapters pass unseen; a task of this chapter that isn't open yet counts as not
    // won.
    return std::ranges::all_of(game.tables[ConfigData::LEVEL_TXT].sorted(), [&](const TableRow* row) {
        if (row->number("x_name_id") != chapter) return true;
        const TaskData* task = find(game, row->number("id"));
        return task && task->star >= stars;
    });
}

/// The prize for winning the last open task of a chapter.
void rewardChapter(Game& game, SseTaskDo& reply, int chapter) {
    // Called only after a first win. Once the whole chapter is won no first win is left in it, so
    // the prize comes once.
    if (!won(game, chapter, 1)) return;
    const int prize = game.tables[ConfigData::TASK_CHAIN_TXT].row(chapter).number("FirstReward");
    reply.dropitems.push_back(prize);
    reply.dropcnts.push_back(1);
    game.give(prize);
}

void tellCounter(Game& game, const TaskData& task) { game.push(SseTaskUpdate{{task}}); }

// All refusals come before the fight, and power is paid last among them. From then on the fight
// counts, won or lost.
SseTaskDo fightTask(Game& game, int tid) {
    TaskData* task = find(game, tid);
    if (!task) return refused<SseTaskDo>(4004);
    if (fightsLeft(game, *task) <= 0) return refused<SseTaskDo>(4001);
    if (game.player.arranges.empty()) return refused<SseTaskDo>(4006);
    if (const int code = game.pay(&Player::power, 1)) return refused<SseTaskDo>(code);

    const TableRow& row = rowOf(game, tid);
    SseTaskDo reply;
    reply.tid = unsigned(tid);
    // A suggested level of 30 sends troops of level 30 - 10 = 20, with 2 + 3 = 5 as the last
    // argument.
    const int leader = row.number("heroID"), level = row.number("level");
    // Who has the level that the task suggests wins with ease.
    const LineUp enemy = troops(game, leader, level - level / 3, 2 + level / 8);
    BattleReport report = fight(game, ownLineUp(game), enemy);
    const unsigned star = report.result->star;
    // This and the test for a first win below compare with the old stars, so both must stand
    // before the stars are raised.
    reply.first3star = star == 3 && task->star < 3;
    ++task->counter;
    game.today.wins += star > 0;
    game.today.perfectWins += star == 3;
    const bool first = star > 0 && task->star == 0;
    // Keeps the best result; a poorer win later takes no stars away.
    task->star = std::max(task->star.get(), star);
    reward(game, report, row.number("exp"), row.number("hero_exp"), row.number("gold"));
    // At this step the weapon takes the place of the usual drops.
    if (star > 0 && game.player.guildstep == weaponStep) {
        reply.dropitems = {firstWeapon};
        reply.dropcnts = {1};
        game.give(firstWeapon);
    } else if (star > 0) {
        drop(game, reply, row, "id");
    }
    if (first) {
        openNext(game, tid);
        // openNext may have moved the list's elements in memory, so the old pointer must not be
        // used any more.
        task = find(game, tid);
        rewardChapter(game, reply, row.number("x_name_id"));
    }
    tellCounter(game, *task);
    reply.battle = std::move(report);
    reply.arrangerole = standing(game);
    return reply;
}

// Takes the smallest of the fights left, the power and ten: with 6 fights left and 4 power it
// sweeps 4. Only a task that was won before can be swept.
SseTaskBAT sweep(Game& game, int tid) {
    TaskData* task = find(game, tid);
    if (!task) return refused<SseTaskBAT>(4004);
    if (task->star == 0) return refused<SseTaskBAT>(4003);
    if (game.player.sweepAgain > game.now()) return refused<SseTaskBAT>(4009);
    const int fights = std::min<int>({fightsLeft(game, *task), game.player.power, mostSwept});
    // Power is named as the reason whenever it is gone, even if the fights are used up as well.
    if (fights <= 0) return refused<SseTaskBAT>(game.player.power > 0 ? 4001 : 1006);

    const TableRow& row = rowOf(game, tid);
    // The code can be ignored, because the number of fights was limited by the power above.
    game.pay(&Player::power, fights);
    task->counter += unsigned(fights);
    game.today.wins += fights;
    SseTaskBAT reply;
    reply.tid = tid;
    reply.cdtime = game.player.vip < vipWithoutWait ? sweepWait : 0;
    // Without a wait this is the present moment, and the check above refuses only later ones, so
    // the next sweep may follow at once.
    game.player.sweepAgain = game.now() + reply.cdtime;
    for (int i = 0; i < fights; i++) {
        // Each swept fight gets its own report, marked with three stars before reward fills in the
        // experience and gold that are copied below.
        BattleReport report;
        report.result.edit().star = 3;
        reward(game, report, row.number("exp"), row.number("hero_exp"), row.number("gold"));
        BattleResultBat& one = reply.droplist.emplace_back();
        one.star = 3;
        one.xp = report.result->xp;
        one.rolexp = report.result->rolexp;
        one.gold = report.result->gold;
        // Drops are drawn anew for each fight, not once and multiplied.
        for (const Drop& won : drops(game, row, "id")) {
            ItemRewardBase& item = one.droplist.emplace_back();
            item.itemid = won.id;
            item.itemcnt = won.count;
        }
    }
    tellCounter(game, *task);
    reply.arrangerole = standing(game);
    // Without a fight to play back the client takes nothing over from the reply.
    game.push(SseRoleUpdate{reply.arrangerole, {}});
    return reply;
}

// Needs three stars in every task of the chapter; a separate code tells when some aren't won at
// all. The chapter is noted in the player's list, which refuses a second taking.
SseTaskGroupReward takeChapter(Game& game, int gid) {
    if (std::ranges::count(game.player.taskgroup, gid)) return refused<SseTaskGroupReward>(4002);
    if (!won(game, gid, 1)) return refused<SseTaskGroupReward>(4003);
    if (!won(game, gid, 3)) return refused<SseTaskGroupReward>(4005);
    game.player.taskgroup.push_back(gid);
    game.player.power += bigBun;
    SseTaskGroupReward reply;
    reply.gid = gid;
    return reply;
}

}  // namespace

void answerCampaign(Game& game) {
    game.onNewDay([&game] {
        for (TaskData& task : game.player.tasks) task.counter = 0;
        game.push(SseTaskUpdate{game.player.tasks});
    });
    game.on<SceTaskDo>([&game](const SceTaskDo& ask) { return fightTask(game, int(ask.tid)); });
    game.on<SceTaskBAT>([&game](const SceTaskBAT& ask) { return sweep(game, ask.tid); });
    game.on<SceTaskCD>([&game](const SceTaskCD&) {
        const int left = std::max(0, game.player.sweepAgain - game.now());
        // Each started 300 seconds cost one: 600 left make 2, a single second makes 1, none makes
        // 0, and the price stops at 10.
        const int price = std::min(10, (left + secondsPerIngot - 1) / secondsPerIngot);
        SseTaskCD reply;
        // The payment code doubles as the result; zero means paid, and only then is the wait
        // lifted.
        reply.result = game.pay(&Player::cash, price);
        if (!reply.result) game.player.sweepAgain = 0;
        return reply;
    });
    game.on<SceTaskGroupReward>(
        [&game](const SceTaskGroupReward& ask) { return takeChapter(game, int(ask.gid)); });
    game.on<SceTaskBuy>([&game](const SceTaskBuy& ask) -> SseTaskBuy {
        TaskData* task = find(game, int(ask.tid));
        if (!task) return refused<SseTaskBuy>(4004);
        if (const int code = game.pay(&Player::cash, priceOfFights)) return refused<SseTaskBuy>(code);
        // Takes back up to ten used fights: 12 become 2, and 7 become 0. The subtraction is done
        // in int, since an unsigned one would wrap below zero.
        task->counter = unsigned(std::max(0, int(task->counter) - boughtFights));
        SseTaskBuy reply;
        reply.task = *task;
        return reply;
    });
}

}  // namespace practice
