// The activity dungeons.

#include "net/dungeons.h"

#include "runtime/Device.h"
#include "server/Fights.h"
#include "server/features/Features.h"
#include "util/ConfigData.h"

namespace practice {
namespace {

// Dungeons with two fights a day each, and chains that open by the weekday. The state is built
// once from the table when the handlers are set up and is shared by them, outside the player's
// data. Loading sends it with freshly computed opening times; a fight changes one entry and pushes
// it, and a new day refills the fights but keeps the stars.
constexpr int fightsPerDungeon = 2;

/// Each chain opens on two days of the week, one after the other from Monday on, and on Sunday.
std::vector<DungeonChain> dungeonChains(Game& game) {
    const std::tm time = rt::Device::gi().localTime();
    const int sinceMidnight = game.now() - Game::midnightBefore(game.now());
    std::vector<DungeonChain> chains;
    for (const TableRow* row : game.tables[ConfigData::DUNGEONCHAIN].sorted()) {
        // Chains take Monday, Tuesday and Wednesday in turn, and the remainder by 3 adds the day
        // three later: the first opens on Monday and Thursday. The count must be read before the
        // new chain is appended.
        const int first = 1 + int(chains.size()) % 3;
        const auto opens = [&](int weekday) { return weekday == 0 || weekday % 3 == first % 3; };
        // Zero if the chain is open today; the search ends by Sunday at the latest.
        int days = 0;
        while (!opens((time.tm_wday + days) % 7)) days++;
        DungeonChain& chain = chains.emplace_back();
        chain.id = row->number("id");
        // At 10:00, a chain that opens in two days has 172800 - 36000 = 136800 seconds to go; one
        // that is open today has 0, and closes at midnight.
        chain.openleft = std::max(0, days * secondsPerDay - sinceMidnight);
        chain.closeleft = (days + 1) * secondsPerDay - sinceMidnight;
    }
    return chains;
}

std::vector<DungeonData> freshDungeons(Game& game) {
    std::vector<DungeonData> dungeons;
    for (const TableRow* row : game.tables[ConfigData::DUNGEONBASE].sorted()) {
        DungeonData& dungeon = dungeons.emplace_back();
        dungeon.id = row->number("id");
        dungeon.star = 0;
        // Counts the fights left, downwards, whereas a campaign task counts those used.
        dungeon.counter = fightsPerDungeon;
    }
    return dungeons;
}

// Energy is checked before the fight but paid only after a win, while the attempt is used up
// either way.
SseDungeonDo fightDungeon(Game& game, std::vector<DungeonData>& state, int id) {
    const auto dungeon = std::ranges::find_if(state, [&](auto& d) { return d.id == id; });
    if (dungeon == state.end()) return refused<SseDungeonDo>(4004);
    if (dungeon->counter <= 0) return refused<SseDungeonDo>(5035);
    const TableRow& row = game.tables[ConfigData::DUNGEONBASE].row(id);
    if (game.player.power < row.number("Spend")) return refused<SseDungeonDo>(1006);

    SseDungeonDo reply;
    reply.id = unsigned(id);
    // A player of level 20 meets level 12 at difficulty 1 and level 20 at difficulty 3. Low
    // players would get zero or less, so the call below raises it to 1.
    const int level = game.player.level - 12 + row.number("difficulty") * 4;
    BattleReport report =
        fight(game, ownLineUp(game), troops(game, row.number("heroID"), std::max(1, level), 4));
    reward(game, report, 20, 400, 1000);
    // A lost fight costs no energy.
    if (won(report)) {
        game.pay(&Player::power, row.number("Spend"));
        drop(game, reply, row, "dropid");
    }
    dungeon->counter -= 1;
    dungeon->star = std::max(dungeon->star.get(), int(report.result->star));
    game.push(SseDungeonUpdate{{*dungeon}});
    // The report is moved away here, so whatever reads it has to come before.
    reply.battle = std::move(report);
    reply.arrangerole = standing(game);
    return reply;
}

}  // namespace

void answerDungeons(Game& game) {
    const auto state = std::make_shared<std::vector<DungeonData>>(freshDungeons(game));
    game.onNewDay([&game, state] {
        for (DungeonData& dungeon : *state) dungeon.counter = fightsPerDungeon;
        game.push(SseDungeonUpdate{*state});
    });
    game.on<SceDungeonLoad>([&game, state](const SceDungeonLoad&) {
        SseDungeonData reply;
        reply.dungeon = *state;
        reply.dungeonchain = dungeonChains(game);
        return reply;
    });
    game.on<SceDungeonDo>(
        [&game, state](const SceDungeonDo& ask) { return fightDungeon(game, *state, int(ask.id)); });
}

}  // namespace practice
