/*
 * Handles the replies of the ranking fights and of the two shops tied to them, score and prestige.
 * Ladder, bonus and score live in RankData, the prestige shop in PayData. After a fight or a
 * purchase the handlers ask the server for the list again instead of working out the new one here.
 */
#include "manager/WebManager.h"
#include "module/BattleData.h"
#include "module/Face.h"
#include "module/PayData.h"
#include "module/RankData.h"
#include "net/PkgMap.h"
#include "net/items.h"
#include "net/rank_fight.h"

using namespace protocol;

namespace {

void SseRankListHandler(SseRankList& reply) {
    constexpr size_t best = 10;
    RankData::Ladder ladder{.user = {reply.rank, reply.score}};
    // Splits one list in two: the first ten rows are the top, the rest the players in front. With
    // 13 rows that is 10 and 3; with 6 rows all go to the top and the front stays empty, as the
    // minimum keeps the iterator within the list.
    const auto behind = reply.user.begin() + std::ptrdiff_t(std::min(best, reply.user.size()));
    ladder.top.assign(reply.user.begin(), behind);
    ladder.front.assign(behind, reply.user.end());
    ladder.enemy = std::move(reply.enemy);
    RankData::gi().setChallengeCount(reply.count);
    RankData::gi().setRankData(std::move(ladder));
}

void SseRankFightHandler(const SseRankFight& reply) {
    // A ranking fight can be skipped from the first time on, unlike a boss fight, and brings no
    // drops.
    BattleData::gi().setBattleReport(*reply.report, {.canSkip = 1, .roles = reply.roles});
    WebManager::gi().getRankList();
}

void SseScoreItemListHandler(const SseScoreItemList& reply) {
    RankData::gi().setBonus(reply.item, reply.rank);
}

void SseScoreBuyHandler(const SseScoreBuy& reply) {
    RankData& rank = RankData::gi();
    WebManager::gi().getScoreItemList();
    // The reply holds the price as a positive number, so it is negated: a price of 200 lowers the
    // score by 200.
    rank.changeUserScore(-reply.score);
    rank.lastNeedScore = reply.score;
    Face::gi().exchanged(reply.count);
}

void SseShopPrestigeHandler(SseShopPrestige& reply) {
    PayData::gi().setPrestigeShop(std::move(reply.shopitems));
}

// The reply's content is not needed; its arrival alone means that the purchase went through.
void SseBuyPrestigeHandler(const SseBuyPrestige&) {
    PayData::gi().buyItemSuccess();
    WebManager::gi().callSceShopPrestige();
}

}  // namespace

void registerRankHandlers(PkgMap& replies) {
    replies.on<SseRankList>(SseRankListHandler);
    replies.on<SseRankFight>(SseRankFightHandler);
    replies.on<SseScoreItemList>(SseScoreItemListHandler);
    replies.on<SseScoreBuy>(SseScoreBuyHandler);
    replies.on<SseShopPrestige>(SseShopPrestigeHandler);
    replies.on<SseBuyPrestige>(SseBuyPrestigeHandler);
}
