// The two world bosses, fought together with everybody else.

#include "net/world_boss.h"
#include "server/Fights.h"
#include "server/Others.h"
#include "server/features/Features.h"

namespace practice {
namespace {

// Two boss fights are kept in one array that the request handlers share. Each handler reaches its
// boss through passTime, which sets it up on the first look and then opens or ends the fight by
// the clock. An attack lowers the common life, reports itself, lets invented blows of others
// follow and ends the fight once no life is left. endFight pays the player and puts a fresh,
// closed Boss in place of the old one, which keeps only the last results and the automatic
// setting.
constexpr int fullLife = 6000000, wait = 60, fireRevive = 20, plainRevive = 10;
/// Seconds that a fight lasts.
constexpr int longest = 1800;
/// When the fights begin each day, in minutes after midnight, by type.
constexpr std::array openings = {21 * 60 + 30, 12 * 60 + 30};
constexpr int roundsPerAttack = 4;
constexpr std::array beasts = {110402, 110401};  // by type

struct Boss {
    int type = 0, opensAt = 0;
    // readyAt is a moment on the game's clock, not a remaining span, so 0 means that an attack is
    // possible at once.
    int life = fullLife, attacks = 0, damage = 0, readyAt = 0;
    bool isOpen = false, isAuto = false;

