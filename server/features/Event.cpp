// The running activities, level gifts, daily visits, meals, weekday bonuses and skill chips.

#include "net/activities.h"
#include "runtime/Device.h"
#include "server/Fights.h"
#include "server/Others.h"
#include "server/features/Features.h"
#include "util/ConfigData.h"

namespace practice {
namespace {

constexpr int streak = 5, streakGift = 210007, mealPower = 25;
constexpr int noon = 12 * 60, evening = 18 * 60, mealMinutes = 120;

SseLuckCounterList activities() {
    // The clock counts in milliseconds, so seven days are 7 * 86400000; each activity therefore
    // ends a week after the moment of the request.
    const std::tm soon = rt::Device::gi().localTime(rt::Device::gi().time() + int64_t(7) * 86400000);
    // tm_year counts from 1900 and tm_mon from 0, hence the two additions; month and day get no
    // leading zero.
    const std::string end = std::to_string(soon.tm_year + 1900) + "/" + std::to_string(soon.tm_mon + 1) +
                            "/" + std::to_string(soon.tm_mday);
    SseLuckCounterList list;
    for (const int type : {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 13, 14, 16, 17}) {
        LuckActivity& activity = list.activity.emplace_back();
        activity.id = activity.type = type;
        activity.minlevel = type == 4 ? gateLevel : 1;
        activity.end = end;
    }
    return list;
}

// Builds the five gifts from their number alone: gift 3 needs level 30 and brings 150. `claimed`
// is only passed on as the flag, so the prizes are the same whatever it holds.
SseLevelRewardList levelGifts(int claimed) {
    SseLevelRewardList list;
    list.flag = claimed;
    for (int id = 1; id <= 5; id++) {
        LevelReward& gift = list.list.emplace_back();
        gift.id = id;
        gift.level = id * 10;
        gift.money = id * 50;
    }
    return list;
}

// ---- Visits and meals ----

/// `visits` are those of the days in a row.
SseLuckEncount daily(Game& game, int visits) {
    SseLuckEncount state;
    RewardData& reward = state.reward.edit();
    reward.daycount = visits;
    reward.maxday = streak;
    reward.formalflag = game.today.visited;
    // The bits of the meals eaten today, as eat() sets them: 1 for noon, 2 for the evening, 3 for
    // both.
    reward.powerReward = game.today.meals;
    reward.itemid = streakGift;
    reward.remark = 680101;
    for (const auto& [id, count] : game.player.chips) {
        FragmentItem& chip = state.fragment.emplace_back();
        chip.type = id;
        chip.count = count;
    }
    for (const int start : {noon, evening}) {
        TPActivity& meal = state.activity.emplace_back();
        meal.starttime = start;
        meal.endtime = start + mealMinutes;
    }
    for (const TableRow* row : game.tables[ConfigData::FRAGMENT_COMPOSE].sorted())
        state.skill.push_back(row->number("ComposeID"));
    return state;
}

// Counts one visit a day. From a row of 4 the next visit answers day 5, gives the streak gift and
// sets the row back to 0, so the visit after that is day 1 again.
SseFormal visit(Game& game, int& visits) {
    if (game.today.visited) return refused<SseFormal>(5010);
    game.today.visited = true;
    SseFormal reply;
    reply.maxday = streak;
    reply.day = ++visits;
    reply.id = 0;
    reply.itemid = streakGift;
    reply.remark = 680102;
    // Until the row is full, the reply keeps id 0 and nothing is given.
    if (visits < streak) return reply;
    visits = 0;
    reply.id = streakGift;
    game.give(streakGift);
    return reply;
}

// `meal` chooses the hours and is also the bit that marks the meal as eaten: 1 for noon, 2 for the
// evening. Both checks come before the change, so a refusal leaves power and marks alone.
SseTimePower eat(Game& game, int meal) {
    const std::tm time = rt::Device::gi().localTime();
    const int minute = time.tm_hour * 60 + time.tm_min, start = meal == 1 ? noon : evening;
    // The end is exclusive: noon runs from minute 720 to 839, so 13:59 still counts and 14:00 is
    // refused.
    if (minute < start || minute >= start + mealMinutes) return refused<SseTimePower>(5020);
    if (game.today.meals & meal) return refused<SseTimePower>(5019);
    game.today.meals |= meal;
    game.player.power += mealPower;
    SseTimePower reply;
    reply.flag = game.today.meals;
    return reply;
}

SseActiveWeek weekdays() {
    SseActiveWeek week;
    for (int day = 0; day < 7; day++) {
        ActiveWeek& one = week.active.emplace_back();
        one.weekday = day;
        // The names begin with day 1: it gets 700011, day 6 gets 700016, and day 0 comes last with
        // 700017.
        one.nameid = 700011 + (day + 6) % 7;
    }
    week.active[0].loginmoney = 20000;
    week.active[0].vipscore = 1.5f;
    week.active[1].taskrolexp = 1.5f;
    week.active[1].tasktimes = 2;
    week.active[2].taskgold = 2;
    week.active[2].bloodgold = 1.5f;
    week.active[3].strengthen = 1;
    week.active[3].skillprob = 10;
    week.active[4].pktimes = 5;
    week.active[4].pkscore = 1.5f;
    week.active[5].buntimes = 1;
    week.active[5].taskexp = 1.5f;
    week.active[6].fragprb = 1;
    week.active[6].bloodtime = 1;
    return week;
}

// ---- Skill chips ----

SseFragUser holders(Game& game, int chip) {
    SseFragUser reply;
    reply.fragment = chip;
    // Starts at a random lord and goes on in steps of 7, wrapping at the end: among 20 lords a
    // start at 18 gives 18, 5, 12, 19 and 6. The list must not be empty, as its size is the
    // divisor.
    const size_t first = size_t(game.random(int(others().size())));
    for (size_t i = 0; i < 5; i++) {
        const Other& one = others()[(first + i * 7) % others().size()];
        FragmentUser& user = reply.user.emplace_back();
        user.uid = one.uid;
        user.username = one.name;
        user.level = one.level;
        user.heros = one.heroes;
    }
    return reply;
}

// The qi is paid before the fight and is gone even if it is lost. The holder's heroes fight at
// half his level, so a lord of level 41 is met at 20.
SseFragFight fightForChip(Game& game, const SceFragFight& ask) {
    const Other* holder = other(ask.fightid);
    if (!holder) return refused<SseFragFight>(5022);
    if (const int code = game.pay(&Player::qi, 1)) return refused<SseFragFight>(code);
    SseFragFight reply;
    reply.fightid = ask.fightid;
    reply.report = fight(game, ownLineUp(game), lineUp(game, holder->heroes, holder->level / 2));
    rewardByLevel(game, reply.report.edit());
    // A won fight still brings no chip when random(3) gives 0; the reply then carries 0 and
    // nothing is given.
    reply.fragment = won(reply.report) && game.random(3) ? ask.fragment.get() : 0;
    if (reply.fragment) game.give(reply.fragment);
    reply.roles = standing(game);
    return reply;
}

// Checks the whole recipe before it takes the first chip, so a refusal leaves the player's chips
// as they were.
SseFragCompose compose(Game& game, int recipe) {
    const TableRow& row = game.tables[ConfigData::FRAGMENT_COMPOSE].row(recipe);
    std::vector<int> chips;
    // A recipe has up to six columns, fragID1 to fragID6; those without a positive number are
    // skipped.
    for (int i = 1; i <= 6; i++)
        if (const int chip = row.number("fragID" + std::to_string(i)); chip > 0) chips.push_back(chip);
    const auto missing = [&](int chip) { return game.player.chips[chip] <= 0; };
    // Without the check for an empty list, a recipe that names no chip would pass and give its
    // product for nothing.
    if (chips.empty() || std::ranges::any_of(chips, missing)) return refused<SseFragCompose>(5021);
    for (const int chip : chips) game.player.chips[chip]--;
    SseFragCompose reply;
    reply.id = recipe;
    reply.productid = row.number("ComposeID");
    game.give(reply.productid);
    return reply;
}

}  // namespace

void answerEvent(Game& game) {
    // The handlers below hold copies of this handle and share one number: what visit() counts is
    // what daily() shows. A veteran begins with two days in a row.
    const Kept<int> visits([&game] { return game.player.veteran ? 2 : 0; });
    // A day without a visit breaks the row. This relies on the flag still being that of the day
    // that has ended.
    game.onNewDay([&game, visits] {
        if (!game.today.visited) *visits = 0;
    });
    // One bit for each level gift.
    const Kept<int> claimed([&game] { return game.player.veteran ? 1 : 0; });
    game.on<SceLuckCounterList>([](const SceLuckCounterList&) { return activities(); });
    game.on<SceLevelRewardList>([claimed](const SceLevelRewardList&) { return levelGifts(*claimed); });
    game.on<SceLevelReward>([&game, claimed](const SceLevelReward& ask) {
        // ask.level is the number of the gift, not the level of the player: gift 3 has bit 4.
        // Numbers outside 1 to 5 give 0 and are refused before they can serve as an index.
        const int bit = ask.level >= 1 && ask.level <= 5 ? 1 << (ask.level - 1) : 0;
        if (!bit) return refused<SseLevelReward>(1003);
        if (*claimed & bit) return refused<SseLevelReward>(5015);
        // Only the prize is read here, so the flag passed in does not matter.
        const LevelReward gift = levelGifts(0).list[size_t(ask.level - 1)];
        if (game.player.level < gift.level) return refused<SseLevelReward>(5016);
        *claimed |= bit;
        game.player.cash += gift.money;
        SseLevelReward reply;
        reply.level = ask.level;
        return reply;
    });
    game.on<SceLuckEncount>([&game, visits](const SceLuckEncount&) { return daily(game, *visits); });
    game.on<SceFormal>([&game, visits](const SceFormal&) { return visit(game, *visits); });
    game.on<SceTimePower>([&game](const SceTimePower& ask) { return eat(game, ask.id); });
    game.on<SceActiveWeek>([](const SceActiveWeek&) { return weekdays(); });
    game.on<SceFragUser>([&game](const SceFragUser& ask) { return holders(game, ask.fragment); });
    game.on<SceFragFight>([&game](const SceFragFight& ask) { return fightForChip(game, ask); });
    game.on<SceFragCompose>([&game](const SceFragCompose& ask) { return compose(game, ask.id); });
}

}  // namespace practice
