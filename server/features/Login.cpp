// The player's first state, the login, his name and what home asks for.

#include "server/features/Features.h"
#include "util/ConfigData.h"

namespace practice {
namespace {

// Shared by fillLord and fillTasks, so changing it moves both the lord's level and the point the
// tasks have reached. maxExp follows from it too: 20 + 25 * 12 = 320.
constexpr int level = 25;

// Sets a player in mid-game. Several values depend on each other across files: guildstep 0 lets
// the login gifts be offered, leagueid -1 means no league, and loginDays 2 allows two gift picks a
// day.
void fillLord(Game& game) {
    Player& lord = game.player;
    lord.name = "桃园主公";
    lord.guildstep = 0;
    lord.level = level;
    lord.exp = 146;
    lord.maxExp = 20 + level * 12;
    lord.gold = 186500;
    lord.cash = 1288;
    lord.power = 38;
    lord.maxPower = 50;
    lord.powerTimer = 1260;
    lord.qi = 9;
    lord.maxQi = 12;
    lord.qiTimer = 840;
    lord.vip = 3;
    lord.beast = 320;
    lord.Prestige = 850;
    lord.PrestigeGold = 400;
    lord.leagueid = -1;
    lord.newtaskstate = false;
    lord.veteran = true;
    lord.loginDays = 2;
    game.renewLimits();
    // Nobody is asked to rate a practice game.
    lord.ismark = true;

    for (const int feature : {1, 2, 3, 4, 5, 7}) {
        GuideData& guide = lord.guide.emplace_back();
        guide.type = feature;
        guide.flag = true;
    }
    // These agree with the steps in recharge(): a total of 300 has reached VIP 3, and the next
    // step is 500. With first already set, the next recharge isn't doubled and the first advert is
    // left out.
    lord.rechargedata.edit().first = true;
    lord.rechargedata.edit().total = 300;
    lord.rechargedata.edit().need = 500;
    lord.sharedata.edit().sharecount = 2;
    lord.invitedata.edit().invitecode = "TY520";
}

// Raises each hero through the normal experience path, so that whatever gainExp adjusts per level
// is adjusted here as well, and then adds the effects of the breaks by hand.
void fillHeroes(Game& game) {
    struct Start {
        int rid, level, breaks;
    };
    for (const Start& start : {Start{110001, 28, 3},
                               {110008, 26, 1},
                               {110004, 25, 1},
                               {110072, 24, 0},
                               {110007, 22, 1},
                               {110010, 20, 0},
                               {110012, 15, 0},
                               {110017, 12, 0},
                               {110018, 8, 0},
                               {110019, 5, 0},
                               {110020, 1, 0}}) {
        // maxexp is read anew on each turn, so every step uses the hero's present need. The loop
        // relies on gainExp raising the level in the end.
        RoleData& role = game.addRole(start.rid);
        while (role.level < start.level) game.gainExp(role, role.maxexp);
        // Set after the loop, when maxexp belongs to the final level, so the hero stands a third
        // of the way to the next one.
        role.exp = role.maxexp / 3;
        role.breaklvl = start.breaks;
        // Each break adds 30 qianli and 5 needed souls, so the first hero with 3 breaks gets 90
        // and 15.
        role.qianli += start.breaks * 30;
        role.needsoul += start.breaks * 5;
    }
    // The amount is twice the last two digits of the id: 340010 gives 20, 340001 gives 2.
    for (const int soul : {340001, 340003, 340005, 340008, 340010, 340025, 340033})
        game.give(soul, soul % 100 * 2);
}

// Adds the cards first and sets their levels afterwards, as the level is derived from the id each
// card got. fillFormation looks up some of these cids, so a card worn there can't be dropped here.
void fillCards(Game& game) {
    for (const int cid :
         {130001, 130007, 130006, 130005, 130009, 130010, 130021, 130023, 130024, 130025, 130026, 130041,
          130044, 130045, 130048, 130050, 150003, 150012, 150015, 150020, 150014, 150030, 150034, 150035,
          530001, 530005, 530008, 530010, 570011, 570022, 570033, 570021, 570044, 570003, 570004, 570013})
        game.addCard(cid);
    for (CardData& card : game.player.cards) {
        if (kindOf(card.cid) == 57) continue;
        // Gives the levels 1, 6, 11 or 16 in turn; an id of 7 leaves the remainder 3 and so 16.
        // The refresh must follow the change of level. Kind 57 is skipped and stays as it was
        // added.
        card.level = 1 + card.id % 4 * 5;
        game.refresh(card);
    }
}

/// Puts the best heroes on the open places, with a card of every kind for the first ones.
void fillFormation(Game& game) {
    // The row for the player's level says how many may stand and which places are open. Without
    // such a row just one hero is placed, and no place counts as closed.
    const TableRow* matrix = nullptr;
    for (const TableRow* row : game.tables[ConfigData::ARRANGE_SETTING].sorted())
        if (row->number("Level") == game.player.level) matrix = row;
    size_t standing = 0;
    const size_t most = matrix ? size_t(matrix->number("Max")) : 1;
    // Ends at whichever comes first: nine places, the allowed number, or no heroes left. Closed
    // places are passed over without using up a hero.
    for (int place = 1; place <= 9 && standing < std::min(most, game.player.roles.size()); place++) {
        if (matrix && matrix->number("Pos" + std::to_string(place)) == 0) continue;
        ArrangeData& entry = game.player.arranges.emplace_back();
        entry.position = place;
        entry.rid = game.player.roles[standing++].rid.get();
    }

    // Does nothing if the formation has no such hero, but the card must exist: the search result
    // is used directly, so every cid below has to come from fillCards. The slot stores the card's
    // own id, not its cid.
    const auto wear = [&](int cid, size_t hero, Opt<std::int32_t> ArrangeData::* slot) {
        if (hero >= game.player.arranges.size()) return;
        const auto card =
            std::ranges::find_if(game.player.cards, [&](auto& card) { return card.cid == cid; });
        game.player.arranges[hero].*slot = card->id.get();
    };
    game.rearm([&] {
        wear(130001, 0, &ArrangeData::s4);
        wear(130021, 0, &ArrangeData::s5);
        wear(130041, 0, &ArrangeData::s6);
        wear(150003, 0, &ArrangeData::s2);
        wear(530001, 0, &ArrangeData::s7);
        wear(570011, 0, &ArrangeData::s8);
        wear(130007, 1, &ArrangeData::s4);
        wear(130023, 1, &ArrangeData::s5);
        wear(150012, 1, &ArrangeData::s2);
        wear(130006, 2, &ArrangeData::s4);
    });
}

void fillBag(Game& game) {
    for (const auto& [item, count] : std::initializer_list<std::pair<int, int>>{
             {210003, 4},  {210004, 86}, {210007, 3},  {210008, 5},  {210010, 2}, {210011, 3},  {210012, 14},
             {210013, 6},  {210015, 3},  {210023, 3},  {210024, 12}, {210025, 1}, {210031, 1},  {210032, 1},
             {210045, 60}, {210047, 2},  {210088, 30}, {210090, 12}, {210092, 4}, {210097, 25}, {210106, 9}})
        game.give(item, count);
    // The remainder spreads the amounts from 1 to 3: 200001 gives 1, 200002 gives 2 and 200012
    // gives 3. The pieces below work alike, with 2 for place 1 and 3 for place 2.
    for (const int chip : {200001, 200002, 200004, 200011, 200012, 200014}) game.give(chip, chip % 3 + 1);
    for (const int place : {1, 2, 5, 6, 9, 13}) game.player.pieces[place] = place % 4 + 1;
}

/// Every task up to the player's level is won, the next one open.
void fillTasks(Game& game) {
    for (const TableRow* row : game.tables[ConfigData::LEVEL_TXT].sorted()) {
        TaskData& task = game.player.tasks.emplace_back();
        task.tid = unsigned(row->number("id"));
        task.counter = 0;
        // Tasks below level 23 count as won. The first one at or above that gets 0 stars and ends
        // the loop, so it is the last in the list.
        const bool won = row->number("level") < level - 2;
        // The division comes after the remainder and gives 1 only for a remainder of 6. One id in
        // seven thus has 2 stars, the others 3.
        task.star = won ? 3 - row->number("id") % 7 / 6 : 0;
        if (!won) break;
    }
    game.player.taskgroup = {180001};
}

/// The older a strategy, the further it has come.
void fillStrategies(Game& game) {
    game.learnStrategies();
    // Counts down along the list: with five strategies the levels are 5, 4, 3, 2, 1. Each is
    // refreshed after its level is set.
    int reached = int(game.player.cheats.size());
    for (CheatsData& strategy : game.player.cheats) {
        strategy.level = reached--;
        strategy.exp = 60;
        game.refresh(strategy);
    }
}

// Builds the lists from what the player owns now. Cards of kind 13 go to equip and 15 to skill,
// each cid once however many copies there are; other kinds are left out. Only a veteran gets the
// fixed second lists.
SseLoadCollection collection(Game& game) {
    SseLoadCollection seen;
    for (const RoleData& role : game.player.roles) seen.role.push_back(role.rid);
    for (const CardData& card : game.player.cards) {
        std::vector<std::int32_t>* list = kindOf(card.cid) == 13   ? &seen.equip
                                          : kindOf(card.cid) == 15 ? &seen.skill
                                                                   : nullptr;
        if (list && std::ranges::find(*list, card.cid.get()) == list->end()) list->push_back(card.cid);
    }
    if (!game.player.veteran) return seen;
    seen.role2 = {110002, 110003, 110104};
    seen.equip2 = {130002, 130003};
    seen.skill2 = {150001, 150005};
    return seen;
}

/// Only for what the player can have.
SseMainAdList adverts(const Player& player) {
    SseMainAdList list;
    const auto add = [&](int stage, int picture, const char* screen, const char* page) {
        MainAd& ad = list.mainad.emplace_back();
        ad.id = ad.stage = stage;
        ad.picpath = picture;
        ad.ToUI = screen;
        ad.ToWeb = page;
    };
    // The first advert goes away once the player has recharged, and the third waits for gateLevel.
    // The second is always there, so the list is never empty.
    if (!player.rechargedata->first) add(1, 800001, "10", "0");
    add(2, 800002, "1", "0");
    if (player.level >= gateLevel) add(3, 800003, "4", "4");
    return list;
}

}  // namespace

// The order matters: fillFormation needs the level from fillLord, the roles from fillHeroes and
// the cards from fillCards. The snapshot in known is taken last, so that it holds the finished
// player.
void newPlayer(Game& game) {
    fillLord(game);
    fillHeroes(game);
    fillCards(game);
    fillFormation(game);
    fillBag(game);
    fillTasks(game);
    fillStrategies(game);
    game.known = game.player;
}

// Starts over at level 1. The assignment clears everything the player had, so it must come before
// all other steps. guildstep 1 holds back the gift offer at login, and regday is set here, so
// SceInit leaves it alone.
void newcomer(Game& game) {
    Player& lord = game.player;
    lord = Player();
    lord.guildstep = 1;
    lord.level = 1;
    lord.exp = 0;
    lord.maxExp = 20;
    lord.gold = 3000;
    lord.cash = 50;
    lord.power = lord.maxPower = 50;
    lord.qi = lord.maxQi = 12;
    lord.vip = 0;
    lord.leagueid = -1;
    lord.newtaskstate = false;
    lord.regday = game.now();
    game.renewLimits();
    lord.rechargedata.edit().need = 50;
    lord.ismark = true;
    lord.invitedata.edit().invitecode = "TY521";
    for (const auto& [item, count] : welcomeGifts) game.give(item, count);
    giveLoginReward(game);
    TaskData& task = lord.tasks.emplace_back();
    // Only the first task in table order is open, with no stars yet.
    task.tid = unsigned(game.tables[ConfigData::LEVEL_TXT].sorted().front()->number("id"));
    task.star = task.counter = 0;
    game.known = lord;
}

void answerLogin(Game& game) {
    game.on<SceInit>([&game](const SceInit&) -> SseUserData {
        // Set only if missing, as after newPlayer, which then looks registered three days ago.
        if (!game.player.regday.has()) game.player.regday = game.now() - 3 * secondsPerDay;
        game.player.taskcdtime = std::max(0, game.player.sweepAgain - game.now());
        game.fillOwnSkills();
        // Taken after the fields above are filled in, so known matches the player that goes out
        // with this reply.
        game.known = game.player;
        game.pushLater(game.limits());
        game.greet();
        return game.player;
    });
    game.on<SceHeartBeat>([&game](const SceHeartBeat&) { game.beat(); });
    game.on<SceUserChangeName>([&game](const SceUserChangeName& ask) -> SseUserChangeName {
        if (ask.name.empty()) return refused<SseUserChangeName>(1008);
        SseUserChangeName reply;
        // Two names count as taken. The player then keeps his name, and the reply carries the old
        // one with samename set.
        reply.samename = ask.name == "刘备" || ask.name == "曹操";
        if (!reply.samename) game.player.name = ask.name;
        reply.name = game.player.name;
        return reply;
    });
    game.on<SceMainAdList>([&game](const SceMainAdList&) { return adverts(game.player); });
    game.on<SceLoadCollection>([&game](const SceLoadCollection&) { return collection(game); });
    game.on<SceVisit>([&game](const SceVisit& ask) {
        SseVisit reply;
        // Echoes the uid asked for; name and level come from the player's own data.
        reply.uid = ask.uid;
        reply.name = game.player.name;
        reply.level = game.player.level;
        return reply;
    });
}

}  // namespace practice
