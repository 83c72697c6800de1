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
    const std::tm soon = rt::Device::gi().localTime(rt::Device::gi().time() + int64_t(7) * 86400000);
    const std::string end = std::to_string(soon.tm_year + 1900) + "/" + std::to_string(soon.tm_mon + 1) +
                            "/" + std::to_string(soon.tm_mday);
    SseLuckCounterList list;
    for (const int type : {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 13, 14, 16, 17}) {
        LuckActivity& activity = list.activity.emplace_back();
        activity.id = activity.type = type;
        activity.minlevel = type == 4 ? 11 : 1;
        activity.end = end;
    }
    return list;
}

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

struct Daily {
    int visits = 2, meals = 0, claimed = 1;
    bool visited = false;
};

SseLuckEncount daily(Game& game, const Daily& day) {
    SseLuckEncount state;
    RewardData& reward = state.reward.edit();
    reward.daycount = day.visits;
    reward.maxday = streak;
    reward.formalflag = day.visited;
    reward.powerReward = day.meals;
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

SseFormal visit(Game& game, Daily& day) {
    if (day.visited) return refused<SseFormal>(5010);
    day.visited = true;
    SseFormal reply;
    reply.maxday = streak;
    reply.day = ++day.visits;
    reply.id = 0;
    reply.itemid = streakGift;
    reply.remark = 680102;
    if (day.visits < streak) return reply;
    day.visits = 0;
    reply.id = streakGift;
    game.give(streakGift);
    return reply;
}

SseTimePower eat(Game& game, Daily& day, int meal) {
    const std::tm time = rt::Device::gi().localTime();
    const int minute = time.tm_hour * 60 + time.tm_min, start = meal == 1 ? noon : evening;
    if (minute < start || minute >= start + mealMinutes) return refused<SseTimePower>(5020);
    if (day.meals & meal) return refused<SseTimePower>(5019);
    day.meals |= meal;
    game.player.power += mealPower;
    SseTimePower reply;
    reply.flag = day.meals;
    return reply;
}

SseActiveWeek weekdays() {
    SseActiveWeek week;
    for (int day = 0; day < 7; day++) {
        ActiveWeek& one = week.active.emplace_back();
        one.weekday = day;
        one.nameid = 700011 + (day + 6) % 7;
    }
    week.active[0].loginmoney = 50;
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

SseFragFight fightForChip(Game& game, const SceFragFight& ask) {
    const Other* holder = other(ask.fightid);
    if (!holder) return refused<SseFragFight>(5022);
    if (const int code = game.pay(&Player::qi, 1)) return refused<SseFragFight>(code);
    SseFragFight reply;
    reply.fightid = ask.fightid;
    reply.report = fight(game, ownLineUp(game), lineUp(game, holder->heroes, holder->level / 2));
    reply.fragment = won(reply.report) && game.random(3) ? ask.fragment.get() : 0;
    if (reply.fragment) game.give(reply.fragment);
    reply.roles = standing(game);
    return reply;
}

SseFragCompose compose(Game& game, int recipe) {
    const TableRow& row = game.tables[ConfigData::FRAGMENT_COMPOSE].row(recipe);
    std::vector<int> chips;
    for (int i = 1; i <= 6; i++)
        if (const int chip = row.number("fragID" + std::to_string(i)); chip > 0) chips.push_back(chip);
    const auto missing = [&](int chip) { return game.player.chips[chip] <= 0; };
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
    const auto day = std::make_shared<Daily>();
    game.onNewDay([day] {
        if (!day->visited) day->visits = 0;
        day->visited = false;
        day->meals = 0;
    });
    game.on<SceLuckCounterList>([](const SceLuckCounterList&) { return activities(); });
    game.on<SceLevelRewardList>([day](const SceLevelRewardList&) { return levelGifts(day->claimed); });
    game.on<SceLevelReward>([&game, day](const SceLevelReward& ask) {
        const int bit = ask.level >= 1 && ask.level <= 5 ? 1 << (ask.level - 1) : 0;
        if (!bit) return refused<SseLevelReward>(1003);
        if (day->claimed & bit) return refused<SseLevelReward>(5015);
        const LevelReward gift = levelGifts(0).list[size_t(ask.level - 1)];
        if (game.player.level < gift.level) return refused<SseLevelReward>(5016);
        day->claimed |= bit;
        game.player.cash += gift.money;
        SseLevelReward reply;
        reply.level = ask.level;
        return reply;
    });
    game.on<SceLuckEncount>([&game, day](const SceLuckEncount&) { return daily(game, *day); });
    game.on<SceFormal>([&game, day](const SceFormal&) { return visit(game, *day); });
    game.on<SceTimePower>([&game, day](const SceTimePower& ask) { return eat(game, *day, ask.id); });
    game.on<SceActiveWeek>([](const SceActiveWeek&) { return weekdays(); });
    game.on<SceFragUser>([&game](const SceFragUser& ask) { return holders(game, ask.fragment); });
    game.on<SceFragFight>([&game](const SceFragFight& ask) { return fightForChip(game, ask); });
    game.on<SceFragCompose>([&game](const SceFragCompose& ask) { return compose(game, ask.id); });
}

}  // namespace practice
