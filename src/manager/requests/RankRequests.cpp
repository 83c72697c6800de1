/*
 * Sends requests for the ranking and its fights, and for the score and prestige shops. The shops
 * differ in what they name: scoreBuy sends an item id without a count, callSceBuyPrestige a row id
 * with one.
 */
#include "manager/WebManager.h"
#include "net/items.h"
#include "net/rank_fight.h"

using namespace protocol;

void WebManager::getRankList() { sendRequest(SceRankList{}); }

void WebManager::rankFight(std::string_view userId) {
    sendRequest(SceRankFight{.fightid = std::string(userId)});
}

void WebManager::getScoreItemList() { sendRequest(SceScoreItemList{}); }

void WebManager::scoreBuy(int itemId) { sendRequest(SceScoreBuy{.id = itemId}); }

void WebManager::callSceShopPrestige() { sendRequest(SceShopPrestige{}); }

void WebManager::callSceBuyPrestige(int rowId, int count) {
    sendRequest(SceBuyPrestige{.index = rowId, .count = count});
}
