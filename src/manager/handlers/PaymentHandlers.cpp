#include "Tool/platform/PlatformManager.h"
#include "manager/TutorialManager.h"
#include "module/Face.h"
#include "module/PayData.h"
#include "module/UserData.h"
#include "net/PkgMap.h"
#include "net/payment.h"
#include "util/Locales.h"

using namespace protocol;

namespace {

void SseRechargeHandler(const SseRecharge& news) {
    PayData::gi().setRecharge({.first = news.first, .total = news.total, .need = news.need});
}

/// Only the carrier's store leaves this to the game server.
void SseBuyResultHandler(const SseBuyResult& news) {
    PlatformManager& channel = PlatformManager::getInstance();
    if (channel.getPlatCode() == PlatformManager::CMCC) channel.platformObj().buyResult(news.buyresult);
}

void SseLoginDayRewardHandler(const SseLoginDayReward& news) {
    if (news.item.empty() || TutorialManager::gi().tutorialMode) return;
    Face::gi().loginCalendar(news.item, news.loginday);
}

void SseShareHandler(const SseShare& reply) {
    UserData::gi().sharedCount = reply.sharecount;
    UserData::gi().hasShared = reply.flag;
    PayData::gi().tell(PayData::SHARE_CHANGED);
}

void SseInviteCodeHandler(const SseInviteCode& reply) {
    UserData::gi().canGotInviteReward = false;
    PayData::gi().tell(PayData::INVITED);
    Face::gi().reward(reply.itemid, 1, Locales::Get("邀请码送礼"));
}

void SseCDkeyHandler(const SseCDkey& reply) {
    std::vector<InventoryData> gains;
    for (const ItemRewardBase& reward : reply.rewardList)
        gains.push_back({.index = reward.itemid, .counter = reward.itemcnt});
    PayData::gi().tell(PayData::REDEEMED);
    Face::gi().gifts(gains, Locales::Get("恭喜您获得如下物品"), Locales::Get("获得物品"));
}

}  // namespace

void registerPaymentHandlers(PkgMap& replies) {
    replies.on<SseRecharge>(SseRechargeHandler);
    replies.on<SseBuyResult>(SseBuyResultHandler);
    replies.on<SseLoginGift>([](SseLoginGift& state) { PayData::gi().setLoginGift(std::move(state)); });
    replies.on<SseLoginDayReward>(SseLoginDayRewardHandler);
    replies.on<SseShareList>([](SseShareList& reply) {
        PayData::gi().shareRewards = std::move(reply.item);
        PayData::gi().tell(PayData::SHARE_CHANGED);
    });
    replies.on<SseShare>(SseShareHandler);
    replies.on<SseInviteCode>(SseInviteCodeHandler);
    replies.on<SseCDkey>(SseCDkeyHandler);
}
