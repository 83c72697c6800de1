/*
 * Passes the packets of a gate run to BloodData, which holds its rounds, opponents, buffs and
 * rankings. Choosing a buff leads straight to a request for the next round, and the end of the run
 * settles such a request before the model is told.
 */
#include "manager/WebManager.h"
#include "module/BloodData.h"
#include "net/PkgMap.h"
#include "transport/Transport.h"

using namespace protocol;

namespace {

void SseBloodInfoHandler(const SseBloodInfo& info) { BloodData::gi().setInfo(info); }

void SseBloodStartHandler(const SseBloodStart& reply) {
    BloodData::gi().setRoundInfo(reply.bloodbuff, reply.bloodnps);
}

void SseBloodBattleHandler(const SseBloodBattle& reply) {
    BloodData::gi().setFight(*reply.battle, reply.reward);
}

void SseBloodBuyBuffHandler(const SseBloodBuyBuff& reply) {
    BloodData& gates = BloodData::gi();
    gates.setBuffs(reply.curbuff);
    gates.reduceStar();
    // Empties the buffs of this round after the purchase and keeps the same opponents.
    gates.setRoundInfo({}, gates.npcs);
}

void SseBloodChooseHandler(const SseBloodChoose& reply) {
    // The reply may come without a buff, and the next round is requested all the same.
    if (reply.bloodbuff.has()) BloodData::gi().addBuff(reply.bloodbuff->bufftype, reply.bloodbuff->buffvalue);
    WebManager::gi().bloodStart();
}

void SseBloodEndHandler(const SseBloodEnd&) {
    // The next gate, which may have been asked for, will not come.
    Transport::gi().settled(SseBloodStart::packetType);
    BloodData::gi().runEnded();
}

void SseBloodRankHandler(const SseBloodRank& reply) {
    // The position in this list is what tells the five rankings apart, so their order must stay.
    BloodData::setRankData(
        {reply.bloodrandk5, reply.bloodrandk6, reply.bloodrandk7, reply.bloodrandk8, reply.bloodrandk9});
}

}  // namespace

void registerGateHandlers(PkgMap& replies) {
    replies.on<SseBloodInfo>(SseBloodInfoHandler);
    replies.on<SseBloodStart>(SseBloodStartHandler);
    replies.on<SseBloodBattle>(SseBloodBattleHandler);
    replies.on<SseBloodBuyBuff>(SseBloodBuyBuffHandler);
    replies.on<SseBloodChoose>(SseBloodChooseHandler);
    replies.on<SseBloodEnd>(SseBloodEndHandler);
    replies.on<SseBloodRank>(SseBloodRankHandler);
}
