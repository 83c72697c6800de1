/*
 * Handles the activities that give out prizes: calls for generals, the treasure draw and the
 * recharge gifts. Their state goes to EventData, a new general or its soul to HeroData, and a
 * drawn item to MissionData to be shown. Registration also listens for failed requests, since a
 * call for a general can end without a reply.
 */
#include "manager/WebManager.h"
#include "module/EventData.h"
#include "module/Face.h"
#include "module/HeroData.h"
#include "module/MissionData.h"
#include "net/PkgMap.h"
#include "util/showTip.h"

using namespace protocol;

namespace {

void SseActiveFomousHandler(const SseActiveFomous& reply) {
    EventData::gi().setMingData(reply.item, reply.count, reply.keepvalue);
}

void SseActiveRewardHandler(const SseActiveReward& reply) {
    EventData::gi().setMingCount(reply.count, reply.roleid, reply.keepvalue);
    Face::gi().forgetHeroCall();
    // A whole role has precedence over a soul, and a reply with neither adds no hero.
    if (reply.role.has())
        HeroData::gi().addNewHero(*reply.role);
    else if (reply.rolesoul.has())
        HeroData::gi().addNewHero(*reply.rolesoul);
}

void SseActiveTreasureHandler(const SseActiveTreasure& reply) { EventData::gi().setChuHanData(reply.item); }

void SseActiveTreasureLotteryHandler(const SseActiveTreasureLottery& reply) {
    // A reply without a lottery changes no count and shows nothing.
    if (!reply.lottery.has()) return;
    const TreasureLottery& won = *reply.lottery;
    EventData::gi().setChuHanCount(won.stage, won.count);
    MissionData::gi().showDropItem({won.dropId}, {won.dropCnt});
}

void SseActiveRechargeHandler(const SseActiveRecharge& reply) {
    EventData::gi().setRechargeItemsData(reply.item);
    // Without recharge data a default Recharge goes in, so that values from an earlier load do not
    // linger.
    EventData::gi().setRechageInfo(reply.recharge.has() ? *reply.recharge : Recharge());
}

void SseActiveRechargeGiftHandler(const SseActiveRechargeGift&) {
    showTip("恭喜您领取奖励成功！");
    // Nothing in the reply is read, so the new state of the gifts has to be fetched.
    WebManager::gi().callSceActiveRecharge();
}

}  // namespace

void registerEventPrizeHandlers(PkgMap& replies) {
    replies.on<SseActiveFomous>(SseActiveFomousHandler);
    replies.on<SseActiveReward>(SseActiveRewardHandler);
    // Without an answer nobody knows whether the general has come.
    WebManager::gi().on(WebManager::REQUEST_FAILED, WebManager::gi(), [](const rt::ParamEvent& event) {
        // A failure with a code is a refusal and leaves the list alone. With code 0 the outcome is
        // unknown, so the stored list is emptied.
        const auto& failure = *event.get<RequestFailure>();
        if (failure.concerns<SseActiveReward>() && !failure.code)
            EventData::gi().generals.mingjiangDatas.clear();
    });
    replies.on<SseActiveTreasure>(SseActiveTreasureHandler);
    replies.on<SseActiveTreasureLottery>(SseActiveTreasureLotteryHandler);
    replies.on<SseActiveRecharge>(SseActiveRechargeHandler);
    replies.on<SseActiveRechargeGift>(SseActiveRechargeGiftHandler);
}
