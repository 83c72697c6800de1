// The leagues' war for cities.

#include "net/league_war.h"
#include "server/Fights.h"
#include "server/Others.h"
#include "server/features/Features.h"
#include "util/ConfigData.h"

namespace practice {
namespace {

// Runs a war for cities that alternates between siege and peace, with its state in one kept War
// value. The clock starts when the player first loads the war; from then on goOn() changes the
// phase when its time is up and lets other leagues attack during a siege. The player's requests
// reach the same state through asked(), which counts them, and goOn() uses that count to hold back
// the end of a siege. Attacks change the holders of cities and the scores, which endSiege() turns
// into chests. Daily limits are counted in game.today, while waiting times and buffs live in War.
constexpr int attacks = 10, taxes = 3, attackWait = 60, taxWait = 300, excitePrice = 20, mostBuff = 100;
/// Seconds. The siege comes first, so that a new player sees the whole map.
constexpr int siegeTime = 900, peaceTime = 300;
// Points for a won attack, and the item that a player receives for each chest he gives himself.
constexpr int attackScore = 30, siegeChest = 210122;
// A position in the sorted city table, not a city id.
constexpr size_t ownCity = 11;
// These numbers arrive from the client. Attack is accepted only during a siege, Bandits only in
// peace, and Tax in both.
enum Action { Bandits = 0, Attack = 1, Tax = 2 };

// The list of cities holds just those that someone occupies, with one entry per id; a missing id
// means that the city is free. leaveCity() and take() keep to this rule.
struct War {
    bool siege = true;
    int turns = 0;  // when siege and preparation change; 0 until the player has looked at the war
    // nextAttack and nextTax are points in time, to be compared with game.now(), not remaining
    // seconds. Stars are won from bandits and spent on buffs.
    int nextAttack = 0, nextTax = 0, stars = 0, excite = 0, boxes = 12;
    // The player's points in the current siege and the peace before it; the other leagues have
    // theirs in scores.
    int score = 0;
    int requests = 0;  // about the war, since it last turned
    // One value for each buff type from 0 to 3. The one at index 1 is added to excite for the
    // player's battles.
    std::vector<std::int32_t> buffs = {10, 0, 5, 0};
    std::vector<CityInfo> cities;
    std::vector<std::string> log, records;
    std::map<int, int> scores;  // of other leagues, by id
};

/// A member of the player's league guards it, so that there is a city to move to.
void holdForPlayer(const Game& game, War& war, int id) {
    const Other& member = others()[12];
    CityInfo& city = war.cities.emplace_back();
    city.cityid = id;
    city.leaguename = ownLeague(game);
    city.leagueid = game.player.leagueid;
    city.uidlist = {member.uid};
    city.masterlv = member.level;
    city.mastername = member.name;
    city.lueagelv = 3;
}

// Deals out the cities by their position in the table: every fourth one stays free and the rest go
// to the leagues in turn. Position 5, for example, is guarded by lords 5, 10 and 15, wrapped to
// the size of others(). Each holder starts with the tax points of its cities.
void fillCities(Game& game, War& war) {
    size_t next = 0;
    for (const TableRow* row : game.tables[ConfigData::ALLIANCEWAR].sorted()) {
        const size_t number = next++;
        // Position 11 is one of those skipped on the next line, as 11 % 4 is 3. Moving ownCity to
        // a position without that remainder would enter the same city twice.
        if (number == ownCity && game.player.leagueid >= 0) holdForPlayer(game, war, row->number("id"));
        if (number % 4 == 3) continue;  // no other league holds it
        const OtherLeague& league = leagues()[number % leagues().size()];
        CityInfo& city = war.cities.emplace_back();
        city.cityid = row->number("id");
        city.leaguename = league.name;
        city.leagueid = league.id;
        for (size_t i = 0; i < 3; i++)
            city.uidlist.push_back(others()[(number + i * 5) % others().size()].uid);
        city.masterlv = league.leader->level;
        city.mastername = league.leader->name;
        city.lueagelv = league.level;
        war.scores[league.id] += row->number("Taxpoints");
    }
}

/// A line of the log, without an attack when there is no city.
void note(War& war, int time, std::string_view league, std::string_view player,
          std::string_view defender = {}, int city = 0, int stars = 0) {
    // City 0 stands for no attack and sets the time to 0 as well. Encouraging the troops gives
    // "0,League,Player,,0,0", while an attack on city 7 at time 500 gives
    // "500,League,Player,Defender,7,2".
    std::string line = std::to_string(city ? time : 0);
    for (const std::string_view part : {league, player, defender}) line.append(",").append(part);
    war.log.push_back(line + "," + std::to_string(city) + "," + std::to_string(stars));
}

// Null means that nobody holds the city. The pointer leads into the vector, so leaveCity() and
// take() can make it stale.
CityInfo* cityAt(War& war, int id) {
    const auto city = std::ranges::find_if(war.cities, [&](auto& c) { return c.cityid == id; });
    return city == war.cities.end() ? nullptr : &*city;
}

/// Whoever guards a city leaves it; nobody holds an empty one. Returns its id, 0 when there is none.
int leaveCity(War& war, std::string_view uid) {
    for (CityInfo& city : war.cities) {
        if (!std::erase(city.uidlist, uid)) continue;
        // The id is copied first, because erasing the entry ends the life of city. Returning
        // straight away also keeps the loop from going on over a changed vector.
        const int id = city.cityid;
        if (city.uidlist.empty()) std::erase_if(war.cities, [id](auto& c) { return c.cityid == id; });
        return id;
    }
    return 0;
}

// Removes the former holder before adding the new one, so that an id can't occur twice. The city
// moves to the end of the list.
void take(War& war, int id, CityInfo holder) {
    std::erase_if(war.cities, [id](auto& c) { return c.cityid == id; });
    holder.cityid = id;
    war.cities.push_back(std::move(holder));
}

/// Another league attacks a city of any but the player's league.
SseLeagueWarBroadCast attackOfOthers(Game& game, War& war) {
    // Picks a city and a league at random and applies the result to the war as well as returning
    // it as news. Callers that need just the effect can drop the result.
    const auto rows = game.tables[ConfigData::ALLIANCEWAR].sorted();
    const int id = rows[size_t(game.random(int(rows.size())))]->number("id");
    const OtherLeague& league = leagues()[size_t(game.random(int(leagues().size())))];
    const CityInfo* city = cityAt(war, id);
    // A league doesn't attack its own city or one of the player's league. Such a draw isn't
    // repeated; it becomes a message without a city.
    const bool spared = city && (city->leagueid == league.id || city->leagueid == game.player.leagueid);

    SseLeagueWarBroadCast news;
    news.type = spared ? 1 : 0;
    news.leagueName = league.name;
    news.leagueid = league.id;
    news.leaguelv = league.level;
    news.playerName = league.leader->name;
    news.playerLv = league.leader->level;
    news.uid = league.leader->uid;
    if (spared) {
        note(war, game.now(), league.name, league.leader->name);
        return news;
    }
    news.cityindex = id;
    news.starcount = game.random(4);
    if (city) news.defleaguename = city->leaguename;
    // city points into war.cities, so the defender's name has to be read before leaveCity() and
    // take() change that vector.
    note(war, game.now(), league.name, league.leader->name, city ? std::string_view(city->leaguename) : "",
         id, news.starcount);
    // No stars means that the attack failed: it's logged, but holder and score stay as they are.
    if (news.starcount == 0) return news;
    const int old = leaveCity(war, league.leader->uid);
    // The leader can already be among the guards of the attacked city, and then there's no other
    // city to report as left.
    if (old && old != id) {
        const CityInfo* left = cityAt(war, old);
        news.oldcityindex = old;
        // leaveCity() removes a city with its last guard, so a failed lookup tells that the old
        // city is now free.
        news.isNPCCity = !left;
        if (left) news.mastername = left->mastername;
        if (left) news.masterlv = left->masterlv;
    }
    CityInfo holder;
    holder.leaguename = league.name;
    holder.leagueid = league.id;
    holder.uidlist = {league.leader->uid};
    holder.masterlv = league.leader->level;
    holder.mastername = league.leader->name;
    holder.lueagelv = league.level;
    take(war, id, std::move(holder));
    war.scores[league.id] += attackScore;
    return news;
}

// The first call starts the siege and sets up the map. Cities are filled before the three attacks,
// which look up the current holders and leave a first few lines in the log. Later calls only
// report.
SseLeagueWarLoad load(Game& game, War& war) {
    if (!war.turns) {
        war.turns = game.now() + siegeTime;
        fillCities(game, war);
        for (int i = 0; i < 3; i++) attackOfOthers(game, war);
    }
    SseLeagueWarLoad reply;
    reply.isInWar = war.siege;
    reply.buffList = war.buffs;
    reply.count1 = attacks - game.today.warAttacks;
    reply.count2 = taxes - game.today.taxes;
    reply.citylist = war.cities;
    // The client gets remaining seconds; a time already past counts as 0.
    reply.cd1 = std::max(0, war.nextAttack - game.now());
    reply.cd2 = std::max(0, war.nextTax - game.now());
    reply.buffexcite = war.excite;
    reply.warLog = war.log;
    reply.totalstar = war.stars;
    return reply;
}

void addDrop(SseLeagueWar& reply, int item, int count) {
    ItemRewardBase& drop = reply.drop.emplace_back();
    drop.itemid = item;
    drop.itemcnt = count;
}

/// The second one of a day meets rioters.
SseLeagueWar tax(Game& game, War& war, int id) {
    if (game.today.taxes >= taxes) return refused<SseLeagueWar>(18131);
    if (war.nextTax > game.now()) return refused<SseLeagueWar>(18132);
    SseLeagueWar reply;
    reply.type = Tax;
    // The counter still shows the taxes collected earlier, so 1 means that this is the second.
    if (game.today.taxes == 1)
        reply.battle = fight(game, ownLineUp(game, war.excite + war.buffs[1]),
                             troops(game, 110021, std::max(1, game.player.level - 8), 3));
    // Without a battle the tax counts as won. A lost battle brings no silver and no score, yet
    // still uses up one of the day's three and starts the waiting time.
    const bool won = !reply.battle.has() || reply.battle->result->star > 0;
    const TableRow& row = game.tables[ConfigData::ALLIANCEWAR].row(id);
    const int base = row.number("Taxgold"), score = won ? row.number("Taxpoints") : 0;
    // Adds a fifth of the base for each player level: a base of 1000 at level 10 gives 1000 + 2000
    // = 3000.
    const int silver = won ? int(base + game.player.level * 0.2 * base) : 0;
    addDrop(reply, -11, silver);
    addDrop(reply, 0, score);
    // The drops above only tell the client what was won; the silver is credited here.
    game.player.gold += silver;
    war.score += score;
    reply.remaincount = taxes - ++game.today.taxes;
    war.nextTax = game.now() + taxWait;
    reply.cd = taxWait;
    return reply;
}

// The player leaves his old post first, so that he doesn't guard two cities. The taken city then
// starts with him as its only guard.
void conquer(Game& game, War& war, int id) {
    leaveCity(war, game.uid);
    CityInfo holder;
    holder.leaguename = ownLeague(game);
    holder.leagueid = game.player.leagueid;
    holder.uidlist = {game.uid};
    holder.masterlv = game.player.level;
    holder.mastername = game.player.name;
    holder.lueagelv = 3;
    take(war, id, std::move(holder));
}

SseLeagueWar attack(Game& game, War& war, int type, int id) {
    // The two sides must agree: a siege allows Attack and nothing else, peace allows anything but
    // Attack. The code tells which of the two rules was broken.
    if (war.siege != (type == Attack)) return refused<SseLeagueWar>(war.siege ? 18140 : 18137);
    if (game.today.warAttacks >= attacks) return refused<SseLeagueWar>(18131);
    if (war.nextAttack > game.now()) return refused<SseLeagueWar>(18132);
    // May be null for a free city, which can be attacked too. The pointer is last used for the log
    // line, before conquer() changes the vector.
    const CityInfo* city = cityAt(war, id);
    if (type == Attack && city && city->leagueid == game.player.leagueid) return refused<SseLeagueWar>(18139);

    SseLeagueWar reply;
    reply.type = type;
    LineUp enemy = troops(game, 110021, std::max(1, game.player.level - 8), 5);
    reply.battle = fight(game, ownLineUp(game, war.excite + war.buffs[1]), std::move(enemy));
    rewardByLevel(game, reply.battle.edit());
    const int stars = int(reply.battle->result->star);
    if (type == Attack)
        note(war, game.now(), ownLeague(game), game.player.name,
             city ? std::string_view(city->leaguename) : "", id, stars);
    // A defeat skips the reward but still costs one of the day's attempts and starts the waiting
    // time. A victory scores the same in siege and peace; the first also takes the city, the
    // second collects stars for buffs.
    if (stars) {
        addDrop(reply, 210004, 2);
        game.give(210004, 2);
        war.score += attackScore;
        if (type == Attack)
            conquer(game, war, id);
        else
            war.stars += stars;
    }
    // The counter goes up within the expression, so the first attack of the day reports 9 left.
    reply.remaincount = attacks - ++game.today.warAttacks;
    war.nextAttack = game.now() + attackWait;
    reply.cd = attackWait;
    reply.arrangerole = standing(game);
    return reply;
}

// Moves the player into a city that his league already holds. He leaves his former one, which
// becomes free if nobody else guards it, and the reply describes what became of it.
SseLeagueTD garrison(Game& game, War& war, int id) {
    CityInfo* city = cityAt(war, id);
    if (!city || city->leagueid != game.player.leagueid) return refused<SseLeagueTD>(18133);
    if (std::ranges::count(city->uidlist, game.uid)) return refused<SseLeagueTD>(18135);
    SseLeagueTD reply;
    reply.index = id;
    reply.uid = game.uid;
    if (const int old = leaveCity(war, game.uid)) {
        const CityInfo* left = cityAt(war, old);
        reply.oldindex = old;
        reply.isNPCCity = !left;
        if (left) reply.mastername = left->mastername;
        if (left) reply.masterlv = left->masterlv;
    }
    // Looked up again because leaveCity() may have erased an entry and moved the others, leaving
    // the earlier pointer stale. The city itself must still exist: the player wasn't among its
    // guards, so his departure can't have removed it.
    cityAt(war, id)->uidlist.push_back(game.uid);
    return reply;
}

// Leagues and Final list the same rows; Final marks the ranking that endSiege() sends unasked.
enum Scores { Leagues, Members, Final };

// Takes the war as changeable because reading a missing league's score with [] enters it as 0.
// Member scores follow from the position: 220 for lord 12 down to 145 for lord 17.
SseLeagueWarScoreList scores(const Game& game, War& war, int type) {
    SseLeagueWarScoreList reply;
    reply.type = type;
    const auto add = [&](std::string id, std::string_view name, int score) {
        LeagueScoreInfo& row = reply.list.emplace_back();
        row.id = std::move(id);
        row.leaguename = name;
        row.score = score;
    };
    if (type != Members)
        for (const OtherLeague& league : leagues())
            add(std::to_string(league.id), league.name, war.scores[league.id]);
    else
        for (size_t i = 12; i < 18; i++) add(others()[i].uid, others()[i].name, int(400 - i * 15));
    // The player's points are kept apart in war.score, so his row is added separately, under his
    // own id or his league's, and then sorted in with the rest.
    if (game.player.leagueid >= 0)
        add(type == Members ? game.uid : std::to_string(game.player.leagueid),
            type == Members ? std::string_view(game.player.name) : ownLeague(game), war.score);
    std::ranges::sort(reply.list, std::greater(), [](const LeagueScoreInfo& row) { return row.score.get(); });
    return reply;
}

// Lists the player with his attacks of the day, then six lords with counts from 8 down to 3. Each
// attack is worth 30 points.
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
    add(game.uid, game.player.name, game.today.warAttacks);
    for (size_t i = 12; i < 18; i++) add(others()[i].uid, others()[i].name, int(20 - i));
    return reply;
}

SseLeagueWarBox giveBoxes(Game& game, War& war, std::string_view uid, int count) {
    // Has to refuse negative counts, since subtracting one would add chests to the store.
    if (count <= 0) return refused<SseLeagueWarBox>(18142);
    if (count > war.boxes) return refused<SseLeagueWarBox>(18141);
    const Other* member = other(uid);
    war.boxes -= count;
    // A gift to another member only lowers the store and leaves a record; the player gets items
    // just for chests that he gives himself.
    if (uid == game.uid) game.give(siegeChest, count);
    war.records.push_back(std::to_string(game.now()) + "," + game.player.name + "," +
                          (member ? member->name : game.player.name) + "," + std::to_string(count));
    SseLeagueWarBox reply;
    reply.count = war.boxes;
    return reply;
}

/// The siege ends with chests for the leagues, the best ones first.
void endSiege(Game& game, War& war) {
    SseLeagueWarScoreList ranking = scores(game, war, Final);
    int chests = 12;
    for (LeagueScoreInfo& league : ranking.list) {
        // Hands out 12, 9, 6 and 3 chests in order of rank, then 1 to each further league.
        // exchange() returns the current number and stores the next.
        league.boxcount = std::exchange(chests, std::max(1, chests - 3));
        if (league.id == std::to_string(game.player.leagueid)) war.boxes += league.boxcount;
    }
    game.push(ranking);
    // Cleared only after the ranking has been built from these scores and sent. Peace then starts
    // from zero.
    war.score = 0;
    war.scores.clear();
}

/// Goes on while the player has a league. A siege ends only after he has asked about it, so that no more than
/// one end waits for him; the next one opens by itself.
void goOn(Game& game, War& war) {
    if (!war.turns || game.player.leagueid < 0) return;
    if (game.now() >= war.turns) {
        // A siege whose time is up stays open, without new attacks, until the count is above 0. It
        // stands at -1 after a turn, the client's automatic load brings it to 0, and one more
        // request lets the siege end.
        if (war.siege && war.requests <= 0) return;
        if (war.siege) endSiege(game, war);
        war.siege = !war.siege;
        // Counted from now rather than from the planned time, so a phase that begins late still
        // has its full length.
        war.turns = game.now() + (war.siege ? siegeTime : peaceTime);
        // The client answers this by loading the war, whatever the player does.
        war.requests = -1;
        game.push(SseLeagueWarOpen());
    } else if (war.siege && game.random(3) == 0) {
        game.push(attackOfOthers(game, war));
    }
}

}  // namespace

