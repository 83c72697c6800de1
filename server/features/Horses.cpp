// The travel board of horse pieces, and what they are exchanged for.

#include "net/horses.h"

#include "server/features/Features.h"
#include "util/ConfigData.h"

namespace practice {
namespace {

// Leads a traveller round a ring of places, adds a piece for each one reached, and trades pieces
// for a horse or melts the spare ones. The counts belong to the player, while the traveller's
// place lives only in the state shared by the handlers of answerHorses. The number of different
// pieces decides the quality of horse on offer. Handlers that report counts then call toldPieces,
// which must follow the last change so that the known state matches the reply.
constexpr int board = 16, piecesPerQuality = 4;

struct Traveller {
    int place = 1;
};

// Reads the count at the moment of the call, so it has to come after the change it reports.
HorseChipData pieceAt(Game& game, int place) {
    HorseChipData piece;
    piece.id = place;
    piece.count = game.player.pieces[place];
    piece.sell = beastPerPiece;
    return piece;
}

/// The reply tells these counts itself.
void toldPieces(Game& game) { game.known.pieces = game.player.pieces; }

int different(Game& game) {
    // A kind can remain in the map with a count of 0 after an exchange, so the size of the map
    // would be too high.
    return int(std::ranges::count_if(game.player.pieces, [](const auto& piece) { return piece.second > 0; }));
}

/// The more kinds of pieces, the better the horse: all sixteen give the best.
std::vector<std::int32_t> qualities(Game& game) {
    const int kinds = different(game);
    if (kinds == 0) return {};
    // Lower is better: 1 to 3 kinds give 4, 4 to 7 give 3, 8 to 11 give 2, and from 12 on it is 1.
    // The floor matters at 16, where the sum would be 0. An empty list means there is nothing to
    // exchange.
    return {std::max(1, 4 - kinds / piecesPerQuality)};
}

// Place 1 is row 540001, place 16 is row 540016.
const TableRow& rowOf(Game& game, int place) {
    return game.tables[ConfigData::HORSECHIP].row(540000 + place);
}

SseHorseTravel travel(Game& game, Traveller& traveller, int steps) {
    SseHorseTravel reply;
    for (int i = 0; i < steps; i++) {
        // Free steps are used before gold, also within one journey of ten.
        if (game.today.freeTravels < freeTravelsPerDay) {
            game.today.freeTravels++;
        } else if (const int code =
                       game.pay(&Player::gold, rowOf(game, traveller.place).number("GoldPrice"))) {
            // Only a failure at the first step refuses the request. If gold runs out later, the
            // journey ends there and the pieces gathered so far are kept and reported.
            if (i == 0) return refused<SseHorseTravel>(code);
            break;
        }
        // Place 16 leads back to 1. Places locked for the player's level are passed over without a
        // piece, so at least one place must be open for the loop to end.
        do traveller.place = traveller.place % board + 1;
        while (rowOf(game, traveller.place).number("UnlockLevel") > game.player.level);
        game.player.pieces[traveller.place]++;
        reply.horsechips.push_back(pieceAt(game, traveller.place));
    }
    toldPieces(game);
    reply.curchip = traveller.place;
    reply.freecount = freeTravelsPerDay - game.today.freeTravels;
    reply.quality = qualities(game);
    return reply;
}

SseHorseBuy buy(Game& game, std::span<const std::int32_t> places) {
    int price = 0;
    for (const int place : places) {
        // Checked before the place is used to find a row.
        if (place < 1 || place > board) return refused<SseHorseBuy>(1003);
        if (rowOf(game, place).number("VipLevel") > game.player.vip) return refused<SseHorseBuy>(1012);
        // The whole sum is reckoned before anything is paid or given, so one unfit place refuses
        // the entire purchase. A place named twice is charged twice and gives two pieces.
        price += rowOf(game, place).number("MoneyPrice");
    }
    if (const int code = game.pay(&Player::cash, price)) return refused<SseHorseBuy>(code);
    SseHorseBuy reply;
    for (const int place : places) {
        game.player.pieces[place]++;
        reply.horsechips.push_back(pieceAt(game, place));
    }
    toldPieces(game);
    reply.quality = qualities(game);
    return reply;
}

SseHorseExcHorse exchange(Game& game) {
    // Taken before the pieces are removed, as their number sets the quality.
    const auto quality = qualities(game);
    if (quality.empty()) return refused<SseHorseExcHorse>(5021);
    std::vector<int> horses;
    for (const TableRow* row : game.tables[ConfigData::HORSEBASE].sorted())
        if (row->number("quality") == quality[0]) horses.push_back(row->number("id"));
    // Has to come before the loop below, or the pieces would be gone without a horse.
    if (horses.empty()) return refused<SseHorseExcHorse>(1001);

    SseHorseExcHorse reply;
    for (auto& [place, count] : game.player.pieces) {
        if (count <= 0) continue;
        // One piece of each kind is given up: counts of 1, 2 and 1 become 0, 1 and 0, and the
        // quality told afterwards rests on the one kind left.
        count--;
        reply.horsechips.push_back(pieceAt(game, place));
    }
    toldPieces(game);
    reply.quality = qualities(game);

    SseGetNewHorse news;
    news.cards = game.addCard(horses[size_t(game.random(int(horses.size())))]);
    // The news already carries the cards, so they are marked as known.
    game.known.cards = game.player.cards;
    game.pushLater(news);
    return reply;
}

SseHorseExcBeast melt(Game& game, std::span<const std::int32_t> places) {
    SseHorseExcBeast reply;
    for (const int place : places) {
        int& count = game.player.pieces[place];
        // One piece of each kind stays, so melting never lowers the quality. A place named twice
        // is skipped the second time, as its count is then 1.
        if (count < 2) continue;
        // Five pieces melt as four. The sum needs the old count, so it comes before the count is
        // set to 1.
        game.player.beast += (count - 1) * beastPerPiece;
        count = 1;
        reply.horsechips.push_back(pieceAt(game, place));
    }
    toldPieces(game);
    reply.beastcount = game.known.beast = game.player.beast;
    return reply;
}

}  // namespace

void answerHorses(Game& game) {
    const auto traveller = std::make_shared<Traveller>();
    game.on<SceHorseLoad>([&game, traveller](const SceHorseLoad&) {
        SseHorseLoad reply;
        // Lists every place, also those with a count of 0.
        for (int place = 1; place <= board; place++) reply.horsechips.push_back(pieceAt(game, place));
        toldPieces(game);
        reply.curchip = traveller->place;
        reply.freecount = freeTravelsPerDay - game.today.freeTravels;
        reply.beastcount = game.player.beast;
        reply.quality = qualities(game);
        return reply;
    });
    game.on<SceHorseTravel>([&game, traveller](const SceHorseTravel& ask) {
        // Any number other than 10 means a single step.
        return travel(game, *traveller, ask.times == 10 ? 10 : 1);
    });
    game.on<SceHorseBuy>([&game](const SceHorseBuy& ask) { return buy(game, ask.id); });
    game.on<SceHorseExcHorse>([&game](const SceHorseExcHorse&) { return exchange(game); });
    game.on<SceHorseExcBeast>([&game](const SceHorseExcBeast& ask) { return melt(game, ask.id); });
}

}  // namespace practice
