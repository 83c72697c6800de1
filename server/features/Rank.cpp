// The ladder of all players, and what its points buy.

#include "net/rank_fight.h"
#include "server/Fights.h"
#include "server/Others.h"
#include "server/features/Features.h"
#include "util/ConfigData.h"

namespace practice {
namespace {

// Places 1 to top are listed in full; ahead is how many places just before the player are added
// when he stands lower.
constexpr size_t top = 10, ahead = 5;
constexpr int secondsPerPay = 600, prestigePerWin = 5;

// A smaller place number is better, so best is the lowest number reached. Claimed holds the ids of
// place rewards already taken; offers that cost points never enter it.
struct Ladder {
    int best, points;
    int paidUntil;  // the player's place has earned its points up to this time
    std::vector<int> claimed = {};
};

Ladder firstLadder(const Game& game) { return {*game.rank, game.player.veteran ? 5200 : 0, game.now()}; }

/// Adds what the place has earned since the last time.
Ladder& earn(Game& game, Ladder& ladder) {
    // Whole periods are paid and the remainder is kept. After 1500 seconds pays is 2 and paidUntil
    // moves on by 1200, so the other 300 seconds count next time. Setting paidUntil to the present
    // would lose them.
    const int pays = (game.now() - ladder.paidUntil) / secondsPerPay;
    ladder.paidUntil += pays * secondsPerPay;
    // The place held now decides the score for the whole unpaid time, so earnings must be settled
    // before the place changes. RankDown is the smaller number of a row's range, RankUp the
    // larger.
    for (const TableRow* row : game.tables[ConfigData::RANK_SCORE].sorted())
        if (row->number("RankDown") <= *game.rank && *game.rank <= row->number("RankUp"))
            ladder.points += pays * row->number("Score");
    return ladder;
}

Rank rowOf(const Other& player, int place) {
    Rank row;
    row.uid = player.uid;
    row.username = player.name;
    row.rank = place;
    row.level = player.level;
    row.heros = player.heroes;
    return row;
}

/// Who holds the place: the others in their order, with the player among them.
const Other& holder(const Game& game, int place) {
    // With the player at place 4, place 3 is index 2 and place 5 is index 3, as he takes no index
    // himself. Do not ask for his own place: it would give the same person as the place after it.
    // Places beyond the list wrap around to its start.
    return others()[size_t(place > *game.rank ? place - 2 : place - 1) % others().size()];
}

SseRankList listOf(const Game& game, const Ladder& ladder) {
    SseRankList list;
    for (int place = 1; place <= int(top); place++) {
        if (place != *game.rank) {
            list.user.push_back(rowOf(holder(game, place), place));
            continue;
        }
        Rank& own = list.user.emplace_back();
        own.uid = game.uid;
        own.username = game.player.name;
        own.rank = place;
        own.level = game.player.level;
        for (const ArrangeData& entry : game.player.arranges) own.heros.push_back(entry.rid);
    }
    // Starting at 11 at the earliest avoids listing anyone twice. At place 13 this adds 11 and 12,
    // at place 40 it adds 35 to 39. The player's own place below the top ten is told only by
    // list.rank.
    for (int place = std::max(int(top) + 1, *game.rank - int(ahead)); place < *game.rank; place++)
        list.user.push_back(rowOf(holder(game, place), place));
    list.rank = *game.rank;
    list.score = ladder.points;
    // One has beaten a veteran lately and stands above him, one has fallen behind.
    for (const int place : {*game.rank * 2 / 3, *game.rank + 2})
        if (game.player.veteran && place > 0) list.enemy.push_back(rowOf(holder(game, place), place));
    list.count = game.player.rankcount;
    return list;
}

SseRankFight challenge(Game& game, Ladder& ladder, std::string_view uid) {
    if (game.player.rankcount <= 0) return refused<SseRankFight>(5035);
    const Other* enemy = other(uid);
    if (!enemy) return refused<SseRankFight>(5025);
    const int place = rankOf(game, uid);
    // Anyone above may be challenged, but at most two places below.
    if (place > *game.rank + 2) return refused<SseRankFight>(5026);
    // Paying comes last among the checks, so a refused challenge costs neither qi nor one of the
    // day's fights.
    if (const int code = game.pay(&Player::qi, 1)) return refused<SseRankFight>(code);

    game.player.rankcount -= 1;
    SseRankFight reply;
    BattleReport report = fight(game, ownLineUp(game), lineUp(game, enemy->heroes, enemy->level / 2));
    rewardByLevel(game, report);
    reply.win = won(report);
    reply.report = std::move(report);
    // The place never gets worse, even when the beaten enemy stood lower. Nobody needs to be
    // moved: going from 13 to 9 makes holder() shift those at 9 to 12 down by one.
    if (reply.win) {
        *game.rank = std::min(*game.rank, place);
        game.give(-16, prestigePerWin);
    }
    ladder.best = std::min(ladder.best, *game.rank);
    reply.rank = *game.rank;
    reply.roles = standing(game);
    return reply;
}

/// Pills for training: once for each place reached, and for points as often as they last.
std::vector<ScoreItem> offers() {
    constexpr int pill = 210004;
    // An offer has either a place or a price in points, never both; buy() tells the two kinds
    // apart by place being above 0. Ids must be unique because claimed stores them.
    struct Offer {
        int id;
        const char* name;
        int count, points, place;
    };
    std::vector<ScoreItem> items;
    for (const Offer& offer :
         {Offer{1, "排名奖励", 20, 0, 50}, Offer{2, "排名奖励", 50, 0, 20}, Offer{3, "排名奖励", 100, 0, 10},
          Offer{4, "排名奖励", 200, 0, 1}, Offer{11, "培养丹", 1, 100, 0},
          Offer{12, "培养丹十颗", 10, 900, 0}, Offer{13, "培养丹五十颗", 50, 4000, 0}}) {
        ScoreItem& item = items.emplace_back();
        item.id = offer.id;
        item.name = offer.name;
        item.itemid = pill;
        item.itemcount = offer.count;
        item.score = offer.points;
        item.rank = offer.place;
    }
    return items;
}

SseScoreBuy buy(Game& game, Ladder& ladder, int id) {
    const auto list = offers();
    const auto item = std::ranges::find_if(list, [&](auto& i) { return i.id == id; });
    if (item == list.end()) return refused<SseScoreBuy>(1003);
    if (item->rank > 0) {
        // The best place counts, not the present one. With a best of 12 the offer for place 20 is
        // granted and the one for place 10 refused.
        if (ladder.best > item->rank) return refused<SseScoreBuy>(5031);
        if (std::ranges::count(ladder.claimed, id)) return refused<SseScoreBuy>(9002);
        // It is marked before the points are checked, which works because place rewards cost 0
        // points.
        ladder.claimed.push_back(id);
    }
    if (ladder.points < item->score) return refused<SseScoreBuy>(5030);
    ladder.points -= item->score;
    game.give(item->itemid, item->itemcount);
    SseScoreBuy reply;
    reply.itemid = item->itemid;
    reply.count = item->itemcount;
    reply.score = item->score;
    return reply;
}

}  // namespace

int rankOf(const Game& game, std::string_view uid) {
    if (uid == game.uid) return *game.rank;
    // This is the reverse of holder(): with the player at 4, index 2 is place 3 and index 3 is
    // place 5. An unknown uid comes out behind everyone, so challenge() looks the enemy up first.
    const int place = int(std::ranges::find(others(), uid, &Other::uid) - others().begin()) + 1;
    return place < *game.rank ? place : place + 1;
}

void answerRank(Game& game) {
    const Kept<Ladder> ladder([&game] { return firstLadder(game); });
    game.on<SceRankList>([&game, ladder](const SceRankList&) { return listOf(game, earn(game, *ladder)); });
    // Earnings are settled as the argument is built, thus at the old place, before the fight can
    // change it.
    game.on<SceRankFight>([&game, ladder](const SceRankFight& ask) {
        return challenge(game, earn(game, *ladder), ask.fightid);
    });
    game.on<SceRankGift>([&game, ladder](const SceRankGift&) {
        earn(game, *ladder);
        SseRankGift reply;
        reply.rank = *game.rank;
        reply.score = reply.totoal = ladder->points;
        return reply;
    });
    // This needs no settling, as it tells no points. It sends the best place because buy()
    // compares with that.
    game.on<SceScoreItemList>([ladder](const SceScoreItemList&) {
        SseScoreItemList reply;
        reply.rank = ladder->best;
        for (const ScoreItem& item : offers())
            if (!std::ranges::count(ladder->claimed, item.id.get())) reply.item.push_back(item);
        return reply;
    });
    game.on<SceScoreBuy>(
        [&game, ladder](const SceScoreBuy& ask) { return buy(game, earn(game, *ladder), ask.id); });
}

}  // namespace practice
