// The boss ladder.

#include "net/dungeons.h"
#include "server/Fights.h"
#include "server/Others.h"
#include "server/features/Features.h"
#include "util/ConfigData.h"

namespace practice {
namespace {

// Keeps the bosses a player has reached, with the best stars and the fights left for each, and
// lets him fight them, sweep the beaten ones or buy the fights back. A win opens the boss named in
// the table row, so the list grows at its end. Whenever fights left change, tell must follow: it
// works out today's ladderLevel and sends the whole list. A new day and a purchase both go through
// renew.
constexpr unsigned fightsPerBoss = 3;
constexpr int levelsPerBoss = 2;

using Bosses = std::vector<BossData>;

void unlock(Bosses& bosses, int id) {
    // An id of 0 or less means that no boss follows. One already open is left alone, so winning
    // again does not reset his stars or fights.
    if (id <= 0 || std::ranges::any_of(bosses, [&](auto& boss) { return int(boss.id) == id; })) return;
    // Adding may move the list in memory, so iterators and references to its bosses must not be
    // used after unlock.
    BossData& boss = bosses.emplace_back();
    boss.id = unsigned(id);
    boss.star = 0;
    boss.counter = fightsPerBoss;
}

/// The level from which the client lets a player fight the boss.
int levelFor(Game& game, int boss) {
    // Takes two tables: the boss's row names a row of the chain, and that one holds the level.
    const TableRow& row = game.tables[ConfigData::BOSS_BASE].row(boss);
    return game.tables[ConfigData::BOSS_CHAIN].row(row.number("x_name_id")).number("playerlevel");
}

/// The first boss is open to everybody. A veteran has come to the last but one that his level allows.
Bosses firstBosses(Game& game) {
    const auto rows = game.tables[ConfigData::BOSS_BASE].sorted();
    const auto allowed = std::ranges::count_if(
        rows, [&](const TableRow* row) { return levelFor(game, row->number("id")) <= game.player.level; });
    Bosses bosses;
    unlock(bosses, rows.front()->number("id"));
    // With 5 bosses allowed the loop stops at 4 open ones: the first three have 3 stars and the
    // fourth is still to be beaten. With 2 or fewer only the first is open.
    while (game.player.veteran && std::ssize(bosses) + 1 < allowed) {
        bosses.back().star = 3;
        unlock(bosses, rows[bosses.size()]->number("id"));
    }
    return bosses;
}

/// After the fights left have changed. Each boss asks for at least the level of the one before him.
void tell(Game& game, const Bosses& bosses) {
    const auto next = std::ranges::find_if(bosses, [](const BossData& boss) { return boss.counter > 0u; });
    // With no fights left anywhere the level becomes one that no player reaches.
    game.today.ladderLevel =
        next == bosses.end() ? std::numeric_limits<int>::max() : levelFor(game, int(next->id));
    game.push(SseBossUpdate{bosses});
}

// Counts by the last four digits of the id: 0012 gives 8 + 12 * 2 = 32.
int levelOf(int boss) { return 8 + boss % 10000 * levelsPerBoss; }

SseBossDo fightBoss(Game& game, Bosses& bosses, int id) {
    const auto boss = std::ranges::find_if(bosses, [&](auto& b) { return int(b.id) == id; });
    if (boss == bosses.end()) return refused<SseBossDo>(4004);
    if (boss->counter == 0) return refused<SseBossDo>(5035);
    if (game.player.arranges.empty()) return refused<SseBossDo>(4006);

    const TableRow& row = game.tables[ConfigData::BOSS_BASE].row(id);
    SseBossDo reply;
    reply.id = unsigned(id);
    BattleReport report = fight(game, ownLineUp(game), troops(game, row.number("heroID"), levelOf(id), 5));
    // Copied out because the report is moved into the reply at the end.
    const unsigned star = report.result->star;
    reward(game, report, 0, 0, row.number("gold"));
    // A lost fight is used up too.
    boss->counter -= 1;
    // Compares with the old best, so it must come before the best is raised. It is true only the
    // first time three stars are reached.
    reply.first3star = star == 3 && boss->star < 3;
    boss->star = std::max(boss->star.get(), star);
    if (star > 0) {
        drop(game, reply, row, "id");
        // The last step that may touch the list, since boss can be invalid after it. tell comes
        // later so that the new boss is sent as well.
        unlock(bosses, row.number("open_id"));
    }
    tell(game, bosses);
    reply.battle = std::move(report);
    reply.arrangerole = standing(game);
    return reply;
}

SseBossBatchDo sweep(Game& game, Bosses& bosses) {
    SseBossBatchDo reply;
    for (BossData& boss : bosses) {
        // Only bosses beaten at least once are swept, and no battle is fought for them.
        if (boss.star == 0 || boss.counter == 0) continue;
        const TableRow& row = game.tables[ConfigData::BOSS_BASE].row(int(boss.id));
        RoundDrop& won = reply.drops.emplace_back();
        won.id = int(boss.id);
        won.gold = 0;
        // Uses up all fights left. With 3 left and 100 gold in the row, the entry shows 300, and
        // the player is paid the same in three parts.
        for (; boss.counter > 0; boss.counter -= 1) {
            won.gold += row.number("gold");
            game.player.gold += row.number("gold");
            for (const Drop& one : drops(game, row, "id")) {
                won.drop.push_back(one.id);
                won.count.push_back(one.count);
            }
        }
    }
    // Each swept boss leaves an entry, so an empty list means there was nothing to do.
    if (reply.drops.empty()) return refused<SseBossBatchDo>(5035);
    tell(game, bosses);
    return reply;
}

void renew(Game& game, Bosses& bosses) {
    // Set and not added, so unused fights do not pile up.
    for (BossData& boss : bosses) boss.counter = fightsPerBoss;
    tell(game, bosses);
}

SseBossBuy refresh(Game& game, Bosses& bosses) {
    if (game.player.bossleft <= 0) return refused<SseBossBuy>(5033);
    if (const int code = game.pay(&Player::cash, game.player.bossprice)) return refused<SseBossBuy>(code);
    game.player.bossleft -= 1;
    // Each purchase makes the next one 50 dearer; the reply tells the new price.
    game.player.bossprice += 50;
    renew(game, bosses);
    SseBossBuy reply;
    reply.bossleft = game.player.bossleft;
    reply.bossprice = game.player.bossprice;
    return reply;
}

// Shows the first 20 of others(), which must hold that many. Neighbours share a score: 20, 20, 19,
// 19, down to 11.
SseBossRank ranking() {
    SseBossRank list;
    for (size_t i = 0; i < 20; i++) {
        BossRankData& row = list.bossrandk.emplace_back();
        row.uid = others()[i].uid;
        row.name = others()[i].name;
        row.level = others()[i].level;
        row.roundtotal = int(20 - i / 2);
    }
    return list;
}

}  // namespace

void answerLadder(Game& game) {
    // The first list is built by firstBosses; the handlers then work on this same one.
    const Kept<Bosses> bosses([&game] { return firstBosses(game); });
    game.onNewDay([&game, bosses] { renew(game, *bosses); });
    game.on<SceBossLoad>([bosses](const SceBossLoad&) {
        SseBossData reply;
        reply.boss = *bosses;
        return reply;
    });
    game.on<SceBossDo>(
        [&game, bosses](const SceBossDo& ask) { return fightBoss(game, *bosses, int(ask.id)); });
    game.on<SceBossBatchDo>([&game, bosses](const SceBossBatchDo&) { return sweep(game, *bosses); });
    game.on<SceBossBuy>([&game, bosses](const SceBossBuy&) { return refresh(game, *bosses); });
    game.on<SceBossRankLoad>([](const SceBossRankLoad&) { return ranking(); });
}

}  // namespace practice