    // The last fight
    std::vector<WorldBossRankData> ranks = {};
    // Empty when the last fight ran out of time; stateOf then sends neither a killer nor a time.
    std::optional<WorldBossRankData> killer = {};
    // Seconds that the last fight took; this first value holds until endFight writes a real one.
    int killTime = 754;
};

// The result is strictly later than now: at 21:30 sharp the boss of type 0 already gets tomorrow's
// opening. endFight relies on this, or the fight just ended would open again.
int nextOpening(const Game& game, int type) {
    const int time = Game::midnightBefore(game.now()) + openings[size_t(type)] * 60;
    return time > game.now() ? time : time + secondsPerDay;
}

// Nine others get fixed results, so the list has at least nine rows: the first has 400000, the
// second 200000, the ninth 44444, each plus 100 per level.
std::vector<WorldBossRankData> ranking(const Game& game, const Boss& boss) {
    std::vector<WorldBossRankData> rows;
    for (size_t i = 0; i < 9; i++) {
        const Other& one = others()[i];
        rows.push_back({one.level, one.name, 400000 / int(i + 1) + one.level * 100, one.uid});
    }
    // Without damage the player is not in the list at all, which endFight's search has to cope
    // with.
    if (boss.damage) rows.push_back({game.player.level, game.player.name, boss.damage, game.uid});
    std::ranges::sort(rows, std::greater(), &WorldBossRankData::blood);
    return rows;
}

// Reads the first three ranks unchecked, so passTime must have filled them before.
SseActiveWorldBossLoad stateOf(const Game& game, const Boss& boss) {
    SseActiveWorldBossLoad state;
    state.level = 30 + boss.type * 5;
    state.isopen = boss.isOpen;
    // Counts down to the opening while the boss is closed, and up from it while the fight runs.
    state.time = std::abs(game.now() - boss.opensAt);
    for (size_t i = 0; i < 3; i++) state.name.push_back(boss.ranks[i].name);
    if (boss.killer) {
        state.killmin = boss.killTime;
        state.killer = boss.killer->name;
    }
    state.type = boss.type;
    state.fireRelive = fireRevive;
    state.Relive = plainRevive;
    state.isauto = boss.isAuto;
    return state;
}

// Invents blows by random others and sends the new ranking after them. It stops early at zero life
// but doesn't end the fight itself.
void tellOfOthers(Game& game, Boss& boss, int attacks = 2) {
    for (int i = 0; i < attacks && boss.life > 0; i++) {
        const Other& one = others()[size_t(game.random(20))];
        // Capped by the remaining life, so that these blows take it to zero and not below.
        const int damage = std::min(boss.life, 20000 + game.random(30000));
        boss.life -= damage;
        game.pushLater(SseActiveWorldBossBroadcast{one.level, one.name, one.heroes[0], damage, boss.type,
                                                   1 + game.random(6), boss.life});
    }
    SseActiveWorldBossRank rank;
    rank.type = boss.type;
    rank.list = ranking(game, boss);
    game.pushLater(rank);
}

void endFight(Game& game, Boss& boss) {
    const std::vector<WorldBossRankData> ranks = ranking(game, boss);
    const bool killed = boss.life <= 0;
    SseActiveWorldBossEnd end;
    // The end is noticed only at the next request, which may come hours late, hence the cap.
    end.dur = std::min(game.now() - boss.opensAt, longest);
    end.attcnt = boss.attacks;
    end.blood = boss.damage;
    // For example, 500000 damage brings 20000 + 50000 = 70000 gold; without an attack there is
    // none.
    end.gold = boss.attacks ? 20000 + boss.damage / 10 : 0;
    end.breakdancnt = boss.attacks ? 2 : 0;
    end.ranklist = ranks;
    // Counted from zero. A player who did no damage isn't found and gets the length of the list,
    // 9.
    end.myrank = int(std::ranges::find(ranks, game.uid, &WorldBossRankData::uid) - ranks.begin());
    // The killer is whoever did the most damage, not whoever struck last.
    if (killed) end.killer = ranks.front();
    end.type = boss.type;
    game.player.gold += end.gold;
    if (end.breakdancnt) game.give(210007, end.breakdancnt);
    game.pushLater(end);

    // Life, damage, attacks and the waiting time fall back to their defaults here, so all that the
    // message needs must have been read before.
    Boss next{.type = boss.type, .opensAt = nextOpening(game, boss.type), .isAuto = boss.isAuto};
    next.ranks = ranks;
    if (killed) next.killer = ranks.front();
    next.killTime = end.dur;
    boss = std::move(next);
}

/// Opens and ends fights by the clock.
void passTime(Game& game, Boss& boss) {
    // Empty ranks mark a boss nobody has looked at yet. endFight leaves them filled, so this runs
    // once per boss.
    if (boss.ranks.empty()) {
        boss.ranks = ranking(game, boss);
        boss.killer = boss.ranks[4];
        // Whatever the hour, a player's first look finds the south under attack, so that he can try it.
        boss.opensAt = boss.type == 1 ? game.now() - 300 : nextOpening(game, boss.type);
    }
    // Both steps may happen in one call: if nobody asks between 21:30 and 23:00, the fight opens
    // and ends right here.
    if (!boss.isOpen && game.now() >= boss.opensAt) boss.isOpen = true;
    if (boss.isOpen && game.now() >= boss.opensAt + longest) endFight(game, boss);
}

// Kind 1 costs 20 and strengthens the line-up, kind 2 costs 10, and any other kind is free but
// must wait. Payment is the last check, so a refused attack costs nothing.
SseActiveWorldBossBattle attack(Game& game, Boss& boss, int kind) {
    using Reply = SseActiveWorldBossBattle;
    if (!boss.isOpen) return refused<Reply>(18074);
    const int price = kind == 1 ? fireRevive : kind == 2 ? plainRevive : 0;
    if (!price && boss.readyAt > game.now()) return refused<Reply>(18082);
    if (const int code = game.pay(&Player::cash, price)) return refused<Reply>(code);

    LineUp enemy = lineUp(game, std::array{beasts[size_t(boss.type)]}, 40);
    // The enemy starts with what is left of the common life, which carries the damage from one
    // attack to the next.
    enemy[0].life = boss.life;
    Reply reply;
    reply.type = boss.type;
    reply.battle = fight(game, ownLineUp(game, kind == 1 ? 20 : 0), std::move(enemy), roundsPerAttack);
    reply.totaldamage = damageOf(reply.battle);
    reply.cdsec = wait;
    // A paid attack starts the wait anew, too.
    boss.readyAt = game.now() + wait;
    boss.attacks++;
    boss.damage += reply.totaldamage;
    boss.life -= reply.totaldamage;
    // 100000 damage gives 2000 + 5000 = 7000 of the first item; the second is always 2.
    for (const auto& [item, count] : {std::pair{-11, 2000 + reply.totaldamage / 20}, std::pair{210004, 2}}) {
        ItemRewardBase& won = reply.reward.emplace_back();
        won.itemid = item;
        won.itemcnt = count;
        game.give(item, count);
    }
    game.pushLater(
        SseActiveWorldBossBroadcast{game.player.level, game.player.name,
                                    game.player.arranges.empty() ? 110001 : game.player.arranges[0].rid.get(),
                                    reply.totaldamage, boss.type, boss.attacks, boss.life});
    tellOfOthers(game, boss);
    // Checked after the others' blows, since one of those may have been the last.
    if (boss.life <= 0) endFight(game, boss);
    return reply;
}

}  // namespace

void answerBosses(Game& game) {
    const auto bosses = std::make_shared<std::array<Boss, 2>>();
    (*bosses)[1].type = 1;
    // Any type but 1 leads to the first boss, so a strange number from the client can't leave the
    // array.
    const auto boss = [&game, bosses](int type) -> Boss& {
        Boss& one = (*bosses)[type == 1];
        passTime(game, one);
        return one;
    };

    game.on<SceActiveWorldBossLoad>(
        [&game, boss](const SceActiveWorldBossLoad& ask) { return stateOf(game, boss(ask.type)); });
    game.on<SceActiveWorldBossEnter>([&game, boss](const SceActiveWorldBossEnter& ask) {
        Boss& one = boss(ask.type);
        SseActiveWorldBossEnter reply;
        reply.type = ask.type;
        // Zero means that the player may enter.
        reply.result = !one.isOpen;
        reply.attCount = one.attacks;
        reply.blood = one.damage;
        reply.cdtime = std::max(0, one.readyAt - game.now());
        reply.maxlife = fullLife;
        reply.curlife = one.life;
        // The reply already holds the life from before these blows, so the broadcasts count down
        // from it.
        if (one.isOpen) tellOfOthers(game, one, 8);
        return reply;
    });
    game.on<SceActiveWorldBossBattle>([&game, boss](const SceActiveWorldBossBattle& ask) {
        return attack(game, boss(ask.type), ask.battletype);
    });
    game.on<SceActiveWorldBossRank>([&game, boss](const SceActiveWorldBossRank& ask) {
        SseActiveWorldBossRank reply;
        const Boss& one = boss(ask.type);
        reply.type = ask.type;
        // While the fight is closed, the list is the one endFight kept.
        reply.list = one.isOpen ? ranking(game, one) : one.ranks;
        if (!one.isOpen && one.killer) reply.killer = *one.killer;
        return reply;
    });
    game.on<SceWorldBossAuto>([boss](const SceWorldBossAuto& ask) {
        boss(ask.type).isAuto = ask.check != 0;
        SseWorldBossAuto reply;
        reply.type = ask.type;
        reply.isauto = ask.check;
        return reply;
    });
}

}  // namespace practice
