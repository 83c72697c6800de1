/*
 * Keeps the new player's goals in NewPlayerTaskData in step with the server and answers a claimed
 * gift with a message. The goals arrive as a list, change one at a time, and are marked as claimed
 * here once the server confirms.
 */
#include "manager/WindowManager.h"
#include "module/Face.h"
#include "module/NewPlayerTaskData.h"
#include "net/PkgMap.h"
#include "util/Locales.h"

using namespace protocol;

namespace {

void SseNewPlayerTaskListHandler(const SseNewPlayerTaskList& reply) {
    // The day is stored before the list, so that setTaskList can already rely on it.
    NewPlayerTaskData::gi().dayNum = reply.days;
    NewPlayerTaskData::gi().setTaskList(reply.task);
}

void SseNewPlayerTaskHandler(const SseNewPlayerTask& reply) {
    NewPlayerTaskData::gi().setTaskStatus(*reply.data);
}

void SseNewPlayerTaskGiftHandler(const SseNewPlayerTaskGift& reply) {
    NewPlayerTaskData& goals = NewPlayerTaskData::gi();
    // Marked first, because checkAllComplete below must count this claim too; otherwise the last
    // gift would get the ordinary text.
    goals.setStateById(reply.taskid, NewPlayerTaskData::CLAIMED);
    goals.setCurrentDay(goals.getCurrentDay());
    // Home is opened before the alert, so the closing message is asked for after the change of
    // screen.
    if (goals.checkAllComplete()) Face::gi().home();

    constexpr std::string_view claimed = "恭喜您领取奖励成功！";
    constexpr std::string_view complete =
        "恭喜您领取奖励成功！祝贺您已经圆满完成七日目标，现在您一定具有征战三国、傲视群雄的实力了！"
        "继续您的三国之旅吧！";
    const std::string_view text = goals.checkAllComplete() ? complete : claimed;
    WindowManager::gi().openAlertWindow(
        {.title = Locales::Get("主公，您好"), .text = Locales::Get(text), .right = Locales::Get("确定")});
}

}  // namespace

void registerTutorialHandlers(PkgMap& replies) {
    replies.on<SseNewPlayerTaskList>(SseNewPlayerTaskListHandler);
    replies.on<SseNewPlayerTask>(SseNewPlayerTaskHandler);
    replies.on<SseNewPlayerTaskGift>(SseNewPlayerTaskGiftHandler);
}
