/*
 * Takes the server's messages on recharges, gifts, sharing and codes. Recharge and gift data go to
 * PayData, share progress to UserData and its window, and rewards are shown through Face. Windows
 * in which a code was typed are closed before the reward opens, so the two do not overlap.
 */
#include "manager/TutorialManager.h"
#include "manager/WindowManager.h"
#include "module/Face.h"
#include "module/PayData.h"
#include "module/UserData.h"
#include "net/PkgMap.h"
#include "net/payment.h"
#include "util/Locales.h"
#include "window/payment/CDKeyWindow.h"
#include "window/payment/GameShareWindow.h"
#include "window/payment/InviteKeyWindow.h"

using namespace protocol;

namespace {

void SseRechargeHandler(const SseRecharge& news) {
    // Builds the same kind of value that the login state passes to setRecharge, so both sources
    // update PayData in one way.
    PayData::gi().setRecharge({.first = news.first, .total = news.total, .need = news.need});
}

void SseBuyResultHandler(const SseBuyResult& news) { PayData::gi().buyResultHandler(news.buyresult); }

// The message itself is moved into PayData, so it must not be read after this call.
void SseLoginGiftHandler(SseLoginGift& state) { PayData::gi().setLoginGift(std::move(state)); }

void SseLoginDayRewardHandler(const SseLoginDayReward& news) {
    // The calendar stays shut when there is nothing to show, and also during the tutorial, whose
    // steps it would cover.
    if (news.item.empty() || TutorialManager::gi().tutorialMode) return;
    Face::gi().loginCalendar(news.item, news.loginday);
}

void SseShareListHandler(const SseShareList& reply) { GameShareWindow::gi().setRewardArr(reply.item); }

void SseShareHandler(const SseShare& reply) {
    // The count goes both to UserData and to the window: one keeps it for later, the other shows
    // it now.
    UserData::gi().sharedCount = reply.sharecount;
    UserData::gi().hasShared = reply.flag;
    GameShareWindow::gi().setCurrentDay(reply.sharecount);
    GameShareWindow::gi().setCanShare(reply.flag);
}

void SseInviteCodeHandler(const SseInviteCode& reply) {
    InviteKeyWindow::gi().canNotGot();
    InviteKeyWindow::gi().onClose();
    // The reply names only an item, so the amount is fixed at 1.
    Face::gi().reward(reply.itemid, 1, Locales::Get("邀请码送礼"));
}

void SseCDkeyHandler(const SseCDkey& reply) {
    std::vector<InventoryData> gains;
    // Rewards are turned one for one into inventory entries: item 7 with count 3 becomes index 7,
    // counter 3. Equal items are not merged, and the order is kept.
    for (const ItemRewardBase& reward : reply.rewardList)
        gains.push_back({.index = reward.itemid, .counter = reward.itemcnt});
    // The window may have been closed while the reply was on its way; the gifts are shown either
    // way.
    if (auto* window = WindowManager::gi().find<CDKeyWindow>()) window->close();
    Face::gi().gifts(gains, Locales::Get("恭喜您获得如下物品"), Locales::Get("获得物品"));
}

}  // namespace

void registerPaymentHandlers(PkgMap& replies) {
    replies.on<SseRecharge>(SseRechargeHandler);
    replies.on<SseBuyResult>(SseBuyResultHandler);
    replies.on<SseLoginGift>(SseLoginGiftHandler);
    replies.on<SseLoginDayReward>(SseLoginDayRewardHandler);
    replies.on<SseShareList>(SseShareListHandler);
    replies.on<SseShare>(SseShareHandler);
    replies.on<SseInviteCode>(SseInviteCodeHandler);
    replies.on<SseCDkey>(SseCDkeyHandler);
}
