// Recharges, login gifts, sharing, invite codes, gift codes and rating.

#include "net/payment.h"

#include "server/features/Features.h"

namespace practice {

void recharge(Game& game, std::string_view item) {
    int ingots = 0;
    for (const char digit : item)
        if (digit >= '0' && digit <= '9') ingots = std::min(ingots * 10 + digit - '0', 1000000);
    ingots = std::max(60, ingots * 10);
    RechargeData& state = game.player.rechargedata.edit();
    state.first = true;
    state.total += ingots;
    while (state.total >= state.need && game.player.vip < 13) {
        game.player.vip += 1;
        state.need = state.need * 2;
    }
    game.player.cash += ingots;
    game.pushChanges();
    SseRecharge news;
    news.cach = ingots;
    news.first = true;
    news.total = state.total;
    news.need = state.need;
    game.push(news);
}

}  // namespace practice
