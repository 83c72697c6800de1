/*
 * Sends the requests for campaign tasks and dungeons. The casts are needed because braces forbid
 * narrowing an int to an unsigned field; a negative id would wrap, -1 becoming 4294967295.
 */
#include "manager/WebManager.h"
#include "net/campaign.h"
#include "net/dungeons.h"
#include "util/DataUtil.h"

using namespace protocol;

void WebManager::callTaskDo(int taskId) {
    // Set before sending, so the flag already stands when the answer comes.
    DataUtil::doTask = true;
    sendRequest(SceTaskDo{.tid = std::uint32_t(taskId)});
}

void WebManager::callTaskGroupReward(int chapterId) {
    sendRequest(SceTaskGroupReward{.gid = std::uint32_t(chapterId)});
}

void WebManager::callSceTaskBuy(int taskId) { sendRequest(SceTaskBuy{.tid = std::uint32_t(taskId)}); }

void WebManager::lianchuangTask(int taskId) { sendRequest(SceTaskBAT{.tid = taskId}); }

void WebManager::clearTaskGoCd() { sendRequest(SceTaskCD{}); }

void WebManager::getActiveTaskData() { sendRequest(SceDungeonLoad{}); }

void WebManager::activeTaskDo(int dungeonId) { sendRequest(SceDungeonDo{.id = std::uint32_t(dungeonId)}); }
