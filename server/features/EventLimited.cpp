// Activities in which something is won: world trend, famous generals, beauties, treasures, recharge tiers,
// fate bonds and the treasure bowl.

#include "net/activities.h"
#include "net/horses.h"
#include "server/Fights.h"
#include "server/Others.h"
#include "server/features/Features.h"
#include "util/ConfigData.h"

namespace practice {
namespace {

/// A horse shows itself: the client leaves it out of what was won.
void award(Game& game, int id, int count = 1) {
    // Other kinds go the usual way. For a horse the known cards are brought level with the
    // player's own, because the news already tells the client of the new card.
    if (kindOf(id) != 53) return game.give(id, count);
    SseGetNewHorse news;
    news.cards = game.addCard(id);
    game.known.cards = game.player.cards;
    game.pushLater(news);
}

// ---- World trend ----

constexpr int warrant = 210045;

// Makes three events whose price in warrants rises with their number. A veteran starts with 14, 7
// and 4 wins, so the first event is already past its reward for 10 wins.
std::vector<ActiveWorldData> worldTrend(const Player& player) {
    std::vector<ActiveWorldData> events;
    for (int i = 1; i <= 3; i++) {
        ActiveWorldData& event = events.emplace_back();
        event.id = event.quality = i;
        event.nameid = 700021 + i;
        event.dropitem = {210004, 210013, 210088 + i, 210097 + i, 130008, 210007};
        event.spendid = warrant;
        event.spendcnt = i;
        event.wincount = player.veteran ? 14 / i : 0;
        for (const auto& [wins, item] :
             {std::pair{10, 210012}, std::pair{50, 210010}, std::pair{100, 210018}}) {
            ExternReward& reward = event.extreward.emplace_back();
            reward.times = wins;
            reward.rewrad = item;
            reward.count = 1;
        }
    }
    return events;
}

// One try is a real battle; 10 or 50 tries count as that many wins without a fight. `events` is
// the stored list, so the wins added here count towards later rewards.
SseBattleActiveWorld fightEvent(Game& game, std::vector<ActiveWorldData>& events, int id, int count) {
    const auto event = std::ranges::find_if(events, [&](auto& e) { return e.id == id; });
    if (event == events.end()) return refused<SseBattleActiveWorld>(10001);
    if (count != 1 && count != 10 && count != 50) return refused<SseBattleActiveWorld>(1003);
    // Ten tries at event 3 cost 30 warrants. Holding them is checked first, but they are taken
    // only after a win, so a lost single battle costs none.
    const int price = count * event->spendcnt;
    if (game.held(warrant) < price) return refused<SseBattleActiveWorld>(1016);

    SseBattleActiveWorld reply;
    int wins = count;
    if (count == 1) {
        // The enemy's level follows the player's: at level 20, event 3 sends troops of level 20 -
        // 5 + 6 = 21.
        reply.battle =
            fight(game, ownLineUp(game), troops(game, 110025 + id, game.player.level - 5 + id * 2, 5));
        wins = won(reply.battle);
    }
    if (wins) {
        // The client takes these out of the bag itself.
        game.take(warrant, price);
        game.known.inventorys = game.player.inventorys;
    }
    // Equal items are added up here, so each is listed and given once with its total.
    std::map<int, int> gains;
    for (int i = 0; i < wins; i++) gains[event->dropitem[size_t(game.random(5))]]++;
    // A reward is due when these wins carry the count over its mark: from 7 wins, ten more reach
    // 17 and earn the one for 10, but not the one for 50. The old count is needed, so wincount is
    // raised only afterwards.
    for (const ExternReward& reward : event->extreward)
        if (event->wincount < reward.times && event->wincount + wins >= reward.times) gains[reward.rewrad]++;
    for (const auto& [item, number] : gains) {
        reply.dropitems.push_back(item);
        reply.dropcnts.push_back(number);
        game.give(item, number);
    }
    event->wincount += wins;
    reply.activeworld = *event;
    reply.arrangerole = standing(game);
    return reply;
}

// ---- Famous generals ----

struct Recruits {
    // `count` is the number of steps already taken and so also the index of the next one;
    // `intimacy` grows with each step until a whole hero comes.
    int count = 0, intimacy = 0;
};

// Builds the 30 steps anew on each call. recruit() takes its price and hero from the same list, so
// what is shown is what is charged.
SseActiveFomous famous(const Recruits& state) {
    SseActiveFomous reply;
    reply.count = state.count;
    reply.keepvalue = state.intimacy;
    struct General {
        int hero, words;
    };
    constexpr std::array<General, 5> generals = {
        {{110104, 700034}, {110002, 700033}, {110005, 700035}, {110098, 700031}, {110003, 700036}}};
    for (int i = 0; i < 30; i++) {
        // The five generals take turns: step 6 offers the first one again.
        const General& general = generals[size_t(i) % generals.size()];
        ActiveFomousItem& step = reply.item.emplace_back();
        step.id = step.times = i + 1;
        // The price starts at 50 and grows by 25 a step, until step 11 reaches the limit of 300.
        step.price = std::min(300, 50 + i * 25);
        step.heroid = general.hero;
        step.showword = general.words;
        step.descid = i == 0 ? 700037 : 0;
        step.roleid = {110104, 110002, 110005, 110098, 110003, 110001, 110004, 110008, 110072};
    }
    return reply;
}

SseActiveReward recruit(Game& game, Recruits& state) {
    const auto steps = famous(state).item;
    // Once all 30 steps are taken there is none left to index, so this has to stay before the next
    // line.
    if (size_t(state.count) >= steps.size()) return refused<SseActiveReward>(5033);
    const ActiveFomousItem& step = steps[size_t(state.count)];
    if (const int code = game.pay(&Player::cash, step.price)) return refused<SseActiveReward>(code);
    // Each step adds 300 to 699.
    state.intimacy += 300 + game.random(400);
    // A hero the player already has does not use up the intimacy: it stays above 10000 until a
    // step offers one he lacks. That step gives the whole hero and starts again from 0.
    const bool whole = state.intimacy >= 10000 && !game.role(step.heroid);
    if (whole) state.intimacy = 0;

    SseActiveReward reply;
    reply.count = ++state.count;
    reply.keepvalue = state.intimacy;
    reply.roleid = step.heroid;
    if (whole) {
        reply.role = game.addRole(step.heroid);
    } else {
        const int soul = game.soulOf(step.heroid);
        // Without a whole hero the step gives 3 to 7 of his souls. The reply is filled after the
        // gift, so it shows the new total.
        game.give(soul, 3 + game.random(5));
        if (const RoleSoulData* held = game.soul(soul)) reply.rolesoul = *held;
    }
    return reply;
}

// ---- Beauties ----

constexpr int stay = 3600, peace = 600;

/// A beauty, when she goes on to somebody else, and from when on her host may be challenged.
struct Guest {
    ActiveGiftStageData stage;
    // Both are moments on the clock of game.now(), in seconds. An `until` of 0 means that she has
    // not had a host yet.
    int until = 0, open = 0;
};

using Guests = std::vector<Guest>;

// The new host finds all gifts there again, whatever the last one drew. She stays an hour, and
// nobody may challenge him for the first ten minutes.
void moveTo(const Game& game, Guest& guest, const std::string& host) {
    guest.stage.ownname = host;
    guest.stage.idleft = guest.stage.id;
    guest.stage.leftcount = guest.stage.bigcount;
    guest.until = game.now() + stay;
    guest.open = game.now() + peace;
}

// Makes the three guests without a host; the first passTime() finds them one. The list keeps its
// size from then on, which keeps the pointers from guestAt() valid.
Guests beauties() {
    constexpr std::array gifts = {530004, 210018, 210007, 210010, 210004, 210013, 210012,
                                  210025, 130008, 210024, 210089, 210098, 210005};
    Guests guests;
    for (const int hero : {110002, 110012, 110007}) {
        ActiveGiftStageData& stage = guests.emplace_back().stage;
        const int number = int(guests.size());
        stage.stageid = number;
        stage.roleid = hero;
        stage.invitecost = number;
        stage.bigcount = 1;
        stage.needgold = 5000 * number;
        // Only the third stage asks for cash; drawGift() takes a price above 0 here as the sign to
        // charge cash instead of gold.
        stage.needcash = number == 3 ? 20 : 0;
        for (const int gift : gifts) {
            // Gifts are numbered from 1, and number n lies at index n - 1 of pathid, big and
            // quality. These lists must grow together, as drawGift() looks a drawn number up in
            // them.
            stage.id.push_back(int(stage.id.size()) + 1);
            stage.pathid.push_back(gift);
            // Only the first gift is the big one, in keeping with the bigcount of 1.
            stage.big.push_back(gift == gifts[0]);
            // The length already includes this gift, so numbers 1 to 4 get quality 1, 5 to 8 get
            // 2, 9 to 12 get 3, and 13 gets 4.
            stage.quality.push_back(std::min(4, int(stage.id.size() + 3) / 4));
        }
        stage.needlvl1 = 10;
        stage.needlvl2 = 60;
    }
    return guests;
}

/// Who has stayed long enough goes on.
void passTime(Game& game, Guests& guests) {
    for (Guest& guest : guests) {
        if (game.now() >= guest.until) {
            // Has to be read before moveTo(), which sets `until`.
            const bool first = guest.until == 0;
            moveTo(game, guest, others()[size_t(game.random(int(others().size())))].name);
            // At the very start the first two hosts may be challenged at once; the third keeps his
            // ten minutes.
            if (first && guest.stage.stageid != 3) guest.open = 0;
        }
        // The client is told the seconds that remain, not the moments. They are right only for the
        // time of this call, so a handler that reads or sends a stage calls passTime() first.
        guest.stage.lefttime = guest.until - game.now();
        guest.stage.invitetime = std::max(0, guest.open - game.now());
    }
}

SseActiveGiftLoad stages(Game& game, Guests& guests) {
    passTime(game, guests);
    SseActiveGiftLoad reply;
    for (const Guest& guest : guests) reply.giftstage.push_back(guest.stage);
    return reply;
}

Guest* guestAt(Guests& guests, int stage) {
    const auto found = std::ranges::find_if(guests, [&](const Guest& g) { return g.stage.stageid == stage; });
    return found == guests.end() ? nullptr : &*found;
}

// Winning makes the player her host. The qi, as much as the number of the stage, is paid before
// the fight and is lost with it.
SseActiveGiftInvite challenge(Game& game, Guests& guests, int id) {
    passTime(game, guests);
    Guest* guest = guestAt(guests, id);
    if (!guest || guest->stage.invitetime > 0) return refused<SseActiveGiftInvite>(13003);
    // A player can host only one beauty at a time; this also stops him from challenging himself.
    if (std::ranges::any_of(guests, [&](auto& g) { return g.stage.ownname == game.player.name; }))
        return refused<SseActiveGiftInvite>(13005);
    if (const int code = game.pay(&Player::qi, guest->stage.invitecost))
        return refused<SseActiveGiftInvite>(code);
    SseActiveGiftInvite reply;
    // At player level 30, stage 2 is defended at level 30 - 6 + 4 = 28.
    reply.battle = fight(game, ownLineUp(game), troops(game, 110013, game.player.level - 6 + id * 2, 5));
    if (won(reply.battle)) moveTo(game, *guest, game.player.name);
    // Called again because a win has changed the host and the moments; the reply then shows 3600
    // seconds to stay and 600 of peace.
    passTime(game, guests);
    reply.giftstage = guest->stage;
    return reply;
}

// Only the present host may draw, and a drawn gift is gone until she moves on. As time is passed
// first, a host whose hour is over is refused here.
SseActiveGiftLottery drawGift(Game& game, Guests& guests, int id) {
    passTime(game, guests);
    Guest* guest = guestAt(guests, id);
    if (!guest || guest->stage.ownname != game.player.name || guest->stage.idleft.empty())
        return refused<SseActiveGiftLottery>(13007);
    ActiveGiftStageData& stage = guest->stage;
    const bool dear = stage.needcash > 0;
    if (const int code =
            dear ? game.pay(&Player::cash, stage.needcash) : game.pay(&Player::gold, stage.needgold))
        return refused<SseActiveGiftLottery>(code);
    const auto drawn = stage.idleft.begin() + game.random(int(stage.idleft.size()));
    // The number is read before erase(), which makes the iterator invalid.
    const size_t place = size_t(*drawn - 1);
    stage.idleft.erase(drawn);
    if (stage.big[place]) stage.leftcount = 0;
    SseActiveGiftLottery reply;
    reply.giftstage = stage;
    reply.itemid = stage.pathid[place];
    reply.intemcount = 1;
    award(game, reply.itemid, reply.intemcount);
    return reply;
}

// ---- Treasures ----

constexpr int drawsPerGrade = 5;

// `today` only affects the draws left; grade 1 with two draws made shows 3. Ids run on through the
// grades from 1 to 24.
std::vector<ActiveTreasureItem> treasures(const Today& today) {
    // The last one is precious.
    constexpr std::array<std::array<int, 8>, 3> prizes = {
        {{210004, 210013, 210024, 210090, 800011, 210011, 210007, 130009},
         {210007, 210008, 210025, 130008, 800012, 340098, 130023, 150012},
         {210047, 210094, 210026, 150003, 800013, 340104, 530002, 130003}}};
    std::vector<ActiveTreasureItem> items;
    for (size_t grade = 0; grade < prizes.size(); grade++)
        for (const int prize : prizes[grade]) {
            ActiveTreasureItem& item = items.emplace_back();
            item.id = int(items.size());
            item.stage = int(grade) + 1;
            item.daytimes = drawsPerGrade - today.treasures[grade];
            // The first grade costs 10000 gold, the others 50 and 100 cash. One of the two prices
            // is 0, and drawTreasure() tells the currency by that.
            item.price1 = grade == 0 ? 10000 : 0;
            item.price2 = int(grade) * 50;
            item.descreid = 700041 + int(grade);
            item.ShowPathID = prize;
            item.quility = 3 - int(grade);
            item.itemvalue = prize == prizes[grade].back();
        }
    return items;
}

SseActiveTreasureLottery drawTreasure(Game& game, int grade) {
    using Reply = SseActiveTreasureLottery;
    if (grade < 1 || grade > 3) return refused<Reply>(1003);
    // A reference into today's counters, so the increment below is what uses up a draw. The grade
    // must be checked before it serves as an index.
    int& drawn = game.today.treasures[size_t(grade - 1)];
    if (drawn >= drawsPerGrade) return refused<Reply>(5033);
    std::vector<ActiveTreasureItem> prizes = treasures(game.today);
    // What is left are the eight prizes of this grade, each with the same price, so it does not
    // matter for the cost which one is picked.
    std::erase_if(prizes, [&](const ActiveTreasureItem& item) { return item.stage != grade; });
    const ActiveTreasureItem& prize = prizes[size_t(game.random(int(prizes.size())))];
    const bool silver = prize.price1 > 0;
    if (const int code =
            silver ? game.pay(&Player::gold, prize.price1) : game.pay(&Player::cash, prize.price2))
        return refused<Reply>(code);
    Reply reply;
    TreasureLottery& lottery = reply.lottery.edit();
    lottery.count = drawsPerGrade - ++drawn;
    lottery.stage = grade;
    // A picture stands for a chest of the grade.
    constexpr std::array chests = {210012, 210010, 210018};
    // The ids 800011 to 800013 are only pictures; the item given instead is the chest of the
    // grade, 210012 for the first.
    lottery.dropId = prize.ShowPathID > 800000 ? chests[size_t(grade - 1)] : prize.ShowPathID.get();
    lottery.dropCnt = 1;
    award(game, lottery.dropId);
    return reply;
}

// ---- Recharge tiers ----

SseActiveRecharge tiers(const Game& game, const std::vector<int>& claimed) {
    // Lists the tiers with the player's total and the claimed ones. claimTier() checks against
    // this same answer, so the conditions shown are those that hold.
    SseActiveRecharge reply;
    struct Tier {
        int cash, item, count, extra;
    };
    for (const Tier& tier : {Tier{100, 210004, 30, 210013},
                             {500, 210007, 5, 210010},
                             {1000, 210018, 2, 340104},
                             {3000, 530003, 1, 150012},
                             {10000, 110104, 1, 570011}}) {
        ActiveRecharge& entry = reply.item.emplace_back();
        // Numbered from 1 in the order of the table; claimTier() finds tier n at index n - 1.
        entry.id = int(reply.item.size());
        entry.starttime = "本周一零点";
        entry.endtime = "本周日二十四点";
        entry.gifttime = "下周一二十四点";
        entry.cash = tier.cash;
        // Each tier brings three things; the amount of the middle one is a hundred times the cash,
        // 10000 for the tier of 100.
        for (const auto& [id, count] :
             {std::pair{tier.item, tier.count}, std::pair{-11, tier.cash * 100}, std::pair{tier.extra, 2}}) {
            ActiveRechargeItem& item = entry.item.emplace_back();
            item.index = id;
            item.count = count;
        }
    }
    Recharge& record = reply.recharge.edit();
    record.cash = game.player.rechargedata->total;
    for (const int id : claimed) {
        RechargeFlag& flag = record.flag.emplace_back();
        flag.id = id;
        flag.flag = true;
    }
    return reply;
}

SseActiveRechargeGift claimTier(Game& game, std::vector<int>& claimed, int id) {
    using Reply = SseActiveRechargeGift;
    const SseActiveRecharge all = tiers(game, claimed);
    if (id < 1 || size_t(id) > all.item.size()) return refused<Reply>(17001);
    if (std::ranges::count(claimed, id)) return refused<Reply>(17003);
    const ActiveRecharge& tier = all.item[size_t(id - 1)];
    // The total is compared but not used up: with 500 recharged, both the tier of 100 and that of
    // 500 can be claimed, once each.
    if (all.recharge->cash < tier.cash) return refused<Reply>(17002);
    claimed.push_back(id);
    // Goes through award(), so that a horse among the items is announced like any other horse.
    for (const ActiveRechargeItem& item : tier.item) award(game, item.index, item.count);
    Reply reply;
    reply.id = id;
    return reply;
}

// ---- Fate bonds ----

constexpr int bondStone = 210047, bondingVip = 3;

int bondsPerDay(const Player& player) { return player.vip >= bondingVip ? 5 : 1; }

SseRoleMatchLoad bonds(Game& game) {
    const int made = game.today.bonds;
    SseRoleMatchLoad reply;
    reply.matchtimes = made;
    reply.maxmatchtimes = bondsPerDay(game.player);
    std::vector<int> fated;
    for (const RoleData& role : game.player.roles)
        if (game.tables[ConfigData::HERO_TXT].row(int(role.rid)).number("MatchRole") > 0)
            fated.push_back(role.rid);
    // The proposed hero changes with each bond made: with three fated heroes and four bonds made
    // today, it is index 1. The check for an empty list also avoids a division by zero.
    reply.matchroleid = fated.empty() ? 0 : fated[size_t(made) % fated.size()];
    return reply;
}

// The first bond of the day is free and each later one costs a stone. The stone is taken in the
// last check, so no refusal can follow once it is gone.
SseRoleMatch bond(Game& game, int hero) {
    int& made = game.today.bonds;
    if (!game.role(hero)) return refused<SseRoleMatch>(2000);
    if (made >= bondsPerDay(game.player)) return refused<SseRoleMatch>(5033);
    if (made > 0 && !game.take(bondStone, 1)) return refused<SseRoleMatch>(1016);
    made++;
    SseRoleMatch reply;
    ItemRewardBase& reward = reply.reward.edit();
    reward.itemid = game.soulOf(game.tables[ConfigData::HERO_TXT].row(hero).number("MatchRole"));
    // When no soul is found for the partner, three of this item are given in its place.
    if (reward.itemid == 0) reward.itemid = 210004;
    reward.itemcnt = 3;
    game.give(reward.itemid, reward.itemcnt);
    return reply;
}

// ---- Treasure bowl ----

constexpr int bowlPrice = 50, bowlDays = 3;

}  // namespace

void answerEventLimited(Game& game) {
    // The handlers below share this list, so wins added by a fight show up the next time it is
    // loaded.
    const Kept<std::vector<ActiveWorldData>> events([&game] { return worldTrend(game.player); });
    game.on<SceLoadActiveWorld>([events](const SceLoadActiveWorld&) { return SseLoadActiveWorld{*events}; });
    game.on<SceBattleActiveWorld>([&game, events](const SceBattleActiveWorld& ask) {
        return fightEvent(game, *events, ask.nId, ask.count);
    });

    const Kept<Recruits> recruits([&game] { return Recruits{.intimacy = game.player.veteran ? 1200 : 0}; });
    game.on<SceActiveFomous>([recruits](const SceActiveFomous&) { return famous(*recruits); });
    game.on<SceActiveReward>([&game, recruits](const SceActiveReward&) { return recruit(game, *recruits); });

    const auto guests = std::make_shared<Guests>(beauties());
    game.on<SceActiveGiftLoad>([&game, guests](const SceActiveGiftLoad&) { return stages(game, *guests); });
    game.on<SceActiveGiftInvite>(
        [&game, guests](const SceActiveGiftInvite& ask) { return challenge(game, *guests, ask.stageid); });
    game.on<SceActiveGiftLottery>(
        [&game, guests](const SceActiveGiftLottery& ask) { return drawGift(game, *guests, ask.stageid); });
    game.on<SceActiveGiftStgGo>([&game, guests](const SceActiveGiftStgGo& ask) {
        Guest* guest = guestAt(*guests, ask.stageId);
        // Only ends the stay; the next request that passes time finds her a new host, who gets his
        // ten minutes of peace.
        if (guest && guest->stage.ownname == game.player.name) guest->until = game.now();
    });

    game.on<SceActiveTreasure>(
        [&game](const SceActiveTreasure&) { return SseActiveTreasure{treasures(game.today)}; });
    game.on<SceActiveTreasureLottery>(
        [&game](const SceActiveTreasureLottery& ask) { return drawTreasure(game, ask.stage); });

    const auto claimed = std::make_shared<std::vector<int>>();
    game.on<SceActiveRecharge>([&game, claimed](const SceActiveRecharge&) { return tiers(game, *claimed); });
    game.on<SceActiveRechargeGift>(
        [&game, claimed](const SceActiveRechargeGift& ask) { return claimTier(game, *claimed, ask.id); });

    game.on<SceRoleMatchLoad>([&game](const SceRoleMatchLoad&) { return bonds(game); });
    game.on<SceRoleMatch>([&game](const SceRoleMatch& ask) { return bond(game, ask.roleid); });

    // The moment the bowl closes. It starts at 0, so the first load opens it for three days, and a
    // load after the end opens it for three more.
    const auto end = std::make_shared<int>(0);
    game.on<SceCornucopiaLoad>([&game, end](const SceCornucopiaLoad&) {
        if (game.now() >= *end) *end = game.now() + bowlDays * secondsPerDay;
        SseCornucopiaLoad reply;
        reply.lv = std::max(0, bowlUsesPerDay - game.today.bowlUses);
        // The price of the next use: 50 for the first of the day, 100 for the second, 150 for the
        // third.
        reply.cost = bowlPrice * (game.today.bowlUses + 1);
        reply.duration = *end - game.now();
        return reply;
    });
    game.on<SceCornucopia>([&game](const SceCornucopia&) {
        if (game.today.bowlUses >= bowlUsesPerDay) return refused<SseCornucopia>(5033);
        const int price = bowlPrice * (game.today.bowlUses + 1);
        if (const int code = game.pay(&Player::cash, price)) return refused<SseCornucopia>(code);
        SseCornucopia reply;
        // Returns at least what was paid and less than double: a second use costs 100 and brings
        // 100 to 199.
        reply.cash = price + game.random(price);
        game.player.cash += reply.cash;
        // The counter goes up here, after the price was worked out, so that costnext below is the
        // price of the following use.
        reply.times = bowlUsesPerDay - ++game.today.bowlUses;
        reply.costnext = bowlPrice * (game.today.bowlUses + 1);
        game.player.cornucopiatimes = reply.times;
        return reply;
    });
}

}  // namespace practice
