/*
 * Sends the grain transport's requests, one message for each method. Nothing is stored or checked
 * here: a grade or user id goes out just as the caller gives it, and results come only with the
 * server's answers.
 */
#include "manager/WebManager.h"
#include "net/grain.h"

using namespace protocol;

void WebManager::getGrainData() { sendRequest(SceGrainData{}); }

void WebManager::startGrain() { sendRequest(SceGrainBegin{}); }

void WebManager::blessGrain() { sendRequest(SceGrainBless{}); }

void WebManager::refreshCar() { sendRequest(SceGrainSelectBase{}); }

void WebManager::callCar(int grade) { sendRequest(SceGrainVipBuy{.type = grade}); }

void WebManager::getCarInfo(std::string_view userId) { sendRequest(SceGrainInfo{.uid = userId}); }

void WebManager::snatchGrain(std::string_view userId) { sendRequest(SceGrainSnatch{.uid = userId}); }

void WebManager::coolDownGrain() { sendRequest(SceGrainCoolDown{}); }

void WebManager::buyGrainBuff() { sendRequest(SceGrainBuff{}); }
