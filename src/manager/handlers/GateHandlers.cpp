#include "manager/WebManager.h"
#include "module/BattleData.h"
#include "module/BloodData.h"
#include "net/PkgMap.h"

using namespace protocol;

namespace {

std::optional<BloodData::Rewards> rewardsOf(const Opt<BloodReward>& reward) {
    if (!reward.has()) return {};
    BloodData::Rewards rewards{.gold = reward->goldreward,
                               .starcount = reward->starcount,
                               .starmax = reward->starcountmax,
                               .preGold = reward->goldperstar,
                               .items = {}};
    const size_t pairs = std::min(reward->rewarditem.size(), reward->rewardcount.size());
    for (size_t i = 0; i < pairs; i++)
        rewards.items.push_back({int(reward->rewarditem[i]), int(reward->rewardcount[i])});
    return rewards;
}

void SseBloodBattleHandler(const SseBloodBattle& reply) {
    BloodData& gates = BloodData::gi();
    if (reply.battle->result->star != 0) {
        // The next gate is fetched while the fight plays.
        gates.waitBattleEnd = true;
        WebManager::gi().bloodStart(true);
    } else {
        gates.needShowHome = true;
    }
    BattleData::gi().setBattleReport(
        *reply.battle, {.canSkip = 1,
                        .curDiff = gates.askedDiff,
                        .atEnd = [&gates, rewards = rewardsOf(reply.reward)] { gates.showReward(rewards); }});
}

void SseBloodBuyBuffHandler(const SseBloodBuyBuff& reply) {
    BloodData& gates = BloodData::gi();
    gates.setBuffs(reply.curbuff);
    gates.reduceStar();
    gates.setRoundInfo({}, gates.npcs);
}

void SseBloodChooseHandler(const SseBloodChoose& reply) {
    if (reply.bloodbuff.has()) BloodData::gi().addBuff(reply.bloodbuff->bufftype, reply.bloodbuff->buffvalue);
    WebManager::gi().bloodStart();
}

void SseBloodEndHandler() {
    if (BattleData::gi().terms().curDiff != 0) {
        BloodData::gi().needShowFinish = true;
        return;
    }
    BattleData::gi().afterFight([] {
        BloodData::gi().goHome();
        WebManager::gi().getBloodInfo();
    });
}

}  // namespace

void registerGateHandlers(PkgMap& replies) {
    BloodData& gates = BloodData::gi();
    replies.on<SseBloodInfo>([&](const SseBloodInfo& info) { gates.setInfo(info); });
    replies.on<SseBloodStart>(
        [&](const SseBloodStart& reply) { gates.setRoundInfo(reply.bloodbuff, reply.bloodnps); });
    replies.on<SseBloodBattle>(SseBloodBattleHandler);
    replies.on<SseBloodBuyBuff>(SseBloodBuyBuffHandler);
    replies.on<SseBloodChoose>(SseBloodChooseHandler);
    replies.on<SseBloodEnd>([](const SseBloodEnd&) { SseBloodEndHandler(); });
    replies.on<SseBloodRank>([](const SseBloodRank& reply) {
        BloodData::setRankData(
            {reply.bloodrandk5, reply.bloodrandk6, reply.bloodrandk7, reply.bloodrandk8, reply.bloodrandk9});
    });
}
