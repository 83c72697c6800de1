// Recharges, login gifts, sharing, invite codes, gift codes and rating.

#include "net/payment.h"

#include "server/features/Features.h"

namespace practice {
namespace {

constexpr int picksPerDay = 2;
constexpr int firstChest = 210028;
/// What has to be recharged in all for each VIP level.
constexpr std::array vipSteps = {50,    100,   300,   500,    1000,   2000,  5000,
                                 10000, 20000, 50000, 100000, 200000, 500000};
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

SseLoginGift stateOf(const std::vector<loginGift>& won) {
    SseLoginGift state;
    for (const Gift& gift : pool) {
        loginItem& item = state.item.emplace_back();
        item.itemindex = gift.item;
        item.mincount = item.maxcount = gift.count;
    }
    state.giftcount = int(won.size());
    state.maxcount = picksPerDay;
    state.gift = won;
    return state;
}

SseLoginGift pick(Game& game, std::vector<loginGift>& won) {
    if (won.size() >= picksPerDay) return stateOf(won);
    const Gift& gift = pool[size_t(game.random(int(pool.size())))];
    game.give(gift.item, gift.count);
    loginGift& added = won.emplace_back();
    added.itemindex = gift.item;
    added.itemcount = gift.count;
    SseLoginGift reply = stateOf(won);
    reply.itemindex = gift.item;
    reply.itemcount = gift.count;
    reply.type = 0;
    return reply;
}

SseLoginDayReward calendar() {
    SseLoginDayReward days;
    for (const Gift& gift : {Gift{210004, 10}, Gift{-11, 50000}, Gift{210013, 2}, Gift{210012, 1},
                             Gift{-12, 50}, Gift{210010, 1}, Gift{210018, 1}}) {
        loginDayItem& day = days.item.emplace_back();
        day.itemindex = gift.item;
        day.itemcount = gift.count;
    }
    days.loginday = picksPerDay;
    return days;
}

SseRecharge rechargeState(const Game& game) {
    SseRecharge news;
    news.first = game.player.rechargedata->first;
    news.total = game.player.rechargedata->total;
    news.need = game.player.rechargedata->need;
    return news;
}

}  // namespace

void recharge(Game& game, int ingots) {
    RechargeData& state = game.player.rechargedata.edit();
    const bool first = !state.first;
    state.first = true;
    state.total += ingots;
    int vip = game.player.vip;
    while (vip < int(vipSteps.size()) && state.total >= vipSteps[size_t(vip)]) vip++;
    game.player.vip = vip;
    state.need = vipSteps[std::min(size_t(vip), vipSteps.size() - 1)];
    game.player.cash += first ? 2 * ingots : ingots;
    if (first) game.give(firstChest);
    game.pushChanges();
    game.push(rechargeState(game));
}

void answerPayment(Game& game) {
    game.on<SceRecharge>([&game](const SceRecharge&) { return rechargeState(game); });

    const auto won = std::make_shared<std::vector<loginGift>>();
    game.onLogin([&game, won] {
        if (!game.offersGifts) return;
        SseLoginGift offer = stateOf(*won);
        offer.type = 1;
        offer.loginday = picksPerDay;
        game.pushLater(offer);
        game.pushLater(calendar());
    });
    game.on<SceLoginGift>([&game, won](const SceLoginGift&) { return pick(game, *won); });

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
        if (ask.invitecode == invite.invitecode || ask.invitecode.size() != 5)
            return refused<SseInviteCode>(14001);
        invite.flag = true;
        game.give(inviteGift);
        SseInviteCode reply;
        reply.flag = true;
        reply.itemid = inviteGift;
        return reply;
    });

    const auto redeemed = std::make_shared<std::vector<std::string>>();
    game.on<SceCDKey>([&game, redeemed](const SceCDKey& ask) {
        if (ask.cdkey.empty()) return refused<SseCDkey>(18071);
        if (!ask.cdkey.starts_with("BRIM")) return refused<SseCDkey>(18070);
        if (std::ranges::count(*redeemed, ask.cdkey)) return refused<SseCDkey>(18072);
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