void answerUnionFight(Game& game) {
    const Kept<War> kept([&game] {
        War first;
        // Gives a veteran something to spend on buffs from the start, as the buff request is
        // refused without stars.
        if (game.player.veteran) first.stars = 6;
        return first;
    });
    game.onBeat([&game, kept] { goOn(game, *kept); });
    // Whatever the player asks about the war lets it go on.
    const auto asked = [kept]() -> War& {
        // Counts before the request is examined, so a refused one lets the siege go on as well.
        kept->requests++;
        return *kept;
    };
    game.on<SceLeagueWarLoad>([&game, asked](const SceLeagueWarLoad&) { return load(game, asked()); });
    game.on<SceLeagueWar>([&game, asked](const SceLeagueWar& ask) {
        return ask.type == Tax ? tax(game, asked(), ask.index) : attack(game, asked(), ask.type, ask.index);
    });
    game.on<SceLeagueTD>(
        [&game, asked](const SceLeagueTD& ask) { return garrison(game, asked(), ask.index); });
    game.on<SceLeagueExcite>([&game, asked](const SceLeagueExcite&) {
        War& war = asked();
        // Checked before paying, so a full value costs nothing. Each payment adds 5, which makes
        // 20 payments from 0 to 100.
        if (war.excite >= mostBuff) return refused<SseLeagueExcite>(18136);
        if (const int code = game.pay(&Player::cash, excitePrice)) return refused<SseLeagueExcite>(code);
        SseLeagueExcite reply;
        reply.excitevalue = war.excite += 5;
        note(war, game.now(), ownLeague(game), game.player.name);
        return reply;
    });
    game.on<SceLeagueBuff>([asked](const SceLeagueBuff& ask) {
        War& war = asked();
        // Keeps the index within the four buffs.
        if (ask.type < 0 || ask.type > 3) return refused<SseLeagueBuff>(1003);
        if (war.stars <= 0) return refused<SseLeagueBuff>(8006);
        int& buff = war.buffs[size_t(ask.type.get())];
        if (buff >= mostBuff) return refused<SseLeagueBuff>(18136);
        // Spends all stars at once: 10 with 6 stars becomes 16. Whatever exceeds the limit is
        // lost, so 98 with 6 stars becomes 100 and no star remains.
        buff = std::min(mostBuff, buff + std::exchange(war.stars, 0));
        SseLeagueBuff reply;
        reply.excitevalue = war.excite;
        reply.bufflist = war.buffs;
        return reply;
    });
    game.on<SceLeagueWarScoreList>(
        [&game, asked](const SceLeagueWarScoreList& ask) { return scores(game, asked(), ask.type); });
    game.on<SceLeagueWarLog>([asked](const SceLeagueWarLog& ask) {
        War& war = asked();
        SseLeagueWarLog reply;
        reply.type = ask.type.get();
        // Type 0 asks for the log of the war; any other type gets the record of chests given.
        reply.loglist = ask.type == 0 ? war.log : war.records;
        return reply;
    });
    game.on<SceLeagueWarBoxList>([&game, asked](const SceLeagueWarBoxList&) { return boxes(game, asked()); });
    game.on<SceLeagueWarBox>(
        [&game, asked](const SceLeagueWarBox& ask) { return giveBoxes(game, asked(), ask.uid, ask.count); });
}

}  // namespace practice
