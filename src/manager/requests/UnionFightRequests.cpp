/*
 * Sends the requests of the union war: loading, actions on a city, buffs, score lists, logs and
 * boxes. Numbers such as action, attribute, list and log go out as they come; nothing here checks
 * their range.
 */
#include "manager/WebManager.h"
#include "net/league_war.h"

using namespace protocol;

void WebManager::unionWarLoad() { sendRequest(SceLeagueWarLoad{}); }

void WebManager::unionWar(int action, int cityId) {
    // The action travels as type and the city as index, so one message serves every kind of
    // action.
    sendRequest(SceLeagueWar{.type = action, .index = cityId});
}

void WebManager::unionBuff(int attribute) { sendRequest(SceLeagueBuff{.type = attribute}); }

void WebManager::unionTD(int cityId) { sendRequest(SceLeagueTD{.index = cityId}); }

void WebManager::unionWarScoreList(int list) { sendRequest(SceLeagueWarScoreList{.type = list}); }

void WebManager::unionExcite() { sendRequest(SceLeagueExcite{}); }

void WebManager::unionWarLog(int log) { sendRequest(SceLeagueWarLog{.type = log}); }

void WebManager::unionWarBoxList() { sendRequest(SceLeagueWarBoxList{}); }

void WebManager::unionWarBox(std::string_view userId, int count) {
    sendRequest(SceLeagueWarBox{.uid = userId, .count = count});
}
