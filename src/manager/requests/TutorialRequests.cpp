/*
 * Sends the tutorial's progress, the choice of the first hero and the requests for the new
 * player's tasks. The two progress messages pass true as second argument of sendRequest, the
 * others leave it at its default.
 */
#include "manager/WebManager.h"
#include "net/tutorial.h"

using namespace protocol;

// The true is the argument that unionOfficial calls noWait.
void WebManager::setGuideStep(int step) { sendRequest(SceGuideStep{.guildstep = step}, true); }

void WebManager::callScePlayerGuide(int guideId) { sendRequest(ScePlayerGuide{.guidestep = guideId}, true); }

void WebManager::selectFirstHero(int heroId) { sendRequest(SceNewSelectRole{.roleid = heroId}); }

void WebManager::newPlayerTaskList() { sendRequest(SceNewPlayerTaskList{}); }

void WebManager::getNewPlayerTaskStatus() { sendRequest(SceNewPlayerTask{}); }

void WebManager::getNewPlayerTaskGift(int goalId) { sendRequest(SceNewPlayerTaskGift{.taskid = goalId}); }
