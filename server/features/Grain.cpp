// The grain escort.

#include "net/grain.h"

#include "server/Fights.h"
#include "server/Others.h"
#include "server/features/Features.h"

namespace practice {
namespace {

// Sends carts on timed journeys, pays for them on arrival and lets the player raid the carts of
// others. No timer runs: answerGrain settles the cart before it hands over any request, so the
// handlers can take a cart whose end is set to be still on its way. They share one Escort, whose
// grade is picked by refresh or summon, whose end is set by begin, and both are cleared by settle.
// The numbers of escorts and raids used are counted in game.today.
constexpr int escorts = 3, raids = 5, topGrade = 5, mostBlessings = 10, blessingPercent = 5;
constexpr int refreshPrice = 10, cooldownPrice = 10, buffPrice = 100, buffSeconds = 1800, buffPercent = 20,
              raidWait = 300;
constexpr std::array names = {"毛驴车", "骡车", "黄牛车", "双马车", "金牛车"};

struct Escort {
    // Times are seconds on the clock of game.now(). An end of 0 means that no cart is under way,
    // and a grade of 0 that none was picked yet. coolUntil belongs to raiding and is left alone
    // when a cart is settled.
    int grade = 0, end = 0, blessings = 0, coolUntil = 0;
    int buffEnd = 0;
    std::string buffName;
};

// Entry i holds grade i + 1, which gradeOf relies on. Grade 1 travels 1200 seconds for 8000 gold,
// grade 5 travels 2400 seconds for 40000.
std::vector<GrainItem> grades() {
    std::vector<GrainItem> list;
    for (int grade = 1; grade <= topGrade; grade++) {
        GrainItem& item = list.emplace_back();
        item.id = item.stage = grade;
        item.name = names[size_t(grade - 1)];
        item.time = 900 + grade * 300;
        item.gold = 8000 * grade;
        item.prestige = 10 * grade;
        item.vip = grade == topGrade ? 3 : 0;
        item.price = grade == topGrade ? 100 : 0;
    }
    return list;
}

// A grade of 0 is read as 1; a grade above topGrade would index past the list. The item is
// returned by value because the list lives only during the call.
GrainItem gradeOf(int grade) { return grades()[size_t(std::max(1, grade) - 1)]; }

/// What has arrived is paid, and the next cart is a plain one again.
void settle(Game& game, Escort& escort) {
    // A cart whose end equals the present second has arrived.
    if (escort.end == 0 || escort.end > game.now()) return;
    const GrainItem car = gradeOf(escort.grade);
    // Compared with the arrival and not with the present time, so a player who asks late keeps the
    // bonus. A buff bought after the arrival cannot count, since the cart is settled before
    // harvest runs.
    const bool harvest = escort.buffEnd > escort.end;
    // Grade 3 brings 24000 gold, or 24000 * 120 / 100 = 28800 with the buff.
    game.player.gold += car.gold * (harvest ? 100 + buffPercent : 100) / 100;
    game.give(-16, car.prestige);
    // Clearing end is what keeps the cart from being paid again at the next request.
    escort.end = escort.grade = escort.blessings = 0;
}

// The first blessing costs 5, the second 10, the tenth 50.
int blessingPrice(const Escort& escort) { return 5 + escort.blessings * 5; }

SseGrainData state(Game& game, Escort& escort, const SceGrainData&) {
    SseGrainData data;
    data.item = grades();
    // They come and go all day, each at its own hour.
    for (size_t i = 0; i < 14; i++) {
        // Takes every second player up to index 26, so others() must hold at least 27.
        const Other& owner = others()[i * 2];
        ProvisionData& car = data.prvision.emplace_back();
        car.type = 1 + int(i) % topGrade;
        const int whole = gradeOf(car.type).time;
        // The arrival stays fixed between requests without being stored. For a journey of 1200
        // seconds and i = 0, a clock of 5000 gives 5000 + 1200 - 200 = 6000, and 5999 still gives
        // 6000; at 6000 the next journey begins and ends at 7200. The other carts are shifted by
        // 937 seconds each.
        car.time = game.now() + whole - (game.now() + int(i) * 937) % whole;
        car.level = owner.level;
        car.uid = owner.uid;
    }
    PlayerPrivision& own = data.playerdata.edit();
    // The client is told what is left, while game.today counts what was used.
    own.transcount = escorts - game.today.escorts;
    own.snatchcount = raids - game.today.raids;
    own.type = escort.grade;
    own.time = escort.end;
    own.blesscount = escort.blessings;
    own.cooldown = escort.coolUntil;
    data.buffertime = escort.buffEnd;
    data.buffertotal = buffSeconds;
    data.refreshbasecash = refreshPrice;
    data.maxblessbount = mostBlessings;
    data.blesscash = blessingPrice(escort);
    data.buffgift = 5000;
    data.buffcash = buffPrice;
    data.blessbaseper = blessingPercent;
    data.buffper = buffPercent;
    data.cooldowncash = cooldownPrice;
    data.buffname = escort.buffName;
    return data;
}

SseGrainBegin begin(Game& game, Escort& escort, const SceGrainBegin&) {
    if (escort.end > game.now()) return refused<SseGrainBegin>(18020);
    if (game.today.escorts >= escorts) return refused<SseGrainBegin>(18021);
    // Without a pick the plain cart goes, and the reply must name it as 1 rather than 0.
    escort.grade = std::max(1, escort.grade);
    escort.end = game.now() + gradeOf(escort.grade).time;
    SseGrainBegin reply;
    // The escort is counted at departure: the first one of the day leaves 3 - 1 = 2.
    reply.transcount = escorts - ++game.today.escorts;
    reply.type = escort.grade;
    reply.time = escort.end;
    return reply;
}

SseGrainBless bless(Game& game, Escort& escort, const SceGrainBless&) {
    if (escort.end > game.now()) return refused<SseGrainBless>(18012);
    if (escort.blessings >= mostBlessings) return refused<SseGrainBless>(18010);
    // Paying is the last check, so a refused request costs nothing.
    if (game.pay(&Player::cash, blessingPrice(escort))) return refused<SseGrainBless>(18011);
    SseGrainBless reply;
    reply.blesscount = ++escort.blessings;
    // Read after the count went up, so this is the price of the next blessing and not the one just
    // paid.
    reply.cash = blessingPrice(escort);
    return reply;
}

SseGrainSelectBase refresh(Game& game, Escort& escort, const SceGrainSelectBase&) {
    if (escort.end > game.now()) return refused<SseGrainSelectBase>(18003);
    // Refreshing ends at grade 4; the top grade comes only through summon.
    if (escort.grade >= topGrade - 1) return refused<SseGrainSelectBase>(18002);
    if (game.pay(&Player::cash, refreshPrice)) return refused<SseGrainSelectBase>(18001);
    SseGrainSelectBase reply;
    reply.oldtype = escort.grade;
    // Adds 0 or 1, so grade 3 stays or becomes 4. Without a pick the count starts from 1, and the
    // result is 1 or 2.
    escort.grade = std::max(1, escort.grade) + game.random(2);
    reply.type = escort.grade;
    return reply;
}

SseGrainVipBuy summon(Game& game, Escort& escort, const SceGrainVipBuy& ask) {
    const int grade = ask.type;
    // Must come before gradeOf, which uses the grade as an index.
    if (grade < 1 || grade > topGrade) return refused<SseGrainVipBuy>(18050);
    const GrainItem car = gradeOf(grade);
    if (escort.grade == grade) return refused<SseGrainVipBuy>(18051);
    if (game.player.vip < car.vip) return refused<SseGrainVipBuy>(18052);
    if (game.pay(&Player::cash, car.price)) return refused<SseGrainVipBuy>(18053);
    escort.grade = grade;
    SseGrainVipBuy reply;
    reply.type = grade;
    return reply;
}

// Also tells raid what a won fight brings, so the loot matches what the client was shown.
SseGrainInfo look(Game& game, Escort& escort, const SceGrainInfo& ask) {
    if (ask.uid == game.uid) {
        SseGrainInfo own;
        own.uid = ask.uid;
        own.name = game.player.name;
        own.Leaguename = ownLeague(game);
        // A fifth of the cart's gold is shown as loot: 1600 for grade 1, which also stands in
        // while no cart is picked.
        own.gold = gradeOf(escort.grade).gold / 5;
        own.snated = 2;
        return own;
    }
    const Other* owner = other(ask.uid);
    if (!owner) return refused<SseGrainInfo>(18032);
    SseGrainInfo reply;
    reply.uid = owner->uid;
    // An owner of level 50 yields 800 + 1000 = 1800 gold and 2 prestige.
    reply.gold = 800 + owner->level * 20;
    reply.prestige = owner->level / 20;
    reply.snated = 2;
    reply.name = owner->name;
    // The league follows from the level alone, so the same owner shows the same one each time.
    if (owner->level > 40) reply.Leaguename = leagues()[size_t(owner->level) % leagues().size()].name;
    return reply;
}

SseGrainSnatch raid(Game& game, Escort& escort, const SceGrainSnatch& ask) {
    const Other* owner = other(ask.uid);
    if (!owner) return refused<SseGrainSnatch>(18032);
    if (game.today.raids >= raids) return refused<SseGrainSnatch>(18030);
    if (escort.coolUntil > game.now()) return refused<SseGrainSnatch>(18033);
    SseGrainSnatch reply;
    reply.uid = owner->uid;
    // The owner's heroes fight at half his level.
    reply.report = fight(game, ownLineUp(game), lineUp(game, owner->heroes, owner->level / 2));
    if (won(reply.report)) {
        const SseGrainInfo loot = look(game, escort, SceGrainInfo{.uid = ask.uid});
        game.player.gold += loot.gold;
        game.give(-16, loot.prestige);
    }
    // A lost raid counts as well and starts the same wait.
    reply.snatchcount = raids - ++game.today.raids;
    reply.cooldown = escort.coolUntil = game.now() + raidWait;
    return reply;
}

SseGrainBuff harvest(Game& game, Escort& escort, const SceGrainBuff&) {
    if (escort.buffEnd > game.now()) return refused<SseGrainBuff>(18060);
    if (game.pay(&Player::cash, buffPrice)) return refused<SseGrainBuff>(18061);
    // A buff lasts 1800 seconds and the top cart travels 2400, so one bought at departure runs out
    // too early, while one bought more than 600 seconds later covers the arrival.
    escort.buffEnd = game.now() + buffSeconds;
    escort.buffName = game.player.name;
    game.player.gold += 5000;
    SseGrainUpdateBuff news;
    news.buffertime = escort.buffEnd;
    news.username = escort.buffName;
    game.push(news);
    return {};
}

SseGrainCoolDown coolDown(Game& game, Escort& escort, const SceGrainCoolDown&) {
    // Refused when no wait is running, so that nobody pays for nothing.
    if (escort.coolUntil <= game.now()) return refused<SseGrainCoolDown>(18040);
    if (game.pay(&Player::cash, cooldownPrice)) return refused<SseGrainCoolDown>(18041);
    escort.coolUntil = 0;
    return {};
}

}  // namespace

void answerGrain(Game& game) {
    // Each handler holds a copy of this pointer, which keeps the one Escort alive after this
    // function returns.
    const auto escort = std::make_shared<Escort>();
    // Whatever is asked, a cart that has arrived is settled first.
    const auto on = [&]<class Reply, class Request>(Reply (*answer)(Game&, Escort&, const Request&)) {
        // The request type is deduced from the third parameter of the function passed in, so a new
        // handler needs that same signature to be registered and settled first.
        game.on<Request>([&game, escort, answer](const Request& ask) {
            settle(game, *escort);
            return answer(game, *escort, ask);
        });
    };
    on(state);
    on(begin);
    on(bless);
    on(refresh);
    on(summon);
    on(look);
    on(raid);
    on(coolDown);
    on(harvest);
}

}  // namespace practice
