/*
 * Sends the requests for horses: load, travel, buy and the two exchanges. Lists of pieces are
 * taken by value and moved into the message, so a caller may give its list away.
 */
#include "manager/WebManager.h"
#include "net/horses.h"

using namespace protocol;

void WebManager::getHorseData() { sendRequest(SceHorseLoad{}); }

void WebManager::horseTravel(int steps) { sendRequest(SceHorseTravel{.times = steps}); }

void WebManager::horseBuy(Ids pieces) { sendRequest(SceHorseBuy{.id = std::move(pieces)}); }

void WebManager::exchangeHorse() { sendRequest(SceHorseExcHorse{}); }

void WebManager::exchangeGhost(Ids pieces) { sendRequest(SceHorseExcBeast{.id = std::move(pieces)}); }
