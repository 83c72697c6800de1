// The leagues' war for cities.

#include "net/league_war.h"
#include "server/Fights.h"
#include "server/Others.h"
#include "server/features/Features.h"
#include "util/ConfigData.h"

namespace practice {
namespace {

// Waits are in seconds, measured against game.now(). mostBuff caps both excite and each entry of
// buffs; as these start at multiples of 5 and grow by 5, the check before each step lets them end
// exactly on 100.
constexpr int attacks = 10, taxes = 3, attackWait = 60, taxWait = 300, excitePrice = 20, mostBuff = 100;
enum Action { Bandits = 0, Attack = 1, Tax = 2 };

// All state of the war, held once and shared by the handlers in answerLeagueWar. nextAttack and
// nextTax are points in time, not durations, so 0 means ready at once. stars are won in bandit
// fights and spent on buffs, while score only feeds the ranking. siege decides which kind of fight
// attack() accepts.
struct War {
    bool siege = true;
    int attacksLeft = attacks, taxesLeft = taxes, nextAttack = 0, nextTax = 0, stars = 6, excite = 0,
        boxes = 12;
    int score = 0;
    std::vector<std::int32_t> buffs = {10, 0, 5, 0};
    std::vector<CityInfo> cities;
    std::vector<std::string> log, records;
};

// A leagueid below 0 means no league, which gives an empty name. The view points into the player's
// own data, so copy it if it has to outlive a change of the league name.
std::string_view ownLeague(const Game& game) {
    return game.player.leagueid >= 0 ? std::string_view(game.player.leagueName) : "";
}

void fillCities(Game& game, War& war) {
    size_t next = 0;
    for (const TableRow* row : game.tables[ConfigData::ALLIANCEWAR].sorted()) {
        // Counted before the skip, so free cities use up a number too and the pattern of four
        // holds.
        const size_t number = next++;
        if (number % 4 == 3) continue;  // nobody holds it
        const OtherLeague& league = leagues()[number % leagues().size()];
        CityInfo& city = war.cities.emplace_back();
        city.cityid = row->number("id");
        city.leaguename = league.name;
        city.leagueid = league.id;
        // Three defenders, five places apart in others() and wrapped at its end: city number 2
        // gets entries 2, 7 and 12, as long as the list is that long.
        for (size_t i = 0; i < 3; i++)
            city.uidlist.push_back(others()[(number + i * 5) % others().size()].uid);
        city.masterlv = league.leader->level;
        city.mastername = league.leader->name;
        city.lueagelv = league.level;
    }
}

// Builds one comma-separated line: time, own league, player, defender, city, stars. An empty
// defender still keeps its comma, so the fields stay in place for a free city.
void note(const Game& game, War& war, std::string_view defender, int city, int stars) {
    std::string line = std::to_string(game.now());
    line.append(",")
        .append(ownLeague(game))
        .append(",")
        .append(game.player.name)
        .append(",")
        .append(defender);
    war.log.push_back(line + "," + std::to_string(city) + "," + std::to_string(stars));
}

SseLeagueWarLoad load(Game& game, War& war) {
    // Cities are dealt only while the list is empty, so later loads keep the cities that have
    // changed hands.
    if (war.cities.empty()) fillCities(game, war);
    SseLeagueWarLoad reply;
    reply.isInWar = war.siege;
    reply.buffList = war.buffs;
    reply.count1 = war.attacksLeft;
    reply.count2 = war.taxesLeft;
    reply.citylist = war.cities;
    // Turns the stored time into seconds left. With nextAttack 1060 and now 1015 the reply says
    // 45; once the time has passed, the lower bound keeps it at 0.
    reply.cd1 = std::max(0, war.nextAttack - game.now());
    reply.cd2 = std::max(0, war.nextTax - game.now());
    reply.buffexcite = war.excite;
    reply.warLog = war.log;
    reply.totalstar = war.stars;
    return reply;
}

// Returns null for a city without an entry. The pointer leads into war.cities, so it must not be
// used after something has been added to that vector.
CityInfo* cityAt(War& war, int id) {
    const auto city = std::ranges::find_if(war.cities, [&](auto& c) { return c.cityid == id; });
    return city == war.cities.end() ? nullptr : &*city;
}

void addDrop(SseLeagueWar& reply, int item, int count) {
    ItemRewardBase& drop = reply.drop.emplace_back();
    drop.itemid = item;
    drop.itemcnt = count;
}

// Both refusals come before any change, so a refused call costs neither a turn nor waiting time.
// The drops only tell the client what was gained; gold and score are booked separately below and
// must stay equal to them.
SseLeagueWar tax(Game& game, War& war, int id) {
    if (war.taxesLeft <= 0) return refused<SseLeagueWar>(18131);
    if (war.nextTax > game.now()) return refused<SseLeagueWar>(18132);
    const TableRow& row = game.tables[ConfigData::ALLIANCEWAR].row(id);
    SseLeagueWar reply;
    reply.type = Tax;
    // Item -11 stands for gold here, matching the amount added to the player's gold; item 0
    // carries the points added to war.score.
    addDrop(reply, -11, row.number("Taxgold"));
    addDrop(reply, 0, row.number("Taxpoints"));
    game.player.gold += row.number("Taxgold");
    war.score += row.number("Taxpoints");
    reply.remaincount = --war.taxesLeft;
    war.nextTax = game.now() + taxWait;
    reply.cd = taxWait;
    return reply;
}

// Makes the player the holder. A free city first gets a new entry, which may move the whole
// vector; a held one is overwritten, and its former defenders are replaced by the player alone.
void take(Game& game, War& war, int id) {
    CityInfo* city = cityAt(war, id);
    if (!city) city = &war.cities.emplace_back();
    city->cityid = id;
    city->leaguename = ownLeague(game);
    city->leagueid = game.player.leagueid;
    city->uidlist = {game.uid};
    city->masterlv = game.player.level;
    city->mastername = game.player.name;
    city->lueagelv = 2;
}

// One fight, either for a city or against bandits. All refusals come first; after them the turn
// and the wait are spent whether the fight is won or lost. A win always brings the items and 30
// points, but only an Attack changes the holder, and only the other kind earns stars for buffs.
SseLeagueWar attack(Game& game, War& war, int type, int id) {
    // Attack is accepted only during the siege, other types only outside it. The code tells which:
    // 18140 for a wrong type during the siege, 18137 for an Attack outside it.
    if (war.siege != (type == Attack)) return refused<SseLeagueWar>(war.siege ? 18140 : 18137);
    if (war.attacksLeft <= 0) return refused<SseLeagueWar>(18131);
    if (war.nextAttack > game.now()) return refused<SseLeagueWar>(18132);
    // Null means nobody holds the city. It may then still be attacked, and the log gets an empty
    // defender.
    const CityInfo* city = cityAt(war, id);
    if (type == Attack && city && city->leagueid == game.player.leagueid) return refused<SseLeagueWar>(18139);

    SseLeagueWar reply;
    reply.type = type;
    // The enemy is eight levels below the player but at least 1: level 25 meets 17, level 5 meets
    // 1.
    LineUp enemy = troops(game, 110021, std::max(1, game.player.level - 8), 5);
    // The bought excite and the second buff are added up for the player's line-up, so 15 and 10
    // count as 25.
    reply.battle = fight(game, ownLineUp(game, war.excite + war.buffs[1]), std::move(enemy));
    const int stars = int(reply.battle->result->star);
    // Must run before take(), which overwrites the defender's name and may move the entry that
    // city points to.
    note(game, war, city ? std::string_view(city->leaguename) : "", id, stars);
    if (stars) {
        addDrop(reply, 210004, 2);
        game.give(210004, 2);
        war.score += 30;
        if (type == Attack)
            take(game, war, id);
        else
            war.stars += stars;
    }
    reply.remaincount = --war.attacksLeft;
    war.nextAttack = game.now() + attackWait;
    reply.cd = attackWait;
    reply.arrangerole = standing(game);
    return reply;
}

// Moves the player into a city of his own league. He stands in one city at a time, so he is taken
// out of the old one before joining the new one, and the reply describes what is left there.
SseLeagueTD garrison(Game& game, War& war, int id) {
    CityInfo* city = cityAt(war, id);
    if (!city || city->leagueid != game.player.leagueid) return refused<SseLeagueTD>(18133);
    // Refusing here also means that the loop below can't find him in the target city.
    if (std::ranges::count(city->uidlist, game.uid)) return refused<SseLeagueTD>(18135);
    SseLeagueTD reply;
    reply.index = id;
    reply.uid = game.uid;
    for (CityInfo& old : war.cities)
        if (std::erase(old.uidlist, game.uid)) {
            // If he was the last defender, the old city is reported without a master name and as
            // an NPC city. Its entry in war.cities stays, only with an empty uidlist.
            reply.oldindex = old.cityid;
            reply.mastername = old.uidlist.empty() ? "" : old.mastername;
            reply.masterlv = old.masterlv;
            reply.isNPCCity = old.uidlist.empty();
        }
    city->uidlist.push_back(game.uid);
    return reply;
}

// Type 0 ranks leagues, other types rank players. The others' scores are computed, not stored: a
// league of level 3 has 360, and players 12 to 17 run from 220 down to 145.
SseLeagueWarScoreList scores(const Game& game, const War& war, int type) {
    SseLeagueWarScoreList reply;
    reply.type = type;
    const auto add = [&](std::string id, std::string_view name, int score) {
        LeagueScoreInfo& row = reply.list.emplace_back();
        row.id = std::move(id);
        row.leaguename = name;
        row.score = score;
    };
    if (type == 0)
        for (const OtherLeague& league : leagues())
            add(std::to_string(league.id), league.name, league.level * 120);
    else
        for (size_t i = 12; i < 18; i++) add(others()[i].uid, others()[i].name, int(400 - i * 15));
    // War points count for the league and the player alike, and without a league neither list has
    // a row of his own. It is appended last, so the sort must follow.
    if (game.player.leagueid >= 0)
        add(type == 0 ? std::to_string(game.player.leagueid) : game.uid,
            type == 0 ? ownLeague(game) : std::string_view(game.player.name), war.score);
    std::ranges::sort(reply.list, std::greater(), [](const LeagueScoreInfo& row) { return row.score.get(); });
    return reply;
}

// The player's count is the number of attacks used: with 7 of 10 left it is 3, shown as 90 points.
// The six others get 8 down to 3.
SseLeagueWarBoxList boxes(const Game& game, const War& war) {
    SseLeagueWarBoxList reply;
    reply.boxcount = war.boxes;
    const auto add = [&](std::string_view uid, std::string_view name, int count) {
        protocol::info& row = reply.list.emplace_back();
        row.uid = uid;
        row.name = name;
        row.count = count;
        row.socre = count * 30;
    };
    add(game.uid, game.player.name, attacks - war.attacksLeft);
    for (size_t i = 12; i < 18; i++) add(others()[i].uid, others()[i].name, int(20 - i));
    return reply;
}

// The count is checked from below first, as a negative one would pass the stock check and add
// boxes. Giving 5 of 12 leaves 7, which the reply returns.
SseLeagueWarBox giveBoxes(const Game& game, War& war, std::string_view uid, int count) {
    if (count <= 0) return refused<SseLeagueWarBox>(18142);
    if (count > war.boxes) return refused<SseLeagueWarBox>(18141);
    const Other* member = other(uid);
    war.boxes -= count;
    // Fields are time, giver, receiver and count. If the uid isn't found among the others, the
    // player himself is entered as receiver.
    war.records.push_back(std::to_string(game.now()) + "," + game.player.name + "," +
                          (member ? member->name : game.player.name) + "," + std::to_string(count));
    SseLeagueWarBox reply;
    reply.count = war.boxes;
    return reply;
}

}  // namespace

// Every handler that needs the war holds the same shared pointer, so the state lives as long as
// the handlers do and a change in one is seen by all. The game is held by reference and must
// outlive them.
void answerLeagueWar(Game& game) {
    const auto war = std::make_shared<War>();
    game.on<SceLeagueWarLoad>([&game, war](const SceLeagueWarLoad&) { return load(game, *war); });
    game.on<SceLeagueWar>([&game, war](const SceLeagueWar& ask) {
        return ask.type == Tax ? tax(game, *war, ask.index) : attack(game, *war, ask.type, ask.index);
    });
    game.on<SceLeagueTD>([&game, war](const SceLeagueTD& ask) { return garrison(game, *war, ask.index); });
    game.on<SceLeagueExcite>([&game, war](const SceLeagueExcite&) {
        if (war->excite >= mostBuff) return refused<SseLeagueExcite>(18136);
        // Payment comes after the cap check, so nothing is charged at the limit. A non-zero result
        // is the refusal code, and excite then stays as it was.
        if (const int code = game.pay(&Player::cash, excitePrice)) return refused<SseLeagueExcite>(code);
        SseLeagueExcite reply;
        reply.excitevalue = war->excite += 5;
        return reply;
    });
    game.on<SceLeagueBuff>([war](const SceLeagueBuff& ask) {
        // The type becomes an index into the four buffs, so it has to be checked before the cast.
        if (ask.type < 0 || ask.type > 3) return refused<SseLeagueBuff>(1003);
        if (war->stars <= 0) return refused<SseLeagueBuff>(8006);
        int& buff = war->buffs[size_t(ask.type.get())];
        if (buff >= mostBuff) return refused<SseLeagueBuff>(18136);
        war->stars--;
        buff += 5;
        SseLeagueBuff reply;
        reply.excitevalue = war->excite;
        reply.bufflist = war->buffs;
        return reply;
    });
    game.on<SceLeagueWarScoreList>(
        [&game, war](const SceLeagueWarScoreList& ask) { return scores(game, *war, ask.type); });
    game.on<SceLeagueWarLog>([war](const SceLeagueWarLog& ask) {
        SseLeagueWarLog reply;
        reply.type = ask.type.get();
        // Type 0 asks for the fights written by note(), any other type for the boxes given away.
        reply.loglist = ask.type == 0 ? war->log : war->records;
        return reply;
    });
    game.on<SceLeagueWarBoxList>([&game, war](const SceLeagueWarBoxList&) { return boxes(game, *war); });
    game.on<SceLeagueWarBox>(
        [&game, war](const SceLeagueWarBox& ask) { return giveBoxes(game, *war, ask.uid, ask.count); });
}

}  // namespace practice
