// Recharges, login gifts, sharing, invite codes, gift codes and rating.

#include "net/payment.h"

#include "server/features/Features.h"

namespace practice {
namespace {

// Upper limit of daily picks; picksOf grants fewer to a player with fewer login days.
constexpr int mostPicks = 3;
constexpr int firstChest = 210028;
/// What has to be recharged in all for each VIP level.
constexpr std::array vipSteps = {50,    100,   300,   500,    1000,   2000,  5000,
                                 10000, 20000, 50000, 100000, 200000, 500000};
// sharedDays limits both the list of share rewards and the count that SceShare can reach, so the
// two stay in step.
constexpr int inviteGift = 210012, sharedDays = 7;

struct Gift {
    int item, count;
};
constexpr std::array<Gift, 9> pool = {{{210004, 5},
                                       {210013, 1},
                                       {-11, 5000},
                                       {210012, 1},
                                       {210024, 1},
                                       {130009, 1},
                                       {-12, 20},
                                       {340010, 2},
                                       {210088, 3}}};

// One pick on the first login day, two on the second, three from then on.
int picksOf(const Player& player) { return std::min(player.loginDays, mostPicks); }

// Describes the whole pool and today's picks. Both the offer at login and each pick start from it,
// adding only their own fields.
SseLoginGift stateOf(const Game& game) {
    SseLoginGift state;
    for (const Gift& gift : pool) {
        loginItem& item = state.item.emplace_back();
        item.itemindex = gift.item;
        item.mincount = item.maxcount = gift.count;
    }
    state.giftcount = int(game.today.gifts.size());
    state.maxcount = picksOf(game.player);
    state.gift = game.today.gifts;
    return state;
}

SseLoginGift pick(Game& game) {
    // With no picks left the plain state goes back, without an item drawn, and nothing is given.
    if (std::ssize(game.today.gifts) >= picksOf(game.player)) return stateOf(game);
    const Gift& gift = pool[size_t(game.random(int(pool.size())))];
    game.give(gift.item, gift.count);
    loginGift& added = game.today.gifts.emplace_back();
    added.itemindex = gift.item;
    added.itemcount = gift.count;
    // Built after the gift is entered, so its count and list already include this pick.
    SseLoginGift reply = stateOf(game);
    reply.itemindex = gift.item;
    reply.itemcount = gift.count;
    reply.type = 0;
    return reply;
}

constexpr std::array<Gift, 7> week = {
    {{210004, 10}, {-11, 50000}, {210013, 2}, {210012, 1}, {-12, 50}, {210010, 1}, {210018, 1}}};

/// Counted from 0; the calendar begins anew each week.
size_t dayInWeek(const Player& player) { return size_t(player.loginDays - 1) % week.size(); }

/// The cards and the calendar come with the first login of a day. The tutorial has no room for them.
void offerGifts(Game& game) {
    // The order of the two tests matters: during the tutorial the first one ends the check, so
    // giftsOffered isn't set and the day's offer is still to come.
    if (game.player.guildstep != 0 || std::exchange(game.today.giftsOffered, true)) return;
    SseLoginGift cards = stateOf(game);
    cards.type = 1;
    cards.loginday = game.player.loginDays;
    game.pushLater(cards);

    SseLoginDayReward calendar;
    for (const Gift& gift : week) {
        loginDayItem& day = calendar.item.emplace_back();
        day.itemindex = gift.item;
        day.itemcount = gift.count;
    }
    // The calendar counts from 1, the index from 0. Login day 8 has index 0 again and is shown as
    // day 1.
    calendar.loginday = int(dayInWeek(game.player)) + 1;
    game.pushLater(calendar);
}

SseRecharge rechargeState(const Game& game) {
    SseRecharge news;
    news.first = game.player.rechargedata->first;
    news.total = game.player.rechargedata->total;
    news.need = game.player.rechargedata->need;
    return news;
}

}  // namespace

// Reads loginDays as it stands, so a new day must be counted before this is called. Login day 9
// has index 1 and gives 50000 of item -11.
void giveLoginReward(Game& game) {
    const Gift& gift = week[dayInWeek(game.player)];
    game.give(gift.item, gift.count);
}

// Books a recharge and lifts the VIP level as far as the new total reaches, several steps at once
// if need be. From total 300 and VIP 3, 200 more reach 500, so VIP becomes 4 and need 1000.
void recharge(Game& game, int ingots) {
    RechargeData& state = game.player.rechargedata.edit();
    // Remembered before the flag is set, as the doubled ingots and the chest depend on it further
    // down.
    const bool first = !state.first;
    state.first = true;
    state.total += ingots;
    // Starts from the present level, so a recharge can't lower it.
    int vip = game.player.vip;
    while (vip < int(vipSteps.size()) && state.total >= vipSteps[size_t(vip)]) vip++;
    game.player.vip = vip;
    game.grantLimits();
    // At the highest level there is no next step, so the index stays on the last one and need
    // remains 500000.
    state.need = vipSteps[std::min(size_t(vip), vipSteps.size() - 1)];
    game.player.cash += first ? 2 * ingots : ingots;
    if (first) game.give(firstChest);
    game.pushChanges();
    game.push(rechargeState(game));
}

void answerPayment(Game& game) {
    game.on<SceRecharge>([&game](const SceRecharge&) { return rechargeState(game); });

    game.onLogin([&game] { offerGifts(game); });
    game.onNewDay([&game] {
        // Counted up first, so that the reward is the new day's and not yesterday's.
        game.player.loginDays++;
        giveLoginReward(game);
    });
    game.on<SceLoginGift>([&game](const SceLoginGift&) { return pick(game); });

    game.on<SceShareList>([](const SceShareList&) {
        SseShareList reply;
        for (int day = 1; day <= sharedDays; day++) {
            ShareItem& item = reply.item.emplace_back();
            item.id = day;
            item.count = day * 10;
        }
        return reply;
    });
    game.on<SceShare>([&game](const SceShare&) {
        ShareData& share = game.player.sharedata.edit();
        // Pays once until the flag is cleared, and up to seven times in all. The count is raised
        // before paying, so going from 2 to 3 pays 30, as listed for day 3.
        if (!share.flag && share.sharecount < sharedDays) {
            ++share.sharecount;
            game.player.cash += share.sharecount * 10;
            share.flag = true;
        }
        SseShare reply;
        reply.sharecount = share.sharecount;
        reply.flag = share.flag;
        return reply;
    });
    game.on<SceInviteCode>([&game](const SceInviteCode& ask) {
        InviteData& invite = game.player.invitedata.edit();
        if (invite.flag) return refused<SseInviteCode>(14002);
        // The player's own code is refused, as is one that isn't five bytes long. Any other is
        // accepted, but only once, as the flag stays set.
        if (ask.invitecode == invite.invitecode || ask.invitecode.size() != 5)
            return refused<SseInviteCode>(14001);
        invite.flag = true;
        game.give(inviteGift);
        SseInviteCode reply;
        reply.flag = true;
        reply.itemid = inviteGift;
        return reply;
    });

    // Used codes live as long as the handler that holds them. The shared pointer lets the lambda
    // add to the list, which it couldn't do with a plain copy.
    const auto redeemed = std::make_shared<std::vector<std::string>>();
    game.on<SceCDKey>([&game, redeemed](const SceCDKey& ask) {
        if (ask.cdkey.empty()) return refused<SseCDkey>(18071);
        if (!ask.cdkey.starts_with("BRIM")) return refused<SseCDkey>(18070);
        if (std::ranges::count(*redeemed, ask.cdkey)) return refused<SseCDkey>(18072);
        // Entered before the gifts are given, so the same code is refused from here on.
        redeemed->push_back(ask.cdkey);
        SseCDkey reply;
        for (const Gift& gift : {Gift{-12, 100}, Gift{210004, 10}, Gift{210018, 1}}) {
            ItemRewardBase& item = reply.rewardList.emplace_back();
            item.itemid = gift.item;
            item.itemcnt = gift.count;
            game.give(gift.item, gift.count);
        }
        return reply;
    });
    game.on<SceIsMark>([&game](const SceIsMark&) { game.player.ismark = true; });
}

}  // namespace practice
